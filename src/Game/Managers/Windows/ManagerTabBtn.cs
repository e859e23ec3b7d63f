/*
 * Draws a tab button according to its state and remembers which tab it stands for. Init locks it,
 * and Unlock or SetStateValue opens it. SetState is for ordinary switching and has no effect on a
 * locked tab.
 */
using Engine;

namespace Game;

/// <summary>A tab that is chosen, not chosen, or locked.</summary>
public sealed class ManagerTabBtn : Component
{
    public enum BtnState
    {
        Active,
        NoActive,
        Locked,
    }

    public required Button Btn { get; init; }
    public required Image Background { get; init; }
    public required Sprite ActiveSprite { get; init; }
    public required Sprite NoActiveSprite { get; init; }
    public required Sprite LockedSprite { get; init; }
    public required Node Indicator { get; init; }
    public BtnState State { get; private set; }
    public TabsType TabsType { get; private set; }

    /// <summary>
    /// Needed before use: State starts as Active, the enum's zero value, though no sprite has been
    /// set yet.
    /// </summary>
    public void Init() => SetStateValue(BtnState.Locked);

    public void Unlock() => SetStateValue(BtnState.NoActive);

    /// <summary>A locked one stays so.</summary>
    public void SetState(BtnState state)
    {
        if (State != BtnState.Locked)
            SetStateValue(state);
    }

    /// <summary>
    /// Sets the state without asking whether the tab is locked, so it can also open one.
    /// </summary>
    public void SetStateValue(BtnState state)
    {
        State = state;
        Btn.Interactable = state != BtnState.Locked;
        // Locking puts the indicator out; the other states leave it as it was and never light it.
        Indicator.Active &= state != BtnState.Locked;
        Background.Sprite = state switch
        {
            BtnState.Active => ActiveSprite,
            BtnState.NoActive => NoActiveSprite,
            _ => LockedSprite,
        };
    }

    public void EnableIndicator(bool enabled) => Indicator.Active = enabled;

    public void SetType(TabsType type) => TabsType = type;

    public void SetCallback(Action<ManagerTabBtn> callback) => Btn.SetOnlyListener(() => callback(this));
}
