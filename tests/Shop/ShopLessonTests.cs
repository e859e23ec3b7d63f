/*
 * Checks the shop in an earlier town than ShopTest uses by default, by passing other content to
 * its constructor. The tests cover the boxes that two windows share, a paid box cut off by a kill,
 * and a section that opens when its lesson ends.
 */
using Content;
using Game;
using Xunit;

namespace Tests.Shop;

public sealed class ShopLessonTests() : ShopTest(static () => All.AddTaught(1))
{
    [Fact]
    public void TheBoxesGoToWhicheverWindowIsOpen()
    {
        var managers = ViewHolder.GetView<ManagersWindow>()!;
        var box = Shop.GetOfferPanel<LootboxOffer>(OfferIds.FreeLootBoxId)!;
        // The managers' window comes twice, since the same box panel must also find its way back
        // from the shop.
        foreach (var window in new PanelBase[] { managers, Window, managers })
        {
            Open(window);
            var tab = window.Node.GetBelow<ScrollCarouselAnim>()!.Sections[ShopWindow.ManagersSection].Btn;
            Assert.True(tab.Indication.Active);
            Game.Tap(tab);
            Game.Run(0.6);
            Game.Tap(box.ToolTipButton);
            Assert.IsType<TooltipWindow>(ViewHolder.CurrentPanel);
        }
    }

    [Fact]
    public void APaidBoxSurvivesAKillBeforeItIsSeen()
    {
        int before = Balance(PurchaseAmountType.CoinsManager);
        Shop.RealOfferPurchase(OfferIds.SpecialOfferID, null);
        // Nobody clicks the show through before the kill, so whatever exceeds 150 afterwards was
        // granted without it.
        Game.Frames(2);
        Kill();
        Assert.InRange(Balance(PurchaseAmountType.CoinsManager) - before, 151, int.MaxValue); // the box holds coffee, too
    }

    [Fact]
    public void TheDerbysSectionOpensWithItsLessons()
    {
        var carousel = Window.ScrollCarouselAnim;
        Assert.True(carousel.CheckIndex(ShopWindow.ManagersSection));
        Assert.False(carousel.CheckIndex(ShopWindow.DerbySection));
        Shop.OnTutorialEnded(TutorialStep.Derby);
        Assert.True(carousel.CheckIndex(ShopWindow.DerbySection));
        Assert.True(carousel.Sections[ShopWindow.DerbySection].Btn.Indication.Active);
        // Only the section itself opens with this lesson; these two parts of it stay hidden.
        Assert.False(Window.TacticsCouponsContent.Active);
        Assert.False(Window.GarageLootboxesOffers.Node.Active);
    }
}
