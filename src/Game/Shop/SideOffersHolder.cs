using Engine;

namespace Game;

/// <summary>The offer buttons at the left of the main screen.</summary>
public class SideOffersHolder : Component { public virtual void Initialize() { } }
