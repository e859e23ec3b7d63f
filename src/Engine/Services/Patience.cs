namespace Engine;

/// <summary>Tools that back up, scan or synchronise files hold them for a moment, and then let go.</summary>
public static class Patience
{
    private const int TryEvery = 100;

    /// <summary>Does it as soon as the system allows it; throws what it says when the time is over.</summary>
    public static T Try<T>(int milliseconds, Func<T> access)
    {
        for (long start = Environment.TickCount64; ; Thread.Sleep(TryEvery))
        {
            try
            {
                return access();
            }
            catch (Exception shut)
                when (shut is IOException or UnauthorizedAccessException
                    && Environment.TickCount64 - start < milliseconds
                )
            {
                // and once more
            }
        }
    }
}
