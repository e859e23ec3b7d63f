/*
 * Tries out single widgets and helpers, each built from a few nodes under Front. Some tests set a
 * value and compare sizes, others press or drag at screen positions, and those about movement run
 * the clock to moments just before and after an expected end. Little state is shared between tests
 * beyond the screen from the base class; the list test also stops the global Clock and must start
 * it again.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>The small parts that windows are made of.</summary>
public sealed class WidgetTests : ScreenTest
{
    [Theory]
    [InlineData(5, 10, -83)]
    [InlineData(20, 10, -4)]
    public void ABarGrowsFromTheLeft(float value, float max, float inset)
    {
        var frame = Kit.Box("Frame", Front, Kit.Middle, 0, 0, 200, 50);
        var fill = Kit.Fill("Fill", frame, 4, 4, 5, 5);
        var bar = Build(
            () => new Rect("Bar").Add(new ProgressBar { FillImg = fill.Add(new Image()), BarParent = frame }),
            Front
        );
        bar.SetBarImg(value, max);
        Assert.Equal(inset, fill.InsetMax.X, 0.01f);
        bar.SetBarImg(0, max);
        Check("nothing is there at zero", !fill.Active);
    }

    /// <summary>
    /// The range from the threshold to 1 is spread over insets from -100 to 0: for 0.55 that is
    /// (0.55 - 0.1) / 0.9 = 0.5, hence -50. Below 0.1 the fill is hidden, given as null, and 2 is
    /// held at full.
    /// </summary>
    [Theory]
    [InlineData(0.05f, null)]
    [InlineData(0.1f, -100f)]
    [InlineData(0.55f, -50f)]
    [InlineData(2f, 0f)]
    public void ARoundBarAppearsAtItsThreshold(float progress, float? inset)
    {
        var fill = Kit.Fill("Fill", Kit.Box("Frame", Front, Kit.Middle, 0, 0, 200, 50));
        Build(
                () =>
                    new Rect("Bar").Add(
                        new ProgressBarRound
                        {
                            FillRect = fill,
                            MinOffsetMaxX = -100,
                            VisibilityTreshold = 0.1f,
                        }
                    ),
                Front
            )
            .SetProgress(progress);
        Assert.Equal(inset is not null, fill.Active);
        if (inset is { } right)
            Assert.Equal(right, fill.InsetMax.X, 0.01f);
    }

    [Fact]
    public void ASliderIsDragged()
    {
        var slider = Kit.Slider(Kit.Box("Slider", Front, Kit.Middle, 0, 0, 410, 44), Paint.Blue, isDragged: true);
        slider.Max = 4;
        slider.Whole = true;
        var told = new List<float>();
        slider.Changed.Add(told.Add);
        var way = slider.Way!.OnScreen;
        Game.Drag(new(way.X + way.Width * 0.25f, 960), new(way.X + way.Width * 2, 700), 0.3);
        // The press at a quarter of the way gives 0.25 × 4 = 1. Each whole step is then told once,
        // and the value stays at 4 although the pointer runs on past the end and leaves the
        // slider's height.
        Assert.Equal([1, 2, 3, 4], told);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 400)]
    [InlineData(4, 800)]
    public void ASliderFillsItsShare(float value, float width)
    {
        var root = Kit.Box("Slider", Front, Kit.Middle, 0, 0, 800, 120);
        var slider = root.Add(new Slider { Max = 4, Fill = Kit.Fill("Fill", root) });
        slider.Value = value;
        Game.Frames();
        // The share is value / Max of the root's 800, so 2 of 4 gives 400.
        Assert.Equal(width, slider.Fill!.Width, 0.01f);
    }

    [Fact]
    public void WhatLiesInFrontCatchesTaps()
    {
        var button = Kit.Button(Kit.Box("Upgrade", Front, Vector2.Zero, 100, 200, 300, 120), Paint.Green);
        int pressed = 0;
        button.Clicked.Add(() => pressed++);
        // Added after the button, so it lies in front, and its Image is what catches the touch.
        var cover = Kit.Fill("Cover", Front);
        cover.Add(new Image());
        // A drag with equal ends is a press at a bare position, whatever lies there.
        Game.Drag(Middle(button), Middle(button));
        Assert.Equal(0, pressed);
        cover.Active = false;
        Game.Tap(button);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void AWideWindowKeepsCornersAndHeight()
    {
        var button = Kit.Box("Upgrade", Front, Vector2.Zero, 100, 200, 300, 120);
        Game.Host.Resize(1920, 1080);
        // The height of 1920 units now fits 1080 pixels, a scale of 0.5625, so the button's corner
        // at (100, 200) appears at (56.25, 112.5).
        float scale = 1080 / 1920f;
        Check(
            "it still hangs in its corner",
            Near(button.OnScreen, new(100 * scale, 200 * scale, 300 * scale, 120 * scale))
        );
        Check("it still hangs in its corner", MathF.Abs(Front.Height - 1920) < 0.1f);
    }

    [Fact]
    public void TypingDotsTakeTurns()
    {
        var row = Kit.Lines(Kit.Box("Typing", Front, Kit.Bottom, 0, 10, 200, 40), 0);
        Node[] dots = [.. Enumerable.Range(0, 3).Select(i => new Rect("Dot" + i, row) { Extra = new(30) })];
        Build(() => new Node("Typing").Add(new TextTyping { Dots = dots }));
        Game.Run(1.1);
        Check("the last one moves to the front", dots[2].Index == 0);
        // The new index must also have reached the layout, so the places on screen are compared as
        // well.
        Check("the last one moves to the front", ((Rect)dots[2]).OnScreen.X < ((Rect)row.Children[1]).OnScreen.X);
    }

    [Fact]
    public void ATooltipOpensTowardsTheMiddleAndGoesAtATouch()
    {
        // Placed at the right edge, so a bubble that opened outwards would leave the screen.
        var hint = Kit.Hint(Kit.Box("Help", Front, Kit.Right, -40, 0, 92, 92), "later");
        Game.Tap(hint.ActualButton!);
        Game.Run(0.4);
        var bubble = (Rect)hint.Animation.Node;
        Assert.True(bubble.Active);
        Assert.InRange(bubble.OnScreen.X, 0, Screen.Width - bubble.OnScreen.Width);
        // M11 carries the horizontal scale, and a negative value would mean mirrored letters.
        Check("its text is the right way round", hint.TooltipContent.World.M11 > 0);
        // A touch well away from the hint, to show that it need not be hit to close.
        Game.Drag(new(300, 300), new(300, 300));
        Check("any touch closes it", !bubble.Active);
    }

    [Fact]
    public void AListBringsAnItemToItsMiddle()
    {
        var list = Kit.List(Kit.Box("List", Front, Kit.Middle, 0, 0, 800, 626), gap: 0);
        for (int i = 0; i < 12; i++)
            Kit.Row("Row" + i, 100).Put(list, Keep.Local);
        // Focusing works from the rows' places, so they have to be laid out first.
        Ui.LayOut();
        var view = list.GetAbove<ScrollView>()!;
        ScrollRectUtilities.FocusOnItem(view, (Rect)list.Children[0]);
        // The first row cannot reach the middle without showing empty space above it, so the
        // position is held at 1.
        Check("the first one is at the top", view.Position.Y == 1);
        // Stops scaled time; a glide that depended on it would never end.
        Clock.Scale = 0;
        int ended = 0;
        var host = Front.Add(new TextMarker());
        // With 2 as its third argument the glide must end between 0.45 and 0.55 seconds, calling
        // back exactly once.
        host.Run(ScrollRectUtilities.FocusOnItemCoroutine(view, (Rect)list.Children[5], 2, () => ended++));
        Game.Run(0.45);
        Check("it glides in real time", ended == 0);
        Check("it glides in real time", view.Position.Y < 1);
        Game.Run(0.1);
        Clock.Scale = 1;
        Assert.Equal(1, ended);
        // Row 5 has its middle 550 below the top of 1200, far enough from both ends to be truly
        // centred.
        Assert.Equal(Middle(view.View).Y, Middle(list.Children[5]).Y, 1f);
    }

    [Fact]
    public void CallsInAChainAreKeptApart()
    {
        var chain = new TweenChain();
        var mover = new Rect("Mover", Front);
        var log = new List<string>();
        chain.AddAndPlay(mover.TweenLocalPosition(new(100, 0, 0), 0.25f));
        // Starts from wherever the first tween leaves the mover. If both ran together, X would not
        // be above 60 after a quarter of a second.
        chain.AddAndPlay(mover.TweenLocalPosition(new(0, 0, 0), 0.25f).OnEnd(() => log.Add("back")));
        chain.AddAndPlay(() => log.Add("a"));
        chain.AddAndPlay(() => log.Add("b"));
        Game.Run(0.25);
        Check("a queued tween waits, and starts where the one before ended", mover.LocalPosition.X > 60);
        Check("a queued tween waits, and starts where the one before ended", log.Count == 0);
        Game.Run(0.8);
        // The tween's own end comes before the calls queued behind it, and those run one after the
        // other, not merged.
        Check(
            "in their order: " + string.Join(' ', log),
            log.SequenceEqual(["back", "a", "b"]) && !chain.IsRunning() && mover.LocalPosition.X == 0
        );
    }

    [Fact]
    public void APanelFadesInAndOutOrAtOnce()
    {
        var panel = Build(
            () =>
            {
                var root = new Rect("Panel") { Active = false };
                root.Add(new Group());
                root.Add(new CanvasGroupTweenFade());
                root.Add(new UITweenHolder());
                return root.Add(new TweenHolderSimplePanel());
            },
            Front
        );
        panel.Open();
        // Activated stays false until the fade is over, so it cannot be used to ask whether
        // opening has begun.
        Check("on its way", panel is { IsOpening: true, Activated: false });
        Game.Run(0.4);
        Check("there", panel.Activated);
        panel.Close();
        Game.Run(0.1);
        // The node stays active while it fades out and is switched off only at the end.
        Check("on its way out", panel is { IsClosing: true, Node.Active: true });
        Game.Run(0.2);
        Check("gone", panel is { IsClosing: false, Node.Active: false });
        panel.OpenInstant();
        Check("at once, and to be seen", panel.Activated);
        // No time has run since OpenInstant, so the alpha left at the bottom by the fade must be
        // reset within that call.
        Check("at once, and to be seen", panel.Node.Get<Group>()!.Alpha == 1);
    }

    [Fact]
    public void AnElementIsLiftedOverAnotherAndPutBack()
    {
        Rect low = Kit.Box("Low", Front, Kit.Left, 30, 40, 100, 100),
            home = Kit.Fill("Home", Front),
            away = Kit.Box("Away", Front, Kit.Top, 0, 0, 500, 500),
            over = Kit.Fill("Over", away);
        low.Put(home);
        // Taken after the move to its home, as this is the place to which both later steps are
        // compared.
        var place = low.Position;
        var mover = new TransformMover(low);
        mover.MoveInfront(over);
        Check("right in front of it, and it hasn't moved", low.Parent == away);
        // Siblings further on are drawn in front, so the index right after "over" lifts it above
        // that node and no higher than needed.
        Check("right in front of it, and it hasn't moved", low.Index == over.Index + 1);
        Check("right in front of it, and it hasn't moved", Vector3.Distance(low.Position, place) < 0.1f);
        mover.MoveBack();
        Check("back home", low.Parent == home);
        Check("back home", low.Index == 0);
        // Its parent changed twice, yet the world position must come out the same within 0.1.
        Check("back home", Vector3.Distance(low.Position, place) < 0.1f);
    }

    /// <summary>
    /// Does nothing itself; the list test needs a component on which to run the glide.
    /// </summary>
    private sealed class TextMarker : Component;
}
