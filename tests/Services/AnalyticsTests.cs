using System.Globalization;
using Data.Snapshots;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Services;

public sealed class AnalyticsTests : GameTest
{
    private const string Whence = "action_group=g|action_name=n";
    /// <summary>
    /// Group B is defined twice, first with no tokens and then with one. D and E each have two
    /// entries, the second naming B: D comes out blocked, while E, whose first entry has a
    /// coefficient group, does not. A is blocked just through the exact path C1, G1.
    /// </summary>
    private const string Groups = """
        {"Networks": [
            {"Network": "A", "Campaigns": [{"Campaign": "C1", "Adgroups": [{"Adgroup": "G1", "BlockedGroup": "B"}]}]},
            {"Network": "D"},
            {"Network": "D", "BlockedGroup": "B"},
            {"Network": "E", "CoefficientGroup": "any"},
            {"Network": "E", "BlockedGroup": "B"}],
         "BlockedTokensGroups": [
            {"BlockedGroupName": "B", "BlockedTokens": []},
            {"BlockedGroupName": "B", "BlockedTokens": ["cry001"]}]}
        """;

    /// <summary>Every operation, and all that it sends.</summary>
    private static readonly (Action<IAnalyticsController> Call, string Sent)[] Operations =
    [
        (it => it.Initialize(), ""),
        (it => it.OnFirstOpen(), ""),
        (it => it.OnNewSession(), ""),
        (it => it.OnGameLaunch(), ""),
        (it => it.SetPayed(), ""),
        (it => it.OnVIPCampaignChanged(true), ""),
        (it => it.OnTruckTactics("get", "g", "n", "o", "s", "b"), ""),
        (
            it => it.OnPurchase(Offer(PurchaseAmountType.Hard), "id", 10, "USD", new("7", "t", "p")),
            "purchase: order_id=7|order_name=pack|action_group=shop inapp|action_name=simple|object_name=item|type=hard|revenue=7|currency=USD|product_id=p|purchase_token=t; RevenueAll: order_id=7|order_name=id|value=7|currency=USD"
        ),
        (it => it.OnAdAction(null, "-"), ""),
        (
            it => it.OnAdAction(new(AdInfo.AdType.Rewarded, "g", "n", "o"), "vip"),
            $"advertisement: type=rw|{Whence}|object_name=o|is_skip=vip"
        ),
        (it => it.OnTutorialStepStart("Stock"), "tutorial: status=start|stage=Stock"),
        (it => it.OnTutorialStepStart("Stock"), ""),
        (it => it.OnTutorialStepEnd("Stock"), "tutorial: status=complete|stage=Stock"),
        (it => it.OnTutorialStepEnd("Stock"), ""),
        (it => it.OnPrestige(9, sendEvent: true), "item: ; prestige: "),
        (it => it.OnPrestige(9, sendEvent: false), "item: "),
        (it => it.OnFactoryPurchased(""), ""),
        (it => it.OnFactoryPurchased("Mill"), "item: "),
        (
            it => it.OnLootboxAction("g", "n", "", "box", "", 2),
            $"lootbox: get_spent=get|{Whence}|object_name=|lootbox name=box|by=|lootbox=2"
        ),
        (
            it => it.OnGoldAction(Enums.GoldAction.Get, "g", "n", "o", 2, "b"),
            $"hard: get_spent=get|{Whence}|object_name=o|hard=2|by=b"
        ),
        (
            it => it.OnGoldAction(Enums.GoldAction.Spent, "g", "n", "", 2),
            $"hard: get_spent=spent|{Whence}|object_name=|hard=2"
        ),
        (it => it.OnPurchaseGet("id", "7", ["a", "b"]), "purchase get: order_id=7|order_name=id|reward=a,b"),
        (
            it => it.OnLeadToken("get", "g", "n", "o", 2, "b"),
            $"lead token: get_spent=get|{Whence}|object_name=o|lead token=2|by=b"
        ),
        (
            it => it.OnLeadToken("spent", "g", "n", "", 2),
            $"lead token: get_spent=spent|{Whence}|object_name=|lead token=2"
        ),
        (
            it => it.OnTruckParts("get", "g", "n", "o", 2, "b"),
            $"truck part: get_spent=get|{Whence}|object_name=o|by=b|truck part=2"
        ),
        (it => it.OnTruckParts("get", "g", "n", "", 2), $"truck part: get_spent=get|{Whence}|truck part=2"),
        (it => it.OnAdsTickets("get", "g", "n", "o", 2, "b"), "coupon: by=b|object_name=o|coupon=2"),
        (it => it.OnAdsTickets("get", "g", "n", "", 2), "coupon: coupon=2"),
        (it => it.OnGarageItem("g", "t", "i", 2), "garage: action_group=g|type=t|name=i|level=2"),
        (
            it => it.OnRaceBattleChanged("1", true, "2", "3", "win", "4"),
            "race: boss_num=1|boss_type=endless_battle|player_level=2|pitstop_level=3|status=win|hitpoints=4"
        ),
        (it => it.OnRacePitStopLvlChange("2"), "pit stop levelup: level=2"),
        (it => it.OnRacePlayerLvlChange("2"), "race levelup: level=2"),
        (it => it.OnManagerAction("m", "Sale", 2), "manager: manager =m|level=2|type=Sale"),
        (it => it.OnOrderCompleted("vip"), "warehouse order: type =vip"),
        (it => it.OnTaskCompleted("2"), "achivement: task =2"),
        (it => it.OnMachineAction("get", "1", "n", "2"), "machine: status =get|level =1|name =n|car_num =2"),
        (
            it => it.OnTacticsCoupon("get", "g", "n", "o", 2, "b"),
            $"tactical coupon: get_spent=get|{Whence}|object_name=o|tactical coupon=2|by=b"
        ),
        (
            it => it.OnTacticsCoupon("get", "g", "n", "", 2),
            $"tactical coupon: get_spent=get|{Whence}|tactical coupon=2"
        ),
        (it => it.OnTruckTacticsLevelUp("s", 2), "truck sticker: name=s|level=2"),
        (it => it.OnTruckTacticsChestLevelUp(2), "stickercase levelup: level=2"),
        (it => it.OnTruckTacticsRewardLevelUp(2), "source sticker levelup: level=2"),
        (it => it.OnNewbiePassTask("collect", 1, 2, 3), "newbiepass task: status=collect|day_num=1|task_num=2_3"),
        (it => it.OnNewbiePassGoal("start", 1, 2), "newbiepass goal: status=start|day_num=1|task_num=2"),
    ];

