/*
 * Sets up the race's scene and takes the player's truck from the road to the pit stop and back.
 * Init wires both trucks to sounds, health callbacks and camera shakes, and must run before the
 * rest. A full stop is StartMining followed by ResumeRace, while SkipMinig does both ways in one
 * sweep. PlayerCar.IsMining is set when the truck turns in, and cleared only when it is back in
 * the race.
 */
using Engine;

namespace Game;

/// <summary>The front of the Derby's scene: what the race's controller asks of trucks, road, camera and sounds.</summary>
public sealed partial class BattleRaceView : Component
{
    public const string Path = "BatleRace/Race";

    private const float SetUpTime = 0.5f;
    private const float IdleCameraTime = 1;
    private const float GarageCameraTime = 2;
    private const float ToGarageTime = 1;
    private const float BrakingWait = 1.5f;
    private const float RoadChangeTime = 1;
    private const float StoppingWheelSpeed = 4;
    private const float StartingWheelSpeed = 10;
    private const float BackOnRoadTime = 1.5f;
    private const float SwayReturnTime = 4;
    private const float SkipCalmShare = 0.7f;

    private readonly TweenChain _tweenChain = new();
    private Action<Item>? _generateMiningReward;
    private WorldCanvasLookAtCamera[] _lookAtCameraItems = [];
    /// <summary>
    /// Whether the latest stop took the camera into the garage. StartMining reads it to alternate
    /// between two views.
    /// </summary>
    private bool _cameraMoved;

    /// <summary>Camera, road, trucks and sounds. Hidden while the race is closed; its tweens go on, all else rests.</summary>
    public required Node World { get; init; }
    public required BattleCar PlayerCar { get; init; }
    public required BattleCar BossCar { get; init; }
    public required TrackCreator Track { get; init; }
    public required RaceCameraAnimation RaceCameraAnimation { get; init; }
    public required RaceSounds RaceSounds { get; init; }

    /// <summary>Begins to work out the landscape on another thread.</summary>
    public required Action PrepareRoad { get; init; }

    public Camera RaceCamera => RaceCameraAnimation.Camera;

    public void Init(
        Action<Item> generateMiningReward,
        TruckBasicData.Perks raceData,
        bool isStoped,
        TruckBasicData.Spread gameDataSpreadData,
        Action<float> onPlayerHealthChange,
        Action<float> onBossHealthChange
    )
    {
        // Meant to run once for a view: the events below are subscribed with +=, so a second run
        // would play each sound and shake twice.
        _generateMiningReward = generateMiningReward;
        Track.SetStop(isStoped);
        RaceSounds.Init();
        SetUp(PlayerCar, onPlayerHealthChange);
        SetUp(BossCar, onBossHealthChange);
        PlayerCar.Animations.DetailSnapped += RaceSounds.PlayDetailSound;
        BossCar.SentTo(BossCar.IdlePosition, SetUpTime, null, Ease.Linear);
        // Hides the world until Activate, but the drives begun here go on meanwhile.
        Deactivate();
        // Starts from the state after a battle, with the player's truck in its driving animation.
        // The stopped branch comes later, so that StopingAnimation has the last word.
        OnEndBattle();
        // Gathered once, so a label added below this node later is not reset by
        // SetCanvasLookAtCamera.
        _lookAtCameraItems = [.. Node.AllBelow<WorldCanvasLookAtCamera>()];
        if (isStoped)
        {
            Log.Notice("INIT RACE VIEW STOP");
            // A stopped race opens with the truck already in the garage, so it is put there at
            // once rather than driven.
            PlayerCar.PutAt(PlayerCar.GaragePosition);
            PlayerCar.StopingAnimation();
            RaceCameraAnimation.MoveToGarage();
            return;
        }
        Log.Notice("INIT RACE VIEW START");
        PlayerCar.SentTo(PlayerCar.IdlePosition, SetUpTime, () => PlayerCar.StartingAnimation(1), Ease.Linear);
        RaceCameraAnimation.Idle(IdleCameraTime);

        void SetUp(BattleCar car, Action<float> onHealthChange)
        {
            car.SetHealthChangeCallback(onHealthChange);
            car.SetParrameters(raceData, gameDataSpreadData);
            // The lambda keeps the truck that raises the event, which OnHit takes as the defender
            // and so as the side to shake for.
            car.OnHitEvent += () => OnHit(car);
            car.EffectShown += RaceSounds.PlayEffectSound;
        }
    }

    public void Activate() => World.Active = true;

    public void Deactivate() => World.Active = false;

    public void OnRaceInter(bool inRace) => RaceSounds.OnEnterRace(inRace);

