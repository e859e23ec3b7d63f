namespace Game;

/// <summary>Waits for the condition once it is started.</summary>
public sealed class AwaitTapOrConditionCommand(Action finished, Func<bool> condition) : CommandBase(finished)
{
    private bool _isArmed;

    public override void StartCommand() => _isArmed = true;

    public override void Tick()
    {
        if (!_isArmed || !condition())
            return;
        _isArmed = false;
        Finish();
    }
}
