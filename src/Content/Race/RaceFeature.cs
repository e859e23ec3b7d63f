namespace Content;

/// <summary>The Derby: its road, its trucks and its screens.</summary>
internal sealed class RaceFeature : Feature
{
    public override IEnumerable<HudRow> Buttons => [new(HudArea.AfterWork, 2, "derby", Topic.Garage)];

    public override void Add() => RaceStage.Add();
}
