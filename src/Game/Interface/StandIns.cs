using Engine;

namespace Game;

// What other features will bring. Whoever brings it removes it here.

/// <summary>The screen of the Derby's race.</summary>
public class BattleRacePanel : PanelBase;

/// <summary>The booster buttons at the right of the main screen.</summary>
public class SideBtnsHolder : Component { public virtual void Initialize() { } }

/// <summary>The offer buttons at the left of the main screen.</summary>
public class SideOffersHolder : Component { public virtual void Initialize() { } }

/// <summary>A piece of the Derby's road.</summary>
public sealed class TrackTile : Component;
