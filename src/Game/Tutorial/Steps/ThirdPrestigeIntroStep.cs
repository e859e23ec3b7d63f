namespace Game;

/// <summary>The third town has a new factory.</summary>
public sealed class ThirdPrestigeIntroStep(StepContext context, Field? field, BaseFactory station)
    : PrestigeIntroStep(context, TutorialStep.ThirdMap, field, station.View.CameraPos);
