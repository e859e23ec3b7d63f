using Engine;

namespace Game;

/// <summary>Starts the service for friends, once in a run of the program. Nothing else is asked of it.</summary>
public sealed class SocialSdkController : IInit, ISocialSdkController
{
    private static bool IsInitialized;

    static SocialSdkController() => Host.Fresh(() => IsInitialized = false);

    public void Init()
    {
        if (IsInitialized)
            return;
        IsInitialized = true;
        Device.Current.Tracker.Send("social", "start");
        Log.Info("The social client was initialized successfully");
    }
}
