/*
 * Shows the cases, the progress towards the next level and its reward, and swaps them for the list
 * of chances on request. The controller pushes state in through the Update and Set methods, while
 * presses go back through the callbacks it registered. An accepted offer takes the next free view
 * in CaseViews, and later redraws find it through the dictionary. InitWindow has to come before
 * rewards are drawn or info cards added, because GetSprite reads the holder given there.
 */
using Engine;

namespace Game;

/// <summary>The cases of the day under the delivery's level. The list of chances takes their place when it is asked for.</summary>
public sealed class SpecialDeliveryWindow : PanelBase
{
    /// <summary>The end of the bar lies under its decoration.</summary>
    private const float FullBar = 0.95f;

    /// <summary>
    /// Its count doubles as the index of the next free view, so an entry must not be removed: the
    /// next offer would take a view already in use.
    /// </summary>
    private readonly Dictionary<SpecialDeliveryCaseOffer, SpecialDeliveryCaseView> _specialDeliveryCases = [];
    private SpriteHolderbyId? _rewardSpritesHolder;
    /// <summary>
    /// Kept so that the level texts can be written again when localization data loads.
    /// </summary>
    private int _currentLevel;

    /// <summary>Taken in this order.</summary>
    public required IReadOnlyList<SpecialDeliveryCaseView> CaseViews { get; init; }
    public required Label CasesOpenCountText { get; init; }
    public required Label CurrentLevelBadgeText { get; init; }
    public required Label CurrentLevelProgressBarText { get; init; }
    public required Countdown Timer { get; init; }
    public required Image ProgressBarFill { get; init; }
    public required Button OpenInfoButton { get; init; }
    public required Button UpgradeButton { get; init; }
    public required IReadOnlyList<Image> UpgradeButtonRewardIcons { get; init; }
    public required IReadOnlyList<Label> UpgradeButtonRewardTexts { get; init; }
    public required Node FakeUpgradeButton { get; init; }
    public required Node ProgressBarClaimNotReadyBlock { get; init; }
    public required Node ProgressBarClaimReadyBlock { get; init; }
    public required SpecialDeliveryInfoPanel InfoPanel { get; init; }
    public required Node Bg { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        HideInfoPanel();
        OpenInfoButton.Clicked.Add(() => SetInfoPanelActive(true));
        LocalizationController.LocalizeOnDataLoaded(() => UpdateLevel(_currentLevel));
        SetOnOpenCallBack(HideInfoPanel);
        SetOnCloseCallBack(HideInfoPanel);
    }

    /// <summary>First out of the list of chances, then out of the window.</summary>
    public override void ProcessBackButtonPressed()
    {
        if (InfoPanel.Node.Active)
            HideInfoPanel();
        else
            Close();
    }

    public void InitWindow(SpriteHolderbyId? sprites) => _rewardSpritesHolder = sprites;

    public void InitInfoPanel(Func<int> getCurrentLevel, Func<int, float[]?> getChances, int maxLevel) =>
        InfoPanel.Init(getCurrentLevel, getChances, maxLevel, GetSprite, HideInfoPanel);

    public void SetUpgradeCallback(Action callback) => UpgradeButton.SetOnlyListener(callback);

    public void SetInfoPanelActive(bool isActive)
    {
        // Background and list are opposites. Open is used for showing because it also returns the
        // list to the level the player has reached.
        Bg.Active = !isActive;
        if (isActive)
            InfoPanel.Open();
        else
            InfoPanel.Node.Active = false;
    }

    public void AddInfoCard(SpecialDeliveryPoolData entry) => InfoPanel.AddCard(entry);

    public void UpdateSoftInfoCards(double amount) => InfoPanel.UpdateSoftReward(amount);

