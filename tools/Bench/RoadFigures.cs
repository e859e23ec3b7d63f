using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>Eight hours on the Derby's road, with nothing round its stage: whether it shakes, and whether memory grows.</summary>
internal sealed class RoadFigures : IFigures
{
    private const int Hours = 8;
    private const int Minute = 60;
    private const int WatchedFrames = 1800; // the road is shifted back once in this time

    public string Name => "road";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var game = new Headless(All.Stage);
        game.Frames();
        var stage = Assets.Require<Template<BattleRaceView>>(BattleRaceView.Path).Make();
        stage.Node.Position = CarRaceController.ScenePlace;
        stage.Init(_ => { }, new(), isStoped: false, new(), _ => { }, _ => { });
        stage.Activate();
        game.Run(Minute);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        game.Run(Hours * Minute * Minute);
        yield return ("road_8h_growth_kb", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1024.0);
        yield return ("road_8h_shake_mm", 1000 * LargestJolt(game, stage.Track));
    }

    /// <summary>By how much a tile's step in one frame differs from the road's speed.</summary>
    private static double LargestJolt(Headless game, TrackCreator road)
    {
        TrackTile[] tiles = [.. road.Node.AllBelow<TrackTile>()];
        double largest = 0;
        for (int frame = 0; frame < WatchedFrames; frame++)
        {
            var tile = tiles.Where(one => one.IsShown).MinBy(one => Math.Abs(one.Node.Position.Z))!;
            float from = tile.Node.Position.Z;
            game.Frames();
            largest = Math.Max(largest, Math.Abs(tile.Node.Position.Z - from - TrackCreator.Speed * Host.FrameTime));
        }
        return largest;
    }
}
