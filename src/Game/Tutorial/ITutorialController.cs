namespace Game;

/// <summary>How far the player has been guided.</summary>
public interface ITutorialController
{
    bool IsTutorialInProgress { get; }

    /// <summary>None when no step runs.</summary>
    TutorialStep CurrentStepType { get; }
    bool IsTutorialFinished(TutorialStep step);
    bool IsPrestigeIntroFinished { get; }
    bool IsFactoryTutorialFinished(string factoryId);
    bool IsOrderTutorialFinished();
}
