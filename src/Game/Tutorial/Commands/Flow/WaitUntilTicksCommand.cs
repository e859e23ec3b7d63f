namespace Game;

/// <summary>Lets so many frames pass, and ends in the one after them.</summary>
public sealed class WaitUntilTicksCommand(Action finished, int targetCount) : CommandBase(finished)
{
    private int _count;

    public override void StartCommand() => _count = -1;

    public override void Tick()
    {
        if (++_count >= targetCount)
            Finish();
    }
}
