/*
 * Keeps what lasts from one city to the next: the wallet, the managers with their levels and
 * cards, running boosts, and the counts and notes for the report. The constructor brings five
 * manager tables into one dictionary, which modifiers, hiring and card boxes share. Earn, Give and
 * Pay change the wallet and keep the statistics along with it, while Event times what happens.
 * City must be set before events, box income or growth caps are asked for.
 */
namespace DataTool.Play;

/// <summary>
/// Level 0 means not hired. Cost[Level] is the price of the next level and Mod[Level - 1] the
/// effect of the present one, so a manager is at the top when Level equals Cost.Length.
/// </summary>
class Manager { public required string Id; public int Level, Cards, Counter, Need; public bool Unlocked; public required (int cards, int points)[] Cost; public required double[] Mod; public required string Kind; }

/// Everything that outlives a city: wallet, managers, garage, race, and the notes for the report.
partial class Session
{
    public readonly Tables T; public readonly Clock Clock = new(); public readonly Random R; public City City = null!;
    public double Soft; public int Hard, Tokens, Parts, Coupons, Tickets;
    public readonly Dictionary<string, Manager> Managers = [];
    public readonly Dictionary<string, double> EarnedBy = [], Counts = [];
    public readonly Dictionary<string, (double got, double spent)> Flow = [];
    public readonly HashSet<string> Done = [];                        // finished tutorial steps
    public readonly List<string> Notes = [];
    /// <summary>
    /// lastBuy is -1 until the first purchase, so the time before it isn't counted as a stretch.
    /// </summary>
    double lastBuy = -1; public readonly Dictionary<int, double> Dry = [];       // longest stretch of play in a city without anything bought, hired or claimed
    public double LastEvent, LongestGap; public string GapAt = "";
    public BasicGameData Basic => T.BasicGameData[0];

    public Session(Tables tables, int seed)
    {
        T = tables; R = new Random(seed);
        // Brings the rows of differing tables into one shape: cards, points, effect. An id that
        // comes twice keeps its later row.
        void Add(string id, string kind, IEnumerable<(int, int, double)> levels) { var l = levels.ToArray(); Managers[id] = new Manager { Id = id, Kind = kind, Cost = [.. l.Select(x => (x.Item1, x.Item2))], Mod = [.. l.Select(x => x.Item3)] }; }
        foreach (var m in T.ManufacturerManagerData) Add(m.ManagerID, "building", m.LevelData.Select(l => (l.CardCost, l.CoinCost, (double)l.Modifier)));
        foreach (var m in T.TransportationManagerData) Add(m.ManagerID, "transport", m.LevelData.Select(l => (l.CostCard, l.CostCoin, (double)l.IncomeMod)));
        foreach (var m in T.StorageManagerData) Add(m.ManagerID, "storage", m.LevelData.Select(l => (l.CardCost, l.CoinCost, l.IncomeModifier)));
        foreach (var m in T.SalesManagerData) Add(m.ManagerID, "sales", m.LevelData.Select(l => (l.CardCost, l.CoinCost, (double)l.Modifier)));
        foreach (var m in T.VipManagerData) { Add(m.ManagerID, "vip", m.LevelData.Select(l => (l.CardCost, l.CoinCost, (double)l.Effect1))); Managers[m.ManagerID].Unlocked = true; }
        var q = Basic.ManagerQuest;
        // Need is the number of Quest calls until the manager can be hired. The indexer throws if
        // one of these ids is missing from the tables.
        foreach (var (id, need) in new[] { ("Storage.Manager", q.StorageManagerReq), ("Field.Manager", q.FieldManagerReq), ("Water.Manager", q.WaterManagerReq), ("Delivery.Manager", q.DeliveryManagerReq), ("Station.Manager", q.StationManagerReq) }) Managers[id].Need = need;
    }

