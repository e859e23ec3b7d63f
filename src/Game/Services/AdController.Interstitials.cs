/*
 * Shows an advertisement that earns nothing and runs the caller's callback once it is over, or at
 * once if none can be shown, so the caller's flow goes on either way. StartInterstitial marks it
 * as showing, and from then on OnNotice hands the service's notices to OnInterstitialNotice until
 * AfterInterstitial ends it. It shares the service, the pause and the regular unit with the
 * rewarded videos, so only one of the two kinds may run at a time.
 */
using Engine;

namespace Game;

// Advertisements between two scenes. They are switched off, so only a request that insists gets one.
public sealed partial class AdController
{
    private const bool InterstitialsEnabled = false;
    private static readonly AdInfo DefaultInterstitial = new(
        AdInfo.AdType.Interstitial,
        "from triger",
        "from triger",
        ""
    );
    private readonly CurrentInterAdOnScreen _interstitial = new();

    public static void ShowInterstitialAd(AdInfo? info, Action? callback)
    {
        if (Instance is null)
            callback?.Invoke();
        else
            Instance.ShowInterstitialAd(info, callback, null, overrideShowCondition: false);
    }

    public void ShowInterstitialAd(AdInfo? adInfo, Action? callback, Action? invokeOnStart, bool overrideShowCondition)
    {
        if (!overrideShowCondition && !CanShowInterstitial())
        {
            // The time is stamped although nothing was shown; the refusal further down leaves it
            // alone.
            LastAdShown = GameTime.Now;
            callback?.Invoke();
            return;
        }
        Log.Info("Interstitial ad request");
        if (Device.Current.Network.Reach == Reach.None || IsBusy || !Ads.Started)
        {
            Log.Info("Interstitial ad not initialized");
            callback?.Invoke();
            return;
        }
        _interstitial.Info = adInfo ?? DefaultInterstitial;
        _interstitial.OnCompletedCallback = callback;
        StartInterstitial(invokeOnStart);
    }

    // Without interstitials there is no time to keep between them.
    public void SetInterstitialTimer() { }

    public void PauseInterstitialTimer() { }

    public void ResumeInterstitialTimer(bool fromTutorial) { }

    private static bool CanShowInterstitial() => InterstitialsEnabled;

    private void StartInterstitial(Action? invokeOnStart)
    {
        Log.Info("Interstitial ad showing");
        // Set before Ads.Show, because OnNotice goes by this flag to tell an interstitial's
        // notices from a rewarded video's.
        _interstitial.IsShowing = true;
        _pause.Pause(true, GamePauseReason.Rewarded);
        invokeOnStart?.Invoke();
        Ads.Show(RegularUnit);
    }

    /// <summary>What loads meanwhile is a video for a reward.</summary>
    private void OnInterstitialNotice(AdNotice notice)
    {
        if (notice.News == AdNews.DisplayFailed)
        {
            Log.Notice("Failed to load interstitial ad, error code: " + notice.Error);
            ViewHolder.GetView<ErrorPanel>()?.ActivateWithType(ErrorPanelBase.ErrorType.NoAd);
        }
        // The first of these notices ends the advertisement. Others, such as Paid, leave it
        // running.
        if (notice.News is AdNews.DisplayFailed or AdNews.Rewarded or AdNews.Hidden)
            AfterInterstitial();
    }

    private void AfterInterstitial()
    {
        Log.Info("Interstitial ad after");
        LastAdShown = GameTime.Now;
        // The callback runs before the state is cleared and the pause lifted, so a request for
        // another video made inside it still finds the controller busy.
        if (_interstitial.OnCompletedCallback is { } callback)
            Log.Guard(callback);
        _interstitial.Clear();
        _pause.Pause(false, GamePauseReason.Rewarded);
    }
}
