/*
 * Binds the many views of the race to the callbacks of its controller and decides which of them
 * show. Initialize wires the parts to each other, then Init, InitAutoLoot and SetRewardBtnCallBack
 * add the controller's callbacks. After that the controller pushes data in through the setters and
 * reports the steps of a battle: OnBattleStarted, OnBattleEnd, OpenWinPanel, CloseWinWindow. Each
 * change that bears on the buttons ends in ShowButtons, which works them all out afresh from the
 * shared state, so no caller has to restore what another one hid.
 */
using Engine;

namespace Game;

/// <summary>
/// The screen of the Derby. It lies over the road without a dimmer, and comes and goes without tweens, since it is closed
/// and opened again within one call. This file: what it is made of, its buttons and its layouts.
/// </summary>
public sealed partial class BattleRacePanel : PanelBase
{
    /// <summary>
    /// Empty until Init; the handlers read it when they are pressed, so they may be added before it
    /// is set.
    /// </summary>
    private Action? _exit;
    /// <summary>
    /// Null until the first SetBossView, and the player's values are null until SetPlayerData.
    /// Either may come first, so users of both fields check for null.
    /// </summary>
    private TruckBossesData? _boss;
    private PlayerValues? _playerData;
    /// <summary>
    /// The last count given to OnCurrecyChanged, kept because ShowButtons also runs when the count
    /// hasn't changed.
    /// </summary>
    private int _partsValue;
    private bool _isBusy;
    private bool _isCheatBoss;

    public required Button StartMiningBtn { get; init; }
    public required Button StartBattleBtn { get; init; }
    public required Button OpenBossPanelBtn { get; init; }
    public required Button OpenPlayerStatsPanelBtn { get; init; }
    public required UpgradeGeneratorBtn UpgradeGeneratorBtn { get; init; }
    public required Button GoToShopBtn { get; init; }
    public required MultyLootBnt MultyLootBtn { get; init; }
    public required AutoLootBtn AutoLootBtn { get; init; }
    public required Button BaseRewardBtn { get; init; }
    public required RewardAdButton RareRewardBtn { get; init; }
    public required Label CurrecyHolder { get; init; }
    public required Label PitStopLvl { get; init; }

    /// <summary>The strip with the truck's parts and stats, and the buttons of the pit stop.</summary>
    public required TweenHolderSimplePanel ItemsPanel { get; init; }
    public required ItemsHolder ItemsHolder { get; init; }
    public required SelectItemPanel SelectItemPanel { get; init; }
    public required ConfirmChoosePanel ConfirmChoosePanel { get; init; }
    public required BattleRaceWinPanel WinPanel { get; init; }
    public required BossView BossView { get; init; }
    public required FightingPanel FightingPanel { get; init; }
    public required RaceStatisticPanelView RaceStatisticPanelView { get; init; }
    public required RacePlayerBasicStaticView RacePlayerBasic { get; init; }
    public required PlayerLvlHolder PlayerLvlHolder { get; init; }
    public required GeneratorUpdateLvlvView GeneratorUpdateLvlvView { get; init; }
    public required RecycledPopups RecycledPopups { get; init; }
    public required TruckPartsOfferWindows TruckPartsOffer { get; init; }
    public required TruckTacticsOpenSection TruckTacticsOpenSection { get; init; }

    /// <summary>They lie beside a battle that is only a test.</summary>
    public required CheatSelectPerk EffectSwitches { get; init; }

    public FightingHealth PlayerHealth => FightingPanel.PlayerHealth;
    public FightingHealth BossHealth => FightingPanel.BossHealth;
    public DialogEffectTxt PlayerDialogEffect => FightingPanel.PlayerDialogEffect;
    public DialogEffectTxt BossDialogEffect => FightingPanel.BossDialogEffect;
    public TweenHolderSimplePanel SelectItemPanelTweenHolder => SelectItemPanel.TweenHolderSimplePanel;
    public Rect StartMiningButtonRectTransform => (Rect)StartMiningBtn.Node;
    public Rect StartBattleButtonRectTransform => (Rect)StartBattleBtn.Node;
    public Rect OpenBossPanelRectTransform => (Rect)OpenBossPanelBtn.Node;
    public bool IsWinPanelOpen => WinPanel.Panel.IsShown;

