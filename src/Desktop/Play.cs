using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Holds the pointer in the player's place. Asked after every picture, before it is shown.</summary>
public delegate (Vector2 At, bool Down) Hand(Host host, Renderer renderer);

/// <summary>The game in its window, from the first picture to the last.</summary>
public static class Play
{
    public static void Run(Options options, Hand? hand = null)
    {
        Window.Open("Haulwick Brindles", options.Size);
        Log.Written.Add(line => { if (line.Level > LogLevel.Info) Console.Error.WriteLine(line.Text + line.Exception); });
        using var speaker = new Speaker();
        var (width, height) = Window.Size;
        string? piece = options.Gallery ?? (options.Town is { } town ? Town(town) : null);
        var device = piece is null ? Machine.For(options, speaker) : new Device { Clock = new SystemClock(), Sound = speaker, Workers = true, Language = options.Language ?? "en" };
        using var host = new Host(piece is null ? Content.All.Add : Content.All.Stage, device, width, height);
        speaker.Prepare(Assets.LoadAll<SoundClip>("Audio").Where(clip => clip.Seconds < 10)); // the long ones wait until they are wanted
        host.Frame();
        if (piece is not null) Gallery.Show(Exhibition.Find(piece));
        Loop(host, new Renderer(), hand);
    }

    /// <summary>The towns as they are to be looked at, until their rules are there.</summary>
    private static string Town(int number) => Gallery.Names.Where(name => name.StartsWith("Towns/", StringComparison.Ordinal)).ElementAt(number - 1);

    private static void Loop(Host host, Renderer renderer, Hand? hand)
    {
        var presence = new Presence(host.Tell);
        long before = Stopwatch.GetTimestamp();
        (Vector2 At, bool Down) held = default;
        for (double due = Host.FrameTime; !host.Over;) // the first picture needs a logic frame
        {
            presence.Look(Window.Away, Device.Current.Clock.Uptime, Window.Closes);
            var (width, height) = Window.Size;
            if ((width, height) != (Screen.Width, Screen.Height) && width > 0 && height > 0) host.Resize(width, height);
            if (hand is null) held = (Window.Pointer, Window.Pressed);
            host.Pointer(held.At, held.Down);
            host.Wheel(Window.Wheel);
            Window.Keys(host.Press);
            due = Math.Min(due + Stopwatch.GetElapsedTime(before).TotalSeconds, Clock.LongestFrame);
            before = Stopwatch.GetTimestamp();
            if (Clock.Hurries) due = Hurry(host, due);
            for (; due >= Host.FrameTime; due -= Host.FrameTime) host.Frame();
            if (presence.Away)
            {
                Thread.Sleep(50);
                Window.Poll();
                continue;
            }
            renderer.Draw((float)(due / Host.FrameTime));
            if (hand is not null) held = hand(host, renderer);
            Window.Present();
            Rest(before);
        }
    }

    /// <summary>Frame after frame until a picture is due; each lasts as long as it took. Returns the time that no frame has had yet.</summary>
    private static double Hurry(Host host, double due)
    {
        long start = Stopwatch.GetTimestamp(), last = start;
        do
        {
            host.Frame(due);
            due = Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
        }
        while (Clock.Hurries && Stopwatch.GetElapsedTime(start).TotalSeconds < Host.FrameTime);
        return 0;
    }

    /// <summary>Where nothing waits for the screen, pictures that it can't show would only heat the machine.</summary>
    private static void Rest(long since)
    {
        var left = TimeSpan.FromSeconds(0.8 / Window.Rate) - Stopwatch.GetElapsedTime(since);
        if (left > TimeSpan.FromMilliseconds(1)) Thread.Sleep(left);
    }
}