    public void OnSoundChange(bool value) => RaceSounds.OnSoundChange(value);

    public BattleCar GetPlayerCar() => PlayerCar;

    public void SetDetail(string part, ItemType itemType, Action? callback, bool fast) =>
        PlayerCar.SetDetail(part, itemType, callback, fast);

    public void SetBossModel(string name) => BossCar.SetBossModel(name);

    /// <summary>
    /// After this, the next StartMining that may use the camera moves it into the garage.
    /// </summary>
    public void ResetCameraMove() => _cameraMoved = false;

    public void SetCanvasLookAtCamera()
    {
        foreach (var label in _lookAtCameraItems)
            label.ResetCamera();
    }

    /// <summary>Drives into the pit stop, and hands over the part when the road has stopped.</summary>
    public void StartMining(Item item, bool useCamera)
    {
        Log.Notice("START MINIMG");
        Track.CreateGarage();
        PlayerCar.SentTo(PlayerCar.GaragePosition, ToGarageTime, null, Ease.OutSine);
        PlayerCar.Animations.SetWiggleFactor(0, ToGarageTime);
        PlayerCar.IsMining = true;
        // With useCamera set at each stop, the garage view comes at every other one: true, false,
        // true. A stop without it stores false, so the next one with it gets the garage view.
        _cameraMoved = useCamera && !_cameraMoved;
        if (_cameraMoved)
            RaceCameraAnimation.Garage(GarageCameraTime);
        else
            RaceCameraAnimation.Passing(ToGarageTime); // an upright window would lose sight of the truck
        // The truck reaches the garage after 1 second and the wait lasts 1.5, so the road begins
        // to brake only when the truck is in place. Arrive follows when the road has stopped.
        _tweenChain.AddSequenceAndPlay(
            new Sequence(this)
                .Hold()
                .Then(BrakingWait)
                .Then(() => Track.SmoothStop(RoadChangeTime, StoppingWheelSpeed, Arrive))
        );

        void Arrive()
        {
            RaceSounds.OnEnterGarage();
            PlayerCar.Animations.SetMoveVfxEnabled(false);
            // IsMining stays set from here on, until ResumeRace clears it.
            _generateMiningReward?.Invoke(item);
        }
    }

    /// <summary>
    /// Undoes what StartMining did, but only when the garage animation has ended, since all steps
    /// sit in its callback.
    /// </summary>
    public void ResumeRace(Action? afterGarage) =>
        PlayerCar.Animations.StartFromGarageAnimation(() =>
        {
            PlayerCar.Animations.SetMoveVfxEnabled(true);
            RaceSounds.PlayAfterGarageSound();
            // The road takes 1 second to come up to speed and the truck 1.5 to return, so IsMining
            // is already cleared when afterGarage runs.
            Track.SmoothStart(RoadChangeTime, StartingWheelSpeed, () => PlayerCar.IsMining = false);
            RaceCameraAnimation.Idle(GarageCameraTime);
            PlayerCar.SentTo(PlayerCar.IdlePosition, BackOnRoadTime, afterGarage, Ease.Linear);
            PlayerCar.Animations.SetWiggleFactor(1, SwayReturnTime);
        });

    /// <summary>Swings through the pit stop without stopping.</summary>
    public void SkipMinig(Action? onCarInGarage, Action? onAnimationComplete, float timeToGarage, float timeToRace)
    {
        Track.CreateGarage(timeToGarage);
        RaceCameraAnimation.Passing(timeToGarage);
        PlayerCar.SentTo(PlayerCar.GaragePosition, timeToGarage, null, Ease.InOutSine);
        // The sway is gone after 70 percent of the way: with a timeToGarage of 2 seconds, after
        // 1.4.
        PlayerCar.Animations.SetWiggleFactor(0, SkipCalmShare * timeToGarage);
        PlayerCar.IsMining = true;
        // Runs on its own, outside _tweenChain, with the same durations as the two drives, so each
        // step falls on the end of one.
        new Sequence(this)
            .Then(timeToGarage)
            .Then(() =>
            {
                PlayerCar.SentTo(PlayerCar.IdlePosition, timeToRace, null, Ease.InOutSine);
                // Takes twice as long as the drive, so the sway is still growing when
                // onAnimationComplete runs.
                PlayerCar.Animations.SetWiggleFactor(1, 2 * timeToRace);
                onCarInGarage?.Invoke();
            })
            .Then(timeToRace)
            .Then(() =>
            {
                // Cleared before the callback, which may begin the next pass and set it again.
                PlayerCar.IsMining = false;
                RaceCameraAnimation.Idle(IdleCameraTime); // unless the next pass begins at once
                onAnimationComplete?.Invoke();
            });
    }
}
