/*
 * Runs the race stage and checks what can be seen there: tiles that are reused without gaps, pit
 * stops that meet the truck, a camera that alternates, and parts and rivals that replace each
 * other completely. Tests act on View, let time pass and then read positions, names and node
 * counts from the scene. Callbacks are counted, since a missing or repeated one would upset
 * whatever waits for it.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Race;

/// <summary>The endless road, the pit stop, and what the trucks wear.</summary>
public sealed class RaceRoadTests : RaceStageTest
{
    /// <summary>
    /// Joined to the slot in lower case, these give the names under which pictures, texts and
    /// models are looked up, such as engine_common_1.
    /// </summary>
    private static readonly string[] Variants =
    [
        "common_1",
        "common_2",
        "common_3",
        "common_4",
        "rare_1",
        "rare_2",
        "rare_3",
        "epic_1",
        "tempered_1",
        "tempered_offer",
    ];

    [Fact]
    public void TheRoadHasNoGapsStaysNearTheOriginAndMakesNoGarbage()
    {
        // Taken before the drive and compared after it: tiles have to be moved round again, not
        // added.
        int nodes = View.Node.Tree().Count();
        for (int second = 0; second < 240; second++)
        {
            Game.Run(1);
            float[] starts =
            [
                .. View
                    .Track.Node.AllBelow<TrackTile>()
                    .Where(tile => tile.IsShown)
                    .Select(tile => tile.Node.Position.Z)
                    .Order(),
            ];
            Assert.InRange(starts[0], -200, -37);
            Assert.InRange(starts[^1], 5.9, 50);
            // Sorted starts without a gap span one step less than there are tiles: five tiles
            // cover four steps. A missing or doubled tile breaks this equation.
            Assert.Equal((starts.Length - 1) * TrackCreator.Step, starts[^1] - starts[0], 0.01);
        }
        Assert.InRange(View.Track.Node.Position.Z, 0, 1100);
        Assert.Equal(nodes, View.Node.Tree().Count());
        Assert.All(View.PlayerCar.Animations.Wheels, wheel => Assert.Equal(-149.4, wheel.Position.Y, 0.01));

        // Measured after 240 seconds of driving, when allocations made once at first use are past.
        // The 600 frames are driven directly, and the expected figure is exactly zero.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 600; i++)
            Game.Host.Frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ThePitStopComesToRestUnderTheTruckSeenOrNot(bool isOpen)
    {
        // A hidden view must keep the same timing: no arrival after 2.4 seconds, one by the end,
        // and the garage at rest under the truck once the view is shown.
        if (!isOpen)
            View.Deactivate();
        View.StartMining(null!, true);
        Game.Run(2.4);
        Assert.Equal(0, Arrivals);
        Game.Run(2);
        View.Activate();
        Game.Run(1);
        Assert.Equal(1, Arrivals);
        Assert.Equal(View.PlayerCar.Node.Position.X, View.Track.GarageGO.Position.X, 0.01);
        Assert.Equal(0, View.Track.GarageGO.Position.Z, 0.01);
    }

    [Fact]
    public void TheCameraGoesToEverySecondPitStop()
    {
        var eye = View.RaceCameraAnimation;
        // The camera alternates between stops, so the order of the values matters: the first and
        // third visits go to the garage, the second watches from the passing position. Each round
        // waits for the callback of ResumeRace before the next stop begins.
        foreach (bool follows in new[] { true, false, true })
        {
            bool isBack = false;
            View.StartMining(null!, true);
            Game.Run(3);
            Assert.Equal((follows ? eye.GaragePosition : eye.PassingPosition).Position.X, eye.Node.Position.X, 0.01);
            View.ResumeRace(() => isBack = true);
            Game.Until(() => isBack, 3);
            Game.Run(1);
        }
    }

    [Fact]
    public void AQuickPassMeetsThePitStopWithoutStopping()
    {
        float? met = null;
        bool isOver = false;
        // The two durations add up to 2 seconds, so the wait of 2.2 leaves little slack. The first
        // callback notes where the garage is as it passes the truck at zero; by the second it is
        // 15 to 17.5 further on.
        View.SkipMinig(() => met = View.Track.GarageGO.Position.Z, () => isOver = true, 1.2f, 0.8f);
        Game.Until(() => isOver, 2.2);
        Assert.InRange(met!.Value, -1, 1);
        Assert.InRange(View.Track.GarageGO.Position.Z, 15, 17.5);
    }

    [Fact]
    public void WheelsChangeLastOneFirstAndCallBackOnce()
    {
        var slots = View.PlayerCar.Animations.Slots[ItemType.Wheels];
        int calls = 0;
        View.SetDetail("Wheels_RARE_2", ItemType.Wheels, () => calls++, false);
        // Slot 3 already has the new wheel while slot 0 still has the old one, which proves the
        // order. Single below then shows that no old wheel is left beside the new, and the
        // negative scale mirrors every second wheel.
        Game.Until(() => slots[3].Place.Model!.Name == "wheels_rare_2", 1);
        Assert.Equal("Wheel", slots[0].Place.Model!.Name);
        Game.Until(() => calls > 0, 1);
        Assert.All(slots, slot => Assert.Equal("wheels_rare_2", Assert.Single(slot.Place.Slot.Children).Name));
        Assert.Equal([0.5f, -0.5f, 0.5f, -0.5f], slots.Select(slot => slot.Place.Model!.LocalScale.X));
        Game.Run(1);
        Assert.Equal(1, calls);
    }

    [Theory]
    [InlineData("engine_common_1", ItemType.Engine)]
    [InlineData("fender_unheard_of", ItemType.Fender)]
    public void APartWithoutAModelStillCallsBack(string name, ItemType slot)
    {
        int calls = 0;
        View.SetDetail(name, slot, () => calls++, false);
        // Without a model to wait for, the callback still comes with a delay, between 0.4 and 0.6
        // seconds, and not at once.
        Game.Run(0.4);
        Assert.Equal(0, calls);
        Game.Run(0.2);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void EveryPartHasAPictureANameAndWhereItIsSeenAModel()
    {
        var pictures = Assets.Require<SpriteHolderbyId>("Sprites/BattleRace/TrackParts");
        foreach (var slot in Enum.GetValues<ItemType>())
        {
            foreach (string name in Variants.Select(variant => $"{slot}_{variant}".ToLowerInvariant()))
            {
                Assert.NotEmpty(pictures.Sprites[name].Sprite.Model!.Make().Get<MeshView>()!.Mesh.Points);
                // Getting the key back counts as a missing text.
                Assert.NotEqual(name, LocalizationController.Localize(name));
                View.SetDetail(name, slot, null, true);
                // Depends on the order of the enum: slots up to Trunk show a model on the truck,
                // later ones do not. With true as the last argument the model must be in place
                // right after the call.
                Assert.Equal(slot <= ItemType.Trunk, View.PlayerCar.Node.Tree().Any(node => node.Name == name));
            }
        }
    }

    [Fact]
    public void EveryRivalHasItsTextsAndReplacesTheLastOneWholly()
    {
        int nodes = View.Node.Tree().Count();
        foreach (string id in Enumerable.Range(1, 12).Select(number => $"{number}").Append("extra"))
        {
            foreach (string key in new[] { "Boss_", "BossDesc1_", "BossDesc2_", "BossBanter_" })
                Assert.NotEqual(key + id, LocalizationController.Localize(key + id));
            var before = View.BossCar.BossBase!.Model!;
            View.SetBossModel("boss_" + id);
            // The extra rival comes after the twelfth and keeps that model, so here nothing is
            // removed. For the others the old model must be gone, and the equal node count shows
            // that none of its parts stay behind.
            Assert.Equal(id != "extra", before.Gone);
            Assert.Equal(
                ["wheel_rl", "wheel_rr", "wheel_fl", "wheel_fr"],
                View.BossCar.BossWheels.Select(place => place.Model!.Name)
            );
            Assert.Equal(nodes, View.Node.Tree().Count());
        }
    }
}
