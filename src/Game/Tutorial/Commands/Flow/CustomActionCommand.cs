namespace Game;

/// <summary>Runs an action; inverted, only after the next command has started.</summary>
public sealed class CustomActionCommand(Action finished, Action action, bool invertedCall) : CommandBase(finished)
{
    public override void StartCommand()
    {
        if (invertedCall)
            Finish();
        action();
        if (!invertedCall)
            Finish();
    }
}
