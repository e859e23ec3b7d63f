/*
 * Plays one game from its start to its quitting and reports how it went. The PlayLog keeps time,
 * deeds and faults, the Player acts, and Crashes drives him and decides when the kills are over.
 * Afterwards the game is told to quit, the figures are printed, and only then do faults turn into
 * a Refusal, so that a failed run still leaves its full report.
 */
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

    public int Run(Arguments words)
    {
        double minutes = words.Number(0, 10);
        int town = (int)words.Number("town", 1);
        string? folder = words.Text("save");
        // Without --save the device keeps its defaults. With it, files and preferences go to the
        // system's disk under that folder, and the clock begins at the present time.
        var device = folder is null
            ? new Device()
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
        bool hasBegun = false;
        // --taught goes before the rest, even in town 1. Otherwise town 1 takes the plain start,
        // the same that serves each restart.
        Action begin =
            words.Has("taught") ? () => All.AddTaught(town)
            : town == 1 ? All.Add
            : () => All.AddIn(town);
        using var game = new Headless(() => (hasBegun ? All.Add : begin)(), device); // a restart must not take him back
        Dice.Seed((int)words.Number("seed", 1));
        var log = new PlayLog(game);
        var player = new Player(game, log);
        int kills = (int)words.Number("kills", 0);
        var crashes = new Crashes(game, player, kills, minutes);
        Auditor? auditor = null;
        // Arrive raises this after each start and each move, with new controllers each time, so
        // the auditor must be made anew. It has to be subscribed before the first Arrive, or the
        // first town would go without one.
        player.Arrived += () => auditor = new(player.Town, log);
        if (player.Arrive())
        {
            // Set only once the town is reached: until then a restart would still begin with the
            // chosen town.
            hasBegun = true;
            if (words.Has("full"))
                LivingTown.Furnish(player.Town);
            // With kills the minutes don't end the game, Crashes does. Without them 10 minutes
            // mean 600 seconds of the log's time, not of the machine's.
            crashes.PlayUntil(() => kills > 0 ? crashes.AreOver : log.Time >= minutes * 60);
        }
        // The order matters: the game hears that it must quit, gets frames to act on it, and the
        // preferences are flushed last, so that what it sets on the way out is included.
        game.Host.Tell(AppEvent.Quit);
        game.Frames();
        device.Preferences.Flush();

        // In the order of their first time: a deed first done at 125 seconds is told as 2:05, with
        // the count only if it was repeated.
        foreach (var (deed, (first, count)) in log.Deeds.OrderBy(deed => deed.Value.First))
            Console.WriteLine(
                $"{(int)first / 60, 3}:{(int)first % 60:00}  {deed}{(count > 1 ? ", " + count + " times" : "")}"
            );
        Console.WriteLine(
            $"played_min: {log.Time / 60:0.#}\ndeeds: {log.Deeds.Values.Sum(deed => deed.Count)}\nlongest_silence_s: {log.LongestSilence:0}\nframe_us: {log.FrameMicroseconds:0}\nworst_frame_ms: {log.WorstFrameMilliseconds:0.0}\nkills: {crashes.Count}\nfaults: {log.Faults.Count}\ntook_s: {System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds:0.#}"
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
    }

    private static void TellUnreported(LocalTracker tracker)
    {
        // These are the known event names that the tracker has no record of sending to the
        // attribution service. They are only told and don't fail the run, as a short game can't
        // reach everything.
        var never = AnalyticsController.EventNames.Where(name => !tracker.HasSent(Attribution.Service, name));
        Console.WriteLine("events_never_raised: " + string.Join(", ", never));
    }
}
