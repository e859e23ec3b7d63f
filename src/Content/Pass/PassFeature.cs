namespace Content;

/// <summary>The missions and rewards of the first week.</summary>
internal sealed class PassFeature : Feature
{
    public override IEnumerable<HudRow> Buttons => [new(HudArea.ToBuy, 1, "pass", Topic.Towns)];
}
