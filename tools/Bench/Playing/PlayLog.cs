using Engine;
using Game;

namespace Bench;

/// <summary>Sits beside whoever plays, keeps the time, and writes down what went wrong, each fault once.</summary>
internal sealed class PlayLog(Headless game)
{
    private const double FirstSilence = 180; // seconds in which a player may find nothing to do in the first town
    private const double LaterSilence = 480; // and later, where one order can take minutes
    private const int MostFrames = 1 << 20; // nearly ten hours: a list that grows would count as memory of the game
    private readonly HashSet<string> _known = [];
    private ISoftCurrency? _coins;
    private ReservationAudit? _audit;
    private int _lines;
    private double _silence;
    private double _lastDeed;
    private double _lastCoins;

    /// <summary>Seconds since the town was first seen.</summary>
    public double Time { get; private set; }
    public List<string> Faults { get; } = [];

    /// <summary>When each thing was done for the first time, and how often by now.</summary>
    public Dictionary<string, (double First, int Count)> Deeds { get; } = [];
    public string LastDeed { get; private set; } = "none";
    public double LongestSilence { get; private set; }

    /// <summary>Seconds since the last deed.</summary>
    public double Idle => Time - _lastDeed;

    /// <summary>Coins, until somebody starts to count anew.</summary>
    public double Earned { get; set; }
    public event Action? EachFrame;
    public event Action<string>? Noted;
    public event Action? Left;

    /// <summary>To what the log says.</summary>
    public bool IsDeaf { get; set; }

    /// <summary>He leaves alone what others would buy meanwhile.</summary>
    public bool IsPatient { get; init; }

    /// <summary>Asking the system's clock is dear on a long run.</summary>
    public bool TimesFrames { get; init; } = true;

    /// <summary>Milliseconds that each logic frame took, from the town on.</summary>
    public List<double> Frames { get; } = new(MostFrames);
    public double FrameMicroseconds => Frames.Count == 0 ? 0 : Frames.Average() * 1000;
    public double WorstFrameMilliseconds => Frames.Count == 0 ? 0 : Frames.Max();

    private string Minute => $"{(int)Time / 60}:{(int)Time % 60:00}";

    /// <summary>A new town: its controllers are others.</summary>
    public void Meet(IGetController controllers)
    {
        _coins = controllers.Require<ISoftCurrency>();
        _lastCoins = _coins.SoftAmount;
        _audit = new(controllers);
        _silence = controllers.Require<IPrestige>().CurrentPrestige == 1 && !IsPatient ? FirstSilence : LaterSilence;
        _lastDeed = Time;
    }

    /// <summary>That town is gone.</summary>
    public void Leave()
    {
        ReadLines();
        _coins = null;
        EachFrame = null;
        Left?.Invoke();
        IsDeaf = false;
        _lines = game.Lines.Count;
    }

    public void Blame(string what)
    {
        if (_known.Add(what))
            Faults.Add(Minute + "  " + what);
    }

    /// <summary>Something was bought, claimed or decided.</summary>
    public void Note(string deed)
    {
        var (first, count) = Deeds.GetValueOrDefault(deed, (Time, 0));
        Deeds[deed] = (first, count + 1);
        LongestSilence = Math.Max(LongestSilence, Idle);
        _lastDeed = Time;
        LastDeed = deed;
        Noted?.Invoke(deed);
    }

    /// <summary>A frame took so long.</summary>
    public void Clock(TimeSpan took)
    {
        if (_coins is not null)
            Frames.Add(took.TotalMilliseconds);
    }

    /// <summary>
    /// Megabytes that the game itself holds: what its makeshift devices have written down is thrown away first.
    /// </summary>
    public double Weigh()
    {
        Tidy();
        return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
    }

    /// <summary>Throws away what the makeshift devices have written down.</summary>
    public void Tidy()
    {
        ReadLines();
        game.Lines.RemoveAll(line => line.Level < LogLevel.Warning);
        game.Lines.TrimExcess();
        _lines = game.Lines.Count;
        Empty((game.Device.Sound as RecordedSound)?.Began);
        Empty((game.Device.Tracker as LocalTracker)?.Sent);

        static void Empty<T>(List<T>? notes)
        {
            notes?.Clear();
            notes?.TrimExcess();
        }
    }

    /// <summary>Called after every frame.</summary>
    public void Look()
    {
        ReadLines();
        if (_coins is null)
            return;
        int second = (int)Time;
        Time += Host.FrameTime;
        if (second != (int)Time)
        {
            foreach (string promise in _audit!.Look())
                Blame(promise);
        }
        EachFrame?.Invoke();
        double coins = _coins.SoftAmount;
        if (!(double.IsFinite(coins) && coins > -0.01))
            Blame("The player has " + coins + " coins.");
        Earned += Math.Max(0, coins - _lastCoins);
        _lastCoins = coins;
        if (Idle <= _silence)
            return;
        Blame($"Nothing could be bought, claimed or decided from {(int)_lastDeed / 60}:{(int)_lastDeed % 60:00} on.");
        LongestSilence = Math.Max(LongestSilence, Idle);
        _lastDeed = Time;
    }

    private void ReadLines()
    {
        for (; _lines < game.Lines.Count; _lines++)
        {
            var line = game.Lines[_lines];
            if (line.Level >= LogLevel.Error && !IsDeaf)
                Blame(
                    "The log says: "
                        + line.Text.Split('\n')[0]
                        + (
                            line.Exception?.StackTrace?.Split('\n')
                                .FirstOrDefault(at => at.Contains("/src/", StringComparison.Ordinal))
                            ?? ""
                        )
                );
        }
    }
}
