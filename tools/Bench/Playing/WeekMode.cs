/*
 * Plays the days of the newcomers' pass one after another in a single game, with a clock that can
 * be moved. Each day the player arrives, plays, and has the open missions listed; then the game is
 * paused, the clock put forward and the game restarted on its saves. Only the missions still open
 * on the last day count, but faults from any day do.
 */
using Content;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>The first week, played for a while each day: is every mission of the pass within reach?</summary>
internal sealed class WeekMode : IMode
{
    public string Name => "week";
    public string Help =>
        "[MINUTES] [--seed N] [--town N]: plays by itself for so long (40) on each of seven days, and fails when a mission of the pass stays undone";

    public int Run(Arguments words)
    {
        double minutes = words.Number(0, 40);
        var clock = new LocalClock();
        bool hasBegun = false;
        using var game = new Headless(Begin, new Device { Clock = clock });
        Dice.Seed((int)words.Number("seed", 1));
        var log = new PlayLog(game);
        var player = new Player(game, log);
        string[] undone = [];
        for (int day = 1; day <= NewbiePassController.MaxDays; day++)
        {
            if (!player.Arrive())
                throw new Refusal(string.Join('\n', log.Faults));

            player.Play(minutes);
            var pass = (NewbiePassController)player.Town.Require<INewbiePassOffer>();
            // Replaced each day, so a mission left open on one day may still be done on a later
            // one.
            undone = [.. pass.Missions.Where(mission => mission.State == TaskState.Active).Select(Describe)];
            int town = player.Town.Require<IPrestige>().CurrentPrestige;
            Console.WriteLine($"day {day}: town {town}, {pass.Points} points, undone: {string.Join("; ", undone)}");
            log.Leave();
            game.Host.Tell(AppEvent.Paused);
            game.Frames();
            // The minutes played are taken off: after 40, the clock skips 23 hours and 20 minutes.
            clock.Advance(TimeFormatter.DAY - minutes * TimeFormatter.MINUTE);
            game.Restart(killed: true);
        }

        if (undone.Length + log.Faults.Count > 0)
            throw new Refusal(string.Join('\n', [.. undone, .. log.Faults]));
        return 0;

        // Runs at every start of the game. Only the first may set up a taught player; after that
        // the saves of the day before must stand.
        void Begin()
        {
            if (hasBegun)
                All.Add();
            else
                All.AddTaught((int)words.Number("town", 1));
            hasBegun = true;
        }
    }

    private static string Describe(NewBieTask mission) =>
        $"{mission.Day}.{mission.MissionId} {mission.Type} {mission.TargetName} at {mission.Progress}";
}
