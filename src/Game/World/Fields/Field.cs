/*
 * Takes one field's packs through watering, growth and harvest. Init wires every point to the
 * field's callbacks, and from then on GrowResources advances the watered points frame by frame,
 * queues vacant dry packs for watering and reports through two callbacks when there is new work. A
 * car appears here in two separate ways: its id in one of the two reservation lists, and its id in
 * the pack it holds. Neither follows from the other, so a car that is done has to give up both.
 * Packs are addressed by their index in the array, with -1 for none.
 */
using System.Numerics;

namespace Game;

/// <summary>
/// Where raw goods grow, pack by pack. It also keeps cars apart: who works here, and who holds which pack.
/// </summary>
public sealed class Field(
    FieldData data,
    FieldView view,
    ResourceData harvestedResourceData,
    int maxHarvestReserveCount,
    int maxWaterReserveCount,
    Action? onWatered,
    Action? onItemPicked
) : BaseFactory(data.FieldId, view)
{
    /// <summary>
    /// Oldest first: GetVacantReadyForWateringPackId serves the first vacant entry. A pack stays in
    /// it while a car waters it, and is taken out only once it is fully watered.
    /// </summary>
    private readonly List<HarvestPackView> _wateringQueue = [];
    private readonly List<string> _harvestingCarsIds = [];
    private readonly List<string> _wateringCarsIds = [];
    private HarvestPackView[] _harvestPacks = [];
    private Action? _onResourcePackReady;
    private Action? _resetWorkAction;

    public override ResourceData Resource => harvestedResourceData;
    public ResourceType ResourceType => view.ResourceType;

    /// <summary>Eggs and milk are handed to a car that stands still.</summary>
    public bool CollectOnInteractionPoint => ResourceType is ResourceType.ResType2 or ResourceType.ResType4;
    public ToolshedView Toolshed => view.Toolshed;
    public float HarvestDistance => view.HarvestDistance;
    public FieldTargetAnimations? FieldTargetAnimations => view.FieldTargetAnimations;
    public HarvestPackView[] HarvestPacks => _harvestPacks;
    public int PackCount => _harvestPacks.Length;

    /// <summary>Seconds for one point at growth level 1, and how much fewer each further level makes them.</summary>
    public float HarvestTimer { get; set; }
    public float HarvestUp { get; set; }
    public float HarvestTime => HarvestTimeAtLevel(CurrentGrowthLevel);

    public int MaxHarvestReserveCount { get; set; } = maxHarvestReserveCount;
    public int MaxWaterReserveCount { get; set; } = maxWaterReserveCount;
    public int HarvestReserveCount => _harvestingCarsIds.Count;
    public int WaterReserveCount => _wateringCarsIds.Count;
    public string[] HarvestingCarsIds => [.. _harvestingCarsIds];
    public string[] WateringCarsIds => [.. _wateringCarsIds];
    public bool IsFastGrowActive { get; set; }

    /// <summary>
    /// Level 1 takes nothing off. With a HarvestTimer of 2 and a HarvestUp of 0.1, level 5 gives 2
    /// - 0.1 * 4 = 1.6 seconds.
    /// </summary>
    public float HarvestTimeAtLevel(int level) => HarvestTimer - HarvestUp * (level - 1);

    /// <summary>
    /// Has to run before packs are used: until then the array is empty, so the loops find nothing
    /// and an index has no pack behind it. The callbacks go to single points, so they tell of
    /// points and not of whole packs.
    /// </summary>
    public void Init(float baseGrowTime, float harvestTimer, float harvestUp)
    {
        HarvestTimer = harvestTimer;
        HarvestUp = harvestUp;
        _harvestPacks = view.HarvestPacks;
        foreach (var pack in _harvestPacks)
        {
            pack.SetHarvestedResourceData(harvestedResourceData);
            foreach (var point in pack.Points)
                point.Init(baseGrowTime, OnWatered, OnHarvested);
        }
    }

    public void SetOnResourcePackReadyCallback(Action callback) => _onResourcePackReady = callback;

    public void SetResetWorkAction(Action callback) => _resetWorkAction = callback;

    public void SetHarvestingCarsIds(string[]? ids) => Replace(_harvestingCarsIds, ids);

    public void SetWateringCarsIds(string[]? ids) => Replace(_wateringCarsIds, ids);

    /// <summary>
    /// Replaces the whole queue in the order given and does not append to it; null leaves the queue
    /// as it was.
    /// </summary>
    public void AddToWateringQueue(HarvestPackView[]? packs) => Replace(_wateringQueue, packs);

    /// <summary>One frame. A watered point is ripe after the actual time, not the base time.</summary>
    public void GrowResources(float actualGrowTime, float baseGrowTime)
    {
        if (!IsPurchased)
            return;
        // The points were given the base time in Init, so a bonus reaches them as a speed. Base 60
        // and actual 40 seconds give 1.5.
        float timeMod = baseGrowTime / actualGrowTime;
        foreach (var pack in _harvestPacks)
        {
            // One watered point is enough to clear this, so a partly watered pack does not enter
            // the queue here.
            bool isDry = true;
            foreach (var point in pack.Points)
            {
                if (!point.IsReadyToGrow)
                    continue;
                isDry = false;
                if (point.IsReadyForHarvesting)
                    continue;
                if (IsFastGrowActive)
                    point.SetGrowProgress(1);
                else
                    point.GrowResource(timeMod);
                // Points that were ripe before are skipped above, so this is reached only in the
                // frame in which a point ripens. A pack that stays ripe does not call back again
                // every frame.
                if (point.IsReadyForHarvesting && pack.IsPackReady())
                    _onResourcePackReady?.Invoke();
            }
            // The queue check prevents double entries and also keeps the work from being reset in
            // every frame in which the pack stays dry.
            if (!isDry || !pack.IsVacant || _wateringQueue.Contains(pack))
                continue;
            _wateringQueue.Add(pack);
            _resetWorkAction?.Invoke();
        }
    }

    /// <summary>Makes everything watered and ripe.</summary>
    public void GrowAll()
    {
        foreach (var pack in _harvestPacks)
        {
            foreach (var point in pack.Points)
            {
                point.WaterResource();
                point.SetGrowProgress(1);
            }
        }
        _onResourcePackReady?.Invoke();
    }

    /// <summary>What is watered is ripe.</summary>
    public void GrowAllWatering()
    {
        foreach (var pack in _harvestPacks)
        {
            foreach (var point in pack.Points)
            {
                if (point.IsReadyToGrow)
                    point.SetGrowProgress(1);
            }
        }
        _onResourcePackReady?.Invoke();
    }

    /// <summary>
    /// An id is entered once, so the single Remove in LeaveField is enough to free the place. The
    /// maximum is not checked here; whoever chooses the field compares the counts beforehand.
    /// </summary>
    public void ReserveField(BaseCar car)
    {
        var cars = Cars(car);
        if (!cars.Contains(car.CarId))
            cars.Add(car.CarId);
    }

    public void LeaveField(BaseCar car) => Cars(car).Remove(car.CarId);

    /// <summary>
    /// The list follows from the kind of work asked about and not from the car's type, unlike in
    /// ReserveField and LeaveField.
    /// </summary>
    public bool IsReserved(BaseCar car, bool forHarvest) =>
        (forHarvest ? _harvestingCarsIds : _wateringCarsIds).Contains(car.CarId);

    /// <summary>The nearest one, or -1.</summary>
    public int GetVacantReadyForHarvestingPackId(Vector3 carCurrentPos)
    {
        int best = -1;
        float nearest = float.PositiveInfinity;
        for (int i = 0; i < _harvestPacks.Length; i++)
        {
            if (!IsPackReadyForHarvesting(_harvestPacks[i]))
                continue;
            float distance = Vector3.Distance(_harvestPacks[i].Node.Position, carCurrentPos);
            // Infinity lets the first ready pack win, and the strict comparison keeps the lower
            // index when two are equally far.
            if (distance < nearest)
            {
                best = i;
                nearest = distance;
            }
        }
        return best;
    }

    /// <summary>The first in the queue that nobody holds, or -1.</summary>
    public int GetVacantReadyForWateringPackId()
    {
        foreach (var pack in _wateringQueue)
        {
            // A held pack is passed over but keeps its place, so it is served early again if its
            // car leaves before it is watered.
            if (pack.IsVacant)
                return GetRouteNumber(pack);
        }
        return -1;
    }

    public HarvestPackView? OccupyHarvestPack(int harvestPackId, string carId)
    {
        // The searches above give -1 for none, so their result can be passed on unchecked. The id
        // is written whoever held the pack before, so vacancy has to be settled first.
        if (harvestPackId < 0)
            return null;
        _harvestPacks[harvestPackId].CarId = carId;
        return _harvestPacks[harvestPackId];
    }

    public void LeaveHarvestPack(HarvestPackView pack) => pack.CarId = null;

    /// <summary>
    /// Work on it was broken off. A pack that is neither ripe nor dry would never be worked again, so what is left of
    /// it withers.
    /// </summary>
    public void AbandonHarvestPack(HarvestPackView pack)
    {
        LeaveHarvestPack(pack);
        // A watered pack can go on growing, a dry one can be queued by GrowResources, and a queued
        // one still waits for a car, even if partly watered. Only what fits none of these withers,
        // which lets it start over.
        if (pack.IsWatered() || pack.IsDry() || _wateringQueue.Contains(pack))
            return;
        foreach (var point in pack.Points)
            point.Wither();
    }

    public bool IsPackOccupied(int harvestPackId) => harvestPackId >= 0 && !_harvestPacks[harvestPackId].IsVacant;

    /// <summary>One unit, however many points the pack has. Whoever harvests clears the points himself.</summary>
    public Resource? HarvestResource(HarvestPackView pack)
    {
        if (pack.Harvest() is not { } harvested)
            return null;
        // The unit carries the field's id and its levels of this moment, so a later upgrade does
        // not change the level at which it is priced.
        var resource = new Resource(harvested.ResourceType, harvested.Grade, ID, CurrentLevel, CurrentGrowthLevel);
        OnResourceTaken();
        return resource;
    }

    /// <summary>A pack that is only partly watered keeps its place.</summary>
    public void RemoveFromWateringQueue(HarvestPackView pack)
    {
        if (pack.IsWatered())
            _wateringQueue.Remove(pack);
    }

    public int GetWateringQueueId(HarvestPackView pack) => _wateringQueue.IndexOf(pack);

    public int GetRouteNumber(HarvestPackView pack) => Array.IndexOf(_harvestPacks, pack);

    public bool IsPackReadyForHarvesting(HarvestPackView pack) => pack.IsVacant && pack.IsPackReady();

    /// <summary>
    /// Asks the pack and not the queue, so a partly watered pack counts too.
    /// </summary>
    public bool IsPackReadyForWatering(HarvestPackView pack) => pack.IsVacant && !pack.IsWatered();

    public int GetReadyForHarvestingPacksCount()
    {
        int count = 0;
        foreach (var pack in _harvestPacks)
        {
            if (IsPackReadyForHarvesting(pack))
                count++;
        }
        return count;
    }

    public int GetPacksToWaterCount()
    {
        int count = 0;
        foreach (var pack in _harvestPacks)
        {
            if (IsPackReadyForWatering(pack))
                count++;
        }
        return count;
    }

    /// <summary>
    /// The condition is a share of all packs: with 10 packs and 0.5, it holds from 5 vacant
    /// unwatered packs on.
    /// </summary>
    public bool IsNeedBoostWatering(float condition) => PackCount * condition <= GetPacksToWaterCount();

    private void OnWatered() => onWatered?.Invoke();

    private void OnHarvested() => onItemPicked?.Invoke();

    /// <summary>
    /// Every type other than WaterCar counts as a harvester.
    /// </summary>
    private List<string> Cars(BaseCar car) => car.CarType == CarType.WaterCar ? _wateringCarsIds : _harvestingCarsIds;

    private static void Replace<T>(List<T> list, T[]? by)
    {
        // Null means that nothing was given and keeps the list, while an empty array clears it.
        if (by is null)
            return;
        list.Clear();
        list.AddRange(by);
    }
}
