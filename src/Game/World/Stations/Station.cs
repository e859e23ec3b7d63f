using Engine;

namespace Game;

/// <summary>
/// Takes one unit at a time off its in pallet and makes the next grade of it. The building's animation is its clock:
/// each part of the work that ends makes one unit.
/// </summary>
public sealed class Station : BaseFactory
{
    private readonly StationView _view;
    private readonly IStationController _stationController;
    private readonly Pallet _inPallet;
    private readonly Pallet _outPallet;
    private readonly List<string> _workingCarsIds = [];
    private Action<Resource, Station>? _utilizeCallback;
    private int _outResourceCount;

    public Station(
        StationData data,
        StationView view,
        ResourceData inResourceData,
        ResourceData outResourceData,
        IStationController stationController
    )
        : base(data.StationId, view)
    {
        _view = view;
        _stationController = stationController;
        InResourceData = inResourceData;
        OutResourceData = outResourceData;
        _inPallet = new(view.InPalletView, data.BaseCrops, inResourceData);
        _outPallet = new(view.OutPalletView, data.BaseCrops, outResourceData);
    }

    public ResourceData InResourceData { get; set; }
    public ResourceData OutResourceData { get; set; }
    public override ResourceData Resource => OutResourceData;

    /// <summary>Of the running work, from its first part on; nothing while idle.</summary>
    public GameTimestamp? TransformStartTime { get; set; }
    public GameTimestamp? TransformEndTime { get; set; }

    /// <summary>A unit is on its way in, and still belongs to the in pallet.</summary>
    public bool IsBeginningTransform { get; private set; }

    /// <summary>A unit is on its way to the out pallet.</summary>
    public bool IsEndingTransform { get; private set; }

    /// <summary>
    /// The part of the work that is being played. After the last one it is one beyond, until the unit has landed.
    /// </summary>
    public int TransformProcessIndex { get; set; }

    public Pallet InPallet => _inPallet;
    public Pallet OutPallet => _outPallet;
    public IPathZone? UnloadZone => _view.BackZone;
    public CarSpots? InCarSpots => _view.InCarSpots;
    public CarSpots? OutCarSpots => _view.OutCarSpots;
    public int InResourceCount => _inPallet.Count();
    public bool IsInPlacesEmpty => InResourceCount == 0;

    /// <summary>All finished units, also those for which the pallet has no place to show them.</summary>
    public int OutResourceCount => _outResourceCount;
    public string[] InResourceReservedIds => [.. _inPallet.UnloadingCarIds];
    public string[] OutResourceReservedIds => [.. _outPallet.LoadingCarIds];

    /// <summary>Jeeps that serve this station.</summary>
    public string[] WorkingCarsIds => [.. _workingCarsIds];
    public int ReserveCount => _workingCarsIds.Count;
    private GPAnimations? Animations => _view.CurrentGPAnimations;

    /// <summary>Gets the units that arrive at a full pallet.</summary>
    public void SetUtilizeCallback(Action<Resource, Station> callback) => _utilizeCallback = callback;

    public void Reserve(BaseCar car)
    {
        if (!IsServedBy(car.CarId))
            _workingCarsIds.Add(car.CarId);
    }

    public void LeaveStation(BaseCar car) => _workingCarsIds.Remove(car.CarId);

    public bool IsServedBy(string carId) => _workingCarsIds.Contains(carId);

    public bool HasVacantPlaceForResource(string? carId, bool canUnloadToFullStock) =>
        canUnloadToFullStock || InResourceCount + _inPallet.UnloadingBesides(carId) < _inPallet.MaxCount;

    public bool TryReserveInToUnload(BaseCar? car, bool canReserveFullStock)
    {
        if (car is null)
            return false;
        var cars = _inPallet.UnloadingCarIds;
        if (cars.Contains(car.CarId))
            return true;
        if (!canReserveFullStock && InResourceCount + cars.Count >= _inPallet.MaxCount)
            return false;
        cars.Add(car.CarId);
        return true;
    }

    public void LiftUnloadToInReserve(BaseCar car) => _inPallet.UnloadingCarIds.Remove(car.CarId);

