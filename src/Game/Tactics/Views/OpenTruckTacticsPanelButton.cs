namespace Game;

/// <summary>Opens the tactics window.</summary>
public sealed class OpenTruckTacticsPanelButton : OpenPanelButton;
