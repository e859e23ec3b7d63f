/*
 * Times logic frames with and without cars and reports the difference, so the rest of the town
 * cancels out. AtWork plays the real game up to a town with its buildings bought and a mixed
 * fleet, then measures that one game twice, before and after it is stopped. Driving starts a new
 * bare stage for each count, and Measure subtracts the run with no cars. Both leave the timing to
 * Frame.
 */
using System.Diagnostics;
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>What cars cost in a logic frame, in microseconds: 24 at work in the first town, and 40 that only drive. The same town without them is taken off.</summary>
internal sealed class Cars : IFigures
{
    private const int Frames = 1800, Fleet = 24;

    public string Name => "cars";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        yield return ("cars_us", AtWork());
        yield return ("cars_40_us", Driving(40) - Driving(0));
    }

    private static double AtWork()
    {
        var device = new Device { Files = new LocalFiles(), Preferences = new LocalPreferences() };
        device.Preferences.Write(MainSceneLoadController.BootedKey, "1");
        using var game = new Headless(All.Add, device);
        game.Until(() => Sights.TownIsSeen);
        var controllers = game.Get<CompositionRoot>().Controllers;
        var (cars, buildings) = ((CarsController)controllers.GetController<ICarsController>()!, controllers.GetController<IFactoryController>()!);
        controllers.GetController<ISoftCurrency>()!.AddSoft(1e9);
        // Coins come first, as every purchase below is paid from them; the IDs are copied to an
        // array before buying begins.
        foreach (string id in Scenes.Shown<BaseFactoryView>().ToArray().Select(view => view.ID)) buildings.PurchaseFactory(id);
        ((StorageController)controllers.GetController<IStorageController>()!).PurchaseStorage("OrderStock");
        // Eight cars in a row make three pickups, two trucks, two jeeps and one water car.
        // Counting starts at the cars the town already has, so the total ends at 24 and not at 24
        // more.
        for (int i = cars.TotalCars; i < Fleet; i++) cars.SpawnNewCar(i % 8 < 3 ? CarType.Pickup : i % 8 < 5 ? CarType.Truck : i % 8 < 7 ? CarType.Jeep : CarType.WaterCar);
        game.Run(120);
        double with = Frame(game);
        foreach (var view in Scenes.Shown<BaseCarView>().ToArray()) cars.GetCar(view.Node.Name)!.SetActive(false);
        game.Get<CompositionRoot>().SetLoadStatus(false); // nobody ticks them any more, nor anything else: what is left is the town's own life
        return with - Frame(game);
    }

    private static double Driving(int count)
    {
        using var game = new Headless(All.Stage);
        game.Frames();
        Content.Fleet.Start(new Town(Town.Plans().GetProperty("cities")[0]), count);
        game.Run(60);
        return Frame(game);
    }

    private static double Frame(Headless game)
    {
        long start = Stopwatch.GetTimestamp();
        // One long stretch is timed and divided, so a single slow frame weighs only 1/1800 of
        // itself.
        game.Frames(Frames);
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / Frames;
    }
}
