/*
 * Buys a factory, breaks off several loads at different moments, and checks after a full load that
 * money and purchase are unchanged.
 */
using Game;
using Xunit;

namespace Tests.Loading;

/// <summary>Whenever the player closes the game, he finds everything again.</summary>
public sealed class ClosingTests : TownTest
{
    [Fact]
    public void ClosingTheGameWhileItLoadsCostsNothing()
    {
        ReachTown();
        Wallet.AddSoft(5000);
        Buildings.PurchaseFactory("BaseField2");
        // Read after the purchase, so the price is already taken off.
        double money = Wallet.SoftAmount;
        // Breaks off three loads, just past the shares 0.1, 0.5 and 0.9.
        for (float share = 0.1f; share < 1; share += 0.4f)
        {
            Game.Restart();
            Game.Until(() => Initer.InitReference is { } initer && initer.InitProgress > share);
        }
        Game.Restart();
        ReachTown();
        Assert.Equal(money, Wallet.SoftAmount);
        Assert.True(Buildings.GetFactoryByID("BaseField2")!.IsPurchased);
    }
}
