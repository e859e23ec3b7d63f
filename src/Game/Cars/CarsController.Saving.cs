/*
 * Writes the fleet, the parking spots and the driver grade of each type to the database, and
 * builds the cars again from it at start. AcquireDatabase must run before anything here reads or
 * saves. Init then calls MendGrades, RestoreCars and SpawnFirstCars in that order, since a spawned
 * car takes its stats from the grades and the first cars are given only where no record lists any.
 * _tutorialCars marks cars on loan to a lesson, whose old records are carried over, and
 * _isRestoring holds back saves while the list is incomplete. The investor's car stays outside all
 * of this.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The fleet in saves and lessons: what is kept of each car, cars that the tutorial borrows, and the one that an
/// investor sends.
/// </summary>
public sealed partial class CarsController
{
    private const float InvestorSpeed = 16;
    private const int MostCars = 100; // several times what a town sells; each costs the start and every frame some time
    private const float GroundReach = 5; // from further away no car finds back to a road
    private readonly Dictionary<CarType, DbValue<int>> _savedGrades = [];
    private readonly List<BaseCar> _tutorialCars = [];
    private DbValue<BaseSnapshots<CarSnapshot, string>?> _carSnapshots = null!;
    private DbValue<BaseSnapshots<CarSpotSnapshot, int>?> _spotSnapshots = null!;
    private BaseCar? _investorCar;
    /// <summary>
    /// True only within RestoreCars. SpawnCar saves after each car, and SaveCars skips that while
    /// this is set.
    /// </summary>
    private bool _isRestoring;

    public bool IsSavingBlockedByTutorial { private get; set; }
    private bool IsInvestorCarShown => _investorCar is { IsActive: true };

    public void AcquireDatabase(IDataBase db)
    {
        _carSnapshots = new(db, "CarSnapshotContainer");
        _spotSnapshots = new(db, "HangarCarSpotSnapshotContainer");
        foreach (var type in Types)
            _savedGrades[type] = new(db, type + "Grade", 1);
        // The button was looked up in GetControllers, so that must have run before; without a
        // button the binding does nothing.
        BindTrade();
    }

    public void Save()
    {
        // Holds back grades, cars and spots together, so that what is stored stays of one moment.
        if (IsSavingBlockedByTutorial)
            return;
        foreach (var type in Types)
            _savedGrades[type].Save();
        SaveCars();
        SaveSpots();
    }

    public void FullReset() => Reset();

    /// <summary>
    /// Clears the stored state only: cars that are already in the scene stay as they are. Grades
    /// are written as 1, the lowest that MendGrades lets through.
    /// </summary>
    public void Reset()
    {
        _carSnapshots.Reset();
        _spotSnapshots.Reset();
        foreach (var grade in _savedGrades.Values)
            grade.Save(1);
    }

    public void OnPrestigeChange()
    {
        Reset();
        // Must follow the reset, which would otherwise clear this empty list as well.
        _carSnapshots.Save(new());
    }

    public void OnTutorialStarted(TutorialStep stepState)
    {
        foreach (var car in _cars)
            car.EnableTapPanel(false);
    }

    public void OnTutorialEnded(TutorialStep stepState)
    {
        // Each car gets back the panel that its own IsTapEnabled asks for, not simply an enabled
        // one.
        foreach (var car in _cars)
            car.EnableTapPanel(car.IsTapEnabled);
        // From the second city on, a player without a water car is given one. It comes through
        // SpawnNewCar, so nothing is paid.
        if (_prestige.CurrentPrestige > 1 && GetPurchasedCarsCount(CarType.WaterCar) == 0)
            SpawnNewCar(CarType.WaterCar);
    }

    /// <summary>Lends a car to a lesson: a new one, or the first of its type.</summary>
    public BaseCar? GetTutorialCar(CarType carType, Vector3 spawnPos, Vector3 spawnEulers, bool spawnNew)
    {
        var car = spawnNew ? null : GetFirstCar(carType);
        if (car is not null)
        {
            // Remove tells whether the car was still waiting. Taken off that list, it can't be
            // sent out through the gates while the lesson has it.
            if (_carsInHangar.Remove(car))
                car.SetActive(true); // it was still to drive out
            car.PutDown(spawnPos, Maths.Turn(spawnEulers));
        }
        else
        {
            // Unlike SpawnNewCar this puts the car straight at the lesson's place and not in the
            // queue behind the gates. It is null when the type has no prefab.
            car = SpawnCar(_nextCarId, spawnPos, spawnEulers, carType, Hangar);
            if (car is null)
                return null;
            ReportNewCar(carType);
        }
        ConvertTutorialCar(car, false);
        return car;
    }

    /// <summary>While a lesson has it, its saved record stays as it was before.</summary>
    public void ConvertTutorialCar(BaseCar car, bool toRegular)
    {
        // Work is dropped in both directions: the lesson gets an idle car, and the fleet gets one
        // back without leftovers of the lesson.
        _tasks.CancelWork(car, false);
        if (toRegular)
        {
            // Off the list before Save, or the car would be written with its old record once more
            // instead of its present state.
            _tutorialCars.Remove(car);
            _tasks.ActivateCar(car);
            Save();
            return;
        }
        // Saved before the car joins the list, so that the record which SaveCars keeps from now on
        // is the state right before the lesson. The other way round, an older one would be kept.
        Save();
        if (!_tutorialCars.Contains(car))
            _tutorialCars.Add(car);
    }

    /// <summary>Belongs to no fleet and is never saved.</summary>
    public BaseCar? GetInvestorCar(Vector3 position, Vector3 eulerAngles)
    {
        // Built at the first call and then reused; later calls only show it and put it down again.
        // It is not added to _cars, so counts, saves and stat updates pass it by, and Tick and
        // FixedTick drive it separately. Outside a tutorial, Tick hides it as soon as it has no
        // work.
        if (_investorCar is null)
        {
            if (!_prefabs.TryGetValue(CarType.Jeep, out var prefab))
                return null;
            _investorCar = new Car(
                CarType.Jeep,
                CarType.Jeep + "_Investor",
                prefab,
                position,
                eulerAngles,
                GetTrainingData(CarType.Jeep)
            );
            if (_bundle.GetTextMoneyEffectPrefab(true) is { } money)
                _investorCar.TextMoneyEffectContainer.SetPrefab(money);
            _investorCar.SetDriverGrade(1);
            // Speed and hold are set only where the table has a row for jeeps. The hold is the
            // start value, without grades or garage bonus.
            if (_gameData.MachineGearData.ContainsKey(GetGameDataName(CarType.Jeep)))
            {
                _investorCar.SetSpeed(InvestorSpeed);
                _investorCar.SetTrunkCapacity(
                    _gameData.MachineGearData[GetGameDataName(CarType.Jeep)].GearData["Hold"].Start
                );
            }
            _investorCar.SetSpeedMultiplier(1);
        }
        _investorCar.SetActive(true);
        _investorCar.PutDown(position, Maths.Turn(eulerAngles));
        return _investorCar;
    }

    public void DisableInvestorCar() => _investorCar?.SetActive(false);

    /// <summary>A better grade is sold from now on: trucks throw away what they have of the one before.</summary>
    public void OnResourceUnlocked(ResourceData resourceData)
    {
        // Grade 1 has nothing before it. When grade 3 is unlocked, grade 2 is the one to go, and
        // if that is unknown nothing is thrown away.
        if (
            resourceData.Grade < 2
            || _resources.GetResourceData(resourceData.ResourceType, resourceData.Grade - 1) is not { } old
        )
            return;
        foreach (var truck in _carsByType[CarType.Truck])
        {
            // Captures this truck and the old resource, so it can run later as a callback, when
            // the loop is already at another truck.
            void Drop() => truck.UnloadResourcesInstant(old);
            bool isBusyWithIt = false;
            if (truck.CurrentTask is LoadFromStorageCarTask { LoadInProgress: var isLoading } load) // a unit in the air must land first
            {
                isBusyWithIt = load.CurrentResource == old;
                if (isLoading)
                    load.EndLoadCallback += Drop;
                else
                    Drop();
            }
            else if (truck.CurrentTask is UnloadToStorageCarTask { UnloadInProgress: var isUnloading } unload)
            {
                // An unloading truck counts as busy with the old grade if either the unit at hand
                // or the one it is heading for is of it.
                isBusyWithIt = unload.CurrentResource == old || unload.TargetResource == old;
                if (isUnloading)
                    unload.EndUnloadCallback += Drop;
                else
                    Drop();
            }
            else
                Drop();
            // Cancelled only after Drop has run or is hooked to the end of the move. Trucks busy
            // with other goods keep their task and lose just the old units.
            if (isBusyWithIt)
                _tasks.CancelWork(truck, true);
        }
    }

    private void SaveCars()
    {
        if (_isRestoring)
            return; // a list with half of the cars would be all that is left if the game ended now
        // The last stored list, from which the records of cars on loan are copied. A car on loan
        // without a record there yields null, which OfType drops.
        var before = _carSnapshots.Value?.Snapshots ?? [];
        _carSnapshots.Save(
            new()
            {
                Snapshots =
                [
                    .. _cars
                        .Select(car =>
                            _tutorialCars.Contains(car)
                                ? Array.Find(before, saved => saved.ID == car.CarId)
                                : Snapshot(car)
                        )
                        .OfType<CarSnapshot>(),
                ],
            }
        );
    }

    private void SaveSpots()
    {
        // The block is checked here too, because the parking spots call this directly through the
        // callback that Init gives them, without passing through Save.
        if (Hangar is not null && !IsSavingBlockedByTutorial)
            _spotSnapshots.Save(new() { Snapshots = Hangar.ParkingSpots.GetSnapshots() });
    }

    private CarSnapshot Snapshot(BaseCar car)
    {
        // Place and angles are those of the agent's node. Restore checks that same point against
        // the ground.
        Vector3 at = car.MovingAgent.Agent.Node.Position,
            angles = car.MovingAgent.Agent.Node.Angles;
        // Null for other types, whose three water values are then 0. Restore takes a refill speed
        // of 0 as having no water state.
        var water = car as WaterCar;
        return new()
        {
            ID = car.CarId,
            PosX = at.X,
            PosY = at.Y,
            PosZ = at.Z,
            EulX = angles.X,
            EulY = angles.Y,
            EulZ = angles.Z,
            CurrentZoneId = car.CurrentZone?.PathZoneId,
            DriverGrade = car.DriverGrade,
            Speed = car.Speed,
            TrunkCapacity = car.TrunkCapacity,
            WaterUnitsCount = water?.WaterUnitsCount ?? 0,
            MaxWaterUnitsCount = water?.MaxWaterUnitsCount ?? 0,
            WaterRefillSpeed = water?.WaterRefillSpeed ?? 0,
            ResourcesInTrunk = Array.ConvertAll(car.GetLoadedResources(), resource => resource.GetSnapshot()),
            AttachmentsIds =
                car.CurrentAttachments.Count == 0
                    ? null
                    : [.. car.CurrentAttachments.Select(tool => tool.ToolType.ToString())],
            IsInHangar = IsCarInsideHangar(car),
        };
    }

    private void RestoreCars()
    {
        if (_carSnapshots.Value is not { Snapshots.Length: > 0 } saved)
            return;
        // Set for the whole loop and cleared in finally, so that a car that throws doesn't leave
        // saving switched off.
        _isRestoring = true;
        try
        {
            // Records past the limit are not spawned, and the save after the loop then drops them
            // for good.
            foreach (var snapshot in saved.Snapshots.Take(MostCars))
                Restore(snapshot);
        }
        finally
        {
            _isRestoring = false;
        }
        // One save for all cars, in place of those skipped in the loop. Records that made no car
        // disappear here.
        SaveCars();
        if (!_carsInHangar.IsEmpty)
            StartOutHangar();
    }

    private void Restore(CarSnapshot saved)
    {
        // The id is type and number, as SpawnCar builds it: Truck_3 gives Truck and 3. A missing
        // id, a word that is no type or a part that is no number ends in the warning, and the
        // other cars go on loading.
        string[] name = (saved.ID ?? "").Split('_');
        if (
            name.Length < 2
            || !Enum.TryParse<CarType>(name[0], out var type)
            || !int.TryParse(name[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)
        )
        {
            Log.Warning("No car can be made of " + saved.ID);
            return;
        }
        var zone = _pathController.GetZoneById(saved.CurrentZoneId);
        var position = new Vector3(saved.PosX, saved.PosY, saved.PosZ);
        var angles = new Vector3(saved.EulX, saved.EulY, saved.EulZ);
        // Adding the angles tests all three at once, as one NaN or infinity makes the sum not
        // finite.
        bool isLost = zone is null || !IsOnGround(position) || !float.IsFinite(angles.X + angles.Y + angles.Z);
        if (isLost)
        {
            zone = Hangar; // from nowhere no road leads anywhere
            position = Hangar?.SpawnPoint.Position ?? default;
            angles = Hangar?.SpawnPoint.Angles ?? default;
        }
        // Speed, hold and driver grade come out of SpawnCar, from the type's grade and the garage,
        // not from the record. If the number is taken, the car gets a higher one.
        if (SpawnCar(number, position, angles, type, zone) is not { } car)
            return;
        car.LoadResourcesFromSave(
            (saved.ResourcesInTrunk ?? [])
                .Where(unit => _resources.GetResourceData(unit.ResourceType, unit.Grade) is not null)
                .Select(unit => new Resource(unit))
        );
        // The count is kept within what the car holds now: 12 saved units in a car for 10 become
        // 10. Without a refill speed, the values from SpawnCar stay.
        if (car is WaterCar water && saved.WaterRefillSpeed > 0)
            water.InitWaterCar(Math.Clamp(saved.WaterUnitsCount, 0, water.MaxWaterUnitsCount), saved.WaterRefillSpeed);
        _fields.EquipFromSave(car, saved.AttachmentsIds);
        // A lost car was moved to the spawn point, so it has to leave through the gates like a new
        // one.
        if (isLost || saved.IsInHangar)
            _carsInHangar.Add(car);
    }

    /// <summary>
    /// The distance is compared again with the point found. With a NaN in the position that
    /// comparison is false, so such a car counts as lost.
    /// </summary>
    private static bool IsOnGround(Vector3 position) =>
        Nav.Nearest(position, GroundReach, out var ground) && Vector3.Distance(position, ground) <= GroundReach;

    /// <summary>Without a row in the table, a driver would stop the whole town's income.</summary>
    private void MendGrades()
    {
        foreach (var (type, grade) in _savedGrades)
        {
            // Grades count from 1 to the number of rows: 40 in a table of 30 becomes 30. Each type
            // needs at least one row, as Clamp throws when its upper bound is below the lower one.
            int known = Math.Clamp(grade.Value, 1, GetTrainingData(type).Length);
            if (known != grade.Value)
                grade.Save(known);
        }
    }

    /// <summary>What a city begins with.</summary>
    private void SpawnFirstCars()
    {
        if (!_tutorial.IsPrestigeIntroFinished)
            return;
        // Asks the stored list and not _cars, so a city whose list has records gets no second
        // pair.
        if (_carSnapshots.Value is not { Snapshots.Length: > 0 })
        {
            SpawnNewCar(CarType.Pickup);
            SpawnNewCar(CarType.Truck);
        }
        if (_tutorial.IsTutorialFinished(TutorialStep.Water) && GetPurchasedCarsCount(CarType.WaterCar) == 0)
            SpawnNewCar(CarType.WaterCar);
    }
}
