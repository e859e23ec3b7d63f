using Engine;

namespace Game;

/// <summary>Switches crash reports on. It stands in the first scene, so that it comes before any save that could fail.</summary>
public sealed class CrashReportInitialization : Component
{
    protected override void OnStarted()
    {
        Device.Current.Tracker.Send("crashes", "start", ("collects", true));
        Log.Info("Crash reports were initialized");
    }
}
