using System.Diagnostics;
using System.Numerics;
using System.Runtime;
using Engine;
using Game;

namespace Desktop;

/// <summary>Holds the pointer in the player's place. Asked after every picture, before it is shown.</summary>
public delegate (Vector2 At, bool Down) Hand(Host host, Renderer renderer);

/// <summary>The game in its window, from the first picture to the last.</summary>
public static class Play
{
    private const string WindowSize = "windowSize";
    private const double PicturesAreKeptAfter = 8; // seconds: by then the first ones have all been painted
    private const double QuietBeforeSettling = 8; // seconds: it stalls a frame or two, so it isn't done after each new picture
    private const int PicturesUntilSettled = 3; // the first ones load what they show; the loading screen still covers them

    /// <summary>With a hand the game plays for itself: it asks nobody outside this machine.</summary>
    public static void Run(Options options, Hand? hand = null)
    {
        var folders = Folders.Of(options.Save);
        using var taken = folders.Take();
        CompileAhead(folders.Cache);
        Content.Models.Begin();
        using var report = new Report(folders.Reports);
        if (options.Gallery is null)
            folders.Try();
        var pictures = new PictureCache(folders.Cache);
        var preferences = new FilePreferences(new SystemFiles(), folders.Preferences);
        Window.Open("Haulwick Brindles", options.Size, preferences.Read(WindowSize));
        try
        {
            using var speaker = new Speaker();
            var (width, height) = Window.Size;
            string? piece = options.Gallery is [var word] ? word : null;
            using var host = new Host(
                piece is null ? Content.All.Add : Content.All.Stage,
                DesktopDevice.For(options, folders, preferences, speaker, report, hand is not null),
                width,
                height
            );
            if (!pictures.IsFilled)
                Content.Album.Main.Begin();
            speaker.Prepare(Assets.LoadAll<SoundClip>("Audio").Where(clip => clip.Seconds < 10)); // the long ones wait until they are wanted
            if (options.Town is { } town)
                Settle(town);
            if (options.SkipsLessons)
                Content.All.SkipLessons(options.LastTown ?? options.Town ?? 1);
            host.Frame();
            if (piece is not null)
                Gallery.Show(Screenshots.Find(piece).First());
            report.Begin();
            Loop(host, new Renderer(pictures), pictures, hand);
        }
        catch (Exception failure) when (failure is not Refusal)
        {
            report.Begin();
            Log.Exception(failure);
            throw new Refusal(
                $"The game had to stop because of a fault of its own. What happened stands in {report.Place}"
            );
        }
        finally
        {
            preferences.Write(WindowSize, Window.Shape);
            preferences.Flush();
        }
    }

    /// <summary>The runtime notes which code a start needs, and the next start has it made ready on another core.</summary>
    private static void CompileAhead(string cache)
    {
        ProfileOptimization.SetProfileRoot(cache); // without that folder it does nothing
        ProfileOptimization.StartProfile("start.profile");
    }

    /// <summary>A new game begins in this town.</summary>
    private static void Settle(int town)
    {
        using var saves = new DataBaseController();
        if (new DbValue<int>(saves, "CurrentPrestige", town).Value != town)
            throw new Refusal(
                "The saved game is in another town. Name an empty folder with --save to begin in this one."
            );
    }

