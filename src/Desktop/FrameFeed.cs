using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Runs the logic frames that have become due since the last picture.</summary>
internal sealed class FrameFeed(Host host)
{
    private const double LongestHurry = 0.25; // seconds without a picture
    private readonly PointerFeed _pointer = new(host);
    private long _last = Stopwatch.GetTimestamp();
    private double _due = Host.FrameTime; // seconds; the first picture needs a logic frame

    /// <summary>How much of the next frame has passed, 0..1.</summary>
    public float Blend => (float)(_due / Host.FrameTime);

    /// <summary>Picture: how long the last one took.</summary>
    public void Run((Vector2 At, bool Down) pointer, TimeSpan picture)
    {
        _due = Math.Min(_due + Stopwatch.GetElapsedTime(_last).TotalSeconds, Clock.LongestFrame);
        _last = Stopwatch.GetTimestamp();
        if (Clock.Hurries)
            Hurry(picture);
        int frames = (int)(_due / Host.FrameTime);
        _due -= frames * Host.FrameTime;
        _pointer.Run(pointer.At, pointer.Down, frames);
    }

    /// <summary>
    /// Frame after frame until a picture is due; each lasts as long as it took. Where pictures are slow they get no
    /// more than half of the time.
    /// </summary>
    private void Hurry(TimeSpan picture)
    {
        double most = Math.Clamp(picture.TotalSeconds, Host.FrameTime, LongestHurry);
        long start = Stopwatch.GetTimestamp(),
            last = start;
        do
        {
            host.Frame(_due);
            _due = Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
        } while (Clock.Hurries && Stopwatch.GetElapsedTime(start).TotalSeconds < most);
        _due = 0;
    }
}
