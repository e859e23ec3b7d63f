namespace Content;

/// <summary>Tasks, the next town, the welcome back and the statistics.</summary>
internal sealed class ProgressionFeature : Feature
{
    public override IEnumerable<HudRow> Buttons => [new(HudArea.Ways, 1, "town", Topic.Towns)];
}
