using Game;

namespace Content;

/// <summary>The garage and the finds that furnish it.</summary>
internal sealed class GarageFeature : Feature
{
    public override IEnumerable<HudRow> Buttons =>
        [
            new(
                HudArea.AfterWork,
                1,
                "garage",
                Topic.Garage,
                at => new OpenGarageButton { Indication = at.Dot, Icon = at.Icon }
            )
            {
                StartsHidden = true,
            },
        ];
}
