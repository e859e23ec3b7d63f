namespace Engine;

/// <summary>
/// What a routine can yield besides null (next frame), another enumerator, a Routine or a SceneWork. Waits hold no
/// state and may be shared.
/// </summary>
public static class Wait
{
    internal sealed record Waiting(Func<Func<bool>> Begin);

    public static object Seconds(float seconds) =>
        new Waiting(() =>
        {
            double until = Clock.Now + seconds;
            return () => Clock.Now >= until;
        });

    public static object RealSeconds(float seconds) =>
        new Waiting(() =>
        {
            double until = Clock.RealNow + seconds;
            return () => Clock.RealNow >= until;
        });

    /// <summary>Tested at once, then once a frame.</summary>
    public static object Until(Func<bool> condition) => new Waiting(() => condition);
}
