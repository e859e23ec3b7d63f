/*
 * Ties managers and their boxes into the game: it lists their windows, the HUD button and the
 * asset they require, and registers the builders of all these windows. The lists only name asset
 * paths, and the builders called in Add put the assets behind them.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Managers, their cards, and the boxes that these come in.</summary>
internal sealed class ManagersFeature : Feature
{
    /// <summary>
    /// Each path must equal the one its builder registers. The compiler can't check this, as the
    /// paths are plain strings.
    /// </summary>
    public override IEnumerable<MainWindow> Windows =>
        [
            MainWindow.Of<ManagersWindow>("Windows/Managers"),
            MainWindow.Of<WorkshopManagersWindow>("Windows/WorkshopManagers"),
            MainWindow.Of<ManagerWindow>("Windows/Manager", WindowLayer.Front),
            MainWindow.Of<BuyManagerUpgradeResourcesOfferWindow>("Windows/ManagerOffer", WindowLayer.Front),
            MainWindow.Of<TooltipWindow>("Windows/Tooltips", WindowLayer.Front),
            MainWindow.Of<LootboxOpenAnimationView>("Windows/Loot", WindowLayer.Front),
        ];

    public override IEnumerable<HudRow> Buttons =>
        [new(HudArea.Below, 4, "managers", Topic.Managers, Button) { Locked = "managers.locked", StartsHidden = true }];

    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [(ManagersController.PortraitsPath, typeof(SpriteHolderbyId))];

    public override void Add()
    {
        ManagersWindows.Add();
        ManagerWindows.Add();
        TooltipWindows.Add();
        LootWindows.Add();
        ManagerSamples.Add();
    }

    public override void BuildStages() => BoxStage.Build();

    /// <summary>
    /// The sprite that the icon has now is kept as the unlocked one, so the button can return to it
    /// after showing the lock.
    /// </summary>
    private static OpenManagersWindowButton Button(RoundParts at) =>
        new()
        {
            Indication = at.Dot,
            Icon = at.Icon,
            UnlockedSprite = at.Icon.Sprite,
            LockedSprite = Assets.Require<Sprite>("Icons/managersLocked"),
        };
}
