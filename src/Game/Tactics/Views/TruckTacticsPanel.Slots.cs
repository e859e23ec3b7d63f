/*
 * Puts cards into the numbered slots and takes them out; the slot views' own CurrentTactics is the
 * record that GetEquippedSlotNum searches. Clicks only ask for a change through _equipCallback,
 * while SetTacticsInUse is what shows one. ShowInSlot draws a slot together with its twin on the
 * race screen. With no slot empty, the equip button starts the swap state instead, and the next
 * click on a filled slot trades that card for the selected one.
 */
using Engine;

namespace Game;

/// <summary>The slots, which alone know where each equipped card is, and swapping when all are taken.</summary>
public sealed partial class TruckTacticsPanel
{
    public const int NoSlot = -1;
    private const float SelectedScale = 1.1f;

    /// <summary>The slots, by their number.</summary>
    public required IReadOnlyList<TruckTacticsItemUIView> TopSelectedTactics { get; init; }
    public required TruckTacticsSwapPanel SwapPanel { get; init; }

    /// <summary>Without a card: the first empty slot.</summary>
    public int GetEquippedSlotNum(TruckTactics? card)
    {
        for (int slot = 0; slot < TopSelectedTactics.Count; slot++)
        {
            // Null matches a slot without a card, which is how the search for an empty slot works.
            if (TopSelectedTactics[slot].CurrentTactics == card)
                return slot;
        }
        return NoSlot;
    }

    /// <summary>A slot below 0 means the first empty one.</summary>
    public void SetTacticsInUse(TruckTactics card, bool isUsed, int slot)
    {
        CellOf(card)?.SetInUse(isUsed);
        // With slots A, empty, B, a slot of -1 becomes 1; with none empty it stays NoSlot, and
        // PutIn only logs.
        if (isUsed)
            PutIn(card, slot < 0 ? GetEquippedSlotNum(null) : slot);
        else
            TakeOut(card);
    }

    public void SetSwapTactics(TruckTactics? card)
    {
        var cell = CellOf(card);
        if (cell is not null)
            ScrollToItem((Rect)cell.Node); // else the card might hover outside the window
        SwapPanel.SetSwapTactics(card, cell, GetTacticsSprite(card));
        // Stopping the swap animations sets their scale back to 1, so the selected card's slot has
        // to be enlarged again afterwards.
        if (card is null)
            SetTopSlotSelected(Selected, true);
    }

    private void PutIn(TruckTactics card, int slot)
    {
        if (slot == NoSlot)
        {
            Log.Notice(
                $"There is no vacant view for {card}, this shouldn't happen. If there is no vacant place, "
                    + "then there must be swap, during which first the chosen slot gets vacant"
            );
        }
        else if (slot >= TopSelectedTactics.Count)
            Log.Notice($"Slot num {slot} is greater than topSelectedTactics length");
        else
            ShowInSlot(slot, card);
    }

    private void TakeOut(TruckTactics card)
    {
        int slot = GetEquippedSlotNum(card);
        if (slot == NoSlot)
            Log.Notice("There is no top selected view with " + card.Id + " as current tactics");
        else
            ShowInSlot(slot, null);
    }

    private void ShowInSlot(int slot, TruckTactics? card)
    {
        var view = TopSelectedTactics[slot];
        view.SetTactics(card, GetTacticsSprite(card));
        view.SetInUse(card is not null);
        // Without the null test, empty slots would be enlarged while nothing is selected, as null
        // equals null.
        view.Node.LocalScale = new(card is not null && card == Selected ? SelectedScale : 1);
        _openSection?.SetTacticsAt(slot, card, GetTacticsSprite(card));
    }

    private void SetTopSlotSelected(TruckTactics? card, bool isSelected)
    {
        if (card is not null && GetEquippedSlotNum(card) is not NoSlot and int slot)
            TopSelectedTactics[slot].Node.LocalScale = new(isSelected ? SelectedScale : 1);
    }

    private void OnCurrentSelectedTacticsEquipButtonClicked(TruckTactics card)
    {
        // Taking out is possible at any time, putting in only with an empty slot; otherwise
        // nothing is reported until the player picks the card to replace.
        if (card.IsUsed || GetEquippedSlotNum(null) != NoSlot)
            _equipCallback?.Invoke(card, !card.IsUsed);
        else
            SetSwapTactics(card);
    }

    private void OnTopSelectedClicked(TruckTactics? card)
    {
        if (card is null)
            return;
        if (SwapPanel.IsInSwapState)
            TrySwapTactics(card);
        else
            SelectTactics(card);
    }

    private void TrySwapTactics(TruckTactics leaving)
    {
        if (Selected is not { } coming)
            return;
        // The leaving card goes first, because the coming one needs the slot that it vacates.
        _equipCallback?.Invoke(leaving, false);
        _equipCallback?.Invoke(coming, true);
        SetSwapTactics(null);
        SelectedTacticsPanel.LocalizeTexts(); // its button now takes the card out
    }
}
