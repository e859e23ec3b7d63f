/*
 * Leads the player from the garage to its window, where the first item of a filled slot is
 * selected and equipped. The slot is chosen while the script is built, but the item and the equip
 * button are looked up through functions, since the window has to be open first. At the end the
 * HUD returns, and KeepHudBehindWindow hides it again if the window is still open.
 */
using Engine;
using static Game.Enums;

namespace Game;

/// <summary>The first find is picked in the garage's window and put to use. The window stays open afterwards.</summary>
public sealed class GarageStep : ScriptedStep
{
    private static readonly GarageItemSlotType[] Slots =
    [
        GarageItemSlotType.Man,
        GarageItemSlotType.Trailer,
        GarageItemSlotType.Lounge,
        GarageItemSlotType.Utility,
    ];

    private readonly GarageWindow _window = ViewHolder.GetView<GarageWindow>()!;

    public GarageStep(StepContext context)
        : base(context, TutorialStep.Garage)
    {
        var garage = Get<IGarageController>();
        // The first slot type in the order of Slots that has an item wins. With none, Trailer is
        // the fallback, which also leaves out the tap on a tab below.
        var slot = Slots.FirstOrDefault(slot => garage.GetItemsBySlotType(slot).Length > 0, GarageItemSlotType.Trailer);
        var details = _window.GarageItemPanel;

        HideHud(incomeView: true);
        ShowTapPanel();
        GlideToGarage();
        HideTapPanel();
        Say(1);
        PointAtCentre(garage.OpenGarageWindow);
        ShowTapPanel();
        WaitUntilOpened(_window);
        if (slot != GarageItemSlotType.Trailer) // the window opens on that one
            PointAt(_window.GetButtonRectTransformBySlotType(slot), () => _window.OnSlotChanged(slot));
        PointAt(() => FirstFind?.Node as Rect, () => FirstFind!.OnClick(), FromTopRight);
        PointAt(() => details.Node.Active ? details.EquipButton.Node as Rect : null, details.EquipButton.Clicked.Raise);
        ShowHud(incomeView: true);
        Do(KeepHudBehindWindow);
    }

    /// <summary>
    /// Null while the window is closed or shows nothing, which leaves the pointer without a target.
    /// </summary>
    private GarageInventoryElement? FirstFind =>
        _window.Activated ? _window.CurrentlyDisplayedViews.FirstOrDefault() : null;

    /// <summary>Closing the window brings both back.</summary>
    private void KeepHudBehindWindow()
    {
        if (!_window.Activated)
            return;
        Context.PanelHolder.SetRewardsPanelActive(false);
        Context.PanelHolder.SetActiveAllMainHUDButtons(false);
        Context.PanelHolder.IncomeView.Node.Active = false;
    }
}
