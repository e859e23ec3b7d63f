/*
 * Sees to the garage's slots in one visit. TryDo settles which slots have something to gain before
 * it presses anything, then opens the window and takes them one by one: the slot's first find is
 * put up if it isn't in use, and spare ones are merged into it. Choose has to bring up a find's
 * panel before its buttons can be pressed. The code relies on GetItemsBySlotType giving the find
 * to keep at index 0.
 */
using Game;

namespace Bench;

/// <summary>Puts up the best find of each slot, and merges the others into it.</summary>
internal sealed class FurnishGarage(Player player) : Activity(player)
{
    /// <summary>So many spare finds are worth the way.</summary>
    private const int WorthMerging = 2;
    private const double Patience = 1;

    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        var garage = Get<IGarageController>();
        if (
            !garage.HasInventoryItems
            || garage.GarageView is null
            || !Get<ITutorialController>().IsTutorialFinished(TutorialStep.Garage)
            || ViewHolder.GetView<OpenGarageButton>() is not { } button
            || !Finger.Sees(button.Node)
        )
            return false;

        var slots = Enum.GetValues<Enums.GarageItemSlotType>()
            .Where(slot => NeedsWork(garage.GetItemsBySlotType(slot)))
            .ToArray();
        if (slots.Length == 0)
            return false;

        var window = ViewHolder.GetView<GarageWindow>()!;
        if (
            !Finger.Press(button.Node) || !Finger.Until(() => window is { Activated: true, IsOpening: false }, Patience)
        )
            return true;
        Player.Read(window);
        foreach (var slot in slots)
        {
            Finger.Touch(window.GetButtonRectTransformBySlotType(slot)!);
            var items = garage.GetItemsBySlotType(slot);
            if (!items[0].IsInUse && Choose(window, items[0]) && Finger.Press(window.GarageItemPanel.EquipButton.Node))
                Log.Note("put up a find");
            // Asked anew after the press above, so a find that was just put up can be merged into
            // on the same visit.
            if (items[0].IsInUse && CanMerge(items) && Choose(window, items[0]))
                Merge(window);
        }
        Player.Close(window);
        return true;
    }

    private static bool NeedsWork(GarageItem[] items) => items.Length > 0 && (!items[0].IsInUse || CanMerge(items));

    /// <summary>
    /// The count includes the find that is kept: with 2, a slot needs three finds, one to keep and
    /// two to spare.
    /// </summary>
    private static bool CanMerge(GarageItem[] items) => items.Length > WorthMerging && !items[0].IsMaxLevel;

    private bool Choose(GarageWindow window, GarageItem item) =>
        window.Inventory.CellOf(item) is { } cell
        && Finger.Press(cell.Node)
        && Finger.Until(() => window.GarageItemPanel.Node.Active, Patience);

    private void Merge(GarageWindow window)
    {
        var panel = window.UpgradePanel;
        if (
            !Finger.Press(window.GarageItemPanel.UpgradeButton.Node) || !Finger.Until(() => panel.Node.Active, Patience)
        )
            return;
        // Without a selection there is nothing to merge, so this comes before the press that
        // merges.
        Finger.Press(panel.SelectAllButton.Node);
        if (Finger.Press(panel.UpgradeButton.Node))
            Log.Note("merged finds");
        Finger.Press(panel.CloseButton.Node);
    }
}
