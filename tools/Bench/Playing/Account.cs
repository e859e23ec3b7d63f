/*
 * Splits the changes of a balance into sums earned and spent. Once the player has arrived, Look
 * compares the counter with Held in each frame and books the difference.
 */
namespace Bench;

/// <summary>What came and went of one currency, as its counter shows it from frame to frame.</summary>
internal sealed class Account
{
    private readonly Player _player;
    private Func<int> _balance = () => 0;

    public Account(Currency currency, Player player)
    {
        Currency = currency;
        _player = player;
        player.Arrived += Meet;
    }

    public Currency Currency { get; }
    public int Earned { get; private set; }
    public int Spent { get; private set; }
    public int Held => Earned - Spent;

    private void Meet()
    {
        _balance = Currency.BalanceIn(_player.Town);
        _player.Log.EachFrame += Look;
    }

    private void Look()
    {
        // With 100 earned and 30 spent, Held is 70. A balance of 50 gives -20, so Spent becomes 50
        // and Held agrees again. A gain and a loss within one frame show only as their difference.
        int change = _balance() - Held;
        if (change > 0)
            Earned += change;
        else
            Spent -= change;
        if (Held < 0)
            _player.Log.Blame($"The player has {Held} {Currency.Name}.");
    }
}
