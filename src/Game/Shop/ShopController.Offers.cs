/*
 * Decides when the windows of the special and the master offer open; the offers' own state lives
 * in SpecialOffer and MasterOffer. A finished order may begin an offer, whose window then waits
 * until CanShowOfferWindows holds. At launch the welcome queue calls the two OnStart methods,
 * which show a window or pass on to the next step. SpecialOfferTick keeps the time on view and
 * asks for the last-chance window once the limit is over.
 */
using Engine;

namespace Game;

/// <summary>When the special and the master offer begin, and when they open by themselves.</summary>
public sealed partial class ShopController
{
    private const int SpecialOfferSlot = 8;
    private const int MasterOfferSlot = 10;
    private const int SpecialOfferCopmletedRequired = 1;
    private const int MasterOfferOrdersRequired = 3;

    private SpecialOffer _specialOffer = null!;
    private MasterOffer _masterOffer = null!;
    /// <summary>
    /// True from the request for the last-chance window until it opens or closes. It keeps
    /// SpecialOfferTick from queueing a new request on every tick.
    /// </summary>
    private bool _tryShowSpecialOffer;
    private bool _specialOfferActivatedOnStart = true;
    /// <summary>
    /// Set once in InitSpecialOffer: the offer ran out before this start and its last chance was
    /// not seen.
    /// </summary>
    private bool _tryShowLastChance;
    /// <summary>
    /// Holds SpecialOfferTick back until the welcome queue has passed ActivateWindowOnStart, so no
    /// window is asked for before that.
    /// </summary>
    private bool _specOfferCanTick;
    private bool _wasMasterOfferShown;

    private bool CanShowOfferWindows =>
        ViewHolder.IsScreenFree && !_tutorial.IsTutorialInProgress && _welcomeReward.IsWelcomeDialogTakenOrSkipped;

    public void ActivateSpecialOffer()
    {
        // TryBegin is the gate: orders keep calling this, but the window is asked for only when it
        // returns true.
        if (_specialOffer.TryBegin())
            TryShowSpecialOffer();
    }

    public void ActivateMasterOffer()
    {
        if (_masterOffer.TryBegin())
            _subscriptionObject.On(() => CanShowOfferWindows, TryShowMasterOffer, once: true);
    }

    private void InitSpecialOffer()
    {
        if (_specialOffer.Window is { } window)
        {
            window.SetOnOpenCallBack(() => _tryShowSpecialOffer = false);
            window.SetOnCloseCallBack(() =>
            {
                // Cleared before the check, which ends the offer if its limit is over.
                _tryShowSpecialOffer = false;
                CheckTimerSpecOffer();
            });
            window.SetClaimRewrdsCallback(() => ClaimSpecialOffer(2), () => ClaimSpecialOffer(3));
            ViewHolder.GetView<SpecialOfferSideOfferBtn>()?.Button.Clicked.Add(window.Activate);
            if (_window is not null)
                _shopOffers[OfferIds.SpecialOfferID] = _window.SetSpecialOffer(window.Activate);
        }

        // Comes after the window block, which puts the offer's shop panel into _shopOffers.
        _specialOffer.Init(_data, GetOfferPanel<FreeOfferWithTimerPanel>(OfferIds.SpecialOfferID));
        SpecialOfferCheckReward();
        _tryShowLastChance = _specialOffer is { IsOver: true, IsLastChanceShown: false };
        _welcomeReward.SetOnTakenOrSkipped(SpecialOfferSlot, ShowSpecialOfferOnStart);
        _orders.OrderFinished += _ =>
        {
            // The count goes up inside the condition, so this call must run for each finished
            // order. With 1 required, the first order is enough.
            if (_specialOffer.CountOrder() >= SpecialOfferCopmletedRequired)
                ActivateSpecialOffer();
        };
    }

    private void InitMasterOffer()
    {
        if (_masterOffer.Window is { } window)
        {
            window.SetOnCloseCallBack(() => _wasMasterOfferShown = true);
            if (_window is not null)
                _shopOffers[OfferIds.MasterOfferID] = _window.SetMasterOffer(window.Activate);
        }

        _masterOffer.Init(_data, GetOfferPanel<ShopOfferPanel>(OfferIds.MasterOfferID));
        _welcomeReward.SetOnTakenOrSkipped(MasterOfferSlot, ShowMasterOfferOnStart);
        _orders.OrderFinished += _ =>
        {
            if (_orders.GetCompletedGarageOrders >= MasterOfferOrdersRequired)
                ActivateMasterOffer();
        };
    }

    private void ShowSpecialOfferOnStart(bool isLaunch, Action next)
    {
        // Read before the flag is cleared below, so only the first launch call can show the
        // window.
        bool isFirst = isLaunch && _specialOfferActivatedOnStart;
        if (isLaunch)
            _specialOfferActivatedOnStart = false;
        bool isRunning = _specialOffer is { CanBeShown: true, SecondsLeft: > 0 };
        // The && binds first: either the offer still runs, or its last chance is open and it
        // wasn't bought.
        bool isShown = isFirst && (isRunning || _tryShowLastChance && !_specialOffer.IsPurchased);
        // With nothing to show, null is passed instead of returning, so that the callback with
        // next is still handed on.
        ActivateWindowOnStart(next, isShown ? _specialOffer.Window : null);
    }

    private void ShowMasterOfferOnStart(bool isLaunch, Action next)
    {
        Log.Notice("Welcome panels master");
        if (!isLaunch || _wasMasterOfferShown || !_masterOffer.IsOpen)
        {
            next();
            return;
        }

        ActivateWindowOnStart(
            () =>
            {
                Log.Notice("Welcome panels close");
                next();
            },
            _masterOffer.Window
        );
    }

    private void ActivateWindowOnStart(Action onContinue, PanelBase? panel) =>
        StartupWindow.ShowOffer(
            _tutorial.IsTutorialInProgress ? null : panel,
            () =>
            {
                _specOfferCanTick = true;
                onContinue();
            }
        );

    private void TryShowSpecialOffer() =>
        _subscriptionObject.On(
            () => CanShowOfferWindows,
            () =>
            {
                // Asked again when the screen is free, since the offer may have been bought or
                // ended during the wait.
                if (_specialOffer.CanBeShown)
                    _specialOffer.Window?.Activate();
            },
            once: true
        );

    private void TryShowMasterOffer()
    {
        if (_masterOffer.IsOpen)
            _masterOffer.Window?.Activate();
    }

    /// <summary>The window that is seen after the limit is the last chance: closing it ends the offer.</summary>
    private void CheckTimerSpecOffer()
    {
        if (_specialOffer.IsOver)
            _specialOffer.End();
    }

    private void SpecialOfferTick()
    {
        if (!_specOfferCanTick || !_specialOffer.CanBeShown)
            return;

        // The time is shown before the limit is tested, so the panel also gets its final value.
        _specialOffer.ShowTime();
        if (!_specialOffer.IsOver || _tryShowSpecialOffer)
            return;

        // Set before the request, so the next tick returns above while the window is still
        // waiting.
        _tryShowSpecialOffer = true;
        TryShowSpecialOffer();
    }

    private void SpecialOfferCheckReward() => _specialOffer.ShowRewards();

    private void ClaimSpecialOffer(int stage) => _specialOffer.Claim(stage);

    private void ClaimMasterOffer(string orderName, string orderID) => _masterOffer.Purchase(orderName, orderID);
}
