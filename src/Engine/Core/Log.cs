/*
 * Turns messages into LogLines and raises them on Written, so what becomes of them is up to the
 * listeners there. The Guard methods run a delegate and log what it throws instead of passing it
 * on, so a caller can go on with its next listener or hook.
 */
namespace Engine;

public static class Log
{
    public static Signal<LogLine> Written { get; } = new();

    public static void Info(string text) => Write(new(LogLevel.Info, text));

    /// <summary>Writes what isn't wrong, yet should stand out when someone looks for a fault.</summary>
    public static void Notice(string text) => Write(new(LogLevel.Notice, text));

    public static void Warning(string text) => Write(new(LogLevel.Warning, text));

    public static void Error(string text) => Write(new(LogLevel.Error, text));

    public static void Exception(Exception exception, string text = "") =>
        Write(new(LogLevel.Exception, text, exception));

    public static void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Exception(exception);
        }
    }

    /// <summary>
    /// Taking the argument apart from the action lets callers pass a stored or static delegate
    /// without making a closure for each call.
    /// </summary>
    public static void Guard<T>(Action<T> action, T with)
    {
        try
        {
            action(with);
        }
        catch (Exception exception)
        {
            Exception(exception);
        }
    }

    public static void Guard<TFirst, TSecond>(Action<TFirst, TSecond> action, TFirst first, TSecond second)
    {
        try
        {
            action(first, second);
        }
        catch (Exception exception)
        {
            Exception(exception);
        }
    }

    private static void Write(LogLine line) => Written.Raise(line);
}
