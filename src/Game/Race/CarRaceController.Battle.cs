/*
 * Runs a battle as a loop of turns: the rival's arrival opens the tick, RaceBattleUpdate waits out
 * the cooldown and calls CarHit, and AfterCarHit passes the turn on and opens the tick again.
 * _canTick is off while a hit plays, so turns don't overlap. When the rival's health reaches zero,
 * Win saves the outcome at once; DefeatCarCallback ends the battle later through BattleEnded,
 * which leads to the win panel or to OnLoss.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>A battle: whose turn it is, and what follows from its end. The scene plays the turns.</summary>
public sealed partial class CarRaceController
{
    private const float HitCooldown = 0.02f;

    private DbValue<bool> _winPanelIsOpen = null!;
    private DbValue<float> _playerHealth = null!;
    private DerbyBattleConfig? _battleConfig;
    private int _battleCount;
    private bool _inBattle;
    /// <summary>
    /// Set by the blow that empties the rival's health, thus before the battle ends. It keeps Win
    /// from running twice and tells AbortBattle that the win is already saved.
    /// </summary>
    private bool _isWon;
    private bool _canTick;
    private bool _isPlayerMove;
    private bool _pause;
    private float _timer;

    public event Action<bool>? BattleFinished;

    /// <summary>
    /// The flag is saved while the trucks still play out the last blow, so by itself it would be
    /// true too early.
    /// </summary>
    public bool IsWinPanelOpen => _winPanelIsOpen.Value && !_inBattle;

    public void StartBattle(DerbyBattleConfig? config)
    {
        if (IsBusy || _window is null || _scene is null || _playerData is null)
            return;
        _inBattle = true;
        _isWon = false;
        _battleCount++;
        _window.BlockButtons();
        _window.DisableBossView();
        _battleConfig = config;
        // A scripted battle says who moves first. Otherwise the faster truck begins, and at equal
        // speed the player does.
        _isPlayerMove = config?.GetCurrentConfig()?.IsPlayerMove ?? _playerData.Data.Speed >= CurrentBoss.Speed;
        // The callback is wrapped after _battleCount has been raised; wrapped earlier, it would
        // count as an older battle's and no turn would ever start.
        _scene.StartBoss(CurrentBoss, _playerData, OfThisBattle(SentBossCallBack), config);
        _playerHealth.Save(_playerData.HP);
        ReportBattle("start");
        _pause = false;
        _hud?.EnebleRewardBoostersButtons(true);
    }

    /// <summary>The trucks of a battle that was cut short still play out their moves, perhaps into the next one.</summary>
    private Action OfThisBattle(Action step)
    {
        // Taken when the step is wrapped: a callback from battle 3 still holds 3 once battle 4 has
        // begun, and so does nothing.
        int battle = _battleCount;
        return () =>
        {
            if (_inBattle && battle == _battleCount)
                step();
        };
    }

    /// <summary>The rival has arrived.</summary>
    private void SentBossCallBack() => AllowNextHit();

    private void AllowNextHit()
    {
        _timer = HitCooldown;
        _canTick = true;
    }

    private void RaceBattleUpdate()
    {
        if (_pause || !_canTick || _scene is null)
            return;
        // A destroyed truck gets no further turn. Ending the battle is left to DefeatCarCallback.
        if (_scene.isAnyCarDestroyed())
        {
            _canTick = false;
            return;
        }
        _timer -= Clock.Delta;
        if (_timer > 0)
            return;
        // Cleared before the call, so that a callback which came at once could open the next tick
        // without being undone.
        _canTick = false;
        _scene.CarHit(_isPlayerMove, OfThisBattle(AfterCarHit), OfThisBattle(DefeatCarCallback));
    }

    private void AfterCarHit()
    {
        AllowNextHit();
        // The config moves on first, so that the next line reads the coming turn. Where it names
        // nobody, the turn simply alternates.
        _battleConfig?.SetNextConfig();
        _isPlayerMove = _battleConfig?.GetCurrentConfig()?.IsPlayerMove ?? !_isPlayerMove;
    }

    /// <summary>The winner isn't simply the one who moved: he may have burnt out in his own turn.</summary>
    private void DefeatCarCallback() => BattleEnded(isWinner: _scene!.BossCar.IsDestroyed());

    private void BattleEnded(bool isWinner)
    {
        // Listeners of BattleFinished must find the battle already over. A win isn't reported
        // below because Win has done so.
        EndBattle();
        if (!isWinner)
            ReportBattle("lose");
        BattleFinished.Tell(isWinner);
        if (isWinner)
            ShowWin();
        else
            OnLoss();
    }

    private void AbortBattle()
    {
        if (!_inBattle)
            return;
        _scene?.ForceCloseBattle();
        // A decided win still gets its normal end and its panel. An undecided battle is just
        // closed, with no "lose" report, no BattleFinished and no offer.
        if (_isWon)
            BattleEnded(isWinner: true);
        else
            EndBattle();
    }

    private void EndBattle()
    {
        _inBattle = false;
        _canTick = false;
        _battleConfig = null;
        _window?.UnBlockButtons();
        _window?.OnBattleEnd();
        ShowPlayerValues();
    }

    /// <summary>The last blow decides. All of it is saved at once: the game may end while the trucks drive off.</summary>
    private void Win()
    {
        _isWon = true;
        ReportBattle("win");
        _winPanelIsOpen.Save(true);
        // This has to precede UpdateBoss, which moves CurrentBossId on to the next rival. The
        // report above comes first for the same reason: it sends the totals that UpdateBoss
        // raises.
        SaveDefeatedBossId();
        UpdateBoss();
    }

    private void ShowWin()
    {
        _window?.OpenWinPanel();
        UpdateBossData();
    }

    private void OnLoss()
    {
        if (!_champion.CanShow)
        {
            if (IsInFront)
                _hud?.EnebleRewardBoostersButtons(true);
            return;
        }
        _champion.InitOffer();
        // If the player is elsewhere, the offer waits for the first update that finds the race in
        // front. By then it may have been bought, hence the second check.
        if (IsInFront)
            ShowChampionOffer();
        else
            _updates.On(() => IsInFront, ShowChampionOfferUnlessBought, once: true);
        _shop.EnableChampionOffer();
    }

    private void ShowChampionOfferUnlessBought()
    {
        if (!_champion.AllreadyPurchased)
            ShowChampionOffer();
    }

    private void ShowChampionOffer()
    {
        _champion.SetShowInThisSession = true;
        _champion.ActivateOffer(() => _hud?.EnterRaceScreen());
    }

    private void GiveReward(bool isBig)
    {
        if (!_winPanelIsOpen.Value)
            return;
        // Cleared before the lootbox opens, so a second call stops at the check above and one win
        // pays once.
        _winPanelIsOpen.Save(false);
        _window?.CloseWinWindow();
        var by = isBig ? LootboxActionBy.adv : LootboxActionBy.free;
        _garageLootboxes.OpenGarageItemsLootbox(
            ActionGroup,
            "reward",
            "reward",
            isBig ? Enums.GarageLootboxType.WinBig : Enums.GarageLootboxType.WinSmall,
            by,
            by.ToString(),
            1,
            ReturnFromReward
        );
    }

    private void ReturnFromReward()
    {
        _window?.CloseQuiet();
        ActivateRaceWindow();
        _hud?.EnebleRewardBoostersButtons(true);
    }

    private void OnPlayerHealthChange(float health)
    {
        if (!_inBattle)
            return;
        _window?.PlayerHealth.TakeDamage(health);
        _playerHealth.Save(health);
    }

    private void OnBossHealthChange(float health)
    {
        if (!_inBattle)
            return;
        _window?.BossHealth.TakeDamage(health);
        if (health <= 0 && !_isWon)
            Win();
    }

    private void ReportBattle(string status) =>
        _analytics.OnRaceBattleChanged(
            Id(_totalBosses.Value),
            _extraBossDefeats.Value > 0,
            Id(AllowedLevel),
            Id(GeneratorLevel),
            status,
            _playerHealth.Value.ToString(CultureInfo.InvariantCulture)
        );
}
