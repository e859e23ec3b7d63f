/*
 * Shows one of four pictures for a day's tab, each a node of its own, and decides whether it can
 * be pressed. SetState switches exactly one node on for a given state.
 */
using Engine;

namespace Game;

/// <summary>The tab of a day. Only that of an open day with work left can be pressed.</summary>
public sealed class DayButton
{
    public enum NewbieDayBtnState
    {
        Blocked,
        Active,
        Selected,
        Completed,
    }

    public required Button SelectButton { get; init; }
    public required Node BlockedState { get; init; }
    public required Node ActiveState { get; init; }
    public required Node SelectedState { get; init; }
    public required Node CompleteState { get; init; }

    public Signal OnClick => SelectButton.Clicked;

    public bool Interactable
    {
        get => SelectButton.Interactable;
        set => SelectButton.Interactable = value;
    }

    public void SetState(NewbieDayBtnState state)
    {
        BlockedState.Active = state == NewbieDayBtnState.Blocked;
        ActiveState.Active = state == NewbieDayBtnState.Active;
        SelectedState.Active = state == NewbieDayBtnState.Selected;
        CompleteState.Active = state == NewbieDayBtnState.Completed;
        // A selected day is already open, so pressing it again is barred too. This overrides
        // whatever Interactable was set to before.
        Interactable = state == NewbieDayBtnState.Active;
    }
}