    private static void Loop(Host host, Renderer renderer, PictureCache pictures, Hand? hand)
    {
        var presence = new AppLifecycle(host.Tell);
        var clicks = new Clicks(hand is null ? Clicks.OfSystem() : () => 0);
        var pointer = new PointerFeed(host);
        long before = Stopwatch.GetTimestamp();
        (Vector2 At, bool Down) held = default;
        int settles = 0; // pictures until what was only needed for a while is given back
        bool isCovered = false; // by the loading screen
        double loaded = 0; // when a town was built or new pictures were kept
        bool isSettled = false; // since then
        double picture = 0; // seconds that the last one took
        Camera? film = null; // unlike the others' its stage is gone once it was seen
        for (double due = Host.FrameTime; !host.Over; ) // the first picture needs a logic frame
        {
            presence.Look(Window.Away, Device.Current.Clock.Uptime, Window.Closes);
            var (width, height) = Window.Size;
            if ((width, height) != (Screen.Width, Screen.Height) && width > 0 && height > 0)
                host.Resize(width, height);
            if (hand is null)
            {
                var last = held.At;
                held = (Window.Pointer, Window.Pressed);
                for (int missed = clicks.Missed(held.Down, Window.IsPointed); missed > 0; missed--)
                {
                    host.Pointer(last, true);
                    host.Pointer(last, false);
                }
            }
            host.Wheel(Window.Wheel);
            Window.Keys(host.Press);
            foreach (var key in (ReadOnlySpan<Key>)[Key.W, Key.A, Key.S, Key.D])
                host.Hold(key, Window.IsLetterDown(key));
            due = Math.Min(due + Stopwatch.GetElapsedTime(before).TotalSeconds, Clock.LongestFrame);
            before = Stopwatch.GetTimestamp();
            if (Clock.Hurries)
            {
                due = Hurry(host, due, picture);
                settles = PicturesUntilSettled;
                loaded = Clock.RealNow;
                isSettled = false;
            }
            int frames = (int)(due / Host.FrameTime);
            due -= frames * Host.FrameTime;
            pointer.Run(held.At, held.Down, frames);
            bool isShowing = Camera.Front != Camera.Main; // settling would stall a box or a race
            if (film is { Gone: true })
            {
                loaded = Clock.RealNow;
                isSettled = false;
            }
            film = isShowing ? Camera.Front : null;
            if (Clock.RealNow > PicturesAreKeptAfter && !isShowing && pictures.Keep())
            {
                loaded = Clock.RealNow;
                isSettled = false;
            }
            if (!isSettled && Clock.RealNow > loaded + QuietBeforeSettling && !isShowing && Ui.Expected.Count == 0)
            {
                isSettled = true;
                pictures.DropUnasked();
                settles = PicturesUntilSettled;
            }
            if (presence.Away)
            {
                (Device.Current.Notices as DesktopNotices)?.ShowDue(Device.Current.Clock.Local);
                Thread.Sleep(50);
                Window.Poll();
                continue;
            }
            long drawing = Stopwatch.GetTimestamp();
            renderer.IsPatient = Clock.Hurries || loaded == 0; // nothing moves yet
            renderer.Draw((float)(due / Host.FrameTime));
            if (hand is not null)
                held = hand(host, renderer);
            Window.Present();
            if (!isCovered && Clock.Hurries)
                renderer.DropUnshownPictures(); // the town that is left had its own windows open
            isCovered = Clock.Hurries;
            if (settles > 0 && --settles == 0)
            {
                renderer.DropUnshownModels();
                Memory.Settle();
            }
            picture = Stopwatch.GetElapsedTime(drawing).TotalSeconds;
            Rest(before);
        }
        pictures.Finish();
    }

    /// <summary>
    /// Frame after frame until a picture is due; each lasts as long as it took. Where pictures are slow they get no
    /// more than half of the time. Returns the time that no frame has had yet.
    /// </summary>
    private static double Hurry(Host host, double due, double picture)
    {
        double most = Math.Clamp(picture, Host.FrameTime, 0.25);
        long start = Stopwatch.GetTimestamp(),
            last = start;
        do
        {
            host.Frame(due);
            due = Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
        } while (Clock.Hurries && Stopwatch.GetElapsedTime(start).TotalSeconds < most);
        return 0;
    }

    /// <summary>Where nothing waits for the screen, pictures that it can't show would only heat the machine.</summary>
    private static void Rest(long since)
    {
        var left = TimeSpan.FromSeconds(0.8 / Window.Rate) - Stopwatch.GetElapsedTime(since);
        if (left > TimeSpan.FromMilliseconds(1))
            Thread.Sleep(left);
    }
}
