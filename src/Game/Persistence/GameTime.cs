using Engine;

namespace Game;

/// <summary>The game's one source of the present moment. Every reader of a frame sees the same stamp.</summary>
public static class GameTime
{
    private static GameTimestamp? CachedNow;

    static GameTime() => Host.Fresh(() => (CachedNow, TimeSynced) = (null, false));

    public const int CpuTime = 5;
    public static GameTimestamp Now => CachedNow ??= Make();
    public static bool TimeSynced { get; private set; }

    /// <summary>A new stamp each time: features keep the ones they were given.</summary>
    public static void Cache() => CachedNow = Make();

    public static void TrySyncTime(float syncTimeLimit, Action? onSync)
    {
        TimeSynced = true;
        onSync?.Invoke();
    }

    private static GameTimestamp Make() => new(Device.Current.Clock.Uptime, Device.Current.Clock.Utc.Ticks, Device.Current.Clock.Utc.Ticks, TimeSynced);
}
