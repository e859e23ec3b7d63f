using Engine;
using Game;

namespace Content;

/// <summary>A whole town at work with nothing in front of it: what pictures and measurements look at.</summary>
public sealed class LivingTown : Component
{
    private static readonly (CarType Type, int Count)[] Fleet =
    [
        (CarType.Pickup, 8),
        (CarType.Truck, 6),
        (CarType.Jeep, 6),
        (CarType.WaterCar, 4),
    ];
    private readonly CompositionRoot _root;

    private LivingTown(CompositionRoot root) => _root = root;

    public static void Add()
    {
        foreach (var town in TownDesign.All)
            Gallery.Add("Towns/" + town.Name, (_, world) => Open(town.Number, world));
    }

    /// <summary>From its first frame on everything is bought, and cars begin to leave the hangar.</summary>
    public static void Open(int number, Node world)
    {
        SavedTown.MoveTo(number);
        SavedTown.SkipLessons(number);
        ViewHolder.Reset();
        new Template<LivingTown>(() =>
        {
            var root = MainScene.BareTown(world);
            root.MainCameraView.MovingObject.LocalPosition = new(-57, 0, 252.7f);
            return root.Node.Add(new LivingTown(root));
        }).Make();
    }

    /// <summary>Buys everything that the town has room for.</summary>
    public static void Furnish(IGetController town)
    {
        var wallet = town.Require<ISoftCurrency>();
        var buildings = town.Require<IFactoryController>();
        var storages = (StorageController)town.Require<IStorageController>();
        var fleet = (CarsController)town.Require<ICarsController>();
        wallet.AddSoft(1e20);
        for (int i = 0; i < buildings.GetCurrentProductionLinesInPrestige().Length; i++) // each unlocks the next one
        {
            foreach (var building in buildings.GetCurrentProductionLinesInPrestige())
            {
                if (building.IsUnlocked)
                    buildings.PurchaseFactory(building.ID);
            }
        }
        storages.PurchaseStorage(storages.OrderStockId);
        foreach (var (type, count) in Fleet)
        {
            while (fleet.GetPurchasedCarsCount(type) < count && fleet.SpawnNewCar(type) is not null) { }
        }
        wallet.SetSoftAmount(1000); // among more, a client's coins wouldn't count
    }

    /// <summary>All cars go as fast as well-trained drivers with the booster.</summary>
    public static void Hurry(IGetController town)
    {
        const int grade = 50;
        const float booster = 2;
        var fleet = (CarsController)town.Require<ICarsController>();
        foreach (var car in fleet.Cars)
            car.SetSpeed(fleet.GetSpeed(car.CarType, grade));
        fleet.SetCarSpeedMultiplier(booster);
    }

    /// <summary>Shows all production buildings as they look at a growth level.</summary>
    public static void Grow(int growth)
    {
        var look = growth switch
        {
            < 1 => Game.Look.Plot,
            < 25 => Game.Look.Patched,
            < 50 => Game.Look.Painted,
            _ => Game.Look.Proud,
        };
        foreach (var building in Scenes.Shown<FieldView>().Concat<BaseFactoryView>(Scenes.Shown<StationView>()))
            building.SetViewLevel((int)look, false);
    }

    /// <summary>Points the camera at a place on the ground.</summary>
    public static void Look(float x, float z, float zoom)
    {
        var camera = Scenes.Shown<CompositionRoot>()[0].Controllers.Require<ICamera>();
        camera.LookAtPosition(
            new(x, 0, z),
            forceBeyondBorders: true,
            useLookAtOffset: false,
            snapToPosition: true,
            zoom: false
        );
        camera.SetIsSettingZoom(true);
        camera.SetZoom(zoom);
    }

    protected override void OnStarted() => Furnish(_root.Controllers);
}
