/*
 * Shows on the race screen the cards that the tactics window holds in its slots.
 * TruckTacticsPanel.ShowInSlot hands each change on through SetTacticsAt under the same slot
 * number, so both lists must be in the same order. Init empties the slots, so it has to run before
 * cards are put in.
 */
using Engine;

namespace Game;

/// <summary>The equipped cards on the race screen, and the way to the tactics window.</summary>
public sealed class TruckTacticsOpenSection : Component
{
    public required IReadOnlyList<TruckTacticsItemUIView> EquippedItems { get; init; }
    public required Node UnlockedBlock { get; init; }
    public required Node LockedBlock { get; init; }
    public required Node Indication { get; init; }
    public required Label LockedDesc { get; init; }
    public required Button OpenButton { get; init; }

    public void Init()
    {
        Indication.Active = false;
        foreach (var slot in EquippedItems)
            slot.SetTactics(null);
        ViewHolder.AddView(this);
    }

    public void EnableIndication(bool isOn) => Indication.Active = isOn;

    public void SetOpenCallback(Action? callback)
    {
        // Callbacks add up: after two calls one click runs both, and null removes nothing.
        if (callback is not null)
            OpenButton.Clicked.Add(callback);
    }

    /// <summary>
    /// A slot outside the list is passed over silently, so this list may be shorter than the
    /// window's.
    /// </summary>
    public void SetTacticsAt(int slot, TruckTactics? card, Sprite? picture = null) =>
        EquippedItems.ElementAtOrDefault(slot)?.SetTactics(card, picture);

    public void SetLocked(bool locked)
    {
        LockedBlock.Active = locked;
        UnlockedBlock.Active = !locked;
    }

    public void SetCityRequirement(int city) =>
        LocalizationController.LocalizeOnDataLoaded(() =>
            LockedDesc.Text = LocalizationController.Localize(
                "reach.tactics.state",
                LocalizationController.Localize($"prestige.name.{city}")
            )
        );

    public Rect? GetItemInPanelRect(int slot) => EquippedItems.ElementAtOrDefault(slot)?.Node as Rect;
}
