using System.Numerics;
using Engine;

namespace Game;

/// <summary>The endless road. Its node moves under the trucks, and tiles that have passed are laid ahead again.</summary>
public sealed class TrackCreator : Component
{
    public const float Step = 44;
    public const float Speed = 20;

    private const int CopiesOfEach = 2;
    private const int TilesAhead = 3;
    private const float GaragePosRateStart = 10;

    /// <summary>Far from the origin floats begin to shake, so the road is shifted back by this much at a time.</summary>
    private const float Lap = 1024;

    /// <summary>The finish line and the pit stop are out of sight from here on.</summary>
    private const float Passed = 70;

    private readonly List<TrackTile> _tilesPool = [];
    private readonly List<TrackTile> _activeTiles = [];
    private List<Template<TrackTile>> _templates = [];
    private int _index;
    private float _zPos;
    private bool _isRunning = true;
    private Tween? _moveTween;
    private int _garageIndex;

    public required BattleCar PlayerCar { get; init; }
    public required RaceTileHolderSO RaceTileHolderSO { get; init; }
    public required int Town { get; init; }

    /// <summary>From the one that passes first to the one farthest ahead.</summary>
    public required IReadOnlyList<float> StartTilesPositions { get; init; }
    public required Node FinishGO { get; init; }
    public required Node FinishStartPos { get; init; }

    /// <summary>Used by turns: in a run of pit stops the last one is still in sight when the next appears.</summary>
    public required IReadOnlyList<Node> Garages { get; init; }
    public required Node GaragePos { get; init; }

    public bool IsStopped { get; private set; }

    /// <summary>The pit stop that was shown last. The road stops when it has come to z 0.</summary>
    public Node GarageGO => Garages[_garageIndex];

    /// <summary>Lays the first tiles. Nothing of the landscape is built before the race is first seen.</summary>
    public void Init()
    {
        _templates = RaceTileHolderSO.GetTilesByPrestige(Town)!;
        float start = -Node.LocalPosition.Z;
        foreach (var (i, z) in StartTilesPositions.Index())
        {
            _zPos = start + z;
            _templates[i].Make(Node).SetStartZPosition(_zPos);
        }
        AddTilesToPool();
        for (int i = 0; i < TilesAhead; i++)
            PlaceNextTile();
    }

    public void MoveForward()
    {
        _moveTween?.Kill();
        _isRunning = true;
    }

    public void AddTilesToPool()
    {
        foreach (var template in _templates)
        {
            for (int i = 0; i < CopiesOfEach; i++)
                _tilesPool.Add(InitializeTrackTile(template));
        }
        for (int i = _tilesPool.Count - 1; i > 0; i--)
        {
            int other = Dice.Int(0, i + 1);
            (_tilesPool[i], _tilesPool[other]) = (_tilesPool[other], _tilesPool[i]);
        }
    }

    public TrackTile InitializeTrackTile(Template<TrackTile> template)
    {
        var tile = template.Make(Node);
        tile.Init(OnTileDisabled);
        tile.IsShown = false;
        return tile;
    }

    /// <summary>The next one that is free.</summary>
    public TrackTile? GetTile()
    {
        for (int tries = 0; tries < _tilesPool.Count; tries++)
        {
            var tile = _tilesPool[_index];
            _index = (_index + 1) % _tilesPool.Count;
            if (_activeTiles.Contains(tile))
                continue;

            _activeTiles.Add(tile);
            return tile;
        }
        return null;
    }

    public void SetNextTile(TrackTile tile)
    {
        _zPos -= Step;
        tile.SetStartZPosition(_zPos);
        tile.IsShown = true;
    }

    public void OnTileDisabled(TrackTile tileOld)
    {
        _activeTiles.Remove(tileOld);
        PlaceNextTile();
    }

    public void CreateFinish() => Show(FinishGO, FinishStartPos.Position);

    public void CreateGarage() => ShowNextGarage(GaragePos.Position);

    /// <summary>Puts the garage so far ahead that it passes the truck after this time.</summary>
    public void CreateGarage(float time) => ShowNextGarage(GaragePos.Position with { Z = -Speed * time });

    public void SetStop(bool isStop) => IsStopped = isStop;

    public void SmoothStop(float time, float minimalSpeed, Action? onStopped)
    {
        PlayerCar.Animations.SmoothStop(time, minimalSpeed, Ease.Linear);
        MoveBy(-GarageGO.Position.Z, time, Ease.OutCubic)
            .OnEnd(() =>
            {
                IsStopped = true;
                onStopped?.Invoke();
            });
    }

    public void SmoothStart(float time, float minimalSpeed, Action? onStarted)
    {
        PlayerCar.Animations.SmoothStart(time, minimalSpeed, Ease.Linear);
        IsStopped = false;
        MoveBy(GaragePosRateStart, time, Ease.InBounce)
            .OnEnd(() =>
            {
                onStarted?.Invoke();
                MoveForward();
            });
    }

    protected override void OnStarted() => Init();

    protected override void OnFrame()
    {
        if (!_isRunning)
            return;

        Node.LocalPosition += Speed * Clock.Delta * Vector3.UnitZ;
        if (Node.LocalPosition.Z >= Lap)
            ShiftBack();
        HideWhenPassed(FinishGO);
        for (int i = 0; i < Garages.Count; i++)
            HideWhenPassed(Garages[i]);
    }

    private static void Show(Node thing, Vector3 at)
    {
        thing.Position = at;
        thing.Active = true;
    }

    private static void HideWhenPassed(Node thing)
    {
        if (thing.Active && thing.Position.Z > Passed)
            thing.Active = false;
    }

    private void PlaceNextTile()
    {
        if (GetTile() is { } tile)
            SetNextTile(tile);
    }

    private void ShowNextGarage(Vector3 at)
    {
        if (!Node.ActiveInTree)
            GarageGO.Active = false; // the road rests while nobody looks, so the last one has not moved on
        _garageIndex = (_garageIndex + 1) % Garages.Count;
        Show(GarageGO, at);
    }

    private Tween MoveBy(float distance, float time, Func<float, float> ease)
    {
        _moveTween?.Kill();
        _isRunning = false;
        return _moveTween = Node.TweenLocalPosition(Node.LocalPosition + distance * Vector3.UnitZ, time).Eased(ease);
    }

    private void ShiftBack()
    {
        var lap = Lap * Vector3.UnitZ;
        Node.LocalPosition -= lap;
        _zPos += Lap;
        for (int i = 0; i < Node.Children.Count; i++)
            Node.Children[i].LocalPosition += lap;
    }
}
