/*
 * Turns a click into a reward in one of three ways: by spending a ticket, by showing a video, or
 * at once when advertisements are off. SetWatchAdListener and SetAdSkipTicketsData must have been
 * called before a ticket or a video can be used. Take picks the way, and the result goes through
 * Finish, which frees the screen and then tells the listener. A static list of buttons lets a
 * change of tickets or membership refresh them together. A button can also rest until an end time,
 * which OnFrame counts down.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>Offers something for a video. A ticket stands for one, and members of the club need neither.</summary>
/// <remarks>
/// While a video is asked for and shown, nothing else can be pressed and no window closes. Whatever comes of it sets
/// everything free again.
/// </remarks>
public class RewardAdButton : BaseButton
{
    private const int TicketCost = 1;
    private const string TicketIcon = "<sprite=\"icon_tickets\" index=0>";
    private static readonly List<RewardAdButton> RewardButtons = [];
    private static IAdSkipTickets? TicketsData;

    private AdInfo? _adInfo;
    private Action<AdWatchResult>? _onRewardAdClosed;
    private Action<bool>? _onRewardProcessed;
    private Func<string>? _getSkipTxt;
    private GameTimestamp? _endTime;
    private bool _isTimerActive;
    private ShownSeconds _shownSeconds;

    static RewardAdButton() => Host.Fresh(ResetImpl);

    public Label? ActionText { get; set; }

    /// <summary>The key of the action text.</summary>
    public string LocalizationString { get; set; } = "";
    public string SpriteString { get; set; } = "<sprite=\"ADsNew\" index=0>";

    /// <summary>The icon, then the text.</summary>
    public string AdTextPattern { get; set; } = "{0}{1}";

    /// <summary>Shown while a video is asked for, in place of the text.</summary>
    public Node? LoadingIcon { get; set; }

    /// <summary>Makes room for the time while the button has to rest.</summary>
    public Node? MainIcons { get; set; }
    public Label? TimerText { get; set; }
    public Image? ButtonImage { get; set; }
    public Sprite? ActiveSprite { get; set; }
    public Sprite? InactiveSprite { get; set; }
    public Action? OnButtonClick { get; set; }

    public override bool CanPress => base.CanPress && !_isTimerActive;
    protected virtual object[] LocParams => [];
    internal static bool HasTickets => TicketsData is { TicketCount: > 0 };

    public static void SetAdSkipTicketsData(IAdSkipTickets data)
    {
        TicketsData = data;
        data.AddOnTicketsCountChanged(UpdateTicketsCount);
    }

    public static void SetVipClub(IVipClub vipClub) => vipClub.SetOnPurchasedStateChangedCallback(UpdateAdsEnabled);

    public static void UpdateTicketsCount()
    {
        for (int i = 0; i < RewardButtons.Count; i++)
            RewardButtons[i].UpdateText();
    }

    public static void UpdateAdsEnabled()
    {
        for (int i = 0; i < RewardButtons.Count; i++)
            RewardButtons[i].UpdateFunctions();
    }

    /// <summary>
    /// Static state outlives the buttons, so Host is given this to empty it. Afterwards WatchOrPay
    /// does nothing until SetAdSkipTicketsData is called again.
    /// </summary>
    internal static void ResetImpl()
    {
        RewardButtons.Clear();
        TicketsData = null;
    }

    public virtual void SetWatchAdListener(
        AdInfo info,
        Action<AdWatchResult> onRewardAdClosed,
        Action<bool>? onRewardProcessed = null
    )
    {
        _adInfo = info;
        _onRewardProcessed = onRewardProcessed;
        // The listener is wrapped in Finish, so a result by ticket or membership takes the same
        // way as one from a video.
        _onRewardAdClosed = result => Finish(result, onRewardAdClosed);
    }

    public void SetLocalizationString(string locId)
    {
        LocalizationString = locId;
        UpdateText();
    }

    /// <summary>Sets where the action text comes from.</summary>
    public void SetGetLocationTxt(Func<string> getSkipTxt) => _getSkipTxt = getSkipTxt;

    /// <summary>The button rests until then.</summary>
    public void SetEndTime(GameTimestamp? endTime)
    {
        _endTime = endTime;
        // An end time that has already passed sets the button free at once, as ShowRest then gets
        // false.
        if (endTime is not null)
            ShowRest(GameTime.Now.TicksUntil(endTime) > 0);
    }

    public void StopTimer()
    {
        _endTime = null;
        // Must come before UpdateText, which calls StopTimer itself while the rest flag is set;
        // with the flag cleared the two can't call each other in a circle.
        ShowRest(false);
        UpdateText();
    }

    public virtual void UpdateText()
    {
        if (Gone)
            return;
        // A rest holds only while a click would need no video, that is with tickets or with
        // advertisements off. Otherwise it ends here, before its time.
        if (_isTimerActive && !HasTickets && AdController.AdsEnabled)
            StopTimer();
        if (!ActionText.Exists())
            return;
        // A text source set by SetGetLocationTxt wins over the key. An empty key isn't looked up
        // and gives an empty text.
        string text =
            _getSkipTxt?.Invoke()
            ?? (LocalizationString == "" ? "" : LocalizationController.Localize(LocalizationString, LocParams));
        string icon =
            !AdController.AdsEnabled ? ""
            : HasTickets ? TicketIcon
            : SpriteString;
        ActionText.Text = string.Format(CultureInfo.CurrentCulture, AdTextPattern, icon, text);
    }

    public virtual void UpdateFunctions()
    {
        // Runs again whenever the membership changes. Without clearing, Take would be added twice
        // and one click would count double. Listeners added to onClick from elsewhere are lost
        // here too.
        onClick.Clear();
        onClick.Add(Take);
        UpdateText();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // A button that is not enabled at this point never joins the list, so the shared updates
        // don't reach it.
        if (!Enabled)
            return;
        RewardButtons.Add(this);
        if (LocalizationString != "")
            LocalizationController.LocalizeOnDataLoaded(UpdateText);
        UpdateFunctions();
    }

    protected override void OnShown() => UpdateText();

    protected override void OnDestroyed() => RewardButtons.Remove(this);

    protected override void OnFrame()
    {
        if (!_isTimerActive || _endTime is null)
            return;
        // Whole seconds can reach 0 while a part of a second is left; the button then rests on
        // until the ticks have run out too.
        long seconds = GameTime.SecondsUntil(_endTime);
        if (seconds <= 0 && GameTime.Now.TicksUntil(_endTime) <= 0) // the exact time makes garbage, so it is asked last
            StopTimer();
        else if (TimerText.Exists() && _shownSeconds.Changes(seconds))
            TimerText.Text = TimeFormatter.CreateTimeText(seconds, TimeFormatter.TimeType.Hours, true, -1, true);
    }

    /// <summary>What makes room for the loading icon.</summary>
    protected virtual void ShowContent(bool isShown) => ActionText.SetActiveOptimize(isShown);

    /// <summary>Chosen at the click, since the club may switch advertisements off at any time.</summary>
    private void Take()
    {
        if (AdController.AdsEnabled)
            WatchOrPay();
        else
            TakeAsMember();
    }

    private void WatchOrPay()
    {
        // PressedNow is set before a video and cleared in Finish, so a press during the video ends
        // here.
        if (PressedNow.Exists() || _adInfo is null || TicketsData is null)
            return;
        if (HasTickets)
        {
            // The ticket is gone before the reward is given, and the text is renewed in between,
            // as the last ticket changes the icon. The flag only chooses the name in the report.
            // OnButtonClick is not called on this way.
            TicketsData.RemoveTickets(TicketCost, out bool usedVipCoupon);
            TicketsData.SendAnalytics(_adInfo, usedVipCoupon ? "vip" : "coupon");
            UpdateText();
            _onRewardAdClosed?.Invoke(AdWatchResult.SkippedWithCoupon);
            return;
        }
        if (Input.IsRepeated)
            return; // the first half of a double click has just spent the last ticket
        // Everything is locked before the video is asked for, since an answer may come at once.
        // Locking after Finish had run would leave the screen locked.
        ViewHolder.GetView<PanelHolder>()?.ToggleButtonsAccess(false);
        PressedNow = this;
        ViewHolder.AdActive = true;
        ShowLoading(true);
        _onRewardProcessed?.Invoke(true);
        OnButtonClick?.Invoke();
        // The listener can't be null here: SetWatchAdListener sets it together with _adInfo, which
        // was checked above.
        TicketsData.ShowRewardedAd(_adInfo, _onRewardAdClosed!);
    }

    /// <summary>
    /// Needs neither tickets nor an AdInfo. Nothing was locked or loading, so Finish only confirms
    /// the free state before it tells the listener.
    /// </summary>
    private void TakeAsMember()
    {
        if (PressedNow.Exists())
            return;
        OnButtonClick?.Invoke();
        _onRewardAdClosed?.Invoke(AdWatchResult.SkippedWitVipClub);
    }

    /// <summary>
    /// The listener is told last, so that it finds the screen free if it opens a window or asks for
    /// another video.
    /// </summary>
    private void Finish(AdWatchResult result, Action<AdWatchResult> tell)
    {
        ViewHolder.AdActive = false;
        PressedNow = null;
        ViewHolder.GetView<PanelHolder>()?.ToggleButtonsAccess(true);
        ShowLoading(false);
        _onRewardProcessed?.Invoke(false);
        // A button that was put to rest in the meantime, for example by SetEndTime during the
        // video, doesn't pass the result on.
        if (!_isTimerActive)
            tell(result);
    }

    /// <summary>
    /// Without a loading icon the content stays visible, since nothing would take its place.
    /// </summary>
    private void ShowLoading(bool loads)
    {
        if (!LoadingIcon.Exists())
            return;
        LoadingIcon.Active = loads;
        ShowContent(!loads);
    }

    private void ShowRest(bool rests)
    {
        _isTimerActive = rests;
        // Forgets the last shown value, so the next frame writes the time even if the number is
        // the same as before.
        _shownSeconds.Forget();
        MainIcons.SetActiveOptimize(!rests);
        TimerText.SetActiveOptimize(rests);
        if (ButtonImage.Exists())
            ButtonImage.Sprite = rests ? InactiveSprite : ActiveSprite;
        Interactable = !rests;
    }
}
