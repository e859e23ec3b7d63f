namespace Game;

/// <summary>Opens the Derby. Its dot says that there are bolts to spend, or that the tactics want attention.</summary>
public sealed class OpenBattleRaceButton : OpenPanelButton;
