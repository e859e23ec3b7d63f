namespace Game;

/// <summary>Keeps a window as it is, open or closed, or frees it again.</summary>
public sealed class SetWindowLockedStateCommand(Action finished, PanelBase window, bool state) : CommandBase(finished)
{
    public override void StartCommand()
    {
        window.ForbidOpen(state);
        window.ForbidClose(state);
        Finish();
    }
}
