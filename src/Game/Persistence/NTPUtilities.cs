using System.Buffers.Binary;
using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Asks time servers (SNTP) one after another. There is one exchange at a time; who asks meanwhile shares it.
/// </summary>
public static class NTPUtilities
{
    public enum NetworkTimeStatus
    {
        Error,
        SocketException,
        Success,
    }

    private const int Port = 123;
    private const int Length = 48;
    private const int Server = 4;
    private const int RepeatedTime = 24;
    private const int TransmitTime = 40;
    private const string LastTimeKey = "lastNetworkTime";
    private const string LastClockKey = "clockAtLastNetworkTime";
    private const string SilentKey = "timeServersSilent";
    private static readonly long SilenceCounts = TimeSpan.FromMinutes(10).Ticks;
    private static readonly long SilenceOfAllCounts = TimeSpan.FromSeconds(45).Ticks; // the next minute asks them again
    private static readonly long LongestExchange = TimeSpan.FromMinutes(1).Ticks; // only a sleeping machine takes longer
    private static readonly DateTime Epoch = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    private static readonly DateTime FirstGoodDay = new(GameTime.FirstGoodYear, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private static readonly Lock Working = new();
    private static readonly Dictionary<string, long> SilentSince = [];
    private static Task<(NetworkTimeStatus Status, DateTime Time)>? WorkingTask;
    private static volatile bool HasAnswered; // any of them, in this run of the program

    static NTPUtilities() =>
        Host.Fresh(() =>
        {
            lock (Working)
                WorkingTask = null;
            HasAnswered = false;
            lock (SilentSince)
                SilentSince.Clear();
        });

    /// <summary>
    /// Hands over the status and, on success, the time in UTC, on the thread that completed the exchange.
    /// </summary>
    public static async Task GetNtpNow(int singleTimeout, Action<NetworkTimeStatus, DateTime> callback)
    {
        Task<(NetworkTimeStatus Status, DateTime Time)> task;
        lock (Working)
        {
            if (WorkingTask is null or { IsCompleted: true })
                WorkingTask = GetNetworkTime(singleTimeout);
            task = WorkingTask;
        }
        var (status, time) = await task.ConfigureAwait(false);
        callback(status, time);
    }

    public static Task<(NetworkTimeStatus Status, DateTime Time)> GetNetworkTime(int timeOut) =>
        Device.Current.Workers ? Task.Run(() => AskAll(timeOut)) : Task.FromResult(AskAll(timeOut));

    /// <summary>Ends an exchange that still waits for its answer.</summary>
    public static void ShutdownSocket() => Device.Current.Network.Cut();

    private static (NetworkTimeStatus, DateTime) AskAll(int timeOut)
    {
        long asked = OSTime.Ticks;
        foreach (string server in Device.Current.NtpServers)
        {
            if (IsSilent(server))
                continue;
            try
            {
                if (Ask(server, timeOut) is not { } time)
                    continue;
                if (OSTime.Ticks - asked > LongestExchange)
                    break; // nobody knows when it was right
                if (time.Year < GameTime.FirstGoodYear)
                {
                    SetSilent(server); // the next round asks another one
                    return (NetworkTimeStatus.Success, time);
                }
                HasAnswered = true;
                MainThread.Post(() =>
                {
                    Remember(time, Device.Current.Clock.Utc);
                    Device.Current.Preferences.Write(SilentKey, null);
                });
                return (NetworkTimeStatus.Success, time);
            }
            catch (OperationCanceledException)
            {
                SetSilent(server);
                return (NetworkTimeStatus.SocketException, default);
            }
        }
        return (NetworkTimeStatus.Error, default);
    }

    /// <summary>From where a start without a server goes on, and what this machine's clock said then.</summary>
    internal static void Remember(DateTime time, DateTime clock)
    {
        Device.Current.Preferences.Write(LastTimeKey, time.Ticks.ToString(CultureInfo.InvariantCulture));
        Device.Current.Preferences.Write(LastClockKey, clock.Ticks.ToString(CultureInfo.InvariantCulture));
    }

    private static DateTime? Ask(string server, int timeOut)
    {
        var request = new byte[Length];
        request[0] = 0x23; // version 4, client
        var answer = Device.Current.Network.Exchange(server, Port, request, timeOut);
        if (answer is null)
        {
            SetSilent(server);
            return null;
        }
        if (!AnswersUs(answer))
        {
            Log.Info("Time server " + server + " sent something else than an answer");
            return null;
        }
        ulong seconds = BinaryPrimitives.ReadUInt32BigEndian(answer.AsSpan(TransmitTime)),
            fraction = BinaryPrimitives.ReadUInt32BigEndian(answer.AsSpan(TransmitTime + 4));
        ulong milliseconds = seconds * 1000 + (fraction * 1000 >> 32);
        if (milliseconds >= 1_000_000)
            return Epoch.AddMilliseconds(milliseconds);
        Log.Info("Time server " + server + " sent no time");
        return null;
    }

    /// <summary>
    /// A server repeats the time that stood in the request. Ours sends none, so any other answer was meant for somebody
    /// else.
    /// </summary>
    private static bool AnswersUs(byte[] answer) =>
        answer.Length >= Length
        && (answer[0] & 7) == Server
        && BinaryPrimitives.ReadUInt64BigEndian(answer.AsSpan(RepeatedTime)) == 0;

    /// <summary>
    /// The last start waited for them in vain. A network that swallows the questions would cost every start that wait.
    /// </summary>
    internal static bool WereSilent => Device.Current.Preferences.Read(SilentKey) is not null;

    /// <summary>
    /// Without a server the game still starts, and time goes on by what this machine's clock has advanced since the last
    /// known moment: it may be wrong, or have been set back. The clock itself counts where nothing is known, and once it
    /// has been set right: what it skipped then was no absence.
    /// </summary>
    internal static DateTime OwnTime()
    {
        DateTime clock = Device.Current.Clock.Utc,
            clockBefore = ReadTime(LastClockKey),
            last = ReadTime(LastTimeKey);
        bool isKnown = last >= FirstGoodDay && clockBefore != default;
        bool isComparable = isKnown && IsFarBehind(clock) == IsFarBehind(clockBefore);
        var time = isComparable ? last + (Latest(clock, clockBefore) - clockBefore) : Latest(clock, last, FirstGoodDay);
        Remember(time, clock);
        Device.Current.Preferences.Write(SilentKey, "1");
        Device.Current.Preferences.Flush();
        return time;

        bool IsFarBehind(DateTime shown) => last - shown > TimeSpan.FromDays(1); // as after a flat battery
    }

    private static DateTime Latest(params ReadOnlySpan<DateTime> times)
    {
        var latest = times[0];
        foreach (var time in times)
            latest = time > latest ? time : latest;
        return latest;
    }

    /// <summary>A damaged moment near the end of all dates, from which no time could pass, counts as none.</summary>
    private static DateTime ReadTime(string key) =>
        long.TryParse(Device.Current.Preferences.Read(key), CultureInfo.InvariantCulture, out long ticks)
        && ticks > 0
        && ticks < DateTime.MaxValue.Ticks / 2
            ? new(ticks, DateTimeKind.Utc)
            : default;

    private static bool IsSilent(string server)
    {
        long counts = HasAnswered ? SilenceCounts : SilenceOfAllCounts;
        lock (SilentSince)
            return SilentSince.TryGetValue(server, out long since) && OSTime.Ticks - since < counts;
    }

    private static void SetSilent(string server)
    {
        lock (SilentSince)
            SilentSince[server] = OSTime.Ticks;
        Log.Info("Time server " + server + " does not answer");
    }
}