    // ---- notes ----
    public string When => Clock.Now < 5940 ? $"{(int)(Clock.Now / 60),3}:{(int)(Clock.Now % 60):00}" : $"{Clock.Now / 3600,5:0.0}h";
    public void Note(string what) => Notes.Add($"{When}  city {City?.Number ?? 1}  {what}");
    public readonly Dictionary<string, double> First = [];
    public void Event(string what, bool once = false)
    {
        // Must run before LastEvent is moved on. Gaps count in city 1 alone, and GapAt is the time
        // at which the gap ended.
        if (Clock.Now - LastEvent > LongestGap && City.Number == 1 && Clock.Now > 1) { LongestGap = Clock.Now - LastEvent; GapAt = When.Trim(); }
        LastEvent = Clock.Now;
        // These names and beginnings end a dry stretch, so renaming an event changes Dry. A box or
        // a manager's second level doesn't count.
        if (what is "upgrade" or "growth upgrade" or "training" || what.StartsWith("car ") || what.StartsWith("built") || what.StartsWith("hired") || what.StartsWith("task") || what == "moves on")
        { if (lastBuy >= 0) Dry[City.Number] = Math.Max(Dry.GetValueOrDefault(City.Number), Clock.Now - lastBuy); lastBuy = Clock.Now; }
        // TryAdd succeeds at the first such event in a city, so a repeat writes no note. It stands
        // before once so that First is filled even when no note is wanted.
        if (First.TryAdd(City.Number + ":" + what, Clock.Now) && once) Note(what);
    }

    // ---- wallet ----
    public void Earn(double amount, string by) { Soft += amount; EarnedBy[by] = EarnedBy.GetValueOrDefault(by) + amount; Count("gain:soft", amount); }
    public void Count(string what, double amount = 1) => Counts[what] = Counts.GetValueOrDefault(what) + amount;
    void Track(string c, double got, double spent) { var f = Flow.GetValueOrDefault(c); Flow[c] = (f.got + got, f.spent + spent); }
    public void Give(string currency, double n)
    {
        if (n <= 0) return;
        Track(currency, n, 0); Count("gain:" + currency, n);
        // Apart from soft coins the wallet holds whole units, so a fraction is cut off: 3.9 tokens
        // add 3.
        switch (currency) { case "soft": Earn(n, "gift"); break; case "hard": Hard += (int)n; break; case "token": Tokens += (int)n; break; case "truck": Parts += (int)n; break; case "TacticsCoupons": Coupons += (int)n; break; case "adtickets": Tickets += (int)n; break; default: throw new ArgumentException(currency); }
    }
    public bool Pay(string currency, int n)
    {
        // have refers to the wallet field itself, so the subtraction below changes the wallet. A
        // new currency needs a branch here as well as in Give.
        ref int have = ref Hard;
        if (currency == "token") have = ref Tokens; else if (currency == "truck") have = ref Parts; else if (currency == "TacticsCoupons") have = ref Coupons; else if (currency == "adtickets") have = ref Tickets;
        if (have < n) return false;
        have -= n; Track(currency, 0, n); Count("spend:" + currency, n); return true;
    }

