using Engine;

namespace Game;

// What other features will bring. Whoever brings it removes it here.

/// <summary>Sounds by trigger.</summary>
public static class UiSound
{
    static UiSound() => Host.Fresh(() => Called.Clear());

    public static Signal<string> Called { get; } = new();
    public static void Call(string trigger) => Called.Raise(trigger);
}

/// <summary>The screen of the Derby's race.</summary>
public class BattleRacePanel : PanelBase;

/// <summary>The booster buttons at the right of the main screen.</summary>
public class SideBtnsHolder : Component { public virtual void Initialize() { } }

/// <summary>The offer buttons at the left of the main screen.</summary>
public class SideOffersHolder : Component { public virtual void Initialize() { } }

/// <summary>Opens the order storage.</summary>
public class OpenOrdersPanelButton : OpenPanelButton;
