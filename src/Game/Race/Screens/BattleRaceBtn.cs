namespace Game;

/// <summary>A plain way into the Derby, for a screen that wants one of its own.</summary>
public sealed class BattleRaceBtn : OpenPanelButton;