    /// <summary>
    /// The open upgrade view blocks the main buttons just as a running pit stop or battle does, but
    /// it is read from the panel itself, so no second flag has to be kept in step.
    /// </summary>
    private bool IsFree => !_isBusy && !GeneratorUpdateLvlvView.Panel.IsShown;

    /// <summary>Its close button leaves the race, and the race closes the window.</summary>
    public override void Initialize()
    {
        ViewHolder.AddView(this);
        RaceStatisticPanelView.Init();
        BossView.Init(() => ActivateStatsWindow(isPlayer: false), ShowButtons);
        WinPanel.Init();
        FightingPanel.Init();
        RacePlayerBasic.Init();
        Generator.Init();
        TruckPartsOffer.Initialize();
        TruckTacticsOpenSection.Init();
        EffectSwitches.Init();
        EffectSwitches.Node.Active = false;
        InitChoice();
        // A lambda and not _exit itself, because Init sets the field only later; the value would
        // be fixed as null here.
        CloseButton?.Clicked.Add(() => _exit?.Invoke());
        OpenBossPanelBtn.Clicked.Add(OpenBossPanel);
        OpenPlayerStatsPanelBtn.Clicked.Add(() => ActivateStatsWindow(isPlayer: true));
        UpgradeGeneratorBtn.Init(() => SetActiveGeneratorUpdatePanel(true));
        GeneratorUpdateLvlvView.SetOnCloseCallback(() => SetActiveGeneratorUpdatePanel(false));
        LocalizationController.LocalizeOnDataLoaded(PlayerLvlHolder.PlayerLvlLoc);
        // Runs on every way of closing, so the panels come to rest even when the race closes the
        // window by itself.
        SetOnCloseCallBack(SettlePanels);
        // The tactics panel is a view of its own and not part of this screen, so it would stay
        // open after the race; if there is none, nothing happens.
        SetOnCloseCallBack(static () => ViewHolder.GetView<TruckTacticsPanel>()?.Close());
    }

    /// <summary>
    /// Call it once, after Initialize: the clicks are added to what is there, so a second call
    /// would start each action twice.
    /// </summary>
    public void Init(
        Action<Item?> startMining,
        Action<DerbyBattleConfig?> startBattle,
        Action<Item?> onItemSelected,
        Action exit,
        Action<Item?> recycleItem,
        Action multyLoot,
        int maxLvlv,
        Action goToShopCallback,
        int nextPrestige
    )
    {
        _exit = exit;
        _onItemSelected = onItemSelected;
        _recycleItem = recycleItem;
        StartMiningBtn.Clicked.Add(() => startMining(null));
        StartBattleBtn.Clicked.Add(() =>
        {
            // No script is passed, so the battle's turns aren't fixed beforehand. The layout
            // changes only after the controller has been told to start.
            startBattle(null);
            OnBattleStarted();
        });
        MultyLootBtn.Btn.Clicked.Add(multyLoot);
        GoToShopBtn.Clicked.Add(goToShopCallback);
        PlayerLvlHolder.SetMaxLvl(maxLvlv);
        PlayerLvlHolder.SetNextPrestige(nextPrestige);
    }

    public void InitItems(IReadOnlyDictionary<ItemType, Item?> items) => ItemsHolder.Init(items);

    /// <summary>
    /// The state tells whether autoloot is unlocked, not whether it runs. The button is returned so
    /// that the controller can switch it directly.
    /// </summary>
    public AutoLootBtn InitAutoLoot(Action enableAutoLoot, bool state, int playerLvlReq)
    {
        AutoLootBtn.Init(state, enableAutoLoot, playerLvlReq);
        return AutoLootBtn;
    }

