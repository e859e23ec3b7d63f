/*
 * Carries one battle from the trucks' entry to their exit. StartBoss prepares both sides and
 * drives the trucks to their places; the caller then asks for hits through CarHit, whose callbacks
 * tell whether the fight goes on or is over. Once the truck under attack is destroyed, EndBattle
 * plays the won or the lost exit. _isInBattle ties this together: while it is set, new player
 * values are parked in _waitingPlayerData, and OnEndBattle clears the flag and applies them.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>How a battle begins, goes from turn to turn, and ends.</summary>
public sealed partial class BattleRaceView
{
    private const string ExtraBossMark = "extra";
    private const float BattleCameraTime = 2;
    private const float PlayerEntryTime = 3;
    private const float BossEntryTime = 2;
    private const float ExitTime = 1;
    private const float BossFailTime = 1.5f;
    private const float HitShake = 0.16f;
    private const float CritShake = 0.45f;

    private DialogEffectTxt? _dialogEffectTxtPlayer;
    private DialogEffectTxt? _dialogEffectTxtBoss;
    private PlayerValues? _waitingPlayerData;
    private bool _isInBattle;
    private bool _isBattleFirstDialog;
    private int _bossID;
    private bool _isExtraBoss;

    public void SetDialogsView(DialogEffectTxt player, DialogEffectTxt boss)
    {
        _dialogEffectTxtPlayer = player;
        _dialogEffectTxtBoss = boss;
        player.SetSpeaker(PlayerCar.Node, RaceCamera);
        boss.SetSpeaker(BossCar.Node, RaceCamera);
    }

    /// <summary>
    /// Takes over the player's values. During a battle they wait for its end: they would refill the truck's hit points.
    /// </summary>
    public void SetPlayerData(PlayerValues playerData)
    {
        // Only the latest values wait, since a second call in the same battle overwrites the
        // first. Outside a battle the slot is emptied, so applied values cannot come back after a
        // later battle.
        _waitingPlayerData = _isInBattle ? playerData : null;
        if (!_isInBattle)
            PlayerCar.SetData(playerData.ToItemData());
    }

    public void SetZeroDmg(bool isTestBtl)
    {
        PlayerCar.SetTestBtl(isTestBtl);
        BossCar.SetTestBtl(isTestBtl);
    }

    public bool isAnyCarDestroyed() => PlayerCar.IsDestroyed() || BossCar.IsDestroyed();

    public void StartBoss(
        TruckBossesData truckBossesData,
        PlayerValues playerData,
        Action setBossCallback,
        DerbyBattleConfig? battleConfig
    )
    {
        Log.Notice("START BOSS");
        _isInBattle = true;
        _isBattleFirstDialog = true;
        _isExtraBoss = truckBossesData.Id.Contains(ExtraBossMark, StringComparison.OrdinalIgnoreCase);
        // An extra boss's id need not be a number, so it gets 1, and its banter is chosen by
        // _isExtraBoss alone. Any other id must be a whole number, or the parse throws.
        _bossID = _isExtraBoss ? 1 : int.Parse(truckBossesData.Id, CultureInfo.InvariantCulture);

        var player = playerData.ToItemData();
        var boss = truckBossesData.ToItemData();
        // Each side is weighed against the other before either truck receives the pair.
        player.CalculateAntiPerks(boss);
        boss.CalculateAntiPerks(player);
        PlayerCar.Init(player, boss, battleConfig);
        BossCar.Init(boss, player, battleConfig);

        OnStartBattle();
        BossCar.Node.Active = true;
        BossCar.Animations.SetMoveVfxEnabled(true);
        BossCar.PutAt(BossCar.IdlePosition);
        Enter(PlayerCar, PlayerEntryTime, Ease.InOutSine, null);
        // The boss needs 2 seconds and the player 3, so the caller's callback and the player's
        // banter come about a second before the player's truck is in place.
        Enter(
            BossCar,
            BossEntryTime,
            Ease.OutSine,
            () =>
            {
                setBossCallback();
                _dialogEffectTxtPlayer?.ShowEffect(0, false);
            }
        );
        RaceSounds.PlayEnterBattleSound();
    }

    public void OnStartBattle() => RaceCameraAnimation.Battle(BattleCameraTime, SetCanvasLookAtCamera);

    public void OnEndBattle()
    {
        // Must come before SetPlayerData below, which would otherwise park the waiting values
        // again instead of applying them.
        _isInBattle = false;
        PlayerCar.BreakOff();
        PlayerCar.ResetEffects();
        PlayerCar.StartingAnimation(1);
        if (_waitingPlayerData is { } waiting)
            SetPlayerData(waiting);
    }

    public void CarHit(bool isPlayerMove, Action afterHitCallback, Action defeatCarCallback) =>
        CarHit(
            isPlayerMove ? PlayerCar : BossCar,
            isPlayerMove ? BossCar : PlayerCar,
            afterHitCallback,
            defeatCarCallback
        );

    public void CarHit(
        IBatlleCar hitingCar,
        IBatlleCar damagingCar,
        Action afterHitCallback,
        Action defeatCarCallback
    ) =>
        hitingCar.TryHit(() =>
        {
            // Only the defender is checked. A truck that burns out in its own turn therefore loses
            // in its opponent's turn, when it is the defender.
            if (damagingCar.IsDestroyed())
            {
                EndBattle(isWon: damagingCar == BossCar, defeatCarCallback);
                return;
            }
            // The boss speaks once a battle, after the first attack that it survives. If that
            // attack destroys it, the return above keeps it silent.
            if (_isBattleFirstDialog && damagingCar == BossCar)
            {
                _isBattleFirstDialog = false;
                _dialogEffectTxtBoss?.ShowEffect(_bossID, _isExtraBoss);
            }
            afterHitCallback();
        });

    public void ForceCloseBattle()
    {
        // Breaks the battle off with neither a victory nor a defeat shown, and calls nothing back.
        PlayerCar.SentTo(PlayerCar.IdlePosition, ExitTime, () => PlayerCar.StartingAnimation(1), Ease.Linear);
        BossCar.SentToStart(ExitTime);
        RaceCameraAnimation.Idle(0);
        OnEndBattle();
    }

    private static void Enter(BattleCar car, float time, Func<float, float> ease, Action? onArrival)
    {
        car.StartingAnimation(1);
        // Both trucks take the player's 3 seconds here, whatever their own entry time.
        car.Animations.SetWiggleFactor(BattleCar.BattleSway, PlayerEntryTime);
        car.Animations.UpdateDetailsList();
        car.SentTo(car.BattlePosition, time, onArrival, ease);
    }

    private void EndBattle(bool isWon, Action defeatCarCallback)
    {
        OnEndBattle();
        RaceCameraAnimation.Idle(IdleCameraTime);
        if (!isWon)
        {
            // Reads the boss's remaining hit points, which OnEndBattle above has left alone, as it
            // touches only the player's truck.
            ShowDefeat();
            PlayerCar.SentToWin(ExitTime, Finish);
            BossCar.SentEnemyToWin(ExitTime, null);
            return;
        }
        Track.CreateFinish();
        RaceSounds.PlayFinishSound();
        PlayerCar.SentTo(PlayerCar.IdlePosition, ExitTime, null, Ease.Linear);
        BossCar.Animations.SetMoveVfxEnabled(false);
        // Finish hangs on the longer drive, 1.5 seconds against the player's 1, and on one drive
        // only, so that the callback runs once.
        BossCar.SentToFail(BossFailTime, Finish, Ease.Linear);

        void Finish()
        {
            // Hidden before the callback: one that starts the next battle at once would otherwise
            // have its new boss switched off again.
            BossCar.Node.Active = false;
            defeatCarCallback();
        }
    }

    private void OnHit(BattleCar defender)
    {
        RaceSounds.PlayBattleSound();
        // The sign tells the sides apart: a plain hit on the boss gives -0.16, a critical one on
        // the player 0.45.
        RaceCameraAnimation.Shake((defender.IsPlayer() ? 1 : -1) * (defender.IsCritVFX ? CritShake : HitShake));
    }
}
