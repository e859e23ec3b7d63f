using Engine;

namespace Game;

/// <summary>
/// The device's uptime: 100 ns ticks since it started, its sleep included. From any thread; reads never overlap.
/// </summary>
public static class OSTime
{
    private static readonly Lock Reading = new();

    public static long Ticks
    {
        get
        {
            lock (Reading)
                return Device.Current.Clock.Uptime;
        }
    }
}
