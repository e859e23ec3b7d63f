namespace Game;

/// <summary>The second town has a new factory and the garage.</summary>
public sealed class SecondPrestigeIntroStep(StepContext context, Field? field, BaseFactory station, GarageView garage)
    : PrestigeIntroStep(context, TutorialStep.SecondMap, field, station.View.CameraPos, garage.GarageOverviewCamPos);
