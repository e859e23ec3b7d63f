namespace Game;

/// <summary>Waits for a frame in which all conditions hold. At least one frame passes.</summary>
public sealed class WaitUntilConditionsCommand(Action finished, params Func<bool>[] conditions) : CommandBase(finished)
{
    public override void StartCommand() { }

    public override void Tick()
    {
        foreach (var condition in conditions)
        {
            if (!condition())
                return;
        }
        Finish();
    }
}