    /// <summary>The callback is told whether the big reward was taken.</summary>
    public void SetRewardBtnCallBack(Action<bool> callback)
    {
        // The base reward is given at once on a press, while the big one waits for the result of
        // an ad.
        BaseRewardBtn.Clicked.Add(() => callback(false));
        RareRewardBtn.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "race", "reward", "lootbox"),
            result =>
            {
                // An ad that wasn't watched calls nothing, so the reward stays untaken and the
                // player can still choose either button.
                if (result != AdWatchResult.NotWatched)
                    callback(true);
            }
        );
    }

    public void SetWinPanelRewardData(
        GarageLootboxData winSmallLootboxData,
        GarageLootboxData winBigLootboxData,
        BasicGameData.GarageLootboxAdditionalRewardData additionalRewardData,
        Action? winSmallTooltipCallback,
        Action? winBigTooltipCallback,
        Action? toCommonItemsInfoCallback,
        Action? toRareItemsInfoCallback,
        Action? toEpicItemsInfoCallback
    )
    {
        WinPanel.SetRewardData(winSmallLootboxData, winBigLootboxData, additionalRewardData);
        WinPanel.SetToInfoPanelCallbacks(toCommonItemsInfoCallback, toRareItemsInfoCallback, toEpicItemsInfoCallback);
        // The tooltips go to the rival's card and not to the win panel, since the card shows the
        // rewards before the battle.
        BossView.SetTooltipButtonsCallback(winSmallTooltipCallback, winBigTooltipCallback);
    }

    /// <summary>Closes what lies on top and can be left without a choice; else it leaves the race.</summary>
    public override void ProcessBackButtonPressed()
    {
        // The first match wins and one press closes one layer, so the order decides which goes
        // first. The question goes back to the choice of parts through ThinkAgain, because the new
        // part still waits for an answer. The choice itself and the win panel have no branch, so a
        // press there leaves the race.
        if (TruckPartsOffer.Node.Active)
            TruckPartsOffer.Close();
        else if (ConfirmChoosePanel.Panel.IsShown)
            ThinkAgain();
        else if (RaceStatisticPanelView.Panel.IsShown)
            RaceStatisticPanelView.Panel.Close();
        else if (GeneratorUpdateLvlvView.Panel.IsShown)
            SetActiveGeneratorUpdatePanel(false);
        else if (BossView.Panel.IsShown)
            DisableBossView();
        else
            _exit?.Invoke();
    }

    public void BlockButtons()
    {
        // A flag and not a count: a single UnBlockButtons frees the screen, however often it was
        // blocked.
        _isBusy = true;
        ShowButtons();
    }

    public void UnBlockButtons()
    {
        _isBusy = false;
        AutoLootBtn.EnableBtn();
        ShowButtons();
    }

    public void OnCurrecyChanged(int value)
    {
        // Stored before ShowButtons runs, as that reads it for the autoloot button.
        _partsValue = value;
        CurrecyHolder.Text = RaceTexts.Whole(value);
        MultyLootBtn.OnPartCurrencyChanged(value);
        // Keeps the count of a multiple opening within its limits. If they were 2 and 10, then 0
        // parts would give 2, 7 would give 7, and 50 would give 10. The count alone therefore
        // doesn't prove that the player has enough parts.
        MultyLootBtn.SetCount(Math.Clamp(value, MultyLootBnt.Fewest, CarRaceController.MaxMultyLoot));
        ShowButtons();
    }

    public void SetTruckPartsOffer(string offerId, int count)
    {
        TruckPartsOffer.SetOfferId(offerId);
        TruckPartsOffer.SetPartsCount(count);
    }

    public void ActivateTruckPartsOffer() => TruckPartsOffer.Node.Active = true;

    public void HideTruckPartsOffer() => TruckPartsOffer.Node.Active = false;

    public void EnableItemsPanel(bool value) => ItemsPanel.Show(value);

    public void ShowRecycled(int experience, double coins) => RecycledPopups.Show(experience, coins);

    public void SetPlayerLvl(int value, int experience, int maxExperience) =>
        PlayerLvlHolder.SetPlayerLvl(value, experience, maxExperience);

    public void OnPlayerLvlChanged() => PlayerLvlHolder.OnLvlChange();

    /// <summary>
    /// Must be called with a new object whenever parts or tactics change: the power shown here, the
    /// stats window and the comparison in the choice of parts all rest on the stored one.
    /// </summary>
    public void SetPlayerData(PlayerValues playerData)
    {
        _playerData = playerData;
        // Before a rival is known there is nothing to compare; SetBossView then brings the
        // player's rating along itself.
        if (_boss is not null)
            BossView.SetBossPower(_boss, playerData.BattleRate);
        FightingPanel.SetPlayerData(playerData.BattleRate, playerData.HP);
        RacePlayerBasic.SetData(playerData);
    }

    public void SetBossView(TruckBossesData truckBossesData, float playerDataBattleRate)
    {
        // Kept for the stats window, which builds its numbers from it on request, and for
        // SetPlayerData, which shows the comparison again.
        _boss = truckBossesData;
        FightingPanel.SetBossPower(CarRaceController.PowerOf(_boss), _boss.Id, _boss.Sprite, _boss.HP);
        BossView.SetBossView(_boss, playerDataBattleRate);
    }

    /// <summary>
    /// Greys the button out instead of hiding it, unlike the battle button and its neighbours.
    /// </summary>
    public void EnableStartMiningBtn() => StartMiningBtn.Interactable = IsFree;

    /// <summary>Shows the way to the rival's card, unless the card or the win panel lies there.</summary>
    public void ActivateBossBtn() =>
        OpenBossPanelBtn.Node.Active = IsFree && !BossView.Panel.IsShown && !IsWinPanelOpen;

    public void OpenBossPanel()
    {
        BossView.Panel.Show(true);
        ShowButtons();
    }

    public void DisableBossView()
    {
        // Goes first, since ShowButtons offers the way to the card only if the card isn't shown.
        BossView.Panel.Show(false);
        ShowButtons();
    }

    public void ActivateStatsWindow(bool isPlayer)
    {
        // Without data for the chosen side the window stays closed. The player's stats include the
        // base values of the truck, not just those of the parts.
        if ((isPlayer ? _playerData?.ToItemData() : _boss?.ToItemData()) is not { } stats)
            return;
        RaceStatisticPanelView.SetData(stats, isPlayer);
        RaceStatisticPanelView.Panel.Show(true);
    }

    public void OnBattleStarted()
    {
        DisableBossView();
        FightingPanel.Node.Active = true;
        // Depends on the last SetZeroDmg, so that has to be called before the battle begins.
        EffectSwitches.Node.Active = _isCheatBoss;
        // Hides the strip and the level. The buttons follow _isBusy, which isn't set here but
        // through BlockButtons.
        ShowRest(false);
    }

    public void SetZeroDmg(bool isCheatBoss)
    {
        _isCheatBoss = isCheatBoss;
        // Clears the choices of an earlier test, for an ordinary rival too, so that none carries
        // over into the next battle.
        EffectSwitches.ResetValue();
    }

    public void OnBattleEnd()
    {
        FightingPanel.Node.Active = false;
        // Both bars are put back while the fighting panel is hidden, so the next battle doesn't
        // open with the remains of this one.
        PlayerHealth.ResetHealth();
        BossHealth.ResetHealth();
        ShowRest(true);
    }

    public void OpenWinPanel()
    {
        // Shown before ShowRest, because the button to the rival's card checks whether this panel
        // is open.
        WinPanel.Panel.Show(true);
        ShowRest(false);
    }

    public void CloseWinWindow()
    {
        WinPanel.Panel.Show(false);
        ShowRest(true);
    }

    /// <summary>
    /// The argument applies to the strip and the level only; the buttons are worked out from the
    /// state of the screen and may stay hidden even when it is true.
    /// </summary>
    private void ShowRest(bool isShown)
    {
        EnableItemsPanel(isShown);
        PlayerLvlHolder.Node.Active = isShown;
        ShowButtons();
    }

    /// <summary>Many things stand in a button's way; here alone it is worked out which can be seen and pressed.</summary>
    private void ShowButtons()
    {
        // Read once, so that the buttons set from it agree with each other.
        bool isFree = IsFree;
        EnableStartMiningBtn();
        StartBattleBtn.Node.Active = isFree;
        ActivateBossBtn();
        OpenPlayerStatsPanelBtn.Node.Active = isFree;
        UpgradeGeneratorBtn.Node.Active = isFree;
        GoToShopBtn.Node.Active = isFree;
        MultyLootBtn.TryActivate(isFree);
        // The count must be above the limit, not equal to it: with a limit of 10, 10 parts aren't
        // enough and 11 are. A running autoloot stays pressable all the same, as the button itself
        // sees to that.
        AutoLootBtn.TrySetInteractable(isFree && _partsValue > CarRaceController.CountPartsForAutoLoot);
    }

    /// <summary>Brings all panels to rest, so that nothing stands half way when the window opens again.</summary>
    private void SettlePanels()
    {
        // Searches the whole tree below the window, so a panel added later is covered without
        // being listed here.
        foreach (var panel in Node.AllBelow<TweenHolderSimplePanel>())
            panel.Settle();
    }
}
