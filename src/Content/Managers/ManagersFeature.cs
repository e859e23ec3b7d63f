using Engine;
using Game;

namespace Content;

/// <summary>Managers, their cards, and the boxes that these come in.</summary>
internal sealed class ManagersFeature : Feature
{
    public override IEnumerable<HudRow> Buttons =>
        [
            new(
                HudArea.Below,
                4,
                "managers",
                Topic.Managers,
                at => new OpenManagersWindowButton { Indication = at.Dot, Icon = at.Icon }
            )
            {
                StartsHidden = true,
            },
        ];

    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [
            ("Windows/Managers", typeof(Template<ManagersWindow>)),
            ("Windows/Rewards", typeof(Template<RewardPages>)),
            ("Sprites/Managers/ManagersSprites", typeof(SpriteHolderbyId)),
        ];

    public override void Add()
    {
        ManagersWindows.Add();
    }
}
