namespace Game;

/// <summary>Opens the window of the next town. Its dot says that the move can be paid.</summary>
public sealed class OpenPrestigeButton : OpenPanelButton;