    private readonly DataBaseController _saves = new();

    private LocalTracker Tracker => (LocalTracker)Game.Device.Tracker;

    [Fact]
    public void EveryOperationSendsItsKeysInTheirOrder()
    {
        // One controller serves the whole table, so the rows depend on their order: the second
        // start of "Stock" expects nothing because the row before it has already reported that
        // lesson. Putting a row between others is harmless only if it leaves no such state behind.
        var analytics = Start();
        foreach (var (call, sent) in Operations)
        {
            call(analytics);
            // Taking the text after each call also empties the tracker, so a late or surplus event
            // would show up in the next row's comparison.
            Assert.Equal(sent, TakeSent());
        }
        // Sent has been emptied by now, so this asks HasSent instead. An event name added to the
        // controller without a row in the table that sends it makes this fail.
        Assert.All(AnalyticsController.EventNames, name => Assert.True(Tracker.HasSent(Attribution.Service, name)));
    }

    [Fact]
    public void EventsCarryTheTownAndTheLatestBuilding()
    {
        var analytics = Start();
        analytics.Initialize();
        analytics.OnFactoryPurchased("Mill");
        Assert.Equal(
            [("session.prestige", "2"), ("session.item", "Mill"), ("session.location", "basefarm")],
            Tracker.Sent[^1].Values[1..]
        );
    }

    [Fact]
    public void ALessonIsReportedOnceUntilAFullReset()
    {
        Start().OnTutorialStepStart("Stock");
        TakeSent();
        // A second controller on the same saves stands for a later session. It knows the lesson
        // only through what the first one stored, so silence here proves that the mark was saved,
        // and FullReset must clear it again.
        var later = Start();
        later.OnTutorialStepStart("Stock");
        Assert.Equal("", TakeSent());
        later.FullReset();
        later.OnTutorialStepStart("Stock");
        Assert.Equal("tutorial: status=start|stage=Stock", TakeSent());
    }

    /// <summary>
    /// Each expected piece runs on to "|revenue", which pins what stands between the item and the
    /// price: a type for the neon sign, and nothing for the club or the master offer.
    /// </summary>
    [Theory]
    [InlineData(
        PurchaseAmountType.VipClub,
        "VIP.ClubSale2",
        "shop inapp|action_name=no ads -50|object_name=VIP.ClubSale2|revenue"
    )]
    [InlineData(PurchaseAmountType.MasterOffer, "m", "offer|action_name=master offer|object_name=m|revenue")]
    [InlineData(PurchaseAmountType.NeonSign, "n", "shop inapp|action_name=soft x2|object_name=n|type=soft x2|revenue")]
    public void APurchaseIsNamedByItsKind(PurchaseAmountType type, string item, string named)
    {
        Start().OnPurchase(Offer(type, item), "id", 1, "USD", new("7", "t", ""));
        Assert.Contains("action_group=" + named, TakeSent(), StringComparison.Ordinal);
    }

