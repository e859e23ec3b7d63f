namespace Game;

/// <summary>Runs a script, one command at a time. Commands that end in their start follow one another within a frame.</summary>
public abstract class StepBase(Action onStepFinished, TutorialStep stepType, Action markCompletedAction) : IStepBehavior
{
    private int _currentStepIndex = -1;

    public TutorialStep StepType => stepType;
    public bool IsExecuting => CurrentCommand is not null;
    public ICommand? CurrentCommand { get; private set; }

    /// <summary>Counted from 1.</summary>
    public int CommandNumber => _currentStepIndex + 1;

    protected List<ICommand> StepCommands { get; } = [];
    protected Action MarkCompletedAction => markCompletedAction;

    /// <summary>Set by the steps that want the bubbles cleared when they start and end.</summary>
    protected TutorialDialogueController? DialogueController { get; init; }

    public void StartStep()
    {
        _currentStepIndex = -1;
        OnStepStarted();
        OnCommandFinished();
    }

    public void StartCurrentCommand() => CurrentCommand?.StartCommand();

    public void Tick() => CurrentCommand?.Tick();

    public virtual string GetRelatedData() => "";

    public virtual void Skip() => End();

    public override string ToString() => $"{StepType}, command {CommandNumber} ({CurrentCommand?.GetType().Name})";

    protected virtual void OnStepStarted() => DialogueController?.ClearDialogue();

    protected virtual void OnStepFinished() => DialogueController?.ClearDialogue();

    protected void OnCommandFinished()
    {
        if (_currentStepIndex + 1 >= StepCommands.Count)
        {
            End();
            return;
        }
        CurrentCommand = StepCommands[++_currentStepIndex];
        StartCurrentCommand();
    }

    private void End()
    {
        CurrentCommand = null;
        OnStepFinished();
        onStepFinished();
    }
}
