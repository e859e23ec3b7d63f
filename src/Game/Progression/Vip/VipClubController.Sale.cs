/*
 * Moves the sale through its saved state: waiting from BeginVipSale on, then active, then closed,
 * with _salesTimer holding the end of the current stage. VipSaleTick makes the steps; it runs in
 * each frame and once in InitSale. ShowSale switches the sale on or off in the windows that show
 * it, and ShowSaleTime gives them the seconds left. A purchase closes the sale as well, from
 * ProcessPurchase.
 */
using Engine;

namespace Game;

/// <summary>The one sale of a game: it waits from the end of the first lesson on, is open for a while, and closes for good.</summary>
public sealed partial class VipClubController
{
    private const int SaleSlot = 9;
    private const int Advertiser = 50; // percent off
    private const int WaitState = 1;
    private const int ActiveState = 2;
    private const int CloseState = 3;

    private DbValue<GameTimestamp?> _salesTimer = null!;
    private DbValue<int> _salesState = null!;
    private WelcomeDialogPanel? _welcomeDialog;

    private void InitSale()
    {
        var hours = _salesState.Value == ActiveState ? _data.SaleActiveTimeHours : _data.SaleWaitingTimeHours;
        _salesTimer.Limit(hours * TimeFormatter.HOUR);
        _button?.SetSaleValue(Advertiser);
        // Runs before the state is read, so that a stage that ended while the game was closed is
        // left first.
        VipSaleTick();
        bool isOpen = _salesState.Value == ActiveState && _salesTimer.Value is not null && !Purchased;
        ShowSale(isOpen);
        if (isOpen)
            _welcome.SetOnTakenOrSkipped(SaleSlot, OnSaleSlot);
    }

    private void OnSaleSlot(bool isFirstPass, Action next)
    {
        Log.Notice("Welcome panels vip w");
        // Only the launch shows the offer; after a reload the queue goes straight on.
        if (TakeLaunch())
            StartupWindow.ShowOffer(_offerWindow, next, OpenOfferWindow);
        else
            next();
    }

    private void BeginVipSale()
    {
        if (!Purchased)
            SaveSale(WaitState, GameTime.Now.AddHours(_data.SaleWaitingTimeHours));
    }

    private void VipSaleTick()
    {
        // No end is saved before the first lesson is over or after the sale has closed.
        if (_salesTimer.Value is not { } end)
            return;
        long seconds = GameTime.SecondsUntil(end);
        if (_salesState.Value == WaitState && seconds <= 0)
            ActivateVipSale();
        else if (_salesState.Value == ActiveState && seconds <= 0)
            CloseVipSale();
        else if (_salesState.Value == ActiveState)
            ShowSaleTime(seconds);
    }

    private void ActivateVipSale()
    {
        // The active time counts from now, not from the end of the wait: whoever comes back five
        // hours late still gets all of SaleActiveTimeHours.
        SaveSale(ActiveState, GameTime.Now.AddHours(_data.SaleActiveTimeHours));
        ShowSale(true);
        if (_welcome.IsWelcomeDialogTakenOrSkipped) // else the start-up queue shows it
            _updates.On(CheckToShow, OpenOfferWindow, once: true);
    }

    private void CloseVipSale()
    {
        SaveSale(CloseState, null);
        ShowSale(false);
    }

    private void SaveSale(int state, GameTimestamp? end)
    {
        _salesState.Save(state);
        _salesTimer.Save(end);
    }

    private void ShowSale(bool isOpen)
    {
        _banner?.EnableSale(isOpen);
        _offerWindow?.EnableSale(isOpen);
        _shopWindow?.EnableVipClubSale(isOpen);
        _button?.SetSale(isOpen);
        _welcomeDialog?.SetSaleVip(isOpen);
    }

    private void ShowSaleTime(long seconds)
    {
        _banner?.SetTime(seconds);
        _offerWindow?.SetTime(seconds);
        _shopWindow?.SetSaleTimer(seconds);
        _welcomeDialog?.SetVipSaleTimer(seconds);
    }
}
