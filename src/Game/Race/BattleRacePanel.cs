namespace Game;

/// <summary>The screen of the Derby's race.</summary>
public class BattleRacePanel : PanelBase;
