/*
 * Runs the frenzy from start to end. TryStartFrenzy saves the end time and the day and queues the
 * popup; TickFrenzy counts down and, at zero, queues the last chance; closing that one, or a
 * purchase, ends the frenzy through SetFrenzyEnabledState. The state is saved, so InitFrenzy can
 * take up a frenzy after a restart. Popups wait in _updates until the screen is free and check the
 * flags again when their turn comes, as queued calls are not withdrawn.
 */
namespace Game;

/// <summary>Once a day, when a daily member has spent his last ticket, packs of tickets are doubled for a while.</summary>
public sealed partial class VipClubController
{
    private DbValue<bool> _frenzyEnabled = null!;
    private DbValue<GameTimestamp?> _lastFrenzyDay = null!;
    private DbValue<GameTimestamp?> _frenzyEndTime = null!;
    private DbValue<bool> _frenzyPopupQueued = null!;
    private AdsFrenzyPopupWindow? _frenzyPopup;
    private bool _lastChanceFrenzyPopupQueued;

    public bool IsFrenzyEnabled => _frenzyEnabled.Value;

    private long FrenzySecondsLeft => _frenzyEndTime.Value is { } end ? GameTime.SecondsUntil(end) : 0;
    private bool IsFrenzyPopupOpen => _frenzyPopup is not null && ViewHolder.Contains(_frenzyPopup);

    public void OnAdsFrenzyOfferPurchased()
    {
        if (IsFrenzyEnabled)
            SetFrenzyEnabledState(false);
    }

    private void InitFrenzy()
    {
        _frenzyEndTime.Limit(_data.CouponFrenzyTimer * TimeFormatter.MINUTE);
        _lastFrenzyDay.Limit(0);
        _frenzyPopup?.SetOnCloseCallBack(OnFrenzyPopupClosed);
        if (!IsDailyMember || !IsFrenzyEnabled)
        {
            // Saves the off state even if it was off already, which also switches the shop's offer
            // off and drops a popup still saved as queued.
            SetFrenzyEnabledState(false);
            return;
        }
        OnFrenzyEnabled(true);
        if (_frenzyPopupQueued.Value)
            QueueFrenzyPopup();
    }

    private void TryStartFrenzy()
    {
        // Without a saved day it may start at once; otherwise the day of the last start has to be
        // over, so running out of tickets twice in a day starts one frenzy.
        if (!IsFrenzyEnabled && (_lastFrenzyDay.Value is not { } last || DayChecker.IsNextDayNow(last)))
            SetFrenzyEnabledState(true);
    }

    private void SetFrenzyEnabledState(bool isEnabled)
    {
        // Saved before OnFrenzyEnabled closes the popup: OnFrenzyPopupClosed then finds the frenzy
        // off and does not come back here.
        _frenzyEnabled.Save(isEnabled);
        if (isEnabled)
        {
            _frenzyEndTime.Save(GameTime.Now.AddMinutes(_data.CouponFrenzyTimer));
            _lastFrenzyDay.Save(GameTime.Now);
            QueueFrenzyPopup();
        }
        OnFrenzyEnabled(isEnabled);
    }

    private void OnFrenzyEnabled(bool isEnabled)
    {
        _shop.SetAdsFrenzyOfferEnabled(isEnabled);
        if (isEnabled)
            return;
        _frenzyPopupQueued.Save(false);
        _lastChanceFrenzyPopupQueued = false;
        if (IsFrenzyPopupOpen)
            _frenzyPopup!.Close();
    }

    /// <summary>When its time is over it still runs, until the last chance has been seen and closed.</summary>
    private void TickFrenzy()
    {
        if (!IsFrenzyEnabled)
            return;
        long seconds = FrenzySecondsLeft;
        if (seconds > 0)
            _frenzyPopup?.SetTimer(seconds);
        else if (!_lastChanceFrenzyPopupQueued)
            QueueLastChanceFrenzyPopup();
    }

    private bool CanOpenFrenzyPopup() => CanOpen(_frenzyPopup) && !_camera.IsZoomCutsceneInProgress();

    private void QueueFrenzyPopup()
    {
        _frenzyPopupQueued.Save(true);
        _updates.On(CanOpenFrenzyPopup, ShowFrenzyBegins, once: true);
    }

    private void ShowFrenzyBegins()
    {
        if (!_frenzyPopupQueued.Value || _lastChanceFrenzyPopupQueued)
            return;
        _frenzyPopup!.SetTimer(FrenzySecondsLeft);
        ShowFrenzyPopup(frenzyBegins: FrenzySecondsLeft > 0); // it may have run out while the game was closed
    }

    private void QueueLastChanceFrenzyPopup()
    {
        _lastChanceFrenzyPopupQueued = true;
        // An open popup never passes CanOpen, so it is switched over on the spot.
        if (IsFrenzyPopupOpen)
            ShowLastChance();
        else
            _updates.On(CanOpenFrenzyPopup, ShowLastChance, once: true);
    }

    private void ShowLastChance()
    {
        // The frenzy may have ended while this waited, which clears the flag.
        if (_lastChanceFrenzyPopupQueued)
            ShowFrenzyPopup(frenzyBegins: false);
    }

    private void ShowFrenzyPopup(bool frenzyBegins)
    {
        _frenzyPopup!.SetFrenzyState(frenzyBegins);
        _frenzyPopup.Activate();
        _frenzyPopupQueued.Save(false);
    }

    private void OnFrenzyPopupClosed()
    {
        // Closing the first popup lets the frenzy run on; closing the last chance ends it.
        if (IsFrenzyEnabled && !_frenzyPopup!.InFrenzyBeginsState)
            SetFrenzyEnabledState(false);
    }
}
