/*
 * Sells the club membership, at its usual price or in a sale, and explains it on a second panel
 * inside the same window. SetPanelsState moves between the two panels, and the back key follows
 * the same path. The caller passes in offer ids, amounts, the sale state and the time left. After
 * a purchase the buy buttons go, the fireworks play, and their end closes the window.
 */
using Engine;

namespace Game;

/// <summary>What the club gives at once and every day, and its price.</summary>
public sealed class VipClubOfferWindow : PanelBase
{
    private const string TimerLocId = "noads.limited";

    private string _timerAdditionalText = "";
    /// <summary>
    /// Kept while the window is closed, so OnShown can set the timer at once.
    /// </summary>
    private long _secondsLeft;

    public required RealMoneyButton RealMoneyButton { get; init; }
    public required RealMoneyButton RealMoneyButtonSale { get; init; }

    /// <summary>The usual price beside the reduced one.</summary>
    public required RealMoneyButton RealMoneyButtonSale2 { get; init; }
    public required Node MainPanel { get; init; }
    public required Node ToolTipPanel { get; init; }
    public required AutoUITweenHolder ToolTipTweens { get; init; }
    public required Button OpenToolTipPanel { get; init; }
    public required Button CloseToolTipPanel { get; init; }
    public required Node BaseHolder { get; init; }
    public required Node SaleHolder { get; init; }
    public required StatePlayer FireworksAnimator { get; init; }
    public required Label HardInstantRewardAmountText { get; init; }
    public required Label TicketsInstantRewardAmountText { get; init; }
    public required Label TicketsDailyRewardAmountText { get; init; }
    public required Label TruckPartsDailyRewardAmountText { get; init; }
    public required Label TacticalCouponsDailyRewardAmountText { get; init; }
    public required SimpleTimer Timer { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        ShowMainPanel();
        OpenToolTipPanel.Clicked.Add(() => SetPanelsState(false));
        CloseToolTipPanel.Clicked.Add(() => SetPanelsState(true));
        // Each opening starts on the main panel, even if the window was closed on the
        // explanations.
        SetOnOpenCallBack(ShowMainPanel);
        // Hidden here because OnVipClubOfferPurchased leaves them on.
        SetOnCloseCallBack(() => FireworksAnimator.Node.Active = false);
        LocalizationController.LocalizeOnDataLoaded(() =>
            _timerAdditionalText = LocalizationController.Localize(TimerLocId)
        );
    }

    public void SetOfferId(string id)
    {
        // The usual offer stands on two buttons, alone and beside the reduced one. The reduced
        // offer has its own id, set by SetSaleOfferId.
        RealMoneyButton.SetOfferId(id);
        RealMoneyButtonSale2.SetOfferId(id);
    }

    public void SetSaleOfferId(string id) => RealMoneyButtonSale.SetOfferId(id);

    public void SetPanelsState(bool mainActive)
    {
        MainPanel.Active = mainActive;
        // The explanations remain active while their closing tween runs. Opened from hidden, they
        // are just switched on; opened again during that tween, they need the opening tween to
        // turn them back.
        if (!ToolTipPanel.Active)
            ToolTipPanel.Active = !mainActive;
        else if (mainActive)
            ToolTipTweens.OnClosePanel(true); // which hides it in the end
        else
            ToolTipTweens.OnOpenPanel(false); // it was still on its way out
    }

    /// <summary>First out of the explanations, then out of the window.</summary>
    public override void ProcessBackButtonPressed()
    {
        // MainPanel is switched at once, without waiting for a tween, so a second press closes the
        // window even while the explanations are still leaving.
        if (MainPanel.Active)
            Close();
        else
            SetPanelsState(true);
    }

    /// <summary>The window closes when the fireworks are over.</summary>
    public void OnVipClubOfferPurchased()
    {
        // No buy button is left to press while the fireworks play.
        RealMoneyButton.Node.Active = false;
        RealMoneyButtonSale.Node.Active = false;
        RealMoneyButtonSale2.Node.Active = false;
        FireworksAnimator.Node.Active = true;
        FireworksAnimator.Mark<CustomAnimBehaviour>()?.SetOnStateExitCallback(Close);
    }

    public void EnableSale(bool isEnable)
    {
        SaleHolder.Active = isEnable;
        BaseHolder.Active = !isEnable;
    }

    /// <summary>May be called in every frame, also while the window is closed.</summary>
    public void SetTime(long seconds)
    {
        // Stored before the check, so a closed window still has the latest time when it opens.
        _secondsLeft = seconds;
        if (Activated)
            Timer.SetTime(seconds, _timerAdditionalText, true, TimeFormatter.TimeType.Hours);
    }

    public void SetRewardAmounts(
        int hardInstantAmount,
        int ticketInstantAmount,
        int ticketDailyAmount,
        int truckPartsDailyAmount,
        int tacticalCouponDailyAmount
    )
    {
        HardInstantRewardAmountText.Text = $"x{hardInstantAmount}";
        // The first daily tickets are counted in: 10 at once and 5 a day show "x15" here and "x5"
        // below.
        TicketsInstantRewardAmountText.Text = $"x{ticketInstantAmount + ticketDailyAmount}";
        TicketsDailyRewardAmountText.Text = $"x{ticketDailyAmount}";
        TruckPartsDailyRewardAmountText.Text = $"x{truckPartsDailyAmount}";
        TacticalCouponsDailyRewardAmountText.Text = $"x{tacticalCouponDailyAmount}";
    }

    protected override void OnShown() => SetTime(_secondsLeft);

    /// <summary>
    /// Sets both directly instead of through SetPanelsState, so no closing tween plays when the
    /// window opens.
    /// </summary>
    private void ShowMainPanel()
    {
        ToolTipPanel.Active = false;
        MainPanel.Active = true;
    }
}
