using Engine;

namespace Game;

/// <summary>A price button that may be held down.</summary>
public class AutoTapSoftMoneyButton : Component;
