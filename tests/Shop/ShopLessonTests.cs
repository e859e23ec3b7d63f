using Content;
using Game;
using Xunit;

namespace Tests;

public sealed class ShopLessonTests() : ShopTest(static () => All.AddTaught(1))
{
    [Fact]
    public void TheDerbysSectionOpensWithItsLessons()
    {
        var carousel = Window.ScrollCarouselAnim;
        Assert.True(carousel.CheckIndex(ShopWindow.ManagersSection));
        Assert.False(carousel.CheckIndex(ShopWindow.DerbySection));
        Shop.OnTutorialEnded(TutorialStep.Derby);
        Assert.True(carousel.CheckIndex(ShopWindow.DerbySection));
        Assert.True(carousel.Sections[ShopWindow.DerbySection].Btn.Indication.Active);
        Assert.False(Window.TacticsCouponsContent.Active);
        Assert.False(Window.GarageLootboxesOffers.Node.Active);
    }
}
