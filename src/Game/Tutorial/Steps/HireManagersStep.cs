/*
 * Scripts two visits: to the managers' windows, where one manager is hired, and to the shop's
 * lootboxes. An unknown manager id leaves out the first visit, while both parts of the dialogue
 * and the shop still play. No command closes the shop, so the HUD comes back once no window is
 * open.
 */
namespace Game;

/// <summary>The first manager is hired with a card that comes as a present, and the shop shows where more cards are.</summary>
public sealed class HireManagersStep : ScriptedStep
{
    public HireManagersStep(StepContext context, string managerId)
        : base(context, TutorialStep.Managers)
    {
        var manager = Get<IGetManager>().GetManagerByID(managerId);
        // Given while the script is built, before its commands run, and skipped if a card is there
        // already, so building the step again does not add a second one.
        if (manager is { CardsCollected: < 1 })
            Get<ICardInventory>().CollectCards(managerId, 1);

        HideHud(incomeView: true);
        Say(1);
        if (manager is not null)
            Hire(manager);
        Say(2);
        ShowBoxes();
        ShowHudOnceNoWindowIsOpen();
    }

    private void Hire(IManager manager)
    {
        var button = ViewHolder.GetView<OpenManagersWindowButton>()!;
        var collection = ViewHolder.GetView<ManagersWindow>()!;
        var window = ViewHolder.GetView<ManagerWindow>()!;

        Lift(button.Rect);
        PointAtButton(button.ActualButton, FromTopLeft);
        ShowTapPanel();
        PutBack(button.Rect);
        WaitUntilOpened(collection);
        WaitTicks(2);
        PointAtButton(collection.GetManagerView(manager)?.HireBtn, FromBottomRight);
        ShowTapPanel();
        WaitUntilOpened(window);
        PointAt(window.UpgradeButtonRect, window.OnUpgradeButtonClicked);
        // Marked right after the upgrade tap, ahead of the closing of both windows and the visit
        // to the shop.
        MarkCompleted();
        PointAtCloseButton(window);
        ShowTapPanel();
        WaitUntil(() => !window.Activated);
        PointAtCloseButton(collection, FromTopLeft);
        ShowTapPanel();
        WaitUntil(() => !collection.Activated);
        HideTapPanel();
    }

    private void ShowBoxes()
    {
        var button = ViewHolder.GetView<OpenShopWindowButton>()!;
        var shop = ViewHolder.GetView<ShopWindow>()!;

        Lift(button.Rect);
        PointAt(button.Rect, Get<IShopController>().ShowLootboxes, FromTopLeft);
        PutBack(button.Rect, button.Node.Active);
        // A closed shop also ends the wait, so taps do not stay blocked if the window is not
        // there.
        BlockTapsUntil(() => !shop.Activated || shop is { IsOpening: false, IsScrolling: false });
        WaitTicks(2);
        Highlight(shop.LootboxOffers.GetBelow<TutorialUIAnimation>());
        HideTapPanel();
    }
}
