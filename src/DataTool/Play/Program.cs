/*
 * Plays the game once for each chosen style and prints a table of its pace. In every city it
 * alternates sittings, in which the clock runs the player, with pauses that pay offline income,
 * until he moves or the hours run out. Session and player last through all cities of a style, so
 * play time is reported as the difference from entered.
 */
using Game;

// Plays the game with the numbers in tables/ and reports the pace. Options, all of them optional:
// --player=taps|adv|four  --seed=1  --cities=5  --hours=14 (most hours of play in one city)  --story (what happened when)  --curve=10 (the state every 10 minutes)  --slow=1.3 (cars need 30 % more time than assumed)
string Option(string name, string none) => args.FirstOrDefault(a => a.StartsWith("--" + name + "="))?.Split('=')[1] ?? none;
int cities = int.Parse(Option("cities", "5")), seed = int.Parse(Option("seed", "1")); string only = Option("player", "");
double hours = double.Parse(Option("hours", "14")), curve = double.Parse(Option("curve", "0"));
Town.Slow = double.Parse(Option("slow", "1"));
var tables = Tables.Load(Tables.Folder(args));

// A prefix is enough, so one value can select several styles.
foreach (var style in Enum.GetValues<Style>().Where(s => s.ToString().StartsWith(only, StringComparison.OrdinalIgnoreCase)))
{
    // Each style gets its own session with the same seed, so none inherits another's progress.
    var g = new Session(tables, seed); var p = new Player(g, style) { CurveStep = curve }; var lines = new List<string>();
    // Four short visits a day, or one sitting of two hours.
    int sittings = 0; double began = 0, entered = 0, length = style == Style.FourTimesADay ? 300 : 7200;
    for (int city = 1; city <= cities; city++)
    {
        // The city must be set before Soft, because the starting coins come from its row.
        g.Clock.Clear(); g.City = new City(g, city); g.Soft = g.City.Row.StartingSoftCurrency; p.Enter();
        while (!p.Moving && p.Played < entered + hours * 3600)
        {
            g.Clock.Run(double.MaxValue, () => p.Moving || p.Played - began >= length);
            // Leaves before the pause, so no offline income is paid for a city he is done with.
            if (p.Moving) break;
            // Four sittings of 300 s with pauses of 4.5, 4.5, 4.5 and 10 hours make 23 h 50 min;
            // for the other styles 2 + 22 hours make a day.
            began = p.Played; double gap = style != Style.FourTimesADay ? 22 : ++sittings % 4 == 0 ? 10 : 4.5; g.Clock.Away += gap * 3600;
            // Income is per minute: a pause of 4.5 hours counts as 270 minutes, or as 120 if that
            // is the limit.
            var o = g.Basic.OfflineIncomeData; g.Earn(Math.Min(gap * 60, o.OfflineIncomeTimeLimitMin) * g.City.TotalNoMods * g.City.Row.ModLocation * o.OfflineIncomeDefaultMod * (1 + g.Bonus("offline.income")), "welcome back");
        }
        var c = g.City; string end = p.Moving ? "" : " (not left)";
        lines.Add($"  {city}  {(p.Played - entered) / 60,5:0}  {1 + g.Clock.Real / 86400,5:0.0}  {g.Dry.GetValueOrDefault(city) / 60,6:0}  {p.EmptyPockets.GetValueOrDefault(city),6:0}  {c.Estimate(),8:0.0e0}  {string.Join(' ', c.Buildings.Select(b => b.Level + "/" + b.Growth)),-48}  {string.Join('/', c.CarCount)} {string.Join('/', c.Grade),-11}  "
            + $"{string.Join(' ', g.Managers.Values.Where(g.Open).Select(m => m.Level).OrderDescending()),-34}  {g.RaceLevel,2} {g.Generator,2} {g.BossesBeaten,2} {g.CardsOwned,2}  {g.Hard} {g.Tokens} {g.Parts} {g.Coupons} {g.Tickets}{end}");
        entered = p.Played;
        // A city not left within its hours ends the style, since the next one was not reached.
        if (!p.Moving) break;
    }
    Console.WriteLine($"\n{style}, seed {seed}: {p.Ads} advertisements; longest time in city 1 without an event {g.LongestGap:0} s, at {g.GapAt}");
    if (args.Contains("--story") || curve > 0) foreach (string n in g.Notes) Console.WriteLine(n);
    Console.WriteLine("city minutes day  saving no buy  coins/min  levels/growth of the buildings                    cars, their grades    managers                            race, pit stop, rivals, tactics  left: crystals points parts coupons tickets");
    foreach (string l in lines) Console.WriteLine(l);
    // Sources of at most half a percent are left out: of 10000 coins, those with 50 or less.
    Console.WriteLine("  coins by " + string.Join(", ", g.EarnedBy.Where(e => e.Value > g.EarnedBy.Values.Sum() / 200).OrderByDescending(e => e.Value).Select(e => $"{e.Key} {100 * e.Value / g.EarnedBy.Values.Sum():0} %")));
    Console.WriteLine("  got and spent: " + string.Join(", ", g.Flow.Where(f => f.Key != "soft" && f.Key != "cards").Select(f => $"{f.Key} {f.Value.got:0}/{f.Value.spent:0}")));
}
