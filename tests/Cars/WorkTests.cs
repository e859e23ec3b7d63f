using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>The first town at work, from the first minute on.</summary>
public sealed class WorkTests : IDisposable
{
    private readonly Headless _game = new(All.Add);
    private CarsController _cars = null!;
    private IGetController _controllers = null!;

    private ISoftCurrency Wallet => _controllers.GetController<ISoftCurrency>()!;
    private StorageController Storages => (StorageController)_controllers.GetController<IStorageController>()!;

    public void Dispose()
    {
        var faults = _game.Lines.Where(line => line.Level >= LogLevel.Error).ToArray();
        _game.Dispose();
        Assert.Empty(faults);
    }

    [Fact]
    public void TheLoopRunsByItself()
    {
        Start();
        Wallet.AddSoft(Storages.OrderStock!.Price);
        Storages.PurchaseStorage("OrderStock");
        double before = Wallet.SoftAmount;
        var still = new Dictionary<BaseCar, (Vector3 At, double Since, string Doing)>();
        int inHub = 0, inOrders = 0;
        Storages.HubStock!.ResourcePlaced += _ => inHub++;
        Storages.OrderStock.ResourcePlaced += _ => inOrders++;
        for (int second = 0; second < 600; second++)
        {
            _game.Run(1);
            foreach (var car in _cars.Cars)
            {
                string doing = $"{car.CurrentTask?.ID} {car.CurrentTask?.GetEntityID()} {car.CurrentTask?.Progress} with {car.TrunkLoad}";
                if (!still.TryGetValue(car, out var last) || Vector3.Distance(last.At, car.Position) > 0.5f || last.Doing != doing || !car.IsWorking) still[car] = last = (car.Position, Clock.Now, doing);
                Check($"{car.CarId} stands at {car.Position}, {doing}", Clock.Now - last.Since < 20);
            }
        }
        Check($"money: {before} became {Wallet.SoftAmount}", Wallet.SoftAmount > before + 200);
        Check($"goods: {inHub} into the barn, {inOrders} into the order storage", inHub >= 20 && inOrders >= 12);
    }

    /// <summary>Whatever each car was doing, it goes on with it; nothing stays reserved for a car that doesn't come.</summary>
    [Fact]
    public void AfterAPowerCutEveryCarGoesOn()
    {
        Start();
        Wallet.AddSoft(1e9);
        foreach (string id in new[] { "BaseField2", "BaseLowStation1" }) _controllers.GetController<IFactoryController>()!.PurchaseFactory(id);
        Storages.PurchaseStorage("OrderStock");
        foreach (var type in new[] { CarType.Pickup, CarType.Pickup, CarType.Jeep, CarType.Jeep, CarType.Truck, CarType.WaterCar }) _cars.PurchaseCar(type);
        foreach (int seconds in new[] { 50, 47, 61, 38, 9, 11, 8, 13, 7, 12 })
        {
            Work(seconds);
            var before = _cars.Cars.ToDictionary(car => car.CarId, car => (car.Position, car.CurrentTask?.ID));
            int goods = Goods();
            _game.Restart(killed: true);
            _game.Until(() => Scenes.Find<CompositionRoot>() is { IsRunning: true });
            Meet();
            Assert.Equal(goods, Goods());
            var after = _cars.Cars.ToArray();
            Assert.Equal(before.Keys.Order(), after.Select(car => car.CarId).Order());
            Check("where they were", after.All(car => Vector3.Distance(car.Position, before[car.CarId].Position) < 60));
            int same = after.Count(car => car.CurrentTask?.ID == before[car.CarId].ID);
            Check($"{same} of {after.Length} do what they did", same >= after.Length - 3); // a few had just begun something else
            Start();
        }
        Work(60);
        Check("flour", Storages.HubStock!.ResourceCount(ResourceType.ResType1) + Storages.OrderStock!.ResourceCount(ResourceType.ResType1) > 0);
    }

    [Fact]
    public void TrucksThatWaitForGoodsStandInNobodysWay()
    {
        Start();
        Wallet.AddSoft(1e9);
        Storages.PurchaseStorage("OrderStock");
        for (int i = 0; i < 2; i++) _cars.PurchaseCar(CarType.Truck);
        int waiting = 0;
        for (int second = 0; second < 240; second++)
        {
            _game.Run(1);
            BaseCar[] idle = [.. _cars.GetRestingCars().Where(car => car.CarType == CarType.Truck && car.PathIsFinished)];
            waiting = Math.Max(waiting, idle.Length);
            foreach (var car in idle) Check(car.CarId + " stands in another one", !idle.Any(other => other != car && Vector3.Distance(other.Position, car.Position) < 4));
        }
        Check("they had to wait", waiting > 1);
    }

    /// <summary>Those of stations too: one goes in, one comes out.</summary>
    private int Goods()
    {
        int goods = _cars.Cars.Sum(car => car.TrunkLoad) + Storages.HubStock!.Pallets.Concat(Storages.OrderStock!.Pallets).Sum(pallet => pallet.Count());
        var mill = _controllers.GetController<IStationController>()!.GetStation("BaseLowStation1")!;
        return goods + mill.InResourceCount + mill.OutPallet.Count() + (mill.TransformStartTime is null ? 0 : 1);
    }

    private void Work(int seconds)
    {
        var audit = new ReservationAudit(_controllers);
        for (int second = 0; second < seconds; second++)
        {
            _game.Run(1);
            Assert.Empty(audit.Look());
        }
    }

    private static void Check(string what, bool holds) => Assert.True(holds, what);

    private void Start()
    {
        _game.Until(() => Scenes.Shown<PrivacyWindowView>().Length > 0 || Scenes.Active.Number == 1);
        if (Scenes.Shown<PrivacyWindowView>().Length > 0) _game.Tap(_game.Get<PrivacyWindowView>().AcceptButton);
        _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        Meet();
    }

    private void Meet()
    {
        _controllers = _game.Get<CompositionRoot>().Controllers;
        _cars = (CarsController)_controllers.GetController<ICarsController>()!;
    }
}
