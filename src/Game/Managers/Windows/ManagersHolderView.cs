/*
 * Builds one titled group of manager cards. InitManagersManagers chooses the title and the number
 * of columns, makes a card for each manager and returns them by manager, so that the window can
 * pass them to ManagerCollection.Keep. Calling it again on the same view would add more cards
 * beneath the first ones.
 */
using Engine;

namespace Game;

/// <summary>A title and its cards: three in a row, or two wide ones.</summary>
public sealed class ManagersHolderView : Component
{
    public required Label ManagersTypeTxt { get; init; }
    public required Flow Rows { get; init; }
    public required Template<ManagerView> Card { get; init; }
    public required Template<ManagerView> WideCard { get; init; }

    public Dictionary<IManager, ManagerView> InitManagersManagers(
        IReadOnlyList<IManager> managers,
        Action<string> openManagerWindow,
        SpriteHolderbyId sprites,
        string groupName,
        TabsType tab,
        bool narrow
    )
    {
        // The sales tab has one fixed title; elsewhere the group "Storage" gives
        // "farm.storage.managers".
        string key =
            tab == TabsType.Sales ? "head.salemanagers.managers" : $"farm.{groupName.ToLowerInvariant()}.managers";
        // The lookup is handed over as a callback, so the title is written when the localization
        // runs it.
        LocalizationController.LocalizeOnDataLoaded(() => ManagersTypeTxt.Text = LocalizationController.Localize(key));
        if (narrow)
            SetMax2Children(Rows);
        else
            Set3Children(Rows);
        var cards = new Dictionary<IManager, ManagerView>();
        foreach (var manager in managers)
        {
            var card = (narrow ? WideCard : Card).Make(Rows.Node);
            card.Init(manager, sprites.GetSprite(manager.ID), openManagerWindow, isTutorialStepCompleted: true);
            // A manager listed twice gets two cards, and the later one is returned.
            cards[manager] = card;
        }
        return cards;
    }

    private static void SetMax2Children(Flow rows) => rows.Columns = 2;

    private static void Set3Children(Flow rows) => rows.Columns = 3;
}