    /// <summary>
    /// The price is cut to 0.7 first: 4.99 gives about 3.49 in the buyer's currency, and the euro
    /// rate of 1.08 makes that about 3.77 dollars. "eur" in small letters must still find its rate.
    /// Without quotes, or for a sign that has no rate, the value is 0. Doubles are compared
    /// exactly, so the mix of float and double factors here matters.
    /// </summary>
    [Theory]
    [InlineData("eur", true, 4.99f * 0.7 * 1.08f, true)]
    [InlineData("EUR", false, 0, false)]
    [InlineData("₽", true, 0, true)]
    public void RevenueIsToldInDollars(string currency, bool hasQuotes, double dollars, bool isSecondAtOnce)
    {
        ((LocalRates)Game.Device.Rates).HasQuotes = hasQuotes;
        var analytics = Start();
        void Buy() => analytics.OnPurchase(Offer(PurchaseAmountType.Hard), "id", 4.99f, currency, new("7", "t", ""));
        Buy();
        // The dollar event may come some frames after the purchase, so both are awaited before
        // Sent[1] is read.
        Game.Frames(2);
        Assert.Contains(("revenue", (double)(4.99f * 0.7f)), Tracker.Sent[0].Values);
        Assert.Contains(("currency", currency), Tracker.Sent[0].Values);
        Assert.Contains(("value", dollars), Tracker.Sent[1].Values);
        Buy();
        // No frame passes after the second purchase, so the last entry tells whether the dollar
        // event went out within the call. With "EUR" and no quotes it has not, and the purchase
        // itself is still last.
        Assert.Equal(isSecondAtOnce ? "RevenueAll" : "purchase", Tracker.Sent[^1].What);
    }

    /// <summary>
    /// G2 and the small "a" show that the ad group and the network must match exactly, case
    /// included, before anything is held back.
    /// </summary>
    [Theory]
    [InlineData("A", "G1", false)]
    [InlineData("A", "G2", true)]
    [InlineData("a", "G1", true)]
    [InlineData("D", "", false)]
    [InlineData("E", "", true)]
    public void ABlockedEventIsRecordedButNotSent(string network, string adGroup, bool isSent)
    {
        Tracker.KnownInstall = new("id", network, "C1", adGroup);
        Start(Groups).OnGoldAction(Enums.GoldAction.Get, "g", "n", "o", 1);
        Assert.Equal(isSent, Tracker.HasSent(Attribution.Service, "hard"));
        // The snapshot is read from the saves in each row, sent or not: blocking stops the tracker
        // call but not the record of the event.
        Assert.Equal(["hard"], new DbValue<AnalyticsSnapshot>(_saves, "analytics.snapshot").Value.SentEvents);
    }

    /// <summary>
    /// The product id "pack" turns up as order_name in the purchase event, whereas RevenueAll
    /// carries the "id" passed to OnPurchase.
    /// </summary>
    private static ShopOfferData Offer(PurchaseAmountType type, string item = "item") =>
        new()
        {
            ItemID = item,
            AmountType = type,
            AndroidProductID = "pack",
        };

    private AnalyticsController Start(string blockGroups = "")
    {
        // Each call makes a new controller on the same _saves, so calling it twice in a test
        // imitates a restart. Settings on the device, such as the known install or the quotes, are
        // made before this call.
        var analytics = new AnalyticsController();
        analytics.GetControllers(
            new Nobody(
                new PPECoefficientsController(blockGroups),
                StandIn.For<IPrestige>(("CurrentPrestige", _ => 2)),
                StandIn.For<IFactoryController>(("GetLastPurchasedFactoryId", _ => "Field"))
            )
        );
        analytics.AcquireDatabase(_saves);
        return analytics;
    }

    /// <summary>Without what every event carries.</summary>
    private string TakeSent()
    {
        // With nothing sent the result is an empty string, while an event that has no keys of its
        // own still shows as its name and a colon, as in "prestige: ".
        string sent = string.Join(
            "; ",
            Tracker.Sent.Select(one => one.What + ": " + string.Join('|', Own(one.Values)))
        );
        Tracker.Sent.Clear();
        return sent;

        // Drops the token and the session values, and writes numbers the same way whatever the
        // machine's language, so that the expected strings hold everywhere.
        static IEnumerable<string> Own((string Key, object? Value)[] values) =>
            values
                .Where(pair => pair.Key != "token" && !pair.Key.StartsWith("session.", StringComparison.Ordinal))
                .Select(pair => string.Create(CultureInfo.InvariantCulture, $"{pair.Key}={pair.Value}"));
    }
}
