/*
 * Warms up the full town, so that first-time work does not count, and prints what CostLedger
 * measures for each class: microseconds and bytes, in the order the ledger gives them.
 */
using System.Globalization;

namespace Bench;

/// <summary>Where the time and the garbage of a frame come from.</summary>
internal sealed class ProfileMode : IMode
{
    public string Name => "profile";
    public string Help => ": what each class costs a logic frame of the full town, the dearest first";

    public int Run(Arguments words)
    {
        using var town = new FullTown();
        town.WarmUp();
        Console.WriteLine($"{"us", 8}{"bytes", 9}");
        foreach (var (name, microseconds, bytes) in CostLedger.Of(town.Game))
            Console.WriteLine(
                string.Create(CultureInfo.InvariantCulture, $"{microseconds, 8:0.0}{bytes, 9:0.0}  {name}")
            );
        return 0;
    }
}
