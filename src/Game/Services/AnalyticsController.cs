/*
 * Decides whether a named event goes to the attribution service and keeps the player's history
 * that this depends on. A name passes through TokenToSend, then IsTooEarlyFor, is recorded in the
 * saved snapshot, and is at last held against the blocked tokens before it is logged and sent.
 * GetControllers and AcquireDatabase must run before anything else, as they fill the fields that
 * the other methods use without a null check. Initialize comes after them, sets the session
 * parameters and starts listening for bought factories. The session parameters are static, so all
 * controllers share them.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>Turns what happened into named events. This file: which of them go out, and what is remembered of that.</summary>
public sealed partial class AnalyticsController
    : IGetControllers,
        IDatabaseUser,
        IFullReset,
        ISessionInit,
        IUpdateSubscriber,
        IAnalyticsController
{
    /// <summary>
    /// 24 hours in minutes; the last minute is included wherever this is compared.
    /// </summary>
    private const int MilestoneMinutes = 1440;

    /// <summary>The events by name; no other is ever sent.</summary>
    private static readonly OrderedDictionary<string, (string Token, bool SendOnce)> EventTokens = new()
    {
        ["purchase"] = ("buy001", false),
        ["purchase get"] = ("buy002", false),
        ["advertisement"] = ("vid001", false),
        ["hard"] = ("cry001", false),
        ["prestige"] = ("twn001", false),
        ["item"] = ("bld001", false),
        ["tutorial"] = ("tut001", false),
        ["lead token"] = ("cof001", false),
        ["truck part"] = ("blt001", false),
        ["coupon"] = ("tik001", false),
        ["lootbox"] = ("box001", false),
        ["garage"] = ("gar001", false),
        ["race"] = ("rac001", false),
        ["race levelup"] = ("rac002", false),
        ["pit stop levelup"] = ("rac003", false),
        ["manager"] = ("mgr001", false),
        ["warehouse order"] = ("ord001", false),
        ["achivement"] = ("tsk001", false),
        ["machine"] = ("car001", false),
        ["tactical coupon"] = ("tac001", false),
        ["truck sticker"] = ("tac002", false),
        ["stickercase levelup"] = ("tac003", false),
        ["source sticker levelup"] = ("tac004", false),
        ["newbiepass task"] = ("pas001", false),
        ["newbiepass goal"] = ("pas002", false),
    };

    /// <summary>By token: what a player who never paid must have behind him before the event is sent.</summary>
    private static readonly Dictionary<string, (int Sessions, int Minutes)> EventExtraCheck = [];

    /// <summary>Milestones of the first day, by videos watched. They have no tokens, so they reach no service.</summary>
    private static readonly OrderedDictionary<int, (string Watched, string WatchedOrPaid)> TokensByAdShowed = new()
    {
        [8] = ("adv 8 by 24h", "adv 8 by 24h or payment"),
        [10] = ("adv 10 by 24h", "adv 10 by 24h or payment"),
        [13] = ("adv 13 by 24h", "adv 13 by 24h or payment"),
        [20] = ("adv 20 by 24h", ""),
        [30] = ("adv 30 by 24h", ""),
    };

    /// <summary>They go with every event.</summary>
    private static readonly OrderedDictionary<string, string> SessionParameters = [];

    /// <summary>
    /// This and the next four are null until GetControllers has run.
    /// </summary>
    private IPrestige _prestige = null!;
    private IBlockedAttributionTokens _blockedTokens = null!;
    private IPayer _payer = null!;
    private IFactoryController _factories = null!;
    private IVipClub _vipClub = null!;
    /// <summary>
    /// The saved values are null until AcquireDatabase has run.
    /// </summary>
    private DbValue<AnalyticsSnapshot> _snapshot = null!;
    private DbValue<TutorialAnalyticsSnapshot> _tutorialSnapshot = null!;
    private DbValue<int> _sessionNumber = null!;
    /// <summary>
    /// Holds no time until OnFirstOpen, and everything counted from the start must allow for that.
    /// </summary>
    private DbValue<GameTimestamp?> _firstStartTime = null!;

    /// <summary>
    /// The dictionary is static and outlives a single controller, and nothing else here empties it,
    /// so its Clear is handed to the host.
    /// </summary>
    static AnalyticsController() => Host.Fresh(SessionParameters.Clear);

    /// <summary>
    /// In the order of the table. The milestone names of TokensByAdShowed are not among them.
    /// </summary>
    public static IEnumerable<string> EventNames => EventTokens.Keys;

    /// <summary>
    /// Null while no first start is saved. A null passes "is not &lt;=" and fails "is { }", so the
    /// milestones stop on it and IsTooEarlyFor lets the event through.
    /// </summary>
    private long? MinutesFromStart => _firstStartTime.Value?.MinutesUntil(GameTime.Now);

    /// <summary>
    /// Overwrites an earlier value of the same name. Events read the parameters when they are sent,
    /// so a change shows from the next event on.
    /// </summary>
    public static void SetSessionCallbackParam(string name, string value) => SessionParameters[name] = value;

    public void GetControllers(IGetController getHolder)
    {
        _prestige = getHolder.Require<IPrestige>();
        _blockedTokens = getHolder.Require<IBlockedAttributionTokens>();
        _payer = getHolder.Require<IPayer>();
        _factories = getHolder.Require<IFactoryController>();
        _vipClub = getHolder.Require<IVipClub>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _snapshot = new(db, "analytics.snapshot", new());
        _sessionNumber = new(db, "analytics.session.number");
        _firstStartTime = new(db, "analytics.first.start.time");
        _tutorialSnapshot = new(db, "analyrics.tutorialevents", new()); // saved games spell it so
        // A stored null would get past the default given above, and TokenToSend and RecordSent use
        // the snapshot unchecked.
        _snapshot.Value ??= new();
        _tutorialSnapshot.Value ??= new();
    }

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    /// <summary>
    /// Clears what is saved. The session parameters and the cached rates are not in the database
    /// and stay as they are.
    /// </summary>
    public void FullReset()
    {
        _snapshot.Save(new());
        _tutorialSnapshot.Save(new());
        _sessionNumber.Reset();
        _firstStartTime.Reset();
    }

    /// <summary>
    /// Must run once per session, since IsTooEarlyFor compares this count with the sessions an
    /// event requires.
    /// </summary>
    public void SessionInit() => _sessionNumber.Save(_sessionNumber.Value + 1);

    public void Initialize()
    {
        SetSessionParameters();
        // Each call of Initialize would add another handler and report a bought factory once more,
        // so call it once.
        _factories.FactoryPurchased += factory => OnFactoryPurchased(factory.ID);
    }

    /// <summary>
    /// The 24 hours of the milestones run from here; another call would start them again.
    /// </summary>
    public void OnFirstOpen() => _firstStartTime.Save(GameTime.Now);

    public void AdShowed(int count)
    {
        // Only an exact count matches: the 8th video has a row, the 9th has none. An unknown start
        // time also ends it here.
        if (MinutesFromStart is not <= MilestoneMinutes || !TokensByAdShowed.TryGetValue(count, out var names))
            return;
        SendAttributionEvent(names.WatchedOrPaid);
        SendAttributionEvent(names.Watched);
    }

    public void SendAttributionEvent(string name, OrderedDictionary<string, string>? parameters = null)
    {
        // Both checks come before RecordSent, so an event that came too early isn't marked as sent
        // and can still go out later. A name without a row is dropped silently.
        if (TokenToSend(name) is not { } token || IsTooEarlyFor(token))
            return;
        RecordSent(name);
        SendAttributionEvent(new AttributionEvent(name, token, parameters ?? []));
    }

    /// <summary>
    /// Keeps the reported digits and sign the same whatever the device's language.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private void SendAttributionEvent(AttributionEvent built)
    {
        // Both public paths and the purchase path end here, after RecordSent: a blocked event is
        // neither logged nor sent, yet counts as sent in the snapshot.
        if (_blockedTokens.GetBlockedTokens().Contains(built.Token))
            return;
        Log.Info(built.Describe(SessionParameters));
        Device.Current.Tracker.Send(Attribution.Service, built.Name, built.Values(SessionParameters));
    }

    private string? TokenToSend(string name)
    {
        if (!EventTokens.TryGetValue(name, out var row))
            return null;
        // Null means "don't send", for an unknown name as for a single-use event that has already
        // gone. While each row has SendOnce false, the snapshot stops nothing.
        return row.SendOnce && _snapshot.Value.IsEventSent(name) ? null : row.Token;
    }

    /// <summary>
    /// With limits of 2 sessions and 60 minutes, a player who never paid is too early in session 2
    /// or at minute 60, and in time from session 3 and minute 61 together. A token without limits,
    /// a payer or an unknown start time is never too early.
    /// </summary>
    private bool IsTooEarlyFor(string token) =>
        EventExtraCheck.TryGetValue(token, out var least)
        && !_payer.IsPayer
        && MinutesFromStart is { } minutes
        && (_sessionNumber.Value <= least.Sessions || minutes <= least.Minutes);

    private void RecordSent(string name)
    {
        // Keeps each name in the list once and saves only when something was added.
        if (_snapshot.Value.IsEventSent(name))
            return;
        _snapshot.Value.SentEvents.Add(name);
        _snapshot.Save();
    }

    private void SetSessionParameters()
    {
        // Reads the prestige and factory controllers, so GetControllers must have run. These are
        // the values at the time of Initialize.
        SetSessionCallbackParam("prestige", Text(_prestige.CurrentPrestige));
        SetSessionCallbackParam("item", _factories.GetLastPurchasedFactoryId());
        SetSessionCallbackParam("location", "basefarm");
    }
}
