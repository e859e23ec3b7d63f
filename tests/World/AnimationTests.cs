/*
 * Runs building, planting, work and decoration animations and looks at nodes, callbacks and scales
 * at chosen moments. Simple buildings are put together by Build from bare nodes and clips, while
 * the field and the station come from real assets. Each test starts an animation, lets Game.Run
 * pass some seconds and checks the state just before and just after a change is due. Times add up
 * over successive runs, so altering one run shifts the later checks.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>How buildings are built, and the bar that stands in for missing clips.</summary>
public sealed class AnimationTests : GameTest
{
    /// <summary>
    /// Without a value of its own the building takes 2 s, although the clip lasts 5; a value of
    /// 0.05 brings it down to 0.1 s.
    /// </summary>
    [Theory]
    [InlineData(null, 2)]
    [InlineData(0.05f, 0.1)]
    public void BuildingTakesItsTime(float? own, double seconds)
    {
        // Stands outside the building, so only ListToHide can switch it off and on again.
        var hidden = new Node("Roof");
        var building = Build(root =>
        {
            var tent = new Node("Tent", root);
            tent.Add(new ClipPlayer { Default = new Clip("build", 5) });
            return new()
            {
                Building = tent,
                ListToHide = [hidden],
                OverrideBuildingSpeed = own is not null,
                OverrideBuildingSpeedValue = own ?? 2,
            };
        });
        int ended = 0;
        building.PlayBuild(() => ended++);
        // Added while the building is already going on, and still called at its end.
        building.AddOnEndUpgradeAnimCallback(() => ended++);
        // Stops 0.04 s before the end, and the next run goes 0.1 s past it: 1.96 s and 2.1 s in
        // the first case.
        Game.Run(seconds - 0.04);
        Check("hammers", building is { IsBuilding: true, Building.Active: true });
        Check("hammers", !hidden.Active);
        Check("hammers", ended == 0);
        Game.Run(0.14);
        Check("done, once", building is { IsBuilding: false, Building.Active: false });
        Check("done, once", hidden.Active);
        // One call for each of the two callbacks; a higher count would mean that an end was
        // reported twice.
        Check("done, once", ended == 2);
    }

    [Fact]
    public void OldHandsLeaveFirstAndNewOnesComeLast()
    {
        // Both share the description of the states, but each player keeps a state of its own.
        var machine = new StateMachine().State("here").State("gone").On("depart", "gone").On("arrive", "here");
        StatePlayer old = null!,
            young = null!;
        // The two players are assigned inside the factory, so they can be used only after Build
        // has returned.
        var building = Build(root =>
        {
            old = new Node("Old", new Node("Before")).Add(new StatePlayer { Machine = machine });
            young = new Node("New", root).Add(new StatePlayer { Machine = machine });
            var tent = new Node("Tent", root);
            tent.Add(new ClipPlayer { Default = new Clip("build", 2) });
            return new()
            {
                Building = tent,
                PreviousChars = old,
                CurrentChars = young,
            };
        });
        building.PlayBuild(null);
        // Checks fall at 0.4, 0.7, 1.6 and 2.2 s of a 2 s build. The old hands are leaving at 0.4
        // and hidden by 0.7; the new ones are there at 1.6 and hidden once the building is over.
        Game.Run(0.4);
        Assert.Equal(("gone", true, false), (old.State, old.Node.Active, young.Node.Active));
        Game.Run(0.3);
        Assert.Equal((false, "Before", false), (old.Node.Active, old.Node.Parent!.Name, young.Node.Active));
        Game.Run(0.9);
        Assert.True(young.Node.Active);
        Game.Run(0.6);
        Assert.False(young.Node.Active);
    }

    /// <summary>Stones and boards make way, and the cane comes bush by bush.</summary>
    [Fact]
    public void AFieldIsClearedAndPlantedOnce()
    {
        var field = (FieldView)Assets.Require<Template<BaseFactoryView>>("Buildings/BaseField3").Make();
        var things = field.Node.GetBelow<FieldPropsRemove>()!;
        var bushes = field.Layout.Node.Tree().Where(node => node.Name == "cane_stage3").ToArray();
        // Level 0 is set without animation to give a bare field; the step to level 1 is the one
        // that clears and plants.
        field.SetViewLevel(0, false);
        field.SetViewLevel(1, true);
        Game.Run(0.3);
        Check("they jump, and nothing grows yet", things.Node.ActiveInTree);
        Check("they jump, and nothing grows yet", bushes.Length == 32);
        // The default vector is zero, so the bushes exist from the start but have no size yet.
        Check("they jump, and nothing grows yet", bushes.All(bush => bush.LocalScale == default));
        Game.Run(2.3);
        Check("everything is in its place", !things.Node.ActiveInTree);
        Check("everything is in its place", bushes.All(bush => bush.LocalScale == System.Numerics.Vector3.One));
        // Also asks for animation, yet the clearing and planting belong to the first level only:
        // nothing may reappear or shrink.
        field.SetViewLevel(2, true);
        Game.Run(0.3);
        Check("a better look leaves the field alone", !things.Node.ActiveInTree);
        Check(
            "a better look leaves the field alone",
            bushes.All(bush => bush.LocalScale == System.Numerics.Vector3.One)
        );
    }

    [Fact]
    public void ABarTellsTheTimeWhereThereAreNoClips()
    {
        FactoryProgressBar bar = null!;
        var building = Build(root =>
        {
            bar = new Rect("Bar", root).Add(
                new FactoryProgressBar { Fill = new Rect("Fill", root).Add(new Image()), ResCount = 2 }
            );
            return new() { FactoryProgressBar = bar };
        });
        int asked = 0;
        // One of two parts is half of 10 s, and four fifths of that are 4 s. At 3.9 s the bar is
        // therefore about 0.975 full. The callback refuses three times and agrees on the fourth
        // call, after which it is not asked again.
        building.PlayWorkAnimation(0.2f, 10, () => ++asked > 3, 1);
        Game.Run(3.9);
        Check("half of the parts, four fifths of its time: 4 s", asked == 0);
        Check("half of the parts, four fifths of its time: 4 s", bar.Node.Active);
        Check("half of the parts, four fifths of its time: 4 s", bar.Fill.Fill is > 0.95f and < 1);
        Game.Run(0.3);
        Check("it asks in every frame until it may go", asked == 4);
        Check("it asks in every frame until it may go", !bar.Node.Active);
    }

    [Fact]
    public void AnEasyBuildOnlyShrinksWhatWasThere()
    {
        Node old = null!;
        var building = Build(root =>
        {
            // The parent "Before" lies outside the building, which makes the change of parent
            // visible.
            old = new Node("Old", new Node("Before"));
            return new() { EasyBuilding = true, EasyBuildRoot = old };
        });
        bool ended = false;
        building.PlayBuild(() => ended = true);
        Game.Run(0.7);
        // While it shrinks, the old node hangs under the building; at the end it returns to its
        // former parent.
        Assert.Equal((true, false, building.Node), (building.IsBuilding, ended, old.Parent));
        Game.Run(0.2);
        Assert.Equal((false, true, "Before"), (building.IsBuilding, ended, old.Parent!.Name));
        // It is handed back still shrunk, not restored to its size.
        Assert.True(old.LocalScale.Length() < 0.01f);
    }

    /// <summary>It shows itself, and then goes through all its clips in one order, again and again.</summary>
    [Fact]
    public void DecorationRepeatsOneShuffledOrder()
    {
        var seen = new List<string>();
        new Template<RandomAnimation>(() =>
        {
            var root = new Node("Cow");
            return root.Add(
                new RandomAnimation
                {
                    Anim = root.Add(new ClipPlayer()),
                    ShowAnimation = Noted("appears"),
                    ClipList = [Noted("chews"), Noted("looks"), Noted("thinks")],
                }
            );
        }).Make();
        // Each clip lasts 1 s and notes its name halfway, so notes come at 0.5, 1.5 and so on to
        // 6.5 s: seven in all, one appearance and two rounds of three.
        Game.Run(7.4);
        Assert.Equal("appears", seen[0]);
        // Sorted before comparing, because the shuffled order is not known; the next check demands
        // that the second round repeats it.
        Assert.Equal(["chews", "looks", "thinks"], seen[1..4].Order());
        Assert.Equal(seen[1..4], seen[4..7]);

        Clip Noted(string name) => new Clip(name, 1).At(0.5f, _ => seen.Add(name));
    }

    [Fact]
    public void GoodsAreCarriedToTheirPlace()
    {
        var station = (StationView)Assets.Require<Template<BaseFactoryView>>("Buildings/BaseLowStation1").Make();
        // The level is set before CurrentGPAnimations is read, as the animations in use are looked
        // up from the station afterwards.
        station.SetViewLevel(1, false);
        var unit = Assets.Require<Template<BaseResourceView>>("Goods/t1g1").Make(station.InPalletView.StackPoints[0]);
        bool taken = false,
            placed = false;
        station.CurrentGPAnimations!.PlayTakeToStationAnimation(unit, () => taken = true);
        Game.Run(0.3);
        Check("on its way", unit.IsMovingFromPalletByTween);
        Check("on its way", !taken);
        Game.Run(0.7);
        Check("swallowed", taken);
        Check("swallowed", !unit.Node.Active);
        // The unit is detached, not merely hidden, and the same object is then used again for the
        // way out.
        Check("swallowed", unit.Node.Parent is null);
        Check("swallowed", !unit.IsMovingFromPalletByTween);
        var place = station.OutPalletView.StackPoints[3];
        station.CurrentGPAnimations.PlayPlaceToPalletAnimation(unit, place, () => placed = true);
        Game.Run(2);
        Check("and there", placed);
        // The unit must both belong to the stack point and stand on it, since a change of parent
        // alone would not prove that it arrived.
        Check("and there", unit.Node.Parent == place);
        Check("and there", System.Numerics.Vector3.Distance(unit.Node.Position, place.Position) < 0.01f);
    }

    /// <summary>
    /// The root exists before make is called, so nodes created with it as parent become part of the
    /// building, and those created without it stay outside.
    /// </summary>
    private static GPAnimations Build(Func<Node, GPAnimations> make) =>
        new Template<GPAnimations>(() =>
        {
            var root = new Node("Building");
            return root.Add(make(root));
        }).Make();
}
