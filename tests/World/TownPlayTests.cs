using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>The first town, played by taps.</summary>
public sealed class TownPlayTests : IDisposable
{
    private readonly Headless _game = new(All.Add);
    private IFactoryController _buildings = null!;
    private ISoftCurrency _wallet = null!;

    public void Dispose()
    {
        var faults = _game.Lines.Where(line => line.Level >= LogLevel.Error).ToArray();
        _game.Dispose();
        Assert.Empty(faults);
    }

    [Fact]
    public void ABuildingIsBoughtAndImprovedAndStillThereTomorrow()
    {
        Start();
        var yard = _buildings.GetFactoryByID("BaseField2")!;
        Assert.Equal((true, false, 300), (yard.IsUnlocked, yard.IsPurchased, _wallet.SoftAmount));
        Tap("BaseField2");
        var window = _buildings.GetFactoryWindow("BaseField2")!;
        Check("too dear: only its window opens", window is { Activated: true, PurchaseWindow.Active: true } && !yard.IsPurchased);
        _game.Tap(window.CloseButton!);
        _game.Run(0.5);
        _wallet.AddSoft(200);
        Tap("BaseField2");
        Check("a tap buys it", yard.IsPurchased && window is { Activated: true, InfoWindow.Active: true } && _wallet.SoftAmount == 100);
        _game.Run(3);
        Check("it has built itself up", yard.View.CurrentLevelView!.Level == 1 && !yard.View.CurrentGPAnimations!.IsBuilding);

        _wallet.AddSoft(10000);
        double before = _wallet.SoftAmount, price = _buildings.GetQualityUpgradePrice(yard, 1);
        _game.Tap(window.UpgradeQualityMoneyButton);
        Assert.Equal((2, before - price), (yard.CurrentLevel, _wallet.SoftAmount));
        _game.Tap(window.UpgradeGrowthMoneyButton);
        Assert.Equal((2, before - price - 400), (yard.CurrentGrowthLevel, _wallet.SoftAmount));
        _game.Tap(window.UpgradeQualityMoneyButton, hold: 2);
        Check("held down it buys one level after the other: " + yard.CurrentLevel, yard.CurrentLevel > 4);
        int level = yard.CurrentLevel;
        double left = _wallet.SoftAmount;

        _game.Restart(killed: true);
        Start();
        yard = _buildings.GetFactoryByID("BaseField2")!;
        Assert.Equal((true, level, 2, left), (yard.IsPurchased, yard.CurrentLevel, yard.CurrentGrowthLevel, _wallet.SoftAmount));
        Check("and the mill is next", _buildings.GetFactoryByID("BaseLowStation1")! is { IsUnlocked: true, IsPurchased: false } mill && mill.View.FactoryStatus!.UnlockedFactoryStatusPanel.Active);
    }

    private static void Check(string what, bool holds) => Assert.True(holds, what);

    /// <summary>In the middle of the picture, as a player would who looked for it.</summary>
    private void Tap(string id)
    {
        _buildings.LookAtFactory(id);
        _game.Run(1.5);
        var at = Camera.Main!.ToScreen(_buildings.GetFactoryByID(id)!.View.Node.ToWorld(new(0, 1, -6)));
        _game.Drag(new(at.X, at.Y), new(at.X, at.Y));
        _game.Run(1);
    }

    private void Start()
    {
        _game.Until(() => Scenes.Shown<PrivacyWindowView>().Length > 0 || Scenes.Active.Number == 1);
        if (Scenes.Shown<PrivacyWindowView>().Length > 0) _game.Tap(_game.Get<PrivacyWindowView>().AcceptButton);
        _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        var controllers = _game.Get<CompositionRoot>().Controllers;
        _buildings = controllers.GetController<IFactoryController>()!;
        _wallet = controllers.GetController<ISoftCurrency>()!;
    }
}
