/*
 * Follows a rewarded video button through its ways to a reward: a ticket, a video, or no cost once
 * ads are switched off. The constructor hands the Tickets fake to RewardAdButton before building
 * the button, and writes both the results and the busy changes into _told, so their order can be
 * checked. No video is played: the fake keeps the callback in Asked, and a test ends the video by
 * calling it.
 */
using Content;
using Game;
using Xunit;

namespace Tests.Interface;

public sealed class VideoTests : ScreenTest
{
    private readonly Tickets _tickets = new();
    private readonly List<string> _told = [];
    private readonly RewardAdButton _button;

    public VideoTests()
    {
        // Static, so it reaches buttons through their class; each test replaces it with its own
        // fresh fake.
        RewardAdButton.SetAdSkipTicketsData(_tickets);
        _button = Build(
            () => Kit.Video(Kit.Box("Video", null, Kit.Middle, 0, 0, 300, 110), new RewardAdButton(), "claim"),
            Front
        );
        _button.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "", "", ""),
            result => _told.Add(result.ToString()),
            busy => _told.Add(busy ? "busy" : "free")
        );
    }

    [Fact]
    public void ATicketStandsForAVideo()
    {
        _tickets.Set(1);
        // No frame is run in between: the label must change within the notice that Set sends out.
        Assert.StartsWith("<sprite=\"icon_tickets\"", _button.ActionText!.Text, StringComparison.Ordinal);
        Game.Tap(_button.ActualButton!);
        // "free" comes before the result, and there is no "busy", because a ticket needs no video.
        Assert.Equal(["free", "SkippedWithCoupon"], _told);
        Check("the last one is gone", _tickets.TicketCount == 0);
        Check("the last one is gone", _tickets.Asked is null);
        Check(
            "the last one is gone",
            _button.ActionText.Text.StartsWith("<sprite=\"ADsNew\"", StringComparison.Ordinal)
        );
    }

    [Fact]
    public void NothingElseWorksUntilTheVideoIsOver()
    {
        var other = Build(
            () => Kit.Price<BasicMoneyButton>(Kit.Box("Other", null, Kit.Middle, 0, 300, 300, 110), Paint.Green),
            Front
        );
        other.onClick.Add(() => _told.Add("other"));
        Game.Tap(_button.ActualButton!);
        // This press must do nothing while the video is on. The expected list further down holds
        // "other" once, from the second press.
        other.OnClick();
        Check("all wait for it", ViewHolder.AdActive);
        Check("all wait for it", _button.LoadingIcon!.Active);
        Check("all wait for it", !_button.ActionText!.Node.Active);
        _button.SetEndTime(GameTime.Now.AddSeconds(3)); // a rest that begins meanwhile must not leave everything locked
        // Ends the video by calling the callback that the fake has kept.
        _tickets.Asked!(AdWatchResult.Watched);
        other.OnClick();
        Assert.Equal(["busy", "free", "other"], _told);
        Check("it is over", !ViewHolder.AdActive);
        Check("it is over", !_button.CanPress);
        // With a ticket in hand the button must still rest, so a ticket does not cut the wait
        // short.
        _tickets.Set(1);
        // The checks fall at 0, 0.9, 1.8 and 2.7 seconds, all inside the rest of 3; the last run
        // leads to 3.6, past its end. GameTime.Cache is called after each run so that the new time
        // is seen.
        for (int i = 0; i < 4; i++)
        {
            Check("it rests", !_button.CanPress);
            Game.Run(0.9);
            GameTime.Cache();
        }
        Game.Frames();
        Check("and can be pressed again", _button.CanPress);
        Check("and can be pressed again", _button.MainIcons!.Active);
    }

    [Fact]
    public void MembersNeedNeither()
    {
        _tickets.Set(2);
        AdController.AdsEnabled = false;
        // The flag alone is static data; this call makes the buttons take it up.
        RewardAdButton.UpdateAdsEnabled();
        Game.Tap(_button.ActualButton!);
        Check("it costs nothing", _told.Last() == "SkippedWitVipClub");
        Check("it costs nothing", _tickets.TicketCount == 2);
        // The icons are written as tags in the text, so a label without "<" shows neither a video
        // nor a ticket.
        Check("it costs nothing", !_button.ActionText!.Text.Contains('<', StringComparison.Ordinal));
    }

    [Fact]
    public void TheSignOnARoundButtonTellsWhatItCosts()
    {
        var sign = Build(() => MainHud.VideoSign(Kit.Box("Button", null, Kit.Middle, 0, 0, 130, 130)), Front)
            .Get<VideoSign>()!;
        // The pairs are (video, ticket): a video without tickets, a ticket as soon as there is
        // one, and neither when ads are off, although the ticket is still there.
        Assert.Equal((true, false), Shown());
        _tickets.Set(1);
        Assert.Equal((false, true), Shown());
        AdController.AdsEnabled = false;
        Assert.Equal((false, false), Shown());

        (bool Video, bool Ticket) Shown()
        {
            // The sign needs frames to follow a change, so they are run before it is read.
            Game.Frames();
            return (sign.Video.Active, sign.Ticket.Active);
        }
    }

    /// <summary>
    /// Holds a count and tells listeners about each change. A request for a video is only
    /// remembered, which leaves the test to decide when and how it ends.
    /// </summary>
    private sealed class Tickets : IAdSkipTickets
    {
        private Action? _changed;
        public Action<AdWatchResult>? Asked { get; private set; }
        public int VipTicketCount => 0;
        public int TicketCount { get; private set; }

        public void Set(int count)
        {
            TicketCount = count;
            _changed?.Invoke();
        }

        public void RemoveTickets(int count, out bool usedVipCoupon)
        {
            usedVipCoupon = false;
            // Goes through Set, so spending a ticket notifies the button just as a gift does.
            Set(TicketCount - count);
        }

        public void AddOnTicketsCountChanged(Action callback) => _changed += callback;

        public void ShowRewardedAd(AdInfo adInfo, Action<AdWatchResult> callback) => Asked = callback;

        public void SendAnalytics(AdInfo adInfo, string isSkip) { }

        public void AddTickets(
            string actionGroup,
            string actionName,
            string objectName,
            int ticketsCount,
            string actionBy,
            bool sendAnalytics = true
        ) { }

        public void AddTutorStikers(bool sendAnalytics) { }

        public void SetVipTickets(int ticketsCount) { }
    }
}
