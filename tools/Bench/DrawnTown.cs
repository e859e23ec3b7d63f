/*
 * Opens a window, builds one town in it and measures what its pictures cost. The constructor takes
 * the scene through its first frame, empties it, puts the town in its place and plays until cars
 * are out; only then can Look aim the view and Draw take the figures. Host advances the logic,
 * Renderer draws the result, and both live as long as the window, which Dispose closes last.
 */
using System.Diagnostics;
using Content;
using Desktop;
using Engine;

namespace Bench;

/// <summary>What a picture costs, in milliseconds; times are medians.</summary>
internal readonly record struct Cost(
    double Logic,
    double Gathering,
    double Drawing,
    double First,
    int Calls,
    int Triangles,
    int Instances,
    int Sent,
    long Bytes
);

/// <summary>A town with its cars on the road, drawn in a real window.</summary>
internal sealed class DrawnTown : IDisposable
{
    public DrawnTown(int number, string size = "720x1280", bool smooth = true, double after = 60)
    {
        // "720x1280" gives the sides 720 and 1280; a size without an x leaves no second side and
        // fails.
        var sides = size.Split('x').Select(side => (int)Arguments.Number(side)).ToArray();
        Window.Open("Haulwick Brindles", (sides[0], sides[1]), smooth: smooth);
        Log.Written.Add(Report.Complain);
        Host = new(All.Stage, new Device(), sides[0], sides[1]);
        Dice.Seed(1); // a picture taken again is the same, so that a change can be seen
        Host.Frame();
        // ToList copies the roots first, so that destroying one can't disturb the list being
        // walked.
        Scenes.Active.Roots.ToList().ForEach(root => root.Destroy());
        LivingTown.Open(number, new Node("Town"));
        for (double time = after; time > 0; time -= Host.FrameTime)
            Host.Frame(); // until cars have left the hangar
        Renderer = new();
    }

    public Host Host { get; }
    public Renderer Renderer { get; }

    public void Look(float x, float z, float zoom)
    {
        LivingTown.Look(x, z, zoom);
        Host.Frame(); // nothing glides there
        Host.Frame();
    }

    /// <summary>Two pictures for every logic frame; the last one may be kept.</summary>
    public Cost Draw(int pictures, string? file = null)
    {
        List<double> logic = [],
            drawn = [],
            gathered = [];
        long bytes = 0;
        for (int picture = 0; picture < pictures; picture++)
        {
            // Taken before the logic frame, so an even picture's bytes hold the garbage of its
            // logic as well as of its drawing.
            long garbage = GC.GetAllocatedBytesForCurrentThread(),
                start = Stopwatch.GetTimestamp();
            if (picture % 2 == 0)
            {
                Host.Frame();
                logic.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            start = Stopwatch.GetTimestamp();
            Renderer.Draw(picture % 2 == 0 ? 0.5f : 1);
            // Only the later half counts, when lists and caches have had time to grow: of 10
            // pictures, 5 to 9 are summed and divided by 5. It is read before the file is saved,
            // which therefore adds nothing.
            if (picture >= pictures / 2)
                bytes += GC.GetAllocatedBytesForCurrentThread() - garbage;
            if (picture == pictures - 1 && file is not null)
                Screenshots.Save(file);
            Window.Present();
            drawn.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            gathered.Add(Renderer.Gathering.TotalMilliseconds);
        }
        return new(
            Median(logic),
            Median(gathered),
            Median(drawn),
            drawn[0],
            Renderer.Calls,
            Renderer.Triangles,
            Renderer.Instances,
            Renderer.BytesSent,
            bytes / Math.Max(1, pictures - pictures / 2)
        );
    }

    public void Dispose()
    {
        Host.Dispose();
        Window.Close();
    }

    private static double Median(List<double> times)
    {
        // An even number of times gives the upper of the middle two: of four, index 2. An empty
        // list fails, so Draw needs at least one picture.
        times.Sort();
        return times[times.Count / 2];
    }
}
