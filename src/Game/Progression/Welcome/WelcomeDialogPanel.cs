/*
 * Shows what WelcomeRewardController works out and holds no reward of its own. The controller
 * hands over its callbacks in Init, then calls ResetOnOpenReward, SetTime and
 * SetReceivedMoneyAmount for each opening. The claim button and the back button both end in Close,
 * and the coins are paid by the callback that the controller has set for closing. After a
 * multiplication OnRewardMultiplied locks the buttons until the controller closes the panel
 * itself.
 */
using Engine;

namespace Game;

/// <summary>How long the player was away and what that has earned, with two ways to more and two offers.</summary>
public sealed class WelcomeDialogPanel : PanelBase
{
    /// <summary>
    /// In seconds, 1000 hours: a higher limit is shown as the endless sign.
    /// </summary>
    private const long LongestLimit = 3_600_000;
    /// <summary>
    /// In seconds, one less than 90 days (90 * 86,400 = 7,776,000).
    /// </summary>
    private const long LongestAbsence = 7_775_999;

    /// <summary>The font has no sign for it.</summary>
    public const string Endless = "<sprite=\"endless\" index=0>";
    private const string Comeback = "comeback";

    public required Label MoneyAmountLabel { get; init; }
    public required Label AbsentTimeText { get; init; }

    /// <summary>Said in its place after so long that no time is told.</summary>
    public required Node UncountedAbsence { get; init; }
    public required Label AbsentTimeProgressText { get; init; }
    public required ProgressBarRound AbsentTimeProgressBar { get; init; }
    public required RewardAdButton Multiply2Button { get; init; }
    public required HardMoneyButton Multiply3Button { get; init; }

    /// <summary>Takes the coins as they are, like the cross.</summary>
    public required Button ClaimButton { get; init; }
    public required Node ManagerToPurchaseBlock { get; init; }
    public required Node ManagerBoughtBlock { get; init; }
    public required RealMoneyButton HireManagerButton { get; init; }
    public required Node VipOfferBlock { get; init; }
    public required Node VipBaseBlock { get; init; }
    public required Node VipSaleBlock { get; init; }
    public required SimpleTimer VipSaleTimer { get; init; }
    public required Button VipButton { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        ClaimButton.Clicked.Add(Close);
        SetSaleVip(false);
    }

    public override void ProcessBackButtonPressed()
    {
        // The back button obeys the cross: once a multiplied reward has hidden that, the panel
        // can't be left early, nor can it while an ad is up.
        if (!ViewHolder.AdActive && CloseButton!.Node.Active)
            Close();
    }

    public void SetTime(long absentSeconds, long limitSeconds)
    {
        UncountedAbsence.Active = absentSeconds > LongestAbsence;
        if (absentSeconds > LongestAbsence)
        {
            AbsentTimeText.Text = "";
            return;
        }
        string limit =
            limitSeconds <= LongestLimit
                ? TimeFormatter.CreateTimeText(limitSeconds, TimeFormatter.TimeType.Hours, false, -1, true)
                : Endless;
        string absent = TimeFormatter.CreateTimeText(absentSeconds, TimeFormatter.TimeType.Days, false, -1, true);
        // Pay counts whole minutes, so up to 59 seconds over the limit lose nothing. With a limit
        // of 7200, 7259 seconds are still 120 paid minutes; 7260 would be 121, and the overflow
        // text appears.
        bool isAllPaid = absentSeconds < limitSeconds + TimeFormatter.MINUTE;
        AbsentTimeText.Text = LocalizationController.Localize(
            isAllPaid ? "offline.description.back.window" : "offline.description_overflow.back.window",
            absent,
            limit
        );
        // The comparison comes first, so a limit of 0 fills the bar and is never divided by.
        // Otherwise 5400 of 7200 seconds give 0.75.
        AbsentTimeProgressBar.SetProgress(absentSeconds >= limitSeconds ? 1 : absentSeconds / (float)limitSeconds);
        AbsentTimeProgressText.Text = (absentSeconds >= limitSeconds ? limit : absent) + "\\" + limit;
    }

    public void SetReceivedMoneyAmount(double amount) =>
        MoneyAmountLabel.Text = "<sprite=0> " + Utils.ShortString(amount);

    public void SetX3Price(int price, bool interactable)
    {
        Multiply3Button.SetPrice(price);
        Multiply3Button.SetText($"<sprite=\"Hard\" index=1>{price}");
        Multiply3Button.Interactable = interactable;
    }

    public void SetMultiplyCallBacks(Action callBack2, Action callBack3)
    {
        Multiply2Button.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, Comeback, Comeback, Comeback, AdTypeRequired: true),
            OnAdClosed
        );
        // Nothing is locked here, since the purchase may be refused: HardMultiply checks the
        // balance, and OnRewardMultiplied locks the buttons once the crystals are spent.
        Multiply3Button.onClick.Add(callBack3);

        void OnAdClosed(AdWatchResult result)
        {
            // An ad that wasn't watched leaves both buttons usable. Otherwise they are locked
            // before the callback, so that one absence can't be multiplied twice.
            if (result == AdWatchResult.NotWatched)
                return;

            EnableMultiplying(false);
            callBack2();
        }
    }

    public void OnRewardMultiplied()
    {
        EnableMultiplying(false);
        EnableClosing(false);
    }

    /// <summary>
    /// The panel is reused, so the locks of the last multiplication must be lifted before each
    /// opening.
    /// </summary>
    public void ResetOnOpenReward()
    {
        EnableMultiplying(true);
        EnableClosing(true);
    }

    public void SetManagerBought(bool isBought)
    {
        ManagerBoughtBlock.Active = isBought;
        ManagerToPurchaseBlock.Active = !isBought;
    }

    public void SetVIPBought(bool isPurchase) => VipOfferBlock.Active = !isPurchase;

    public void SetOpenVipClubCallback(Action callback) => VipButton.Clicked.Add(callback);

    public void SetBuyManagerID(string id) => HireManagerButton.SetOfferId(id);

    public void SetSaleVip(bool state)
    {
        VipSaleBlock.Active = state;
        VipBaseBlock.Active = !state;
    }

    public void SetVipSaleTimer(long seconds) => VipSaleTimer.SetTime(seconds, "", true, TimeFormatter.TimeType.Hours);

    private void EnableMultiplying(bool enable)
    {
        Multiply2Button.Interactable = enable;
        Multiply3Button.Interactable = enable;
    }

    private void EnableClosing(bool enable)
    {
        CloseButton!.Node.Active = enable;
        ClaimButton.Interactable = enable;
    }
}
