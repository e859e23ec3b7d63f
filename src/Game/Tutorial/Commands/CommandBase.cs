namespace Game;

/// <summary>A command calls <see cref="Finish"/> exactly once, in its start or in a later frame.</summary>
public abstract class CommandBase(Action commandFinishedCallback) : ICommand
{
    public abstract void StartCommand();

    public virtual void Tick() { }

    protected void Finish() => commandFinishedCallback();
}
