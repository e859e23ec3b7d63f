using Engine;

namespace Game;

/// <summary>Runs an action. One that throws is logged, and the lesson goes on.</summary>
public class SingleActionCommand(Action finished, Action? action) : CommandBase(finished)
{
    public override void StartCommand()
    {
        if (action is not null)
            Log.Guard(action);
        Finish();
    }
}
