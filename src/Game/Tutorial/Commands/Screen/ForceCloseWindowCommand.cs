namespace Game;

/// <summary>Closes a window for the player.</summary>
public sealed class ForceCloseWindowCommand(Action finished, PanelBase window)
    : SingleActionCommand(finished, window.Close);
