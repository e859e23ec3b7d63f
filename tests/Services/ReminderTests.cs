using Desktop;
using Engine;
using Game;
using Xunit;

namespace Tests.Services;

public sealed class ReminderTests : GameTest
{
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, ", push.VIP 120")]
    public void NoReminderComesSoonerThanTenMinutes(bool isMember, string forMembers)
    {
        var manager = new NotificationsManager();
        // The timers are in seconds and the plan is checked in minutes: 180 and 90 seconds are
        // both raised to 10 minutes, 1800 gives 30, and the club's 7200 gives 120 for members
        // only.
        manager.GetControllers(
            new Nobody(
                StandIn.For<IADCampaign>(("IsActive", _ => true), ("RemainingActiveTimer", _ => 180f)),
                StandIn.For<IShopController>(
                    ("TimeUntilLootboxAppear", _ => 90L),
                    ("TimeUntilTacticsCoupons", _ => 1800L)
                ),
                StandIn.For<IVipClub>(("Purchased", _ => isMember), ("TimeUnitilTickets", _ => 7200L))
            )
        );
        manager.AcquireGameData(
            GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName).PrepareContainer<BasicGameDataContainer>()
        );
        manager.RegisterNotifications(true);
        var planned = ((LocalNotices)Game.Device.Notices).Planned.Select(one =>
            $"{one.Name} {(one.FireTime - Game.Device.Clock.Local).TotalMinutes}"
        );
        Assert.Equal(
            "push.1st 240, push.2nd 1440, push.3rd 4320, push.ADS 10, push.CD30 10, push.TacticsCoupons 30"
                + forMembers,
            string.Join(", ", planned)
        );
    }

    [Fact]
    public void TheDesktopShowsEachOneOnceWhenItIsDue()
    {
        var now = Game.Device.Clock.Local;
        var titles = new List<string?>();
        var notices = new DesktopNotices(new LocalTracker(), titles.Add, _ => { });
        // The later one is planned first, so the due time must decide and not the order of
        // planning.
        notices.Plan("", new("", "late", "", now.AddHours(2)));
        notices.Plan("", new("", "soon", "", now.AddHours(1)));
        notices.ShowDue(now);
        Assert.Empty(titles);
        notices.ShowDue(now.AddHours(1));
        notices.ShowDue(now.AddHours(1));
        // Cancelling before the second hour keeps "late" from appearing at the third. The null in
        // the expected list is told by the cancelling.
        notices.CancelPlanned();
        notices.CancelShown();
        notices.ShowDue(now.AddHours(3));
        Assert.Equal(["soon", null], titles);
    }

    [Fact]
    public void TextsReachTheDesktopAsPlainArguments()
    {
        var command = NotifySend.Command("/bin/notify", new("", "--help", "a; b $(c)", default));
        Assert.False(command.UseShellExecute);
        // The "--" ends the options, so a title such as "--help" is read as text, and without a
        // shell "$(c)" is not expanded.
        Assert.Equal(["--", "--help", "a; b $(c)"], command.ArgumentList.TakeLast(3));
    }
}
