using Engine;
using Game;

namespace Utilities;

/// <summary>
/// One instant on three clocks: the device's uptime, its wall clock, and network time. Nothing changes a stamp once it
/// is made. All count 100 nanoseconds.
/// </summary>
public sealed class GameTimestamp
{
    private const long Second = 10_000_000;
    private const long Minute = 60 * Second;
    private const long CpuTicksDelta = 10_000 * Second; // stamps made closer together than this count as readings of the same uptime

    public long OSStartCreationTime;
    public long TargetOSStartTime;
    public long LocalOSCreationTime;
    public long TargetLocalOSTime;
    public long NetworkTime;
    public bool IsNetworkTimeSynced;

    /// <summary>For the reader of save files, which fills all fields.</summary>
    public GameTimestamp() { }

    public GameTimestamp(long targetOSStartTime, long localOSTime, long networkTime, bool networkTimeSynced)
    {
        TargetOSStartTime = targetOSStartTime;
        TargetLocalOSTime = localOSTime;
        NetworkTime = networkTime;
        IsNetworkTimeSynced = networkTimeSynced;
        OSStartCreationTime = OSTime.Ticks;
        LocalOSCreationTime = Device.Current.Clock.Utc.Ticks;
    }

    public GameTimestamp(GameTimestamp origin)
        : this(origin.TargetOSStartTime, origin.TargetLocalOSTime, origin.NetworkTime, origin.IsNetworkTimeSynced) { }

    /// <summary>False: only a damaged file holds such a moment.</summary>
    public bool IsDate => NetworkTime >= DateTime.MinValue.Ticks && NetworkTime <= DateTime.MaxValue.Ticks;

    public GameTimestamp AddTicks(long ticks) =>
        new(TargetOSStartTime + ticks, TargetLocalOSTime + ticks, NetworkTime + ticks, IsNetworkTimeSynced);

    // Single precision on purpose: stored moments were made so, and an hour is 3,599.9999 seconds.
    public GameTimestamp AddSeconds(float seconds) => AddTicks((long)(seconds * 10_000_000f));

    public GameTimestamp AddMinutes(float minutes) => AddTicks((long)(minutes * 600_000_000f));

    public GameTimestamp AddHours(float hours) => AddTicks((long)(hours * 36_000_000_000f));

    public GameTimestamp SubtractMilliseconds(int ms) => AddTicks(-(ms * 10_000L));

    public GameTimestamp SubtractMinutes(float minutes) => AddTicks(-(long)(minutes * 600_000_000f));

    public GameTimestamp ShiftTo(DateTime target) => AddTicks(target.Ticks - NetworkTime);

    /// <summary>Caps a moment that lies too far in the future.</summary>
    public GameTimestamp ClampFromNow(long maxSeconds)
    {
        var now = GameTime.Now;
        return now.TicksUntil(this) / Second > maxSeconds
            ? now.AddTicks((long)((float)maxSeconds * 10_000_000f))
            : this;
    }

    public long TicksUntil(GameTimestamp b) => OnACommonClock(b) ?? b.TargetLocalOSTime - TargetLocalOSTime;

    /// <summary>Where no clock can compare the two, a fixed time has passed, whichever way one asks.</summary>
    public long TicksUntilOrConst(GameTimestamp b) => OnACommonClock(b) ?? GameTime.CpuTime * Minute;

    public long SecondsUntil(GameTimestamp b) => TicksUntil(b) / Second;

    public long MinutesUntil(GameTimestamp b) => TicksUntil(b) / Minute;

    public bool IsBefore(GameTimestamp b) => TicksUntil(b) > 0;

    public bool IsAfter(GameTimestamp b) => b.TicksUntil(this) > 0;

    public bool IsAfterOrConst(GameTimestamp b) => b.TicksUntilOrConst(this) > 0;

    /// <summary>The day of a period that began then, from 1 on; -1 before it or without one.</summary>
    public int DayNumberFrom(GameTimestamp? fromTimestamp)
    {
        if (fromTimestamp is null)
            return -1;
        int days = (new DateTime(NetworkTime).Date - new DateTime(fromTimestamp.NetworkTime).Date).Days;
        return days < 0 ? -1 : days + 1;
    }

    public static bool operator >(GameTimestamp x, GameTimestamp y) => x.NetworkTime > y.NetworkTime;

    public static bool operator <(GameTimestamp x, GameTimestamp y) => x.NetworkTime < y.NetworkTime;

    public static float operator -(GameTimestamp x, GameTimestamp y) => (x.NetworkTime - y.NetworkTime) / Second;

    private long? OnACommonClock(GameTimestamp b)
    {
        if (IsNetworkTimeSynced && b.IsNetworkTimeSynced)
            return b.NetworkTime - NetworkTime;
        return Math.Abs(OSStartCreationTime - b.OSStartCreationTime) < CpuTicksDelta
            ? b.TargetOSStartTime - TargetOSStartTime
            : null;
    }
}