    /// <summary>A free place, reserved; on a full pallet the last one, if the unit may be sold there.</summary>
    public Node? GetNextTo(bool unloadToFullStock) =>
        _inPallet.GetNextTo() ?? (unloadToFullStock ? _inPallet.GetLastPoint() : null);

    public void PlaceIn(Resource resource, Node? to, bool withAudio, bool utilizeOnFullStock)
    {
        if (!_inPallet.TryPlaceView(resource, to, null, withAudio) && utilizeOnFullStock)
            _utilizeCallback?.Invoke(resource, this);
    }

    public void PlayPlaceInAudio() => _inPallet.TriggerPlaceAudio(InResourceData);

    /// <summary>Removes a unit; without a view, the topmost one.</summary>
    public void RemoveFromIn(BaseResourceView? resourceView)
    {
        if (!IsBeginningTransform)
            _inPallet.TryRemoveView(resourceView ?? _inPallet.GetNextResourceView(), out _);
    }

    /// <summary>Only what can be seen on the pallet counts.</summary>
    public bool HasResourceToGive(string? carId) => _outPallet.Count() > _outPallet.LoadingBesides(carId);

    /// <summary>Units that can't be seen on the pallet may be reserved too.</summary>
    public bool TryReserveOutToLoadFrom(BaseCar? car, bool reserveAnyway)
    {
        if (car is null)
            return false;
        var cars = _outPallet.LoadingCarIds;
        if (cars.Contains(car.CarId))
            return true;
        if (!reserveAnyway && _outResourceCount - cars.Count < 1)
            return false;
        cars.Add(car.CarId);
        return true;
    }

    public bool IsReservedOutToLoadFrom(BaseCar car) => _outPallet.LoadingCarIds.Contains(car.CarId);

    public void LiftLoadFromOutReserve(BaseCar car) => _outPallet.LoadingCarIds.Remove(car.CarId);

    /// <summary>
    /// The topmost view, still switched off. While more is finished than the pallet can show, the stack stays as it is
    /// and there is no record of the unit: <see cref="MakeOutput"/> writes one.
    /// </summary>
    public BaseResourceView? TakeFromOut(out Resource? resource)
    {
        _outResourceCount--;
        resource = null;
        var view = _outPallet.GetNextResourceView();
        if (_outResourceCount >= _outPallet.MaxCount || !_outPallet.TryRemoveView(view, out resource))
        {
            var place = view?.Node ?? _outPallet.View.Node;
            view = ResourcePoolController.Instance?.GetProduceFromPool(OutResourceData);
            if (view is not null)
            {
                view.Node.Position = place.Position;
                view.Node.Rotation = place.Rotation;
                view.Node.LocalScale = place.LocalScale;
            }
        }
        OnResourceTaken();
        return view;
    }

    /// <summary>A unit as the station makes it now.</summary>
    public Resource MakeOutput() =>
        new(OutResourceData.ResourceType, OutResourceData.Grade, ID, CurrentLevel, CurrentGrowthLevel);

    public void PlaceOut(Resource resource)
    {
        _outResourceCount++;
        _outPallet.TryPlaceView(resource, null, null, false);
    }

    public void PlaceOutFromPool(bool notifyProduce)
    {
        PlaceOut(MakeOutput());
        if (notifyProduce)
            OnResourceProduced();
    }

    /// <summary>Seconds for all parts of the work together.</summary>
    public float ManufactureTime() => _stationController.GetGrowthTime(this);

    /// <summary>Begins with the next unit as soon as it can. A full out pallet stops nobody.</summary>
    public void Tick()
    {
        if (
            IsPurchased
            && !IsBeginningTransform
            && (TransformStartTime is null || TransformEndTime is null)
            && Animations is { IsBuilding: false }
            && !IsInPlacesEmpty
        )
            BeginTransform();
    }

    public void BeginTransform()
    {
        IsBeginningTransform = true;
        _view.SetProgress();
        if (_inPallet.GetNextResourceView() is not { } unit)
        {
            IsBeginningTransform = false;
            return;
        }
        if (Animations is { } animations)
            animations.PlayTakeToStationAnimation(unit, () => OnTakenIn(unit));
        else
            StartWorking(unit);
    }

