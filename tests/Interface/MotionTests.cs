/*
 * Checks timed movement by running the game for a chosen span and comparing offsets, scales,
 * scroll positions or visibility. Panels are opened and closed through a UITweenHolder, which
 * reports each end to a callback. A scroll view is left to drift and is then touched, and an order
 * button is taken through its states without any time passing. Each test creates its own small
 * tree with Build under Front.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>How panels and lists move by themselves.</summary>
public sealed class MotionTests : ScreenTest
{
    /// <summary>
    /// Factories instead of instances, so that each theory case attaches a tween of its own to its
    /// panel.
    /// </summary>
    private static readonly Dictionary<string, Func<BaseUITween>> Tweens = new()
    {
        ["slides"] = () => new PositionUITween { Offset = new(0, 200) },
        ["slides and bumps"] = () =>
            new BouncePositionUITween { PositionOffset = new(0, 200), BounceOffset = new(0, 30) },
        ["grows"] = () => new ScaleUITween(),
        ["swells"] = () => new PunchScaleUITween { InDuration = 0.2f, ForceToCenterAnchor = true },
        ["swells only when it leaves"] = () => new PunchScaleUITween { InDuration = -1 },
    };

    /// <summary>
    /// The two numbers are the pose expected after closing: "slides" ends 200 higher at full size,
    /// "grows" keeps its place but shrinks to 0.85, and both "swells" cases return to rest.
    /// </summary>
    [Theory]
    [InlineData("slides", 200, 1)]
    [InlineData("slides and bumps", 200, 1)]
    [InlineData("grows", 0, 0.85f)]
    [InlineData("swells", 0, 1)]
    [InlineData("swells only when it leaves", 0, 1)]
    public void APanelComesToRestAndSaysSoOnce(string how, float awayY, float awayScale)
    {
        var holder = Build(
            () =>
            {
                var panel = Kit.Box("Panel", null, Kit.Middle, 0, 0, 300, 200);
                panel.Add(Tweens[how]());
                return panel.Add(new UITweenHolder());
            },
            Front
        );
        var at = (Rect)holder.Node;
        List<string> told = [];
        holder.SetOnOpenCallback(() => told.Add("open"));
        holder.SetOnCloseCallback(() => told.Add("closed"));

        holder.OnOpenPanel(true);
        // With an InDuration of -1 there is nothing to wait for, so "open" is told within the call
        // itself. The other cases must not have told anything yet.
        Assert.Equal(how == "swells only when it leaves" ? ["open"] : [], told);
        Game.Run(0.1);
        // After 0.1 seconds only the case without an opening movement may be at rest; after 0.5
        // seconds they all must be.
        Assert.Equal(how == "swells only when it leaves", (at.Offset, at.LocalScale) == (Vector2.Zero, Vector3.One));
        Game.Run(0.4);
        Assert.Equal((Vector2.Zero, Vector3.One), (at.Offset, at.LocalScale));

        holder.OnClosePanel(true);
        Game.Run(0.5);
        // The whole list is compared, so an end that is told twice fails here.
        Assert.Equal(["open", "closed"], told);
        Assert.Equal((new Vector2(0, awayY), new Vector3(awayScale)), (at.Offset, at.LocalScale));
    }

    [Fact]
    public void AListDriftsAndRestsAfterATouch()
    {
        var list = Build(
            () =>
            {
                var view = Kit.Box("View", null, Kit.Middle, 0, 0, 400, 200);
                view.Add(new Image());
                view.Add(
                    new ScrollView
                    {
                        View = view,
                        Content = Kit.Box("Content", view, Kit.Left, 0, 0, 1600, 200),
                        Across = true,
                        UpDown = false,
                    }
                );
                return view.Add(new AutoScrollView());
            },
            Front
        );
        var place = list.Node.Get<ScrollView>()!;
        Game.Run(1);
        Assert.InRange(place.Position.X, 0.2f, 0.6f);

        list.SetScrollPosition(0.7f);
        Game.Tap(list);
        float touched = place.Position.X;
        Game.Run(0.9);
        // Exact equality is meant: for 0.9 seconds after the tap the list must not move at all.
        Assert.Equal(touched, place.Position.X);
        Game.Run(0.6);
        // 1.5 seconds after the tap it must have drifted at least 0.1 back towards the start.
        Assert.InRange(place.Position.X, 0, touched - 0.1f);
    }

    [Fact]
    public void AnOrdersButtonShowsItsStateAlone()
    {
        var states = Enum.GetValues<OprderStates>();
        var button = Build(
            () =>
            {
                var at = Kit.Box("Order", null, Kit.Middle, 0, 0, 300, 100);
                return at.Add(
                    new ButtonWithStates
                    {
                        Button = at.Add(new Button()),
                        GoByStates = [.. states.Select(state => new GOByStates(state, new Rect(state.ToString(), at)))],
                    }
                );
            },
            Front
        );
        foreach (var state in states)
        {
            button.SetState(state);
            // Comparing with a list of one catches both a missing sign and a second one left on.
            Assert.Equal([state], button.GoByStates.Where(one => one.Go.Active).Select(one => one.State));
            Assert.Equal(state == OprderStates.Load, button.Button.Interactable);
        }
    }
}
