/*
 * Starts the real program on a saved folder and prints four figures about its start. Play.Run
 * calls the function given to it again and again; that function notes the moment the town is first
 * seen, waits for the wished seconds, measures memory and asks the program to quit.
 */
using System.Diagnostics;
using System.Globalization;
using Desktop;
using Engine;

namespace Bench;

/// <summary>One start of the real program.</summary>
internal sealed class BeginMode : IMode
{
    public string Name => "begin";
    public string Help =>
        "FOLDER [SECONDS]: starts the real program with what is saved there, looks at the town for so long, and tells after how many seconds it was seen, how many megabytes are held, and how many seconds all processors and the main thread worked until then";

    public int Run(Arguments words)
    {
        double seen = 0,
            work = 0,
            ownWork = 0,
            memory = 0,
            looks = words.Number(1, 0);
        Play.Run(
            Options.Read([
                "--save",
                words.Plain is [var folder, ..] ? folder : throw new Refusal("--begin needs a folder."),
            ]),
            (host, _) =>
            {
                // Counted from the start of the process, so loading the runtime is included.
                double since = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
                // Zero means not seen yet, so these figures are taken once and stay as they were
                // at first sight.
                if (seen == 0 && GameState.TownIsSeen)
                {
                    seen = since;
                    work = Environment.CpuUsage.TotalTime.TotalSeconds;
                    ownWork = OwnTime.Now.TotalSeconds;
                }
                // With 5 seconds wished and the town seen at 2.1, memory is read in the first call
                // from 7.1 on.
                if (seen == 0 || since < seen + looks)
                    return default;
                memory = Environment.WorkingSet / 1e6;
                host.Tell(AppEvent.Quit);
                return default;
            }
        );
        Console.Write(string.Create(CultureInfo.InvariantCulture, $"{seen:F2} {memory:F0} {work:F2} {ownWork:F2}"));
        return 0;
    }
}
