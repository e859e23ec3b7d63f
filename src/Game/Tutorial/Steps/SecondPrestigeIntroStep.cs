using System.Numerics;

namespace Game;

/// <summary>The second town has a new factory and the garage.</summary>
public sealed class SecondPrestigeIntroStep(StepContext context, Field? field, BaseFactory station)
    : PrestigeIntroStep(context, TutorialStep.SecondMap, field, station.View.CameraPos, GarageOverview)
{
    internal static readonly Vector3 GarageOverview = new(-51.7f, 0, 337.4f);
}
