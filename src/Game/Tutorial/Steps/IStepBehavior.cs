namespace Game;

/// <summary>One lesson, as the controller sees it.</summary>
public interface IStepBehavior
{
    TutorialStep StepType { get; }
    bool IsExecuting { get; }
    void StartStep();
    void StartCurrentCommand();
    void Tick();
    void Skip();

    /// <summary>Saved beside the running step.</summary>
    string GetRelatedData();
}
