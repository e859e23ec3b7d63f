namespace Game;

/// <summary>What the controller hands to every step: the game, the screen, and the way back to itself.</summary>
public sealed class StepContext
{
    public required IGetController Controllers { get; init; }
    public required IUpdateSubscription Subscription { get; init; }
    public required PanelHolder PanelHolder { get; init; }
    public required TutorialIndicatorsView Indicators { get; init; }
    public required TutorialLiftLayer LiftLayer { get; init; }
    public required TutorialDialogueController Dialogue { get; init; }
    public required TutorialLocationsHolder Locations { get; init; }
    public required CameraMovePointsView FlyOver { get; init; }
    public required Func<TutorialStep, List<TutorialDialogueData>> GetDialogueData { get; init; }
    public required Action EndStep { get; init; }
    public required Action MarkCompleted { get; init; }
}
