using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// The game's one source of the present moment. Network time goes on by the device's uptime from the last answer of a
/// time server, and every reader of a frame sees the same stamp.
/// </summary>
public static class GameTime
{
    /// <summary>Minutes that count as passed where two moments can be compared on no clock.</summary>
    public const int CpuTime = 5;
    private const long MinTimeSyncDelay = 15; // seconds
    internal const int FirstGoodYear = 2023; // what is older is no answer

    private static readonly Lock Exchanged = new(); // answers come on workers
    private static (DateTime Time, long Uptime)? NetworkTimeInfo;
    private static readonly GameTimestamp Scratch = new(); // never handed out
    private static bool Synced;
    private static (long Uptime, long Local, long Network, bool Synced)? Moment;
    private static GameTimestamp? CachedNow; // made of the moment for the first one who asks: most frames need none

    static GameTime() =>
        Host.Fresh(() =>
        {
            lock (Exchanged)
            {
                NetworkTimeInfo = null;
                Synced = false;
                Moment = null;
                CachedNow = null;
            }
        });

    /// <summary>In this run of the program a time server has answered, or none did and this machine's clock counts.</summary>
    public static bool TimeSynced
    {
        get
        {
            lock (Exchanged)
                return Synced;
        }
    }

    public static GameTimestamp Now
    {
        get
        {
            if (Moment is null)
                CacheNow();
            var (uptime, local, network, synced) = Moment!.Value;
            // The first to ask may come after hours of sleep, but the stamp is as old as its moment.
            CachedNow ??= new(uptime, local, network, synced)
            {
                OSStartCreationTime = uptime,
                LocalOSCreationTime = local,
            };
            return DayChecker.Cheat ? CachedNow.ShiftTo(Device.Current.Clock.Local) : CachedNow;
        }
    }

    /// <summary>Another name of <see cref="Now"/>.</summary>
    public static GameTimestamp NowCached => Now;

    /// <summary>The network time of <see cref="Now"/>, without making a stamp.</summary>
    internal static long NetworkTicks => Moment?.Network ?? Now.NetworkTime;

    /// <summary>As <see cref="Now"/> would answer, but without making a stamp: for timers that ask in every frame.</summary>
    public static long SecondsUntil(GameTimestamp moment) => BorrowNow().SecondsUntil(moment);

    /// <summary>Whether it lies behind <see cref="Now"/>; makes no stamp.</summary>
    public static bool HasPassed(GameTimestamp moment) => BorrowNow().IsAfter(moment);

    /// <summary>From <see cref="Now"/> on, and below zero when it has passed; makes no stamp.</summary>
    public static long TicksUntil(GameTimestamp moment) => BorrowNow().TicksUntil(moment);

    private static GameTimestamp BorrowNow()
    {
        if (Moment is not { } now || DayChecker.Cheat)
            return Now;
        Scratch.TargetOSStartTime = now.Uptime;
        Scratch.OSStartCreationTime = now.Uptime;
        Scratch.TargetLocalOSTime = now.Local;
        Scratch.NetworkTime = now.Network;
        Scratch.IsNetworkTimeSynced = now.Synced;
        return Scratch;
    }

    /// <summary>A new stamp each time: features keep the ones they were given.</summary>
    public static void Cache() => CacheNow();

    private static void CacheNow()
    {
        long uptime = OSTime.Ticks,
            local = Device.Current.Clock.Utc.Ticks;
        lock (Exchanged)
        {
            var (time, since) = NetworkTimeInfo ??= (new(local), uptime);
            Moment = (uptime, local, time.Ticks + OSTime.Ticks - since, Synced);
            CachedNow = null;
        }
    }

    /// <summary>
    /// Asks the time servers and gives up after so many seconds. The callback runs once on the main thread, whatever
    /// came of it, and at once when there is nothing to ask.
    /// </summary>
    public static void TrySyncTime(float syncTimeLimit, Action? onSync)
    {
        long currTicks = OSTime.Ticks;
        if (Moment is { Synced: true } now)
            NTPUtilities.Remember(new(now.Network), new(now.Local));
        if (Device.Current.Network.Reach == Reach.None || IsFresh(currTicks))
        {
            onSync?.Invoke();
            return;
        }
        if (!TimeSynced && NTPUtilities.WereSilent)
            GoByOwnClock(); // until one of them answers
        int singleTimeout = Math.Max(1000, (int)(syncTimeLimit / 3 * 1000));
        bool hasAnswer = false;
        var exchange = NTPUtilities.GetNtpNow(
            singleTimeout,
            (status, time) =>
            {
                hasAnswer = status == NTPUtilities.NetworkTimeStatus.Success;
                TakeAnswer(status, time, currTicks);
            }
        );
        if (exchange.IsCompleted)
            End();
        else
            Task.WhenAny(exchange, Task.Delay((int)(syncTimeLimit * 1000)))
                .ContinueWith(_ => End(), TaskScheduler.Default);

        void End() =>
            MainThread.Post(() =>
            {
                if (exchange.Exception is { } fault)
                    Log.Exception(fault);
                NTPUtilities.ShutdownSocket();
                if (!TimeSynced && !hasAnswer)
                    GoByOwnClock();
                onSync?.Invoke();
            });
    }

    private static void GoByOwnClock() =>
        TakeAnswer(NTPUtilities.NetworkTimeStatus.Success, NTPUtilities.OwnTime(), OSTime.Ticks);

    /// <summary>
    /// By more than clocks drift apart. What this machine guessed while the question was under way gives way to the answer.
    /// </summary>
    private static bool IsBack(DateTime time, long uptime)
    {
        var (known, since) = NetworkTimeInfo!.Value;
        return uptime > since && known.Ticks + uptime - since - time.Ticks > TimeSpan.TicksPerMinute;
    }

    private static bool IsFresh(long uptime)
    {
        lock (Exchanged)
            return Synced && (uptime - NetworkTimeInfo!.Value.Uptime) / TimeSpan.TicksPerSecond < MinTimeSyncDelay;
    }

    private static void TakeAnswer(NTPUtilities.NetworkTimeStatus status, DateTime time, long currTicks)
    {
        if (status == NTPUtilities.NetworkTimeStatus.Success && time.Year >= FirstGoodYear)
        {
            lock (Exchanged)
            {
                if (Synced && IsBack(time, currTicks))
                    return; // whatever waits would wait so much longer; the next start begins with the right time
                NetworkTimeInfo = (time, currTicks);
                Synced = true;
            }
            Log.Notice(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"Time synchronized to {time:G} UTC / {time.ToLocalTime():G} local"
                )
            );
        }
        else if (!TimeSynced)
            Log.Info(string.Create(CultureInfo.InvariantCulture, $"Error synchronizing time: {status} {time:d}"));
    }
}
