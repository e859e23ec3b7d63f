/*
 * Plugs the Tactics window into the game: it declares the window and its layer, names the two
 * sprite holders the feature needs, and registers pictures, perk sprites, the window template and
 * the gallery samples. Builders are handed over as delegates, so Add itself builds no window.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Cards of tricks for the Derby, and their packs.</summary>
internal sealed class TacticsFeature : Feature
{
    /// <summary>It opens over the race screen.</summary>
    public override IEnumerable<MainWindow> Windows =>
        [MainWindow.Of<TruckTacticsPanel>(TacticsWindow.Path, WindowLayer.Front)];

    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [
            (TruckTacticsController.CardSpritesPath, typeof(SpriteHolderbyId)),
            (TruckTacticsController.PerkSpritesPath, typeof(SpriteHolderbyId)),
        ];

    public override void Add()
    {
        TacticsPictures.Add();
        Assets.Add(TruckTacticsController.PerkSpritesPath, PerkSprites);
        Assets.Add(TacticsWindow.Path, () => new Template<TruckTacticsPanel>(TacticsWindow.Build));
        TacticsSamples.Add();
    }

    /// <summary>
    /// Each stat icon's name serves twice: as the sprite's id in the holder and as its name under
    /// Icons/.
    /// </summary>
    private static SpriteHolderbyId PerkSprites() =>
        new(
            RaceIcons.Stats.Select(icon => new SpriteByIdHolder(
                icon.Item1,
                Assets.Require<Sprite>("Icons/" + icon.Item1)
            ))
        );
}
