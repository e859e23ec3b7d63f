using Content;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>The real game without a window, played by itself as fast as the machine can.</summary>
internal sealed class PlayMode : IMode
{
    public string Name => "play";
    public string Help =>
        "[MINUTES] [--seed N] [--save FOLDER] [--town N] [--kills N] [--taught] [--full] [--loud]: plays by itself without a window (10), tells when what was first done, and fails by name when something doesn't answer or nothing is left to do; --kills: is killed so often at random moments, also while it writes and right after each new kind of deed, starts again, and misses nothing; --taught: with the town's lessons finished; --full: begins with all buildings and 24 cars";

    public int Run(Words words)
    {
        double minutes = words.Number(0, 10);
        int town = (int)words.Number("town", 1);
        string? folder = words.Text("save");
        var device = folder is null
            ? new Device { Files = new LocalFiles() }
            : new Device
            {
                Folder = Path.GetFullPath(folder),
                Files = new SystemFiles(),
                Preferences = new FilePreferences(
                    new SystemFiles(),
                    Path.Combine(Path.GetFullPath(folder), "preferences.json")
                ),
                Clock = new LocalClock { Utc = DateTime.UtcNow },
            };
        long start = System.Diagnostics.Stopwatch.GetTimestamp();
        bool hasMoved = false;
        Action begin =
            words.Has("taught") ? () => All.AddTaught(town)
            : town == 1 ? All.Add
            : () => All.AddIn(town);
        using var game = new Headless(() => (hasMoved ? All.Add : begin)(), device); // a restart must not take him back
        Dice.Seed((int)words.Number("seed", 1));
        var log = new PlayLog(game);
        var player = new Player(game, log);
        int kills = (int)words.Number("kills", 0);
        var auditor = Begin();
        if (auditor is not null && words.Has("full"))
            LivingTown.Furnish(Town(game));
        log.Left += () => (device.Files as LocalFiles)?.Changing = null;
        player.Moved += () => auditor = new(Town(game), log);
        var struckAfter = new HashSet<string>();
        for (int left = kills; left > 0 && auditor is not null; left--)
        {
            double end = log.Time + Dice.Float(0, (float)(2 * minutes * 60 / kills));
            int changes = Dice.Int(0, 2) == 0 ? Dice.Int(1, MostChanges) : int.MaxValue;
            Inventory now = Inventory.Of(Town(game)),
                before = now;
            if (device.Files is LocalFiles files)
            {
                files.Changing = _ =>
                {
                    if (--changes > 0)
                        return;
                    log.IsDeaf = true; // what is said by a process that is gone
                    throw new IOException("The process is over.");
                };
            }
            void StrikeAfter(string deed)
            {
                if (!struckAfter.Add(deed))
                    return;
                end = Math.Min(end, log.Time + Dice.Int(0, FramesAfterADeed) * Host.FrameTime);
                left++; // these come on top of the random ones
            }
            void StrikeOnArrival()
            {
                now = Inventory.Of(Town(game));
                before = now;
                throw new Killed();
            }
            log.Noted += StrikeAfter;
            player.Moved += StrikeOnArrival;
            try
            {
                log.EachFrame += () =>
                {
                    before = now;
                    if (!IsSavingBlocked(game))
                        now = Inventory.Of(Town(game)); // else a kill leads back to the lesson's start
                    if (log.Time >= end || changes <= 0)
                        throw new Killed();
                };
                player.Play(minutes);
            }
            catch (Killed)
            {
                hasMoved |=
                    Town(game).Require<IPrestige>() is var towns
                    && (towns.CurrentPrestige != town || towns.IsNextPrestigePending);
                log.Noted -= StrikeAfter;
                Restart(game, log, now, changes <= 0 ? before : now);
            }
            log.Noted -= StrikeAfter;
            player.Moved -= StrikeOnArrival;
            auditor = Begin();
        }
        if (kills == 0 && auditor is not null)
            player.Play(minutes);
        game.Host.Tell(AppEvent.Quit);
        game.Frames();
        device.Preferences.Flush();

        foreach (var (deed, (first, count)) in log.Deeds.OrderBy(deed => deed.Value.First))
            Console.WriteLine(
                $"{(int)first / 60, 3}:{(int)first % 60:00}  {deed}{(count > 1 ? ", " + count + " times" : "")}"
            );
        Console.WriteLine(
            $"played_min: {log.Time / 60:0.#}\ndeeds: {log.Deeds.Values.Sum(deed => deed.Count)}\nlongest_silence_s: {log.LongestSilence:0}\nframe_us: {log.FrameMicroseconds:0}\nworst_frame_ms: {log.WorstFrameMilliseconds:0.0}\nfaults: {log.Faults.Count}\ntook_s: {System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds:0.#}"
        );
        if (device.Tracker is LocalTracker tracker)
            TellUnreported(tracker);
        if (words.Has("loud"))
            auditor?.TellTimes();
        if (words.Has("loud"))
        {
            foreach (string told in player.Told)
                Console.WriteLine(told);
        }
        if (words.Has("loud"))
        {
            foreach (var line in game.Lines.Where(line => line.Level >= LogLevel.Warning))
                Console.WriteLine(line.Level + ": " + line.Text);
        }
        if (log.Faults.Count > 0)
            throw new Refusal(string.Join('\n', log.Faults));
        return 0;

        Auditor? Begin() => player.Arrive() ? new(Town(game), log) : null;
    }

    /// <summary>To files, in one life.</summary>
    private const int MostChanges = 1500;

    private const int FramesAfterADeed = 4;

    private sealed class Killed : Exception;

    private static void TellUnreported(LocalTracker tracker)
    {
        var never = AnalyticsController.EventNames.Where(name => !tracker.HasSent(Attribution.Service, name));
        Console.WriteLine("events_never_raised: " + string.Join(", ", never));
    }

    private static IGetController Town(Headless game) => game.Get<CompositionRoot>().Controllers;

    private static bool IsSavingBlocked(Headless game) =>
        Town(game).Require<ITutorialController>() is var tutorial
        && TutorialController.BlocksSaving(tutorial.CurrentStepType)
        && !tutorial.IsTutorialFinished(tutorial.CurrentStepType);

    /// <summary>Compares before the first car moves. A frame that was still being written may count or not.</summary>
    private static void Restart(Headless game, PlayLog log, Inventory now, Inventory before)
    {
        bool wasMoving = Town(game).Require<IPrestige>().IsNextPrestigePending; // the start completes the move
        log.Leave();
        game.Restart(killed: true);
        game.Until(() => Scenes.Find<CompositionRoot>() is { IsRunning: true }); // later towns get their order storage at the very end of the start
        var later = Inventory.Of(Town(game));
        if (wasMoving)
            log.Note("was killed while moving");
        else if (now.Missing(later) is { } missing && before.Missing(later) is not null)
            log.Blame("After a kill the player misses " + missing + ".");
        else
            log.Note("was killed and missed nothing");
    }
}
