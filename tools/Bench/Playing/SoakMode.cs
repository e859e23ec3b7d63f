/*
 * Lets full towns work for hours and fails when the cars, the goods or the memory get out of
 * bounds. Without a town, Run has SoakAll list every town and seed and start this same mode once
 * for each in a process of its own. With one, Soak plays that town, lets the auditor watch, and
 * gathers faults in the log. The figures are printed first; then any fault ends the run with a
 * Refusal.
 */
using System.Globalization;
using Content;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>Full towns at work for hours: nothing may ever stop, and cars keep out of one another.</summary>
internal sealed class SoakMode : IMode
{
    private const double MostSurplus = 1 / 3.0;
    private const double MostShakes = 1;
    /// <summary>
    /// Between the first hour and the last: 200 MB may become 210.
    /// </summary>
    private const double MostGrowth = 0.05;
    private const double MostOverlap = 0.01;

    public string Name => "soak";
    public string Help =>
        "HOURS [--seeds N] [--town N --seed N] [--fast] [--loud]: lets each town work with 24 cars for so long (1), with three seeds, and once more with the fastest cars, side by side; --town: only that one; --fast: with trained drivers and the booster; --loud: also how long each piece of work takes";

    public int Run(Arguments words)
    {
        double hours = words.Number(0, 1);
        return words.Has("town")
            ? Soak(
                hours,
                (int)words.Number("town", 1),
                (int)words.Number("seed", 1),
                words.Has("fast"),
                words.Has("loud")
            )
            : SoakAll(hours, (int)words.Number("seeds", 3));
    }

    /// <summary>Each town and seed in a process of its own.</summary>
    private static int SoakAll(double hours, int seeds)
    {
        // With three seeds, each town runs four times: once for each seed, and once fast with seed
        // 1.
        var runs = new List<(int Town, int Seed, bool Fast)>();
        for (int seed = 1; seed <= seeds; seed++)
        {
            for (int town = 1; town <= TownDesign.All.Count; town++)
                runs.Add((town, seed, false));
        }
        for (int town = 1; town <= TownDesign.All.Count; town++)
            runs.Add((town, 1, true));
        // These words are read by Run in the new process: --soak must match Name, and --town makes
        // it play instead of starting processes again.
        return SideBySide.Run(
            runs.Select(run =>
                (
                    $"town {run.Town}, seed {run.Seed}{(run.Fast ? ", fast" : "")}",
                    $"--soak {hours} --town {run.Town} --seed {run.Seed}{(run.Fast ? " --fast" : "")}"
                )
            )
        );
    }

    /// <summary>
    /// The hours must be above 0, because the checks below need at least one weighing.
    /// </summary>
    private static int Soak(double hours, int town, int seed, bool fast, bool loud)
    {
        using var game = new Headless(() => All.AddTaught(town));
        Dice.Seed(seed);
        var log = new PlayLog(game);
        var player = new Player(game, log) { StaysInTown = true };
        if (!player.Arrive())
            throw new Refusal(string.Join('\n', log.Faults));
        var controllers = game.Get<CompositionRoot>().Controllers;
        LivingTown.Furnish(controllers);
        if (fast)
            LivingTown.Hurry(controllers);
        var auditor = new Auditor(controllers, log);
        player.KeepShop(60); // until all have left the hangar
        // Only now, so that the crowd at the hangar does not count against the town.
        auditor.Begin();
        var held = new List<double>(); // megabytes after each hour
        // Hour by hour, the last one cut short: 2.5 hours are played as 3600, 3600 and 1800
        // seconds, with three weighings.
        for (double left = hours; left > 0; left--)
        {
            player.KeepShop(Math.Min(left, 1) * 3600);
            held.Add(log.Weigh());
        }
        // The first weighing comes after an hour of work, so what the town builds up in that hour
        // is not taken for growth. A run of one hour or less has a single weighing and cannot fail
        // here.
        if (held[^1] > held[0] * (1 + MostGrowth))
            log.Blame($"Memory grew from {held[0]:0.0} to {held[^1]:0.0} MB.");

        if (auditor.SurplusShare > MostSurplus)
            log.Blame($"{auditor.SurplusShare:P0} of all goods found no place.");
        if (auditor.OverlapShare >= MostOverlap)
            log.Blame($"Cars lay in one another {auditor.OverlapShare:P1} of the time.");
        if (auditor.ShakesPerCarAndHour > MostShakes)
            log.Blame($"Cars shook themselves free {auditor.ShakesPerCarAndHour:0.0} times an hour each.");
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"stuck_cars: {auditor.Stuck}, shakes: {auditor.Shakes}, deliveries_per_min: {auditor.DeliveriesPerMinute:0.0}, idle_share: {auditor.IdleShare:0.00}, surplus_share: {auditor.SurplusShare:0.00}, overlap_share: {auditor.OverlapShare:0.0000}, longest_still_s: {auditor.LongestStill:0}, heap_mb: {held[0]:0.0} to {held[^1]:0.0}, frame_us: {log.FrameMicroseconds:0}, worst_frame_ms: {log.WorstFrameMilliseconds:0.0}"
            )
        );
        if (loud)
            auditor.TellTimes();
        // The log also holds what went wrong during play, so a run can fail although all the
        // shares above are within bounds.
        if (log.Faults.Count > 0)
            throw new Refusal(string.Join('\n', log.Faults));
        return 0;
    }
}
