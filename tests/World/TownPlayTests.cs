/*
 * Plays the first town through taps, clicks and camera moves, and checks what the player would see
 * or own. Each test calls ReachTown first, and again after a restart, when buildings have to be
 * fetched anew because the old objects belong to the ended session. Tap turns the camera to a
 * building, waits and presses on it, so it tests the way from screen to building as well. Game.Run
 * lets time pass wherever a camera, a window or a building needs it.
 */
using System.Numerics;
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>The first town, played by taps.</summary>
public sealed class TownPlayTests : TownTest
{
    /// <summary>An error after a harvest once had the same pack harvested, and paid, in every frame.</summary>
    [Fact]
    public void AListenerThatFailsCostsNobodyAnything()
    {
        ReachTown();
        int harvests = 0;
        // Counts before it throws, so that failed calls are counted too.
        Get<ICarTasksController>().OnHarvestTaskComplete += () =>
        {
            harvests++;
            throw new InvalidOperationException("listener");
        };
        Game.Run(60);
        var pickup = Get<ICarsController>().GetFirstCar(CarType.Pickup)!;
        // Two or more show that work goes on after the first failure; the upper bound rules out a
        // harvest in every frame of the 60 seconds.
        Assert.InRange(harvests, 2, 30);
        Assert.InRange(pickup.GetLoadedResources().Length, 0, 5);
        // RemoveAll returns how many lines it took out, so this asks for exactly one logged error
        // per harvest.
        Assert.Equal(harvests, Game.Lines.RemoveAll(line => line.Exception is { Message: "listener" }));
    }

    [Fact]
    public void ABuildingIsBoughtAndImprovedAndStillThereTomorrow()
    {
        ReachTown();
        var yard = Buildings.GetFactoryByID("BaseField2")!;
        Assert.Equal((true, false, 300), (yard.IsUnlocked, yard.IsPurchased, Wallet.SoftAmount));
        var mill = Buildings.GetFactoryByID("BaseLowStation1")!;
        // Clicked through the controller, without camera or tap, so only the lock can keep the
        // panel shut.
        Buildings.OnFactoryClicked(mill.ID);
        Game.Frames(2);
        Check("a locked one does nothing", ViewHolder.CurrentPanel is null);
        Tap("BaseField2");
        var window = Buildings.GetFactoryWindow("BaseField2")!;
        Check("too dear: only its window opens", window is { Activated: true, PurchaseWindow.Active: true });
        Check("too dear: only its window opens", !yard.IsPurchased);
        // The window is closed and given half a second, so that the next tap meets the building
        // again.
        Game.Tap(window.CloseButton!);
        Game.Run(0.5);
        // 300 and 200 make 500; the 100 left after the tap show a price of 400.
        Wallet.AddSoft(200);
        Tap("BaseField2");
        Check("a tap buys it", yard.IsPurchased);
        Check("a tap buys it", window is { Activated: true, InfoWindow.Active: true });
        Check("a tap buys it", Wallet.SoftAmount == 100);
        Game.Run(3);
        Check("it has built itself up", yard.View.CurrentLevelView!.Level == 1);
        Check("it has built itself up", !yard.View.CurrentGPAnimations!.IsBuilding);

        Wallet.AddSoft(10000);
        // Both are read before the tap, as the price is asked for the yard as it stands and the
        // level changes with the purchase.
        double before = Wallet.SoftAmount,
            price = Buildings.GetQualityUpgradePrice(yard, 1);
        Game.Tap(window.UpgradeQualityMoneyButton);
        Assert.Equal((2, before - price), (yard.CurrentLevel, Wallet.SoftAmount));
        Game.Tap(window.UpgradeGrowthMoneyButton);
        Assert.Equal((2, before - price - 400), (yard.CurrentGrowthLevel, Wallet.SoftAmount));
        // Two seconds of holding must lift the level from 2 to above 10, which single taps would
        // not do.
        Game.Tap(window.UpgradeQualityMoneyButton, hold: 2);
        Check("held down it buys one after the other: " + yard.CurrentLevel, yard.CurrentLevel > 10);
        // Read after the hold, because how many levels it buys is not fixed.
        int level = yard.CurrentLevel;
        double left = Wallet.SoftAmount;

        // Killed without a call to SaveAll, so level, growth and money must have been stored
        // during play.
        Game.Restart(killed: true);
        ReachTown();
        yard = Buildings.GetFactoryByID("BaseField2")!;
        Assert.Equal(
            (true, level, 2, left),
            (yard.IsPurchased, yard.CurrentLevel, yard.CurrentGrowthLevel, Wallet.SoftAmount)
        );
        var next = Buildings.GetFactoryByID("BaseLowStation1")!;
        // The mill was locked at the start; buying the field has unlocked it, but not bought it.
        Assert.True(next.IsUnlocked);
        Assert.False(next.IsPurchased);
        Assert.True(next.View.FactoryStatus!.UnlockedFactoryStatusPanel.Active);
    }