    public void AddCaseView(SpecialDeliveryCaseOffer offer, Func<SpecialDeliveryCaseOffer, bool> onPress)
    {
        if (_specialDeliveryCases.ContainsKey(offer))
        {
            Log.Error($"SpecialDelivery Window already contains {offer.ItemId}!");
            return;
        }

        // With 3 views, a fourth offer is logged and gets none; UpdateView then logs an error for
        // it too.
        if (_specialDeliveryCases.Count == CaseViews.Count)
        {
            Log.Error("SpecialDelivery Window doesn't have enought case views!");
            return;
        }

        var view = CaseViews[_specialDeliveryCases.Count];
        view.InitView(offer, onPress);
        _specialDeliveryCases[offer] = view;
    }

    public void UpdateView(SpecialDeliveryCaseOffer offer)
    {
        if (_specialDeliveryCases.TryGetValue(offer, out var view))
            view.UpdateView();
        else
            Log.Error($"SpecialDelivery Window DOES NOT contain {offer.ItemId}!");
    }

    public void UpdateTimer(long seconds) => Timer.Set(seconds);

    public void UpdateLevel(int level)
    {
        _currentLevel = level;
        CurrentLevelBadgeText.Text = $"{level}";
        CurrentLevelProgressBarText.Text = LocalizationController.Localize("lvl.specialdelivery", level);
    }

    public void UpdateOpenCasesCount(int current, int max)
    {
        bool isReady = current >= max;
        CasesOpenCountText.Text = $"{current}\\{max}";
        // Opens beyond the target stay at the full bar. Otherwise 3 of 10 gives 0.95 * 3 / 10 =
        // 0.285; the float comes first, so no integer division occurs. A max of 0 with 0 opens
        // counts as ready and skips the division.
        ProgressBarFill.Fill = isReady ? FullBar : FullBar * current / max;
        // Exactly one of the real and fake buttons is active, and likewise for the two claim
        // blocks.
        UpgradeButton.Node.Active = isReady;
        ProgressBarClaimReadyBlock.Active = isReady;
        FakeUpgradeButton.Active = !isReady;
        ProgressBarClaimNotReadyBlock.Active = !isReady;
    }

    public void SetNextLevelRewardInfo(string rewardType, string rewardValue) =>
        ShowLevelReward(GetSprite(rewardType, rewardValue, ""), DeliveryRewards.Written(rewardValue));

    /// <summary>
    /// The number reaches GetSprite only as text, and there it matters for the lootbox types alone,
    /// whose value names the picture.
    /// </summary>
    public void SetNextLevelRewardInfo(string rewardType, double reward) =>
        ShowLevelReward(GetSprite(rewardType, $"{reward}", ""), DeliveryRewards.Written(reward));

    public Sprite? GetSprite(string rewardType, string rewardValue, string suffix)
    {
        // A lootbox is pictured by its value, in lower case, and the other known types by a fixed
        // id. The suffix is added last: truck parts with _small ask for truckparts_small. Null
        // comes back while no holder is set.
        string id = rewardType switch
        {
            DeliveryRewards.CardManagersSales => "cardmanagerssales",
            DeliveryRewards.CardManagersProduction => "cardmanagersproduction",
            DeliveryRewards.TruckParts => "truckparts",
            DeliveryRewards.AdSkipTicket => "adskipticket",
            DeliveryRewards.Hard => "hard",
            DeliveryRewards.Soft => "soft",
            DeliveryRewards.CoinsManager => "managercoins",
            DeliveryRewards.Lootbox or DeliveryRewards.GarageLootbox => rewardValue.ToLowerInvariant(),
            _ => "",
        };
        return _rewardSpritesHolder?.GetSprite(id + suffix);
    }

    private void HideInfoPanel() => SetInfoPanelActive(false);

    private void ShowLevelReward(Sprite? picture, string amount)
    {
        foreach (var icon in UpgradeButtonRewardIcons)
            icon.Sprite = picture;
        foreach (var text in UpgradeButtonRewardTexts)
            text.Text = amount;
    }
}
