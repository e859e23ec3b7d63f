/*
 * Rebuilds the planned reminders from scratch on each call of RegisterNotifications: it takes back
 * the old ones, then, if asked, plans some at spans from the game data and others from countdowns
 * of the campaign, the shop and the club. GetControllers must have run before a call with true,
 * since those sources are fetched there. Both kinds end in PushNotification, which drops spans
 * that are too short and notes the others in _pushed for the log.
 */
using System.Globalization;
using System.Text;
using Engine;

namespace Game;

/// <summary>Plans reminders when the player leaves, and takes them back when he returns.</summary>
public sealed class NotificationsManager : IGetControllers, IGameDataConsumer, INotificationManager
{
    private const int HighImportance = 4;
    private static readonly NoticeChannel Channel = new(
        "haulwickChannel",
        "Haulwick Brindles Channel",
        "Haulwick Brindles notifications",
        HighImportance
    );
    private static readonly Colour Tint = new(0.258f, 0.239f, 0.482f, 1);

    /// <summary>
    /// Keeps the order of insertion, so the log lists the reminders in the order they were planned.
    /// </summary>
    private readonly OrderedDictionary<string, TimeSpan> _pushed = [];
    /// <summary>
    /// Holds until AcquireGameData replaces it, so a minimum of 10 applies even before the game
    /// data arrives.
    /// </summary>
    private GameData.BasicGameData.PushesData _data = new() { MinimumMinutesBeforePush = 10 };
    private IADCampaign _campaign = null!;
    private IShopController _shop = null!;
    private IVipClub _vipClub = null!;

    public NotificationsManager() => Notices.Register(Channel);

    public Type ContainerType => typeof(BasicGameDataContainer);

    private static INotices Notices => Device.Current.Notices;

    public void GetControllers(IGetController getHolder)
    {
        _campaign = getHolder.Require<IADCampaign>();
        _shop = getHolder.Require<IShopController>();
        _vipClub = getHolder.Require<IVipClub>();
    }

    public void AcquireGameData(IPartialGameDataContainer container) =>
        _data = ((BasicGameDataContainer)container).Default.Pushes;

    public void RegisterNotifications(bool register)
    {
        // Cancelling comes before the check of the flag, so a repeated call can't double a
        // reminder and a call with false leaves none.
        Notices.CancelPlanned();
        Notices.CancelShown();
        _pushed.Clear();
        if (!register)
            return;
        PushNotification("push.1st", TimeSpan.FromMinutes(_data.Push_1st));
        PushNotification("push.2nd", TimeSpan.FromMinutes(_data.Push_2nd));
        PushNotification("push.3rd", TimeSpan.FromMinutes(_data.Push_3rd));
        if (_campaign.IsActive)
            RegisterTimerPush("push.ADS", (long)_campaign.RemainingActiveTimer);
        RegisterTimerPush("push.hard", _shop.TimeUntilHardAppear);
        RegisterTimerPush("push.CD30", _shop.TimeUntilLootboxAppear);
        RegisterTimerPush("push.CDday", _shop.TimeUntilLootboxAppearDay);
        RegisterTimerPush("push.truck", _shop.TimeUntilTruckPartsAppear);
        RegisterTimerPush("push.TacticsCoupons", _shop.TimeUntilTacticsCoupons);
        if (_vipClub.Purchased)
            RegisterTimerPush("push.VIP", _vipClub.TimeUnitilTickets);
        LogPushed();
    }

    /// <summary>
    /// Takes a countdown in seconds. Zero or less plans nothing; a short one is moved back to the
    /// minimum, so with a minimum of 10 and MINUTE at 60, a time of 120 is planned for 600.
    /// </summary>
    private void RegisterTimerPush(string pushName, long time)
    {
        if (time > 0)
            PushNotification(
                pushName,
                TimeSpan.FromSeconds(Math.Max(time, _data.MinimumMinutesBeforePush * TimeFormatter.MINUTE))
            );
    }

    private void PushNotification(string name, TimeSpan span)
    {
        if (span.TotalSeconds <= _data.MinimumMinutesBeforePush) // as seconds: this only drops what is due at once
            return;
        _pushed[name] = span;
        // The name doubles as the text key, so a new reminder needs two texts: one under its name
        // and one under the name with ".Title".
        Notices.Plan(
            Channel.Id,
            new(
                name,
                LocalizationController.Localize(name + ".Title"),
                LocalizationController.Localize(name),
                Device.Current.Clock.Local + span
            )
            {
                Colour = Tint,
                SmallIcon = "icon_0",
                LargeIcon = "icon_1",
                ShowsWholeText = true,
                CancelsOnTap = true,
            }
        );
    }

    private void LogPushed()
    {
        var text = new StringBuilder("Pushed notifications:\n");
        // TotalHours doesn't start over after a day as Hours would: a span of 1 day, 2 hours and 5
        // minutes is logged as 26 hrs 5 min 0 sec.
        foreach (var (name, span) in _pushed)
            text.Append(
                CultureInfo.InvariantCulture,
                $"  {name} in {(int)span.TotalHours} hrs {span.Minutes} min {span.Seconds} sec\n"
            );
        Log.Info(text.ToString());
    }
}
