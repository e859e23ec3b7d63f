using Engine;
using Game;

namespace Bench;

/// <summary>Buys one thing after the other for the store's play money, as soon as he can pay the next.</summary>
internal sealed class EmptyPurse(Player player) : ShopVisit(player)
{
    private static readonly string[] Wishes = ["ManagerCoins2", "TacticsCoupons3", "TruckParts3", "Hard3"];
    private int _bought;

    public override Priority Priority => Priority.Spend;

    private string Wish => Wishes[_bought % Wishes.Length];

    public override bool TryDo()
    {
        if (!Player.Habit.EmptiesPurse || !Get<ITutorialController>().IsTutorialFinished(TutorialStep.Managers))
            return false;
        if (!((LocalStore)Device.Current.Store).CanPay(Wish))
            return false;

        string id = Wish;
        _bought++; // what isn't sold yet in this town has its turn again
        return Shop.GetOfferPanel<ShopOfferPanel>(id) is { BuyButton: { } button, Node.Active: true } panel
            && TryTake(panel, button.Node, "bought for play money: " + id);
    }
}
