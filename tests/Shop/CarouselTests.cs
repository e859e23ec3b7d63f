/*
 * Tests a three-section shop carousel by dragging, tapping and scrolling it. The constructor
 * builds it with a row in each section, since an empty section cannot be reached, and enables the
 * buttons. Most tests then compare the carousel's local position with the XPositions of the
 * section where it should rest.
 */
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Shop;

public sealed class CarouselTests : ScreenTest
{
    private readonly ScrollCarouselAnim _carousel;

    public CarouselTests()
    {
        _carousel = Build(() =>
        {
            var body = Kit.Box("Body", Front, Kit.Middle, 0, 0, 892, 1400);
            var carousel = Kit.Carousel(body, Topic.Shop, [.. Enumerable.Repeat(("Icons/shop", "hud.shop"), 3)]);
            foreach (var section in carousel.Sections)
                Kit.Row("Row", 3000).Put(section.ContentHolder, Keep.Local);
            return carousel;
        });
        _carousel.InitShop();
        for (int i = 0; i < 3; i++)
            _carousel.EnableButtonAt(i, true);
        Game.Run(1);
    }

    /// <summary>
    /// A drag of 25 to the left stays and 26 moves on. One that goes as far down as sideways does
    /// not count, and from the first section a drag to the right leads nowhere.
    /// </summary>
    [Theory]
    [InlineData(-25, 0, true, true, 0)]
    [InlineData(-26, 0, true, true, 1)]
    [InlineData(-80, 80, true, true, 0)]
    [InlineData(200, 0, true, true, 0)]
    [InlineData(-200, 0, false, true, 0)]
    [InlineData(-200, 0, true, false, 0)]
    public void ASwipeReachesOnlyAnOpenSectionThatShowsSomething(int x, int y, bool isOpen, bool shows, int reached)
    {
        _carousel.EnableButtonAt(1, isOpen);
        // Hiding the section's one row leaves it with nothing to show.
        _carousel.Sections[1].ContentHolder!.Children[0].Active = shows;
        Game.Drag(new(500, 900), new(500 + x, 900 + y), 0.2);
        Game.Run(1);
        Assert.Equal(_carousel.Sections[reached].XPositions, _carousel.Node.LocalPosition.X);
    }

    [Theory]
    [InlineData(-1, 0, 100)]
    [InlineData(3, 2, -100)]
    public void AJumpPastTheEndBounces(int index, int rests, float overshoot)
    {
        _carousel.SnapToIndex(rests);
        float home = _carousel.Sections[rests].XPositions;
        float farthest = 0;
        _carousel.ScrollToIndex(index);
        Game.Until(
            () =>
            {
                // MaxMagnitude keeps the sign, so the farthest point tells the side of the bounce
                // as well: 100 before the first section, -100 after the last.
                farthest = MathF.MaxMagnitude(farthest, _carousel.Node.LocalPosition.X - home);
                return !_carousel.IsScrollInAction;
            },
            0.7
        );
        Assert.Equal(overshoot, farthest);
        Assert.Equal(home, _carousel.Node.LocalPosition.X);
        Assert.Equal(rests, _carousel.Index);
    }

    [Fact]
    public void TheChosenTabShowsItsNameAndNoneMoves()
    {
        var tab = _carousel.Sections[2].Btn;
        var places = _carousel.Sections.Select(section => ((Rect)section.Btn.Node).OnScreen).ToArray();
        Game.Tap(tab);
        // The name must not show at once; it is expected after the tab has had 0.4 to open.
        Assert.False(tab.DescGO.Active);
        Assert.False(_carousel.Sections[0].Btn.DescGO.Active);
        Game.Run(0.4);
        Assert.True(tab.DescGO.Active);
        Assert.Equal(places, _carousel.Sections.Select(section => ((Rect)section.Btn.Node).OnScreen));
    }

    [Fact]
    public void ASnapEndsTheGlideThatIsUnderWay()
    {
        _carousel.ScrollToIndex(2);
        Game.Frames(2);
        // The glide to section 2 is still running here. If it were not stopped, it would carry the
        // carousel away from section 1 during the run below.
        _carousel.SnapToIndex(1);
        Game.Run(1);
        Assert.Equal(_carousel.Sections[1].XPositions, _carousel.Node.LocalPosition.X);
        Assert.False(_carousel.IsScrollInAction);
    }
}
