namespace Engine;

/// <summary>Events, revenue and crash reports to whichever service; ordered values; from any thread.</summary>
public interface ITracker
{
    void Send(string service, string what, params (string Key, object? Value)[] values);
    void AskInstall(Action<Install> answer);
}