    /// <summary>Level 110 was in the fifth tier when each had 25 levels.</summary>
    [Fact]
    public void ASaveWithWiderTiersEarnsWhatItEarned()
    {
        ReachTown();
        var field = Buildings.GetFactoryByID("BaseField1")!;
        // Level, tier and multiplier are set by hand to form the old state: with 25 levels to a
        // tier, levels 101 to 125 are the fifth.
        field.SetMacroLevel(5);
        field.SetLevel(110);
        field.CurrentMacroModTotal = 16;
        // Measured before the restart, while the old figures still hold.
        double before = Buildings.GetActualIncomeWithMods(field);
        Get<IGameSaver>().SaveAll();
        Game.Restart();
        ReachTown();
        field = Buildings.GetFactoryByID("BaseField1")!;
        // Level 110 comes back as 53, one tier higher and with the multiplier doubled from 16 to
        // 32.
        Assert.Equal((53, 6, 32f), (field.CurrentLevel, field.CurrentMacroLevel, field.CurrentMacroModTotal));
        // The conversion may give up to a tenth more income, but must not take any away.
        Assert.InRange(Buildings.GetActualIncomeWithMods(field) / before, 1, 1.1);
    }

    [Fact]
    public void EveryPlaceKnowsItsName()
    {
        ReachTown();
        Label?[] names =
        [
            Buildings.GetFactoryByID("BaseField1")!.View.NameTextBlock,
            Buildings.GetFactoryByID("BaseLowStation1")!.View.NameTextBlock,
            Get<IStorageController>().HubStock!.View.NameTextBlock,
            Get<IStorageController>().OrderStock!.View.NameTextBlock,
            ViewHolder.GetView<WaterStationView>()!.NameTextBlock,
            ViewHolder.GetView<HangarView>()!.NameTextBlock,
        ];
        // Compared by position, so both lists must keep the same order. A missing label gives null
        // and fails as a wrong name.
        Assert.Equal(
            ["Wheat field", "Flour mill", "Barn", "Order storage", "Water tower", "Hangar"],
            names.Select(name => name?.Text)
        );
    }

    [Theory]
    [InlineData("BaseField2")]
    [InlineData("BaseLowStation1")]
    public void APriceCanBeTappedUpToItsEdges(string id)
    {
        ReachTown();
        Wallet.AddSoft(1_000_000);
        // The mill is still locked until the second field is bought, and a locked building has no
        // price to tap.
        if (id != "BaseField2")
            Buildings.PurchaseFactory("BaseField2");
        Game.Run(0.5);
        // Four points just inside the corners, as fractions of the width and height of the price.
        foreach (var (x, y) in new[] { (0.05f, 0.1f), (0.95f, 0.1f), (0.05f, 0.9f), (0.95f, 0.9f) })
        {
            Buildings.LookAtFactory(id);
            Game.Run(1.5);
            var price = (Rect)Buildings.GetFactoryByID(id)!.View.FactoryStatus!.Payable;
            Assert.True(price.ActiveInTree);
            // A rectangle's own coordinates start at its pivot, so the pivot is subtracted before
            // scaling. With a pivot of 0.5, x = 0.05 lies 0.45 widths to the left.
            var at = Camera.Main!.ToScreen(price.ToWorld(new((new Vector2(x, y) - price.Pivot) * price.Size, 0)));
            // Goes back from the screen point into the scene as a tap would, and looks at layer 6
            // alone.
            Check($"{x}, {y}", Physics.Cast(Camera.Main!.Through(new(at.X, at.Y)), 2000, 1 << 6, out var hit));
            // The collider may sit deep inside the building, so its owner is searched for upwards.
            // A neighbour covering the corner would give another id.
            Assert.Equal(id, hit.Collider.Node.GetAbove<BaseFactoryView>()?.ID);
        }
    }

    /// <summary>In the middle of the picture, as a player would who looked for it.</summary>
    private void Tap(string id)
    {
        // The camera needs time to arrive; the screen point is worked out only after the wait, or
        // it would belong to the old picture.
        Buildings.LookAtFactory(id);
        Game.Run(1.5);
        var at = Camera.Main!.ToScreen(Buildings.GetFactoryByID(id)!.View.Node.ToWorld(new(0, 1, -6)));
        // A drag that ends where it began, which makes it a tap.
        Game.Drag(new(at.X, at.Y), new(at.X, at.Y));
        Game.Run(1);
    }
}
