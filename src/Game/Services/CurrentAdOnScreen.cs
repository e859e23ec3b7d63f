using Engine;

namespace Game;

/// <summary>The advertisement of the moment, and who waits for its end.</summary>
internal abstract class CurrentAdOnScreen<T>
    where T : Delegate
{
    public AdInfo? Info { get; set; }
    public T? OnCompletedCallback { get; set; }
    public bool IsShowing { get; set; }

    public void Clear()
    {
        Info = null;
        OnCompletedCallback = null;
        IsShowing = false;
    }
}

/// <summary>A video for a reward. It is asked for as long as its callback is there.</summary>
internal sealed class CurrentRewardedAdOnScreen : CurrentAdOnScreen<Action<AdWatchResult>>
{
    /// <summary>The last video was one after which the club might be mentioned.</summary>
    public bool ShowNoAdsAfter { get; set; }

    /// <summary>Ends the request when nothing loads in time.</summary>
    public IUpdateCoroutine? WaitingCoroutine { get; set; }

    public void CancelCoroutine()
    {
        WaitingCoroutine?.Dispose();
        WaitingCoroutine = null;
    }

    public void OnCompleted(bool watched)
    {
        if (OnCompletedCallback is { } callback)
            Log.Guard(callback, watched ? AdWatchResult.Watched : AdWatchResult.NotWatched);
        Clear();
    }
}

/// <summary>An advertisement between two scenes, which pays nothing.</summary>
internal sealed class CurrentInterAdOnScreen : CurrentAdOnScreen<Action>;
