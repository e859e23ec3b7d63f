/*
 * Checks that in the first town the button to the cases stays hidden, even after another window
 * was opened and closed over the HUD.
 */
using Game;
using Xunit;

namespace Tests.Delivery;

public sealed class FirstTownDeliveryTests() : TownTest(town: 1)
{
    [Fact]
    public void TheButtonStaysHiddenAlsoAfterAWindow()
    {
        ReachTown();
        var shop = ViewHolder.GetView<ShopWindow>()!;
        shop.Activate();
        Game.Run(1);
        shop.Close();
        Game.Run(1);
        Assert.False(ViewHolder.GetView<OpenSpecialDeliveryButton>()!.Node.ActiveInTree);
    }
}
