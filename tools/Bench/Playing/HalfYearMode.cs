/*
 * Plays a short while on each simulated day, lets Gates note what has moved, and then jumps the
 * clock to the next day. Every seventh day the game quits before the jump and starts again after
 * it, so that night passes while it is closed. Faults and shut gates gather over the whole run and
 * are judged after the last day, but a failed arrival ends it at once.
 */
using Content;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>Half a year with everything at its top: does anything ever stop for good?</summary>
internal sealed class HalfYearMode : IMode
{
    private const int Days = 182;

    /// <summary>There is more to do in the pass's week.</summary>
    private const double FirstWeek = 5;

    /// <summary>On all other nights the game stays open.</summary>
    private const int DaysBetweenStarts = 7;

    public string Name => "half-year";
    public string Help =>
        "[MINUTES] [--days N] [--seed N]: plays in the last town with everything at its top, so many minutes (3) on each of 182 days and more in the first week, and fails when a task, a gift or a reward stands still for good";

    public int Run(Arguments words)
    {
        double minutes = words.Number(0, 3);
        // A gate that may stand still for 14 days and never moves after day 1 shuts on day 16, so
        // a run with fewer days can't catch it.
        int days = (int)words.Number("days", Days);
        var clock = new LocalClock();
        bool hasBegun = false;
        using var game = new Headless(Begin, new Device { Clock = clock });
        Dice.Seed((int)words.Number("seed", 1));
        var log = new PlayLog(game) { TimesFrames = false };
        var player = new Player(game, log);
        Arrive();
        Summit.Reach(player.Town);
        var gates = new Gates(player);
        for (int day = 1; day <= days; day++)
        {
            double played = day <= NewbiePassController.MaxDays + 1 ? FirstWeek * minutes : minutes;
            player.Play(played);
            gates.Look(day);
            if (day % DaysBetweenStarts == 0)
                Console.WriteLine($"day {day}: {gates}");
            log.Tidy();
            if (day % DaysBetweenStarts == 0)
            {
                game.Host.Tell(AppEvent.Quit);
                game.Frames();
                log.Leave();
            }
            // Play has used its own minutes of the day, so only the rest is added: after 3
            // minutes, 1437.
            clock.Advance(TimeFormatter.DAY - played * TimeFormatter.MINUTE);
            if (day % DaysBetweenStarts != 0)
                continue;
            game.Restart(killed: true); // it has ended already
            Arrive();
        }

        if (log.Faults.Count + gates.Shut.Count > 0)
            throw new Refusal(string.Join('\n', [.. gates.Shut, .. log.Faults]));
        return 0;

        void Begin()
        {
            // Only the first start sets up the summit; a later one must go on from what was
            // played.
            if (hasBegun)
                All.Add();
            else
                Summit.Begin();
            hasBegun = true;
        }

        void Arrive()
        {
            if (!player.Arrive())
                throw new Refusal(string.Join('\n', log.Faults));
        }
    }
}
