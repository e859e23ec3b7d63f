using System.Diagnostics;
using Desktop;
using Game;

namespace Bench;

/// <summary>
/// What a picture of the full town costs with its screen, at the zoom that a player starts with: the dearest of the
/// views of its buildings, in an upright window and in a wide one.
/// </summary>
internal sealed class Drawing : IFigures
{
    private const int Pictures = 7;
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
        }
    }

    private static View[] Views(int width, int height)
    {
        Window.Open("Haulwick Brindles", (width, height), smooth: true);
        try
        {
            using var town = new FullTown(width: width, height: height);
            var renderer = new Renderer();
            var camera = town.Controllers.Require<ICamera>();
            var views = new List<View>();
            foreach (
                var building in town.Controllers.Require<IFactoryController>().GetCurrentProductionLinesInPrestige()
            )
            {
                camera.LookAtPosition(
                    building.View.Node.Position,
                    forceBeyondBorders: false,
                    useLookAtOffset: false,
                    snapToPosition: true,
                    zoom: false
                );
                town.Game.Run(1);
                if (views.Count == 0)
                    Draw(town, renderer); // the first pictures load and compile
                views.Add(Draw(town, renderer));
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
        return new(gathering.Min(), drawing.Min(), renderer.Calls, renderer.Triangles);
    }

    private sealed record View(double Gathering, double Drawing, int Calls, int Triangles);
}
