/*
 * Drives the real program through its towns and prints three numbers about it. Stages yields one
 * wait after the other, Travel flattens them into one sequence, and the callback given to Play.Run
 * takes one step of it per call, so a wait never blocks the program. When the sequence ends, the
 * program is told to quit. Stages fills the three fields on the way, and Run prints them once
 * Play.Run has returned.
 */
using System.Collections;
using System.Diagnostics;
using System.Globalization;
using Content;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>The real program on its way from a town to the last one.</summary>
internal sealed class MoveMode : IMode
{
    public static int LastTown => TownDesign.All.Count;

    private const double Patience = 120;

    /// <summary>Seconds in the first and the last town, in which the start's pictures are painted and put away.</summary>
    private const double LongStay = 30;
    private const double ShortStay = 2;

    private double _memory;
    private double _longestMove;
    private double _mostWork;

    public string Name => "move";
    public string Help =>
        "TOWN: starts the real program there and moves on to the last town; tells how many megabytes are held then, how many seconds the longest move took, and how many seconds processors worked for the dearest";

    private static IGetController Town => Scenes.Find<CompositionRoot>()!.Controllers;
    private static PrestigeController Towns => (PrestigeController)Town.Require<IPrestige>();

    public int Run(Arguments words)
    {
        using var home = new TemporaryFolder();
        // Nothing of the journey runs yet: its code begins with the first MoveNext, inside the
        // running program.
        var steps = Travel().GetEnumerator();
        var options = Options.Read(["--save", home.Path, "--town", words.Plain is [var town] ? town : "1"]);
        Play.Run(
            options with
            {
                SkipsLessons = true,
                LastTown = LastTown,
            },
            (host, _) =>
            {
                if (!steps.MoveNext())
                    host.Tell(AppEvent.Quit);
                if (Camera.Front != Camera.Main)
                    host.Press(Key.Escape); // each town welcomes with a box, which waits for the player
                return default;
            }
        );
        // OwnProcess.Ask splits this output at spaces and reads each piece as a number, so the
        // order and the single spaces must stay. A start in the last town makes no move and leaves
        // the second and third at 0.00.
        Console.Write(string.Create(CultureInfo.InvariantCulture, $"{_memory:F0} {_longestMove:F2} {_mostWork:F2}"));
        return 0;
    }

    /// <summary>A step for each picture.</summary>
    private static IEnumerable Until(Func<bool> isDone)
    {
        // The watch starts with the first step of this wait, so each wait has the whole of
        // Patience to itself.
        var waited = Stopwatch.StartNew();
        while (!isDone())
        {
            if (waited.Elapsed.TotalSeconds > Patience)
                throw new Refusal("The town did not appear.");
            yield return null;
        }
    }

    /// <summary>
    /// The end is fixed when this is called, not at the first step. The wait goes through Until, so
    /// a stay must be shorter than Patience or it is refused.
    /// </summary>
    private static IEnumerable Stay(double seconds)
    {
        double end = Clock.RealNow + seconds;
        return Until(() => Clock.RealNow >= end);
    }

    /// <summary>
    /// A stage is gone through to its end before Stages is asked for the next, so code there
    /// between two yields runs only when the wait before it is over.
    /// </summary>
    private IEnumerable Travel() => Stages().SelectMany(stage => stage.Cast<object?>());

    private IEnumerable<IEnumerable> Stages()
    {
        yield return Until(() => GameState.TownIsSeen);
        yield return Stay(LongStay);
        while (Towns.CurrentPrestige < LastTown)
        {
            int next = Towns.CurrentPrestige + 1;
            ViewHolder.CurrentPanel?.CloseInstant();
            // Adds the whole price, so that the move doesn't depend on what the town has earned.
            Town.Require<ISoftCurrency>().AddSoft(Towns.NextTierSoftCurrencyCost);
            Towns.UpgradePrestige();
            yield return Stay(ShortStay);

            var move = Stopwatch.StartNew();
            var work = Environment.CpuUsage.TotalTime;
            ViewHolder.GetView<FinishPrestigePanel>()!.FinishPrestigeButton.Clicked.Raise();
            // The number must have changed too, as the town that he leaves has been seen already.
            yield return Until(() => PrestigeController.GetCurrentPrestige == next && GameState.TownIsSeen);
            _longestMove = Math.Max(_longestMove, move.Elapsed.TotalSeconds);
            // Time of all the process's threads is added up, so this can be more than the seconds
            // that passed.
            _mostWork = Math.Max(_mostWork, (Environment.CpuUsage.TotalTime - work).TotalSeconds);
            yield return Stay(next == LastTown ? LongStay : ShortStay);
        }

        // Read after the last long stay, in megabytes of a million bytes.
        _memory = Environment.WorkingSet / 1e6;
    }
}
