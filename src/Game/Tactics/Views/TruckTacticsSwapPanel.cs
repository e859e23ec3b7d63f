/*
 * Keeps the swap state and its looks; the trade itself is made by TruckTacticsPanel when a filled
 * slot is clicked. A click on the hovering card or on SelfButton leaves the state without a trade.
 */
using Engine;

namespace Game;

/// <summary>All slots are taken: a card hovers over its cell until the player says which one it replaces.</summary>
public sealed class TruckTacticsSwapPanel : Component
{
    public required IReadOnlyList<TruckTacticsUIAnimation> Anims { get; init; }
    public required TruckTacticsItemUIView SelectedItem { get; init; }
    public required Button SelfButton { get; init; }
    public bool IsInSwapState { get; private set; }

    public void Init()
    {
        SelectedItem.SetOnClickCallback(_ => Leave());
        SelectedItem.SetSelected(true);
        SelfButton.Clicked.Add(Leave);
    }

    public void SetSwapTactics(TruckTactics? card, TruckTacticsItemUIView? cell, Sprite? picture)
    {
        bool swaps = card is not null && cell is not null;
        // Repeated calls change nothing, so a second card cannot take the place of one that
        // already hovers.
        if (swaps == IsInSwapState)
            return;

        IsInSwapState = swaps;
        Node.Active = swaps;
        foreach (var animation in Anims)
        {
            if (swaps)
                animation.PlayAnimation();
            else
                animation.StopAnimation();
        }
        if (!swaps)
            return;

        SelectedItem.SetTactics(card, picture);
        SelectedItem.SetInUse(card!.IsUsed);
        // The place is copied once and not followed, so the grid must be scrolled to the cell
        // before this call.
        SelectedItem.Node.Position = cell!.Node.Position;
    }

    private void Leave() => SetSwapTactics(null, null, null);
}
