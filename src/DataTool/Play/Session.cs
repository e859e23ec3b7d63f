namespace DataTool.Play;

/// <summary>
/// Everything that outlives a city: the wallet and the notes for the report here, staff, garage and race beside it.
/// </summary>
internal sealed partial class Session
{
    private readonly Dictionary<string, int> _held = new()
    {
        ["hard"] = 0,
        ["token"] = 0,
        ["truck"] = 0,
        ["TacticsCoupons"] = 0,
        ["adtickets"] = 0,
    };
    private readonly HashSet<string> _happened = [];
    private double _lastBuy = -1;
    private double _lastEvent;

    public Session(Tables tables, int seed)
    {
        Tables = tables;
        Random = new Random(seed);
        FindStaff();
    }

    public Tables Tables { get; }
    public Clock Clock { get; } = new();
    public Random Random { get; }
    public City City { get; set; } = null!;
    public BasicGameData Basic => Tables.BasicGameData[0];

    /// <summary>Finished lessons.</summary>
    public HashSet<string> Done { get; } = [];

    // Wallet

    public double Soft { get; set; }
    public int this[string currency] => _held[currency];
    public Dictionary<string, double> EarnedBy { get; } = [];

    /// <summary>What came and went of each currency.</summary>
    public Dictionary<string, (double Got, double Spent)> Flow { get; } = [];

    /// <summary>What tasks count.</summary>
    public Dictionary<string, double> Counts { get; } = [];

    public void Count(string what, double amount = 1) => Counts[what] = Counts.GetValueOrDefault(what) + amount;

    public void Earn(double amount, string by)
    {
        Soft += amount;
        EarnedBy[by] = EarnedBy.GetValueOrDefault(by) + amount;
        Count("gain:soft", amount);
    }

    public void Give(string currency, double amount)
    {
        if (amount <= 0)
            return;
        Track(currency, got: amount, spent: 0);
        if (currency == "soft")
        {
            Earn(amount, "gift");
            return;
        }
        _held[currency] += (int)amount;
        Count("gain:" + currency, amount);
    }

    public bool Pay(string currency, int amount)
    {
        if (_held[currency] < amount)
            return false;
        _held[currency] -= amount;
        Track(currency, got: 0, spent: amount);
        Count("spend:" + currency, amount);
        return true;
    }

    private void Track(string currency, double got, double spent)
    {
        var flow = Flow.GetValueOrDefault(currency);
        Flow[currency] = (flow.Got + got, flow.Spent + spent);
    }

    // Boosts that last a while

    public double AdsEnd { get; set; } = -1;
    public double SpeedBoost { get; set; } = 1;
    public double SaleEnds { get; set; } = -1;
    public double AdsMod => AdsEnd > Clock.Real ? Basic.AdsCampaignData.IncomeMod * (1 + Bonus("ads.income")) : 1;

    // Notes

    public List<string> Notes { get; } = [];

    /// <summary>Longest stretch of play in a city without anything bought, hired or claimed.</summary>
    public Dictionary<int, double> Dry { get; } = [];

    /// <summary>The longest time in city 1 in which nothing at all happened.</summary>
    public double LongestGap { get; private set; }
    public string GapAt { get; private set; } = "";

    private string When =>
        Clock.Now < 5940 ? $"{(int)(Clock.Now / 60), 3}:{(int)(Clock.Now % 60):00}" : $"{Clock.Now / 3600, 5:0.0}h";

    public void Note(string what) => Notes.Add($"{When}  city {City.Number}  {what}");

    /// <summary>Something happened; worth a note when it is the first time in a city.</summary>
    public void Event(string what, bool note = false)
    {
        if (Clock.Now - _lastEvent > LongestGap && City.Number == 1 && Clock.Now > 1)
            (LongestGap, GapAt) = (Clock.Now - _lastEvent, When.Trim());
        _lastEvent = Clock.Now;
        if (_happened.Add(City.Number + ":" + what) && note)
            Note(what);
    }

    /// <summary>The player did something that he wanted to do.</summary>
    public void Bought(string what, bool note = false)
    {
        if (_lastBuy >= 0)
            Dry[City.Number] = Math.Max(Dry.GetValueOrDefault(City.Number), Clock.Now - _lastBuy);
        _lastBuy = Clock.Now;
        Event(what, note);
    }
}
