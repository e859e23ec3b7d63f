/*
 * Shows one manager at a time and redraws him whenever the caller reports a change. Init wires the
 * buttons once; Activate then picks the manager, sets what stays fixed for him through BaseInit,
 * fills in the values and opens the panel. UpdateValue stores a new point balance and calls
 * Refresh, which rewrites the texts, the automation toggle, the claim part and the price. The
 * window changes no manager itself: presses go out through callbacks, and the caller must refresh
 * it afterwards.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>One manager: who he is, what he does and will do, and the price of his next level.</summary>
public sealed class ManagerWindow : PanelBase
{
    private SpriteHolderbyId? _sprites;
    private Action<string>? _updateCallback;
    /// <summary>
    /// Kept so that Refresh can redraw the price without being given the balance again.
    /// </summary>
    private int _mangerPointBalance;
    /// <summary>
    /// The level last drawn; CelebrateNewLevel compares against it to notice a promotion.
    /// </summary>
    private int _shownLevel;

    public required IReadOnlyDictionary<ManagerCardRarity, ManagerLook> Looks { get; init; }
    public required Image ManagerBg { get; init; }
    public required Image Rays { get; init; }
    public required Image Icon { get; init; }
    public required Image PerkImage { get; init; }
    public required SpriteHolderbyId PerkSpriteHolder { get; init; }

    public required Label ManagerNameTxt { get; init; }
    public required Label MainHeaderTxt { get; init; }
    public required Label ManagerNameDescTxt { get; init; }
    public required Label DescHeaderTxt { get; init; }
    public required Label DescMainTxt { get; init; }
    public required Label LevelTxt { get; init; }
    public required ManagerCardsBar ProgressBar { get; init; }
    public required Node BaseParam { get; init; }
    public required Label SingleParramTxt { get; init; }
    public required Node StorageParam { get; init; }
    public required Label StockCapacityTxt { get; init; }
    public required Label OrderRewardsTxt { get; init; }
    public required Label OrderSizeTxt { get; init; }
    public required Label OrderCooldownTxt { get; init; }
    public required Node Automation { get; init; }
    public required AutomatedToggleAnimated AutomatedToggleAnimated { get; init; }
    public required Label ToolTipTxt { get; init; }
    public required Button ClaimBtn { get; init; }
    public required Label ClaimValueTxt { get; init; }
    public required SimpleTimer ClaimTimer { get; init; }
    public required Node UpdateGO { get; init; }
    public required Node MaxLvlGO { get; init; }
    public required Button UpdateBtn { get; init; }
    public required Label ManagerPointBalanceTxt { get; init; }
    public required Sprite GreenBtnSprite { get; init; }
    public required Sprite GreyBtnSprite { get; init; }

    public required ClipPlayer Promotion { get; init; }

    public IManager? Manager { get; private set; }
    public IVipManager? VipManager => Manager as IVipManager;
    /// <summary>
    /// Takes the button's parent node, which must exist and be a Rect, or the cast fails.
    /// </summary>
    public Rect UpgradeButtonRect => (Rect)UpdateBtn.Node.Parent!;

    /// <summary>
    /// Call once, before the first Activate: the listeners are added without clearing earlier ones,
    /// and the icons come from the sprites stored here.
    /// </summary>
    public void Init(
        SpriteHolderbyId sprites,
        Action<string> updateCallback,
        Action<IAutomatingManager, bool> automatingCallback
    )
    {
        _sprites = sprites;
        _updateCallback = updateCallback;
        UpdateBtn.Clicked.Add(OnUpgradeButtonClicked);
        AutomatedToggleAnimated.TapBtn.Clicked.Add(() =>
        {
            // The handler is wired once for whichever manager is shown, so it looks him up at each
            // press and ignores one who can't automate.
            if (Manager is not IAutomatingManager manager)
                return;
            automatingCallback(manager, !manager.IsAutomated);
            // Read again after the callback, so the toggle shows what the manager now says and not
            // what was asked for.
            AutomatedToggleAnimated.SetState(manager.IsAutomated);
            AudioController.CallTrigger("AnyButtonClick");
        });
    }

    /// <summary>
    /// Does nothing when the shown manager isn't a VIP. Each call adds a listener, so a second
    /// callback would run beside the first.
    /// </summary>
    public void SetClaimCallback(Action<VipManagerType> callback) =>
        ClaimBtn.Clicked.Add(() =>
        {
            if (VipManager is { } vip)
                callback(vip.ManagerType);
        });

    public void OnUpgradeButtonClicked()
    {
        if (Manager is { } manager)
            _updateCallback?.Invoke(manager.ID);
    }

    public void Activate(IManager manager, int mangerPointBalance)
    {
        Manager = manager;
        // Must come before UpdateValue, or opening the window on a manager of another level would
        // play the promotion.
        _shownLevel = manager.Level;
        BaseInit(manager);
        UpdateValue(mangerPointBalance);
        Activate();
    }

    public void UpdateValue(int mangerPointBalance)
    {
        _mangerPointBalance = mangerPointBalance;
        Refresh();
    }

    /// <summary>
    /// Does nothing until a manager has been chosen, so a balance may arrive before the window is
    /// first opened.
    /// </summary>
    public void Refresh()
    {
        if (Manager is { } manager)
            SetValues(manager);
    }

    /// <summary>No line of the window opens or closes by itself.</summary>
    public void CloseAllParam() { }

    private void SetValues(IManager manager)
    {
        MainHeaderTxt.Text = ManagerTexts.Header(manager);
        ManagerNameTxt.Text = ManagerTexts.About(manager, "name");
        ManagerNameDescTxt.Text = ManagerTexts.About(manager, "pos");
        DescHeaderTxt.Text = ManagerTexts.About(manager, "job");
        DescMainTxt.Text = ManagerTexts.About(manager, "bio");
        LevelTxt.Text = Localize("lvl.managers", manager.Level);
        ProgressBar.Show(manager);
        SetDescription(manager);
        ShowAutomation(manager);
        ShowPrice(manager);
        CelebrateNewLevel(manager);
    }

    private void SetDescription(IManager manager)
    {
        SingleParramTxt.Text = ManagerTexts.Effect(manager);
        ShowStorage(manager as IStorageManager);
        ShowClaim(manager);
    }

    public void SetClaimRewardTime(long seconds) =>
        ClaimTimer.SetTime(seconds, null, showSeconds: true, TimeFormatter.TimeType.Hours);

    /// <summary>
    /// Swaps the countdown for the reward's text and lets the button be pressed, or the reverse.
    /// </summary>
    public void OnVipRewardEnable(bool enable)
    {
        ClaimTimer.Node.Active = !enable;
        ClaimValueTxt.Node.Active = enable;
        ClaimBtn.Interactable = enable;
    }

    private void CelebrateNewLevel(IManager manager)
    {
        // An ordinary refresh ends here, so sound and clip play once for each change of level.
        if (manager.Level == _shownLevel)
            return;
        // Going from 0 to 1 is a hiring and sounds like a reward; 1 to 2 sounds like an upgrade.
        AudioController.CallTrigger(_shownLevel == 0 ? "Reward" : "UpgradeButtonClick");
        _shownLevel = manager.Level;
        Promotion.Play();
    }

    /// <summary>
    /// Sets what doesn't change with his level: pictures, rarity colours and which block of
    /// parameters is visible. A rarity without an entry in Looks throws here.
    /// </summary>
    private void BaseInit(IManager manager)
    {
        var look = Looks[manager.CardRarity];
        bool isStorage = manager is IStorageManager;
        Icon.Sprite = _sprites?.GetSprite(manager.ID);
        PerkImage.Sprite = PerkSpriteHolder.GetSprite(manager.ID);
        ManagerBg.Sprite = look.Frame;
        Rays.Colour = look.Light;
        MainHeaderTxt.Rim = look.Rim;
        ManagerNameDescTxt.Rim = look.Rim;
        BaseParam.Active = !isStorage;
        StorageParam.Active = isStorage;
    }

    private void ShowStorage(IStorageManager? manager)
    {
        // The usual case for other kinds of manager, whose storage block BaseInit has hidden.
        if (manager is null)
            return;
        StockCapacityTxt.Text = ManagerTexts.Capacity(manager);
        OrderSizeTxt.Text = ManagerTexts.OrderSize(manager);
        OrderRewardsTxt.Text = ManagerTexts.OrderReward(manager);
        OrderCooldownTxt.Text = ManagerTexts.OrderCooldown(manager);
    }

    private void ShowAutomation(IManager manager)
    {
        Automation.Active = manager is IAutomatingManager;
        if (manager is not IAutomatingManager automating)
            return;
        // A manager who can't be automated yet gets a blocked toggle, and the tooltip names the
        // level he needs.
        AutomatedToggleAnimated.SetBlocked(!automating.CanBeAutomated);
        AutomatedToggleAnimated.SetState(automating.IsAutomated);
        ToolTipTxt.Text = automating.CanBeAutomated
            ? Localize("storage.tooltip.managers")
            : Localize("require.lvl.managers", Localize(manager.NameID), automating.AutomationLevelRequirement);
    }

    private void ShowClaim(IManager manager)
    {
        // Decided for every manager, because the button may still be visible from a VIP shown
        // before.
        ClaimBtn.Node.Active = manager is IVipManager && manager.Level > 0;
        if (VipManager is not { } vip)
            return;
        // A missing cooldown counts as 0 seconds, so the reward can be claimed at once; with 90
        // seconds left the timer shows and the button is off.
        long seconds = vip.CooldownEnd is { } end ? GameTime.SecondsUntil(end) : 0;
        ClaimValueTxt.Text = Localize("claim", vip.Effect1);
        OnVipRewardEnable(seconds <= 0);
        SetClaimRewardTime(seconds);
    }

    private void ShowPrice(IManager manager)
    {
        // True for a VIP short of cards. Others keep the green button even when they are short,
        // and the red numbers in the price tell of it.
        bool lacksWhatIsNotSold = manager is IVipManager && manager.CardsCollected < manager.UpgradeCardCost;
        // Exactly one of the two blocks is visible: the price or the note for the top level.
        UpdateGO.Active = !manager.IsMaxLevel;
        MaxLvlGO.Active = manager.IsMaxLevel;
        ManagerPointBalanceTxt.Text = ManagerTexts.Price(manager, _mangerPointBalance);
        // The assignments with "?." are skipped when the button has no face or caption.
        UpdateBtn.Face?.Sprite = lacksWhatIsNotSold ? GreyBtnSprite : GreenBtnSprite;
        UpdateBtn.Caption?.Text = ManagerTexts.Action(manager);
        UpdateBtn.Caption?.Grey = lacksWhatIsNotSold;
    }
}