    // ---- modifiers ----
    public double AdEnds = -1, SpeedBoost = 1, SaleEnds = -1;
    public double AdMod => AdEnds > Clock.Real ? Basic.AdsCampaignData.IncomeMod * (1 + Bonus("ads.income")) : 1;
    /// <summary>
    /// none is what a missing or unhired manager counts as: 1 for a factor, 0 in OrderCooldown,
    /// where the value is subtracted. Level 3 reads Mod[2].
    /// </summary>
    double Mod(string id, double none = 1) => Managers.TryGetValue(id, out var m) && m.Level > 0 ? m.Mod[m.Level - 1] : none;
    public double ManagerMod(string building) => Mod(building + ".Manager");
    public double TransportMod(CarType c) => Mod(City.GearId(c) + ".Manager");
    /// <summary>
    /// A cooldown of 30 and a modifier of 12.7 leave 18, as the fraction is cut off first.
    /// </summary>
    public double OrderCooldown => Clock.Real < SaleEnds ? 0 : Math.Max(0, T.OrdersBasicGameData[0].OrderTimersData.NewOrderCooldown - (int)Mod("Time.Manager", 0));
    public double CoinsMod => Mod("Coins.Manager"); public double TruckpartsMod => Mod("Truckparts.Manager");
    /// <summary>
    /// Adds up the levels reached so far and not just the present one: if levels 2 and 5 each add 1
    /// for this type, a manager at level 4 gives 1.
    /// </summary>
    public int PalletBonus(int type) { var m = Managers["Storage.Manager"]; return T.StorageManagerData[0].LevelData.Where(l => l.Level <= m.Level && l.ResourcePalletsAffected == type).Sum(l => l.StorageCapacityIncrease); }
    public int GrowthCap(Building b)
    {
        var m = Managers[b.Id + ".Manager"]; var row = T.ManagerTierData.First(r => r.ManagerID == m.Id).LevelData.First(l => l.Tier == City.Number);
        // The requirement for 75 is tested first, or 49 would hide it. With requirements of 3 and
        // 6, level 5 gives 49.
        return m.Level >= row.Level2Tier ? 75 : m.Level >= row.Level1Tier ? 49 : 24;
    }

    // ---- managers ----
    public void Unlock(string id) { if (Managers.TryGetValue(id, out var m)) m.Unlocked = true; }
    /// <summary>
    /// Counts nothing before the tutorial step is done or after unlocking. With Need 3, the third
    /// call unlocks.
    /// </summary>
    public void Quest(string id) { if (!Done.Contains("Managers")) return; var m = Managers[id]; if (!m.Unlocked && ++m.Counter >= m.Need) { m.Unlocked = true; Event(id + " can be hired", true); } }
    /// <summary>
    /// Sales managers depend on the city's number and ignore Unlocked.
    /// </summary>
    public bool Open(Manager m) => m.Kind == "sales" ? T.SalesManagerData.First(s => s.ManagerID == m.Id).AccessTier <= City.Number : m.Unlocked;
    public bool CanDrop(string id) => Managers.TryGetValue(id, out var m) && Open(m) && m.Level < m.Cost.Length;
    public int HireWhatCanBeHired()
    {
        int n = 0;
        // The cheapest next level comes first, as the tokens are shared. The order is fixed when
        // the loop starts and isn't renewed as levels rise.
        foreach (var m in Managers.Values.Where(m => Open(m) && m.Level < m.Cost.Length).OrderBy(m => m.Cost[m.Level].points))
            while (m.Level < m.Cost.Length && m.Cards >= m.Cost[m.Level].cards && Tokens >= m.Cost[m.Level].points)
            {
                // The loop condition has checked the tokens, so Pay can't refuse and its result is
                // dropped. c must be read before Level rises.
                var c = m.Cost[m.Level]; if (c.points > 0) Pay("token", c.points);
                m.Cards -= c.cards; m.Level++; n++; Event(m.Level == 1 ? "hired " + m.Id : "manager to level " + m.Level, m.Level == 1);
            }
        return n;
    }