    /// <summary>
    /// Asked at the end of each part of the work, and again until it says yes: then there is no more to do.
    /// </summary>
    public bool OnTransformAnimEnded()
    {
        if (IsEndingTransform)
            return false;
        IsEndingTransform = true;
        _view.SetProgress();
        TransformProcessIndex++;
        var animations = Animations;
        bool isOver = animations is null || TransformProcessIndex >= animations.AnimClipsCount;
        if (!isOver)
            animations!.PlayWorkAnimation(0, ManufactureTime(), OnTransformAnimEnded, TransformProcessIndex);
        if (_outResourceCount++ >= _outPallet.MaxCount)
            OnPlaced(null, null, isOver);
        else
        {
            var to = _outPallet.GetNextTo();
            if (
                animations is not null
                && ResourcePoolController.Instance?.GetProduceFromPool(OutResourceData) is { } view
            )
                animations.PlayPlaceToPalletAnimation(view, to, () => OnPlaced(view, to, isOver));
            else
                OnPlaced(null, to, isOver);
        }
        return isOver;
    }

    /// <summary>Goes on with the part in which the game was left. The time away doesn't count.</summary>
    public void RestartWorkFromSave(float savedProgress)
    {
        float seconds = StartTransformTime();
        Animations?.PlayWorkAnimation(savedProgress, seconds, OnTransformAnimEnded, TransformProcessIndex);
    }

    public void SetWorkingCarsIds(string[]? workingCarsIds)
    {
        if (workingCarsIds is null)
            return;
        _workingCarsIds.Clear();
        _workingCarsIds.AddRange(workingCarsIds);
    }

    public void SetReservedIds(string[]? unloadToInReserevedId, string[]? loadFromOutReservedIds)
    {
        _inPallet.UnloadingCarIds.AddRange(unloadToInReserevedId ?? []);
        _outPallet.LoadingCarIds.AddRange(loadFromOutReservedIds ?? []);
    }

    public void SetTexMoneyEffectPrefab(Template<TextMoneyEffect> effectPrefab)
    {
        _inPallet.View.TextMoneyEffectContainer?.SetPrefab(effectPrefab);
        _outPallet.View.TextMoneyEffectContainer?.SetPrefab(effectPrefab);
    }

    public void EnableTextMoneyEffect(ResourceData? resourceData, double profit) =>
        (resourceData == InResourceData ? _inPallet : _outPallet).View.TextMoneyEffectContainer?.EnableMoneyEffect(
            profit
        );

    private void OnTakenIn(BaseResourceView unit)
    {
        if (Animations is not { IsBuilding: true } animations)
        {
            StartWorking(unit);
            return;
        }
        unit.Node.Active = true;
        unit.Node.LocalScale = default; // a hidden one would be free for others, while it is still on the pallet's list
        animations.AddOnEndUpgradeAnimCallback(() =>
        {
            unit.Node.LocalScale = new(1);
            StartWorking(unit);
        });
    }

    private void StartWorking(BaseResourceView unit)
    {
        IsBeginningTransform = false;
        RemoveFromIn(unit);
        float seconds = StartTransformTime();
        Animations?.PlayWorkAnimation(0, seconds, OnTransformAnimEnded, TransformProcessIndex);
    }

    private float StartTransformTime()
    {
        float seconds = ManufactureTime();
        TransformStartTime = new(GameTime.Now);
        TransformEndTime = TransformStartTime.AddSeconds(seconds);
        return seconds;
    }

    private void OnPlaced(BaseResourceView? carried, Node? to, bool isOver)
    {
        IsEndingTransform = false;
        if (carried is not null)
        {
            carried.Node.Active = false;
            carried.Node.Put(null);
        }
        if (to is not null)
        {
            _outPallet.TryPlaceView(MakeOutput(), to, null, true);
            OnResourceProduced();
        }
        if (isOver)
        {
            TransformStartTime = null;
            TransformEndTime = null;
            TransformProcessIndex = 0;
        }
    }
}
