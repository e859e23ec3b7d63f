/*
 * Passes what callers report on to the panels of the order storage window. The overall load is
 * kept in fields and written by one method, which runs when a figure changes and is also
 * registered with the localization controller, so the last figures can be repeated in a new
 * language. Amounts of single goods are looked up by type and go to their own small panel, which
 * does its own check for repeats. Initialize hides those panels, and the first report for a good
 * decides whether it appears.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// The order storage: what lies in it, the order being filled, who waits behind it, and who would like to buy next. It
/// shows what it is told, and writes its texts anew in another language.
/// </summary>
public sealed class OrdersWindow : PanelBase
{
    /// <summary>
    /// A count of -1 makes the first report differ from the stored figures. With 0 here, a first
    /// report of an empty storage would be taken for a repeat.
    /// </summary>
    private int _totalResourceCount = -1;
    private float _storageLoadedPercent;
    private bool _showOverflowWarning;
    private double _estimatedCost;

    public required IReadOnlyDictionary<ResourceType, ResourceLoadPanel> ResourceLoadPanels { get; init; }
    public required Label CurrentLoadText { get; init; }
    public required Label EstimatedCostText { get; init; }
    public required Image LoadBarMask { get; init; }
    public required Node LoadBarWarningIcon { get; init; }
    public required Colour CapacityTextColor { get; init; }
    public required Colour CapacityWarningTextColor { get; init; }

    public required EmptyCurrentOrderPanel EmptyCurrentOrder { get; init; }
    public required CurrentOrderPanel CurrentManualOrder { get; init; }
    public required RewardReadyOrderPanel CompletedManualOrder { get; init; }
    public required EmptyQueueOrderPanel EmptyQueueOrder { get; init; }
    public required IReadOnlyList<QueueOrderPanel> QueueOrders { get; init; }
    public required NewOrdersPanel NewOrders { get; init; }
    public required WaitNewOrdersPanel WaitNewOrders { get; init; }
    public required OrdersWindowCharacterPanel CharacterPanel { get; init; }
    public required Rect OrdersPanelContent { get; init; }

    public required Node ManagerOrderBlock { get; init; }
    public required ManagerOrderLockedPanel ManagerOrderLocked { get; init; }
    public required ManagerOrderStatusPanel ManagerOrderStatusPanel { get; init; }
    public Label? StatusBubbleText { get; init; }
    public Button? IdleOrderLoaderButton { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        foreach (var panel in ResourceLoadPanels.Values)
            panel.Node.Active = false;
        LocalizationController.LocalizeOnDataLoaded(WriteLoad);
    }

    /// <summary>A share of all places; the number of units is kept but not shown.</summary>
    public void SetCurrentLoad(
        int totalProductCount,
        float storageLoadedPercent,
        bool showOverflowWarning,
        double estimatedCost
    )
    {
        // Exact comparison of the fractions is enough, as the question is only whether the same
        // values came again. The unit count takes part although no text shows it, so a change in
        // it alone also rewrites the texts.
        if (
            totalProductCount == _totalResourceCount
            && storageLoadedPercent == _storageLoadedPercent
            && showOverflowWarning == _showOverflowWarning
            && estimatedCost == _estimatedCost
        )
            return;
        _totalResourceCount = totalProductCount;
        _storageLoadedPercent = storageLoadedPercent;
        _showOverflowWarning = showOverflowWarning;
        _estimatedCost = estimatedCost;
        WriteLoad();
    }

    /// <summary>
    /// A type without a panel is ignored.
    /// </summary>
    public void SetLoaded(Sprite? icon, int count, int maximumCount, ResourceType type)
    {
        if (!ResourceLoadPanels.TryGetValue(type, out var panel))
            return;
        // The row of ResType1 stays visible even with nothing in stock; other rows vanish at 0.
        // The amounts are passed on to hidden rows as well, so they are current when they
        // reappear.
        panel.Node.Active = type == ResourceType.ResType1 || count > 0;
        panel.SetLoad(icon, count, maximumCount);
    }

    public void SetGrayScaled(ResourceType type, bool isGrayscale)
    {
        if (ResourceLoadPanels.TryGetValue(type, out var panel))
            panel.SetIconGrayscale(isGrayscale);
    }

    public void SetManagerOrderBlockVisible(bool visible) => ManagerOrderBlock.Active = visible;

    public void SetStatusBubbleText(string text)
    {
        if (StatusBubbleText.Exists())
            StatusBubbleText.Text = text;
    }

    public void SetActiveIdleLoaderButton(bool value) => IdleOrderLoaderButton.SetActiveOptimize(value);

    public void SetIdleLoaderButtonCallback(Action callback) =>
        IdleOrderLoaderButton?.Clicked.Add(() =>
        {
            // The callback runs before the sound, so if it throws, no click is heard.
            callback();
            AudioController.CallTrigger("AnyButtonClick");
        });

    /// <summary>While the lesson about a full storage runs, nothing may be rejected or switched.</summary>
    public void SetFullOrderStockTutorialStepActive(bool value)
    {
        NewOrders.SetRefreshOrdersButtonActive(!value);
        CurrentManualOrder.SetCancelOrderButtonActive(!value);
        ManagerOrderLocked.SetActiveButton(!value);
        ManagerOrderStatusPanel.SetActiveToggle(!value);
        ManagerOrderStatusPanel.SetAutomationEnabled(!value);
    }

    private void WriteLoad()
    {
        // The cast cuts off the fraction: a share of 0.999 shows 99, and 100 appears only once the
        // storage is really full. The bar below gets the uncut share.
        CurrentLoadText.Text =
            LocalizationController.Localize("pool.product.SnO", (int)(_storageLoadedPercent * 100)) + "%";
        CurrentLoadText.Colour = _showOverflowWarning ? CapacityWarningTextColor : CapacityTextColor;
        LoadBarMask.Fill = _storageLoadedPercent;
        LoadBarWarningIcon.Active = _showOverflowWarning;
        // The coin sprite and the shortened number go in as one argument, so the translation
        // decides where the price stands in the sentence.
        EstimatedCostText.Text = LocalizationController.Localize(
            "price.product.SnO",
            " " + Enums.TMPSprite[Enums.TMPSpriteType.SoftNew] + " " + Utils.ShortString(_estimatedCost)
        );
    }
}

/// <summary>One good of the stock.</summary>
public sealed class ResourceLoadPanel : Component
{
    /// <summary>
    /// The last amounts written. The impossible pair of -1 lets a first 0/0 through.
    /// </summary>
    private (int Count, int Most) _shown = (-1, -1);
    public required ResourceType ResourceType { get; init; }
    public required Image Icon { get; init; }
    public required Label CountText { get; init; }
    public required Image Fill { get; init; }

    public void SetLoad(Sprite? icon, int count, int maximumCount)
    {
        // The icon is compared too, because it may change while the amounts stay the same.
        if (_shown == (count, maximumCount) && Icon.Sprite == icon)
            return;
        _shown = (count, maximumCount);
        SetCount(icon, string.Create(CultureInfo.CurrentCulture, $"{count}/{maximumCount}"));
        // The cast comes before the division, since whole numbers would turn 3 of 4 into 0 instead
        // of 0.75. A maximum of 0 gives an empty bar rather than a division by zero.
        Fill.Fill = maximumCount > 0 ? (float)count / maximumCount : 0;
    }

    public void SetCount(Sprite? icon, string text)
    {
        Icon.Sprite = icon;
        CountText.Text = text;
    }

    public void SetIconGrayscale(bool isGrayscale) => Icon.SetGrayscale(isGrayscale);
}