    // ---- card lootboxes, by the three stages with pity weights ----
    readonly Dictionary<string, (float weight, int missed, int count)> weights = [];
    /// <summary>
    /// Chances needn't add up to 1, as r is drawn from their sum: with 1 and 3 and a random 0.5, r
    /// goes from 2 to 1 to -2, so the second key wins. If nothing is allowed, list[^1] throws.
    /// </summary>
    TK Pick<TK>(Dictionary<TK, float> map, Func<TK, bool>? allowed = null) where TK : notnull
    {
        var list = map.Where(x => allowed?.Invoke(x.Key) ?? true).ToArray(); double r = R.NextDouble() * list.Sum(x => x.Value);
        foreach (var x in list) if ((r -= x.Value) <= 0) return x.Key;
        return list[^1].Key;
    }
    public int Boxes;
    public void OpenBox(string id, bool doubleSoft = false)
    {
        Boxes++; Count("openLootbox"); Count("openLootbox:" + id); Event("box");
        var row = T.LootboxData.First(l => l.LootboxID.ToString() == id); var contents = T.LootboxContentsData.First(l => l.LootboxID == id);
        int cards = 0; string? last = null; var drawn = new HashSet<string>();
        double Coins() => row.ManagerCoinsMinMod + R.NextDouble() * (row.ManagerCoinsMaxMod - row.ManagerCoinsMinMod);
        void Soft() => Earn(City.TotalIncome * row.SoftMod * (doubleSoft ? 2 : 1), "box");
        for (int stage = 0; stage < 3; stage++)
        {
            string key = Pick(row.LootChancePerStage[stage]); string? who = null;
            if (key == "managerCard")
            {
                var pool = contents.Pool.Where(p => CanDrop(p.PossibleContent)).ToArray();
                foreach (var p in pool) weights.TryAdd(p.PossibleContent, (p.Weight, 0, 0));
                double r = R.NextDouble() * pool.Sum(p => weights[p.PossibleContent].weight);
                who = pool.FirstOrDefault(p => (r -= weights[p.PossibleContent].weight) <= 0)?.PossibleContent;
                foreach (var p in pool)
                {
                    var w = weights[p.PossibleContent]; w = p.PossibleContent == who ? (0, 0, w.count + 1) : (0, w.missed + 1, 0);
                    // From Weight 10 and WeightMod 2, three misses in a row make 16, and a count
                    // of 2 makes 6.
                    weights[p.PossibleContent] = (p.Weight + contents.WeightMod * w.missed - contents.WeightMod * w.count, w.missed, w.count);
                }
                if (who != null) drawn.Add(who);
            }
            // last holds the first manager who got cards, because ??= sets it once. He receives
            // what the box still lacks; if there is nobody, soft coins are paid instead.
            if (stage == 2 && cards < row.MinCardsCount && key != "managercoins") { if (last != null) { Managers[last].Cards += row.MinCardsCount - cards; Track("cards", row.MinCardsCount - cards, 0); } else Soft(); continue; }
            if (key == "managerCard")
            {
                bool later = row.LootChancePerStage.Skip(stage + 1).Any(s => s.GetValueOrDefault("managerCard") > 0.1f);
                // Limits wait while a later stage may well give cards. Otherwise the total must
                // land within them: with 3 given and 6 to 9 allowed, counts of 3 to 6 qualify, and
                // if there are none, n is 0 and the stage turns to soft coins.
                var counts = row.ManagerChancePerStage[stage]; int n = later ? Pick(counts) : counts.Keys.Any(k => cards + k <= row.MaxCardsCount && cards + k >= row.MinCardsCount) ? Pick(counts, k => cards + k <= row.MaxCardsCount && cards + k >= row.MinCardsCount) : 0;
                if (who != null && n > 0) { Managers[who].Cards += n; cards += n; last ??= who; Track("cards", n, 0); continue; }
                key = "soft";
            }
            if (key == "soft") Soft();
            else if (key == "hard") Give("hard", Math.Floor(Coins()));
            else if (key == "managercoins" && Managers.Values.Any(m => m.Kind != "vip" && m.Level < m.Cost.Length)) Give("token", Math.Floor(Mod("Coins.Manager") * (float)(Coins() * T.OrderRewardsData.First(o => o.ResourceID == "res.t1g1").LowOrderRewardTokens)));
        }
        // Runs after the stages, when drawn is complete. The weight stays as it is; the raised
        // count tells when this manager is drawn next, unless a miss clears it before.
        foreach (var p in contents.Pool.Where(p => CanDrop(p.PossibleContent) && !drawn.Contains(p.PossibleContent))) { weights.TryAdd(p.PossibleContent, (p.Weight, 0, 0)); var w = weights[p.PossibleContent]; weights[p.PossibleContent] = (w.weight, w.missed, w.count + 1); }
    }
}
