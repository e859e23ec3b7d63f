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
    private const int LongestBlankWait = 400; // ms without a window

    /// <summary>With a hand the game plays for itself: it asks nobody outside this machine.</summary>
    public static void Run(Options options, Hand? hand = null)
    {
        var folders = Folders.Of(options.Save);
        using var taken = folders.Take();
        CompileAhead(folders.Cache);
        Content.Models.Begin();
        using var report = new Report(folders.Reports);
        var saves = options.Gallery is null ? Task.Run(folders.Try) : Task.CompletedTask;
        var pictures = new PictureCache(folders.Cache);
        var preferences = new FilePreferences(new SystemFiles(), folders.Preferences);
        if (Task.WaitAny([saves], LongestBlankWait) == 0)
            saves.GetAwaiter().GetResult(); // a refusal needs no window
        Window.Open("Haulwick Brindles", options.Size, preferences.Read(WindowSize));
        if (!WaitFor(saves))
            return;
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
                Content.Atlas.Main.Begin();
            speaker.Prepare(Assets.LoadAll<SoundClip>("Audio").Where(clip => clip.Seconds < 10)); // the long ones wait until they are wanted
            if (options.Town is { } town && !SavedTown.BeginIn(town))
                throw new Refusal(
                    "The saved game is in another town. Name an empty folder with --save to begin in this one."
                );
            if (options.SkipsLessons)
                SavedTown.SkipLessons(options.LastTown ?? options.Town ?? 1);
            CarsController.ExplainsCars = options.ExplainsCars;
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

    /// <summary>
    /// Another program may hold the saved games for some seconds, and a network for ever. The window has its first colour
    /// meanwhile. False: the player closes it.
    /// </summary>
    private static bool WaitFor(Task saves)
    {
        while (!saves.IsCompleted)
        {
            if (Window.Closes)
                return false;
            Window.Poll();
            Thread.Sleep(20);
        }
        saves.GetAwaiter().GetResult();
        return true;
    }

    /// <summary>The runtime notes which code a start needs, and the next start has it made ready on another core.</summary>
    private static void CompileAhead(string cache)
    {
        ProfileOptimization.SetProfileRoot(cache); // without that folder it does nothing
        ProfileOptimization.StartProfile("start.profile");
    }

    private static void Loop(Host host, Renderer renderer, PictureCache pictures, Hand? hand)
    {
        var input = new WindowInput(host, hand);
        var frames = new FrameFeed(host);
        var memory = new MemoryTrimmer(renderer, pictures);
        var picture = TimeSpan.Zero; // that the last one took
        while (!host.Over)
        {
            input.Read();
            long start = Stopwatch.GetTimestamp();
            frames.Run(input.Pointer, picture);
            memory.Look(input.Pointer.Down);
            if (input.IsAway)
            {
                WaitUnseen();
                continue;
            }
            long drawing = Stopwatch.GetTimestamp();
            renderer.IsPatient = Clock.Hurries || !memory.HasLoaded; // nothing moves yet
            renderer.Draw(frames.Blend);
            input.AskHand(renderer);
            input.CountPresses();
            Window.Present();
            memory.AfterPicture();
            picture = Stopwatch.GetElapsedTime(drawing);
            Rest(start);
        }
        pictures.Finish();
    }

    private static void WaitUnseen()
    {
        (Device.Current.Notices as DesktopNotices)?.ShowDue(Device.Current.Clock.Local);
        Thread.Sleep(50);
        Window.Poll();
    }

    /// <summary>Where nothing waits for the screen, pictures that it can't show would only heat the machine.</summary>
    private static void Rest(long since)
    {
        var left = TimeSpan.FromSeconds(0.8 / Window.Rate) - Stopwatch.GetElapsedTime(since);
        if (left > TimeSpan.FromMilliseconds(1))
            Thread.Sleep(left);
    }
}
