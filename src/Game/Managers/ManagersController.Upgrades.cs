/*
 * Collects cards, hires and promotes managers, sells missing cards and points for crystals, and
 * keeps the upgrade dots current. HandleUpgradeManager is the entry: it pays and upgrades when
 * cards and points suffice, and otherwise opens an offer whose Buy fills the gap and calls it
 * again. After a change in cards, points or locks, CheckCanPurchaseManagers recomputes the dots
 * for all managers and leaves the summary in _managerCanUpgrade for the round button.
 */
using System.Globalization;
using Engine;

namespace Game;

// Cards, hiring and promoting, and the dots that say where it can be done.
public sealed partial class ManagersController
{
    private const string ActionGroup = "manager";
    private const string EasyAccess = "easy access";
    private bool _managerCanUpgrade;

    /// <summary>
    /// Locked managers count too. VIP managers are left out by type and sales managers by a piece
    /// of their ID, compared without regard to case.
    /// </summary>
    public bool HasCardInProgress =>
        _managers.Values.Any(manager =>
            manager is not VipManager
            && !manager.ID.Contains("Sale.Manager", StringComparison.OrdinalIgnoreCase)
            && !manager.IsMaxLevel
        );

    public bool CanDropManagerCards(string managerId) =>
        GetManagerByID(managerId) is { IsUnlocked: true, IsMaxLevel: false };

    /// <summary>
    /// Unlike CanDropManagerCards, this lets a locked manager receive cards.
    /// </summary>
    public bool CanDropParkManagerCards(string managerId) => GetManagerByID(managerId) is { IsMaxLevel: false };

    /// <summary>Saved at once, together with whatever paid for them.</summary>
    public void CollectCards(string managerId, int cardCount)
    {
        if (cardCount <= 0 || GetManagerByID(managerId) is not { } manager)
            return;
        manager.CollectCards(cardCount);
        Save();
        CheckCanPurchaseManagers(_points.MangerPointBalance);
    }

    /// <summary>
    /// The share of cards still missing, not the share collected: 3 of 10 gives 0.7, and 12 of 10
    /// is clamped and gives 0. The cast to float prevents integer division. An unknown manager or a
    /// cost of 0 also gives 0.
    /// </summary>
    public float GetCardRatio(string managerId) =>
        GetManagerByID(managerId) is { UpgradeCardCost: > 0 } manager
            ? 1 - Math.Clamp((float)manager.CardsCollected / manager.UpgradeCardCost, 0, 1)
            : 0;

    public void OnManagerPointsChanged(int currentAmount) => CheckCanPurchaseManagers(currentAmount);

    /// <summary>Hires or promotes him, or offers what is missing for crystals.</summary>
    public void HandleUpgradeManager(string managerId)
    {
        if (GetManagerByID(managerId) is not { IsUnlocked: true, IsMaxLevel: false } manager)
            return;
        if (manager.CanUpgrade && _points.MangerPointCurrencyAvailable(manager.UpgradeCoinCost))
            PayAndUpgrade(manager);
        else if (!Input.IsRepeated) // whoever double clicks wants one promotion, not the price of the next
            OfferShortfall(manager);
    }

    private void PayAndUpgrade(IManager manager)
    {
        // Taken before the upgrade, so the spending is booked under the level he is leaving; a
        // first hire is booked under 0.
        string level = manager.Level.ToString(CultureInfo.InvariantCulture);
        string kind = GetManagerAnalyticsID(manager);
        if (!_points.TrySpendManagerPointCurrency(ActionGroup, kind, level, manager.UpgradeCoinCost))
            return;
        manager.Upgrade(force: false);
        Save(); // before the listeners: whatever fails there, the points are gone
        OnUpgradeManager.Tell(manager);
        OnUpgradeManagers();
        // The step from 0 to 1 brings the figure in without the immediate flag; later promotions
        // find it already there.
        UpdateManagerViewGOState(Figure(manager), manager, immediately: manager.Level > 1);
    }

    private void OnUpgradeManagers()
    {
        CheckCanPurchaseManagers(_points.MangerPointBalance);
        OnUpgrade.Tell();
    }

    private void OfferShortfall(IManager manager)
    {
        int cards = Math.Max(0, manager.UpgradeCardCost - manager.CardsCollected);
        int points = Math.Max(0, manager.UpgradeCoinCost - _points.MangerPointBalance);
        // Missing VIP cards are not for sale, so he gets an offer only when points alone are
        // short.
        if (manager is IVipManager && cards > 0)
            return;
        // A missing point costs one crystal and a card its own price. With 3 cards and 50 points
        // missing and cards at 5 crystals, the price is 50 + 3 * 5 = 65.
        int price = points + cards * manager.HardCurrencyCardCost;
        _offerWindow?.Activate(cards, points, price, manager.CardRarity, Buy);

        void Buy()
        {
            // If the crystals do not suffice, nothing is handed out and the window stays open.
            if (!_hard.TrySpendHard(ActionGroup, EasyAccess, EasyAccess, price))
                return;
            _points.AddManagerPointCurrency("offer", ActionGroup, manager.ID, points, "hard");
            manager.CollectCards(cards);
            // Cards and points now cover the cost fixed when the offer opened, so this takes the
            // paying branch, and PayAndUpgrade does the saving.
            HandleUpgradeManager(manager.ID);
            _offerWindow?.Close();
        }
    }

    private void CheckCanPurchaseManagers(int balance)
    {
        bool onFarm = false;
        bool inSales = false;
        // Rebuilt from false on each run, since the loop only ever adds to it.
        _managerCanUpgrade = false;
        foreach (var manager in _managers.Values)
        {
            bool canUpgrade = manager.CanUpgrade && balance >= manager.UpgradeCoinCost && !manager.IsMaxLevel;
            // A waiting reward lights the manager's own dot and the Sales tab, but does not count
            // as an upgrade.
            bool isWanted = canUpgrade || _waitingRewards.Contains(manager);
            _managersWindow?.ShowManagerIndicator(isWanted, manager);
            if (manager is IStationManager)
                _factories.ShowManagerIndication(manager, canUpgrade);
            if (manager is ITransportationManager ofCars)
                _cars.ShowManagerIndication(ofCars, canUpgrade);
            _managerCanUpgrade |= canUpgrade;
            onFarm |= canUpgrade && manager is IStationManager;
            // The or belongs to the type pattern, so isWanted is required for sales and VIP
            // managers alike.
            inSales |= isWanted && manager is ISalesManager or IVipManager;
        }
        _managersWindow?.ShowCollectionIndicator(onFarm, TabsType.Farm);
        _managersWindow?.ShowCollectionIndicator(inSales, TabsType.Sales);
        if (_managerWindow is { Activated: true })
            _managerWindow.UpdateValue(balance);
        UpdateButtonIndication();
    }
}
