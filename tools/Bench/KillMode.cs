/*
 * Hands the wanted number of kills to CrashTest and turns the faults it brings back into a
 * refusal, so that a single one fails the mode.
 */
using Desktop;
using Kills;

namespace Bench;

/// <summary>Whether progress survives the end of the process at any moment.</summary>
internal sealed class KillMode : IMode
{
    public string Name => "kills";
    public string Help =>
        "[COUNT]: kills a saving process COUNT times (300), half of them within a write, and fails when anything paid is lost";

    public int Run(Arguments words)
    {
        int count = (int)words.Number(0, 300);
        // The mask keeps the seed within 0 to 65535, even when the tick count has turned negative.
        var faults = CrashTest.Run(count, seed: Environment.TickCount & 0xFFFF);
        if (faults.Count > 0)
            throw new Refusal(string.Join('\n', faults.Take(10)));
        Console.WriteLine("kills: " + count + ", nothing lost");
        return 0;
    }
}
