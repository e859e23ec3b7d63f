namespace Game;

/// <summary>Shows or hides what swallows all taps.</summary>
public sealed class EnableTutorialTapPanelCommand(Action finished, TutorialTapPanel tapPanel, bool enabled)
    : SingleActionCommand(finished, () => tapPanel.ToggleVisible(enabled));
