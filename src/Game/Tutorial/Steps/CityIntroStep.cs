/*
 * Supplies the building blocks from which a town's opening scene is put together. PlaceCars comes
 * first: it borrows both cars, notes their speeds and sets the scene's speed, and the driving,
 * parking and handing back work on the cars it stored. Each car may be missing, and the steps then
 * pass over it. Parking and handing back undo the loan piece by piece, while Skip undoes all of it
 * at once, from any point of the scene.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>What the scenes that open a town share: a pickup and a truck that are borrowed, hurried, and handed back.</summary>
public abstract class CityIntroStep(StepContext context, TutorialStep stepType, Field? field)
    : ScriptedStep(context, stepType)
{
    protected const float GlideSeconds = 1;
    private const float FlyOverSeconds = 5;
    private const float ZoomOutSeconds = 2.5f;

    /// <summary>
    /// Noted by PlaceCars and given back by the Restore methods; 0 stands for a car that wasn't
    /// lent, and is then never applied.
    /// </summary>
    private float _pickupDefaultSpeed;
    private float _truckDefaultSpeed;

    protected BaseCar? Pickup { get; private set; }
    protected BaseCar? Truck { get; private set; }
    /// <summary>
    /// Needs an order stock with at least one path node; both drives use it, as the end of the
    /// first and the start of the second.
    /// </summary>
    private PathNode OrderStockNode => Storages.OrderStock!.PathNodes[0];

    /// <summary>
    /// May come before the cars are placed: the speed and field calls then do nothing, and OfType
    /// drops the nulls. The cars are converted directly here, not by a command of the script, and
    /// get their own speed back before they return to the fleet.
    /// </summary>
    public override void Skip()
    {
        RestoreScreen();
        ReserveField();
        RestoreTruckSpeed();
        RestorePickupSpeed();
        foreach (var car in new[] { Pickup, Truck }.OfType<BaseCar>())
            Get<IGetTutorialCar>().ConvertTutorialCar(car, toRegular: true);
        base.Skip();
    }

    /// <summary>The truck on the road, the pickup in the lay-by beside it.</summary>
    protected void PlaceCarsAt(Node spawn) =>
        PlaceCars(spawn.Position - 5 * spawn.Right, spawn.Position - 7 * spawn.Forward, FacingIn(spawn));

    /// <summary>
    /// The speeds have to be read before SetSpeed, or the scene's speed would be kept as the
    /// default.
    /// </summary>
    protected void PlaceCars(Vector3 pickupAt, Vector3 truckAt, Vector3 angles)
    {
        var lender = Get<IGetTutorialCar>();
        Pickup = lender.GetTutorialCar(CarType.Pickup, pickupAt, angles, spawnNew: false);
        Truck = lender.GetTutorialCar(CarType.Truck, truckAt, angles, spawnNew: false);
        _pickupDefaultSpeed = Pickup?.Speed ?? 0;
        _truckDefaultSpeed = Truck?.Speed ?? 0;
        Pickup?.SetSpeed(SceneSpeed);
        Truck?.SetSpeed(SceneSpeed);
    }

    protected void FlyOver(Action<float>? progress = null) =>
        Add(
            new FollowCameraMovePointsPathCommand(OnCommandFinished, Camera, Context.FlyOver, FlyOverSeconds, progress)
        );

    /// <summary>
    /// The curve t * t starts slowly and is fastest at the end: half the time gives a quarter of
    /// the way.
    /// </summary>
    protected void Visit(Vector3 cameraPosition, float seconds = GlideSeconds) =>
        GlideTo(cameraPosition, Camera.WorkZoom, seconds, static t => t * t);

    /// <summary>
    /// The cars are passed as they are at this call, so PlaceCars must have run by then.
    /// </summary>
    protected void WaitForCars() => WaitForCars(Pickup, Truck);

    protected void WaitForDialogue() => WaitUntil(() => Context.Dialogue.DialogueIsFinished);

    protected void DriveToOrderStock()
    {
        var road = Get<IPathController>().GetPath(Context.Locations.GetLocation("Entrance2")!.Node, OrderStockNode);
        // Leaves out the first node of the path. If no path is found, null is handed on to Leg.
        road?.RemoveAt(0);
        var yard = OrderStockNode.Node;
        Drive(Pickup, Leg(Pickup, "Car1ToOrderStock", 1, road));
        // The truck gets a spot of its own, 5 behind the yard and 5 to its right, and not the
        // pickup's road.
        Drive(Truck, Leg(Truck, "Car2ToOrderStock", 1, Through(yard.Position - 5 * yard.Forward + 5 * yard.Right)));
    }

    protected void DriveToStorage()
    {
        var yard = Location("Storage");
        var onwards = Location("StorageOut").Position - yard.Position;
        var road = Get<IPathController>().GetPath(OrderStockNode, Context.Locations.GetLocation("Storage")!.Node);
        // Adds a point 10 beyond the yard, towards the way out: an offset of (0, 0, 4) becomes (0,
        // 0, 10). If the two places coincide there is no direction, and normalizing would give
        // NaN, so the yard itself is added.
        road?.AddNode(yard.Position + (onwards.Length() < 1e-5f ? Vector3.Zero : 10 * Vector3.Normalize(onwards)));
        Drive(Pickup, Leg(Pickup, "Car1Storage", 2, road));
        Drive(
            Truck,
            Leg(Truck, "Car2Storage", 2, Through(yard.Position, yard.Position - 7 * yard.Forward + 7 * yard.Right))
        );
    }

    /// <summary>
    /// Gives the truck its own speed back as well; the pickup needs a separate call to
    /// RestorePickupSpeed.
    /// </summary>
    protected void ParkTruck()
    {
        Truck?.CurrentZone = Storages.HubStock;
        RestoreTruckSpeed();
    }

    protected void ParkPickup()
    {
        // A town without a field for the scene parks the pickup at the hub stock.
        Pickup?.CurrentZone = field ?? (IPathZone?)Storages.HubStock;
        ReserveField();
    }

    /// <summary>
    /// Also called by Skip, so that the pickup gets its field even if the scene never reached the
    /// parking.
    /// </summary>
    protected void ReserveField()
    {
        if (Pickup is not null)
            field?.ReserveField(Pickup);
    }

    protected void RestorePickupSpeed() => Pickup?.SetSpeed(_pickupDefaultSpeed);

    protected void RestoreTruckSpeed() => Truck?.SetSpeed(_truckDefaultSpeed);

    /// <summary>
    /// The lesson is marked only after both conversions.
    /// </summary>
    protected void HandCarsBack()
    {
        ConvertCar(Pickup, toRegular: true);
        ConvertCar(Truck, toRegular: true);
        MarkCompleted();
    }

    protected void ZoomOut()
    {
        // Without a curve the zoom changes evenly; the camera is released and the HUD shown after
        // it.
        Add(
            new CameraLerpCommand(
                OnCommandFinished,
                ZoomOutSeconds,
                null,
                null,
                new CameraZoomLerp(Camera, Camera.WelcomeZoom)
            )
        );
        ReleaseCamera();
        ShowHud(incomeView: true);
    }
}
