using System.Diagnostics;
using System.Numerics;
using Desktop;
using Game;

namespace Bench;

/// <summary>
/// What a picture of the full town costs with its screen, at the zoom that a player starts with: the dearest of the
/// views of its buildings, in an upright window and in a wide one.
/// </summary>
internal sealed class DrawingFigures : IFigures
{
    private const int Pictures = 7;
    private const float PannedAPicture = 0.6f; // metres
    private static readonly (string Prefix, int Width, int Height)[] Shapes = [("", 546, 972), ("wide_", 1600, 900)];

    public string Name => "drawing";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        Views(Shapes[0].Width, Shapes[0].Height); // until the runtime has compiled its best code for a picture
        foreach (var (prefix, width, height) in Shapes)
        {
            var views = Views(width, height);
            yield return (prefix + "gather_ms", views.Max(view => view.Gathering));
            yield return (prefix + "draw_ms", views.Max(view => view.Drawing));
            yield return (prefix + "draw_calls", views.Max(view => view.Calls));
            yield return (prefix + "triangles", views.Max(view => view.Triangles));
            yield return (prefix + "sent_kb", views.Max(view => view.Sent) / 1000d);
            yield return (prefix + "panned_sent_kb", views.Max(view => view.SentPanned) / 1000d);
        }
    }

    private static View[] Views(int width, int height)
    {
        Window.Open("Haulwick Brindles", (width, height), smooth: true);
        try
        {
            using var town = new FullTown(width: width, height: height);
            var renderer = new Renderer();
            var views = new List<View>();
            foreach (
                var building in town.Controllers.Require<IFactoryController>().GetCurrentProductionLinesInPrestige()
            )
            {
                Look(town, building.View.Node.Position);
                town.Game.Run(1);
                if (views.Count == 0)
                    Draw(town, renderer); // the first pictures load and compile
                views.Add(Draw(town, renderer) with { SentPanned = Pan(town, renderer, building.View.Node.Position) });
            }
            return [.. views];
        }
        finally
        {
            Window.Close();
        }
    }

    /// <summary>The quickest picture counts: others may be at work on the machine.</summary>
    private static View Draw(FullTown town, Renderer renderer)
    {
        double[] gathering = new double[Pictures];
        double[] drawing = new double[Pictures];
        for (int i = 0; i < Pictures; i++)
        {
            town.Game.Frames();
            long start = Stopwatch.GetTimestamp();
            renderer.Draw(1);
            Window.Present();
            drawing[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            gathering[i] = renderer.Gathering.TotalMilliseconds;
        }
        return new(gathering.Min(), drawing.Min(), renderer.Calls, renderer.Triangles, renderer.BytesSent, 0);
    }

    /// <summary>The bytes that a picture sends while the player drags the town; the middle one counts.</summary>
    private static int Pan(FullTown town, Renderer renderer, Vector3 from)
    {
        int[] sent = new int[Pictures];
        for (int i = 0; i < Pictures; i++)
        {
            Look(town, from + new Vector3(PannedAPicture * i, 0, 0));
            town.Game.Frames();
            renderer.Draw(1);
            Window.Present();
            sent[i] = renderer.BytesSent;
        }
        return sent.Order().ElementAt(Pictures / 2);
    }

    private static void Look(FullTown town, Vector3 at) =>
        town
            .Controllers.Require<ICamera>()
            .LookAtPosition(at, forceBeyondBorders: false, useLookAtOffset: false, snapToPosition: true, zoom: false);

    private sealed record View(double Gathering, double Drawing, int Calls, int Triangles, int Sent, int SentPanned);
}
