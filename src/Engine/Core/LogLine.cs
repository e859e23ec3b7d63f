/*
 * Carries one log entry; Exception stays null for plain messages.
 */
namespace Engine;

public enum LogLevel
{
    Info,
    Notice,
    Warning,
    Error,
    Exception,
}

public readonly record struct LogLine(LogLevel Level, string Text, Exception? Exception = null);
