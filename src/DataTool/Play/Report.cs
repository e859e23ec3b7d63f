/*
 * Simulates whole playthroughs and prints how fast each style of player gets on. Write reads the
 * options and gives every chosen style a Session and a Player of its own; Play takes the two
 * through the cities one after another and returns one row of text per city. Within a city the
 * clock runs for one sitting, then ComeBack books the pause until the next, until the player moves
 * on or the time limit is reached. The session gathers notes, income and flows meanwhile, so Write
 * prints them after Play has returned.
 */
namespace DataTool.Play;

/// <summary>Plays the game with the numbers of the tables and tells its pace.</summary>
internal static class Report
{
    /// <summary>
    /// The defaults shown for seed, cities and hours repeat those in Write and must change with
    /// them; --slow and --curve show examples, their defaults are 1 and 0.
    /// </summary>
    public const string Help = """
        play [--player=taps|adv|four] [--seed=1] [--cities=5]   tells the pace that the tables give the game
             --hours=14    most hours in one city
             --slow=1.3    cars need 30 % more time
             --story       what happened when
             --curve=10    the state every 10 minutes
        """;

    /// <summary>
    /// The columns stand in the order in which Line writes its values, so a change to one needs the
    /// same change in the other.
    /// </summary>
    private const string Heads =
        "city minutes day  saving no buy  coins/min  levels/growth of the buildings                    cars, their grades    managers                            "
        + "race, pit stop, rivals, tactics  left: crystals points parts coupons tickets";

    public static void Write(Tables tables, string[] args)
    {
        // The first matching argument wins; an option given without "=" counts as absent and
        // yields the default.
        string Option(string name, string none) =>
            args.FirstOrDefault(arg => arg.StartsWith("--" + name + "=", StringComparison.Ordinal))?.Split('=')[1]
            ?? none;
        double curve = double.Parse(Option("curve", "0"));
        // Static and so shared by the runs of all styles; it has to be set before the first one
        // starts.
        Pace.Slow = double.Parse(Option("slow", "1"));
        // A prefix is enough, in any case of letters, and without --player the empty prefix
        // matches every style.
        foreach (
            var style in Enum.GetValues<Style>()
                .Where(style => style.ToString().StartsWith(Option("player", ""), StringComparison.OrdinalIgnoreCase))
        )
        {
            // Each style starts from the same seed with a new Session, so the draws of one run
            // don't shift those of the next.
            int seed = int.Parse(Option("seed", "1"));
            var game = new Session(tables, seed);
            var player = new Player(game, style) { CurveStep = curve };
            var cities = Play(
                game,
                player,
                style,
                int.Parse(Option("cities", "5")),
                3600 * double.Parse(Option("hours", "14"))
            );
            Console.WriteLine(
                $"\n{style}, seed {seed}: {player.Advertisements} advertisements; longest time in city 1 without an event {game.LongestGap:0} s, at {game.GapAt}"
            );
            if (args.Contains("--story") || curve > 0)
                game.Notes.ForEach(Console.WriteLine);
            Console.WriteLine(Heads);
            cities.ForEach(Console.WriteLine);
            double earned = game.EarnedBy.Values.Sum();
            // Ways that brought 0.5 % or less are left out: of 1,000,000 coins a way must have
            // brought more than 5,000. With no income at all nothing passes, so the division by
            // zero isn't reached.
            var ways = game
                .EarnedBy.Where(way => way.Value > earned / 200)
                .OrderByDescending(way => way.Value)
                .Select(way => $"{way.Key} {100 * way.Value / earned:0} %");
            Console.WriteLine("  coins by " + string.Join(", ", ways));
            // Earn adds coins without touching Flow, so a soft entry here would miss them; the
            // line above covers coins.
            var flows = game
                .Flow.Where(flow => flow.Key is not ("soft" or "cards"))
                .Select(flow => $"{flow.Key} {flow.Value.Got:0}/{flow.Value.Spent:0}");
            Console.WriteLine("  got and spent: " + string.Join(", ", flows));
        }
    }

    /// <summary>
    /// Staff, cards and currencies other than coins stay in the session from city to city. The row
    /// of a city that wasn't left in time is still added, and then the run ends.
    /// </summary>
    private static List<string> Play(Session game, Player player, Style style, int cities, double longest)
    {
        var lines = new List<string>();
        bool isShort = style == Style.FourTimesADay;
        int sittings = 0;
        // Both are readings of player.Played in seconds. sitDown isn't reset on a move, so a
        // sitting carries on into the next city.
        double sitDown = 0,
            entered = 0;
        for (int number = 1; number <= cities; number++)
        {
            // The endless car routines of the former city run on this clock, so it is cleared
            // before the new city starts its own.
            game.Clock.Clear();
            game.City = new(game, number);
            game.Soft = game.City.Row.StartingSoftCurrency;
            player.Enter();
            // The limit is checked between sittings, so a city can take up to one sitting longer
            // than it says.
            while (!player.Moves && player.Played < entered + longest)
            {
                game.Clock.Run(stop: () => player.Moves || player.Played - sitDown >= (isShort ? 300 : 7200));
                if (player.Moves)
                    break;
                sitDown = player.Played;
                // Makes up about a day: 2 hours of play and 22 away, or four sittings of 5 minutes
                // with pauses of 4.5, 4.5, 4.5 and 10 hours, 23.8 hours together.
                ComeBack(
                    game,
                    hours: !isShort ? 22
                        : ++sittings % 4 == 0 ? 10
                        : 4.5
                );
            }
            lines.Add(Line(game, player, player.Played - entered));
            entered = player.Played;
            if (!player.Moves)
                break;
        }
        return lines;
    }

    private static void ComeBack(Session game, double hours)
    {
        game.Clock.Away += hours * 3600;
        var terms = game.Basic.OfflineIncomeData;
        // Hours beyond the limit earn nothing: with a limit of 120 minutes, a pause of 22 hours
        // pays 120 of its 1,320 minutes.
        double minutes = Math.Min(hours * 60, terms.OfflineIncomeTimeLimitMin);
        game.Earn(
            minutes
                * game.City.IncomeWithoutMods
                * game.City.Row.ModLocation
                * terms.OfflineIncomeDefaultMod
                * (1 + game.Bonus("offline.income")),
            "welcome back"
        );
    }

    private static string Line(Session game, Player player, double seconds)
    {
        var city = game.City;
        string buildings = string.Join(' ', city.Buildings.Select(building => building.Level + "/" + building.Growth));
        string managers = string.Join(
            ' ',
            game.Managers.Values.Where(game.IsOpen).Select(manager => manager.Level).OrderDescending()
        );
        // The day counts from the start of the run, not of the city: 129,600 s on the clock show
        // as day 2.5.
        return $"  {city.Number}  {seconds / 60, 5:0}  {1 + game.Clock.Real / 86400, 5:0.0}  {game.Dry.GetValueOrDefault(city.Number) / 60, 6:0}  "
            + $"{player.EmptyPockets.GetValueOrDefault(city.Number), 6:0}  {city.Estimate(), 8:0.0e0}  {buildings, -48}  {string.Join('/', city.CarCount)} {string.Join('/', city.Grade), -11}  "
            + $"{managers, -34}  {game.RaceLevel, 2} {game.PitStop, 2} {game.RivalsBeaten, 2} {game.CardsOwned, 2}  "
            + $"{game["hard"]} {game["token"]} {game["truck"]} {game["TacticsCoupons"]} {game["adtickets"]}{(player.Moves ? "" : " (not left)")}";
    }
}
