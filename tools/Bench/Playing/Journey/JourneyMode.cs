/*
 * Turns the words of the command line into one journey and plays it in a headless game. The device
 * and any checkpoint are prepared first, then the game is built on them, then the log, the player
 * and the journey. The figures are printed even if the journey breaks off with an exception.
 * Faults that the log has gathered make the run fail at the end.
 */
using System.Diagnostics;
using Content;
using Desktop;
using Engine;

namespace Bench;

/// <summary>The whole game from an empty save, without a window.</summary>
internal sealed class JourneyMode : IMode
{
    public string Name => "journey";
    public string Help =>
        "[--habit taps|videos|visits|buys|tasks|newcomer|builder|holder] [--seed N] [--to TOWN] [--minutes N] [--kills N] [--save FOLDER [--from TOWN]] [--tables FOLDER] [--loud]: plays from an empty save to the last task, and tells how long each town took; taps: two hours a day and no video; videos: every video too; visits: five minutes four times a day; buys: like videos, and spends all play money of the store; tasks: like taps, but cars and training only when a task asks for them; newcomer: slowly, and buys only what a task asks for; builder: slowly, and new buildings as soon as he can; holder: slowly, and holds the button of the building that earns most; --to: leaves off when it arrives in that town; --minutes: leaves off after so many in one town; --kills: about so many on the whole way, and one after each new kind of deed; --save: keeps the game of each arrival, from which --from goes on; --tables: with the data files in FOLDER/Data, made by DataTool with a version above 1; --loud: tells each task as it is claimed";

    public int Run(Arguments words)
    {
        // Real time, for the last figure; all others are in the time of the game.
        long start = Stopwatch.GetTimestamp();
        string name = words.Text("habit") ?? "taps";
        var habit =
            Habit.OfJourneys.FirstOrDefault(one => one.Name == name)
            ?? throw new Refusal($"Nobody has the habit \"{name}\".");
        // The device gets a store with a purse of its own.
        var device = new Device
        {
            Folder = words.Text("tables") ?? Device.Current.Folder,
            Store = new LocalStore { Purse = new() },
        };
        var checkpoints = words.Text("save") is { } folder ? new Checkpoints(folder, device) : null;
        // Has to happen before the game is built, since it writes the save and the date with which
        // the game starts.
        if (words.Has("from"))
            (checkpoints ?? throw new Refusal("--from needs --save.")).Restore((int)words.Number("from", 1));

        using var game = new Headless(All.Add, device);
        // Without --seed the seed is 1, so two runs with the same words draw from the same start.
        Dice.Seed((int)words.Number("seed", 1));
        var log = new PlayLog(game) { TimesFrames = false, IsPatient = habit.Hesitation > 0 };
        var journey = new Journey(game, new(game, log) { Habit = habit }, (int)words.Number("kills", 0))
        {
            // Without --to or --minutes the limits are the largest numbers of their types, which
            // no journey reaches.
            Goal = (int)words.Number("to", int.MaxValue),
            MostMinutes = words.Number("minutes", double.MaxValue),
            IsLoud = words.Has("loud"),
            Checkpoints = checkpoints,
        };
        try
        {
            journey.Travel();
        }
        finally
        {
            journey.Report();
            Console.WriteLine($"took_s: {Stopwatch.GetElapsedTime(start).TotalSeconds:0}");
        }
        // Thrown only after the report, so that a run with faults still shows its figures.
        if (log.Faults.Count > 0)
            throw new Refusal(string.Join('\n', log.Faults));
        return 0;
    }
}
