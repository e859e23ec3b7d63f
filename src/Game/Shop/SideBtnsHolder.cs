using Engine;

namespace Game;

/// <summary>The booster buttons at the right of the main screen.</summary>
public class SideBtnsHolder : Component { public virtual void Initialize() { } }
