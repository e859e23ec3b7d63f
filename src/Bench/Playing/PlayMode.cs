/*
 * Runs the whole game without a window, lets a Player play it for the minutes asked and prints
 * what a Witness saw. Run builds the device, the game, the witness and the player in that order,
 * since each needs the one before. The game is then told to quit, the report is printed, and any
 * fault ends the run with a Refusal.
 */
using Content;
using Desktop;
using Engine;

namespace Bench;

/// <summary>The real game without a window, played by itself as fast as the machine can.</summary>
internal sealed class PlayMode : IMode
{
    public string Name => "play";
    public string Help => "[MINUTES] [--seed N] [--save FOLDER] [--town N] [--loud]: plays by itself without a window (10), tells when what was first done, and fails by name when something doesn't answer or nothing is left to do";

    public int Run(Words words)
    {
        double minutes = words.Number(0, 10);
        int town = (int)words.Number("town", 1);
        string? folder = words.Text("save");
        // Without --save the device gets LocalFiles and its other defaults. With a folder, files
        // and preferences go to the disk there and the clock starts from the present time.
        var device = folder is null ? new Device { Files = new LocalFiles() } : new Device
        {
            Folder = Path.GetFullPath(folder),
            Files = new SystemFiles(),
            Preferences = new FilePreferences(new SystemFiles(), Path.Combine(Path.GetFullPath(folder), "preferences.json")),
            Clock = new LocalClock { Utc = DateTime.UtcNow },
        };
        long start = System.Diagnostics.Stopwatch.GetTimestamp();
        using var game = new Headless(town == 1 ? All.Add : () => All.AddIn(town), device);
        Dice.Seed((int)words.Number("seed", 1));
        var witness = new Witness(game);
        var player = new Player(game, witness);
        Auditor? auditor = null;
        // If the player doesn't arrive, nothing is played and there is no auditor, but the game
        // still quits in order and the report still comes out.
        if (player.Arrive())
        {
            auditor = new(game.Get<Game.CompositionRoot>().Controllers, witness);
            player.Play(minutes);
        }
        game.Host.Tell(AppEvent.Quit);
        // One more frame lets the game act on the quit before the preferences are flushed.
        game.Frames();
        device.Preferences.Flush();

        // Deeds are listed by when they were first done, in minutes and seconds: 125 seconds is
        // shown as 2:05.
        foreach (var (deed, (first, count)) in witness.Deeds.OrderBy(deed => deed.Value.First)) Console.WriteLine($"{(int)first / 60,3}:{(int)first % 60:00}  {deed}{(count > 1 ? ", " + count + " times" : "")}");
        Console.WriteLine($"played_min: {witness.Time / 60:0.#}\ndeeds: {witness.Deeds.Values.Sum(deed => deed.Count)}\nlongest_silence_s: {witness.LongestSilence:0}\nfaults: {witness.Faults.Count}\ntook_s: {System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds:0.#}");
        if (words.Has("loud")) auditor?.TellTimes();
        if (words.Has("loud")) foreach (string told in player.Told) Console.WriteLine(told);
        if (words.Has("loud")) foreach (var line in game.Lines.Where(line => line.Level >= LogLevel.Warning)) Console.WriteLine(line.Level + ": " + line.Text);
        // Thrown last, so that the whole report is on the console before the run fails.
        if (witness.Faults.Count > 0) throw new Refusal(string.Join('\n', witness.Faults));
        return 0;
    }
}
