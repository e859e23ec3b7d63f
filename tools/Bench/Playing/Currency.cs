/*
 * Pairs a currency's name with a two-stage reader: BalanceIn takes a town and returns a function
 * that tells the balance there.
 */
using Game;

namespace Bench;

/// <summary>One of the currencies that move with the player, and where a town tells its balance.</summary>
internal sealed record Currency(string Name, Func<IGetController, Func<int>> BalanceIn)
{
    public static IReadOnlyList<Currency> All { get; } =
    [
        Of<IHardCurrency>("crystals", purse => purse.HardCurrBalance),
        Of<IManagerPointCurrency>("points", purse => purse.MangerPointBalance),
        Of<ITruckPartsResourceCurrency>("bolts", purse => purse.ResourceCurrencyAmount),
        Of<ITacticsCouponsCurrency>("coupons", purse => purse.TacticsCouponsAmount),
        Of<IAdSkipTickets>("tickets", purse => purse.TicketCount),
    ];

    private static Currency Of<T>(string name, Func<T, int> balance)
        where T : class =>
        new(
            name,
            town =>
            {
                // The purse is looked up once for each call of BalanceIn, and the balance afresh
                // at each reading; for another town, BalanceIn must be called again.
                var purse = town.Require<T>();
                return () => balance(purse);
            }
        );
}
