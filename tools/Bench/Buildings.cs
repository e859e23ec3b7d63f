/*
 * Measures a frame of the same headless town twice, before anything is bought and with its
 * buildings at work, and reports the full cost, the difference and the garbage. The first
 * measurement has to come before the purchases, as they change the one game that both share.
 */
using System.Diagnostics;
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// What a town at full work costs: seven buildings, every field growing, every station working. Compared with the same
/// town before anything was bought.
/// </summary>
internal sealed class Buildings : IFigures
{
    private const int Frames = 900;

    public string Name => "world";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var game = new Headless(() => All.AddTaught(4));
        // Waits until the loading screen is gone, so that loading is not measured.
        game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        double before = Median(game).Microseconds;
        var controllers = game.Get<CompositionRoot>().Controllers;
        var buildings = controllers.Require<IFactoryController>();
        foreach (
            var building in buildings
                .GetCurrentProductionLinesInPrestige()
                .OrderBy(building => building.Resource.ResSeq)
        )
        {
            // Hands out exactly the price just before each purchase, so the town's own money
            // doesn't matter.
            controllers.Require<ISoftCurrency>().AddSoft(building.Price);
            buildings.PurchaseFactory(building.ID);
        }
        foreach (var building in buildings.GetCurrentProductionLinesInPrestige())
        {
            if (building is Station { InResourceData: var goods } station)
            {
                // The free space is read once, since filling the pallet changes it; compared anew
                // on each round, the loop would stop about halfway.
                for (int i = station.InPallet.GetFreeSpace; i > 0; i--)
                    station.PlaceIn(new(goods.ResourceType, goods.Grade, "", 1, 1), null, false, false);
            }
            if (building is not Field field)
                continue;
            foreach (var point in field.HarvestPacks.SelectMany(pack => pack.Points))
            {
                point.HarvestResource();
                point.WaterResource();
            }
        }
        game.Run(5);
        var (microseconds, bytes) = Median(game);
        yield return ("full_frame_us", microseconds);
        // Noise can make the busy town look cheaper than the empty one; a negative cost would mean
        // nothing.
        yield return ("world_us", Math.Max(0, microseconds - before));
        yield return ("world_bytes", bytes);
    }

    private static (double Microseconds, double Bytes) Median(Headless game)
    {
        // These frames pass unmeasured so that the town can settle after what was just done to it.
        game.Frames(150);
        var times = new double[Frames];
        var garbage = new long[Frames];
        for (int i = 0; i < Frames; i++)
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread(),
                start = Stopwatch.GetTimestamp();
            game.Frames();
            (times[i], garbage[i]) = (
                Stopwatch.GetElapsedTime(start).TotalMicroseconds,
                GC.GetAllocatedBytesForCurrentThread() - bytes
            );
        }
        // The two lists are sorted apart, so the median time and the median garbage may belong to
        // different frames. The median keeps a few slow frames from spoiling the figure.
        Array.Sort(times);
        Array.Sort(garbage);
        return (times[Frames / 2], garbage[Frames / 2]);
    }
}
