/*
 * Sets up one game without a window and lets a MonkeyRun play it, or starts many such runs at
 * once. A single run returns 0 only if no fault was collected; otherwise the faults travel out
 * together in one Refusal. With --seeds nothing is played here: each pair of seed and town becomes
 * a command line of its own for SideBySide.
 */
using Content;
using Desktop;
using Engine;

namespace Bench;

/// <summary>The monkey and the self-playing player take turns: whatever the one has done, the other must be able to play on.</summary>
internal sealed class MonkeyMode : IMode
{
    public string Name => "monkey";
    public string Help =>
        "MINUTES [--seed N] [--town N] [--seeds N] [--loud]: random clicks, keys, resizes, absences, jumps of the clock and kills (5); every two minutes the self-playing player must get back to the town and buy something. Even seeds begin with the town's lessons finished; --seeds: so many in each town, side by side";

    public int Run(Arguments words)
    {
        double minutes = words.Number(0, 5);
        if (words.Has("seeds"))
            return RunAll(minutes, (int)words.Number("seed", 1), (int)words.Number("seeds", 1));

        int seed = (int)words.Number("seed", 1);
        using var game = Begin((int)words.Number("town", 1), isTaught: seed % 2 == 0);
        Dice.Seed(seed);
        var run = new MonkeyRun(game, seed);
        run.Play(minutes);
        // MonkeyRun closes a list of faults with an entry for the monkey's last acts, so a single
        // fault is counted as 2 here.
        Console.WriteLine($"acts: {run.Acts}, faults: {run.Faults.Count}");
        if (words.Has("loud"))
            run.Remarks.ForEach(Console.WriteLine);
        return run.Faults.Count == 0 ? 0 : throw new Refusal(string.Join('\n', run.Faults));
    }

    /// <summary>
    /// With --seed 3 --seeds 2, seeds 3 and 4 are played in each town; a --town given beside them
    /// has no say.
    /// </summary>
    private static int RunAll(double minutes, int firstSeed, int seeds) =>
        SideBySide.Run(
            from seed in Enumerable.Range(firstSeed, seeds)
            from town in Enumerable.Range(1, TownDesign.All.Count)
            select ($"town {town}, seed {seed}", $"--monkey {minutes} --town {town} --seed {seed}")
        );

    /// <summary>With the store's sheet and the video as the program shows them, so that these are clicked at too.</summary>
    private static Headless Begin(int town, bool isTaught)
    {
        var device = new Device
        {
            Store = new LocalStore { Script = PurchaseSheet.Ask, Purse = new() },
            Ads = new LocalAds { Script = VideoScreen.Play },
            Review = new LocalReview { Show = RateUsWindows.Thank },
        };
        Action<int> first = isTaught ? All.AddTaught : All.AddIn;
        bool hasBegun = false;
        return new(
            () =>
            {
                // This runs at each start of the game. Only the first start may choose the town; a
                // later one, as after a kill, must go on from where the game stood.
                if (hasBegun)
                    All.Add();
                else
                    first(town);
                hasBegun = true;
            },
            device
        );
    }
}
