/*
 * Starts the main scene through Start and checks two things about the result: which controllers
 * stand in which collection and in what order, and which phases the log names on the way. The
 * table Collections holds one row for each interface, with the expected controllers in the order
 * in which they are handed out. A controller that is added, removed or moved, or that takes on
 * another of these interfaces, therefore needs its rows changed too. An interface without a row is
 * not checked.
 */
using Game;
using Xunit;

namespace Tests.Core;

/// <summary>The main scene's root builds every controller and wires them, without a screen.</summary>
public sealed class StartTests : StartTest
{
    /// <summary>Who is told of what, in which order. Names stand without their ending.</summary>
    private static readonly Dictionary<Type, string> Collections = new()
    {
        [typeof(IGetControllers)] =
            "GameData DataBase Camera Audio Prestige Currency Resource Input AutoTap Work Tooltip Garage Factory Managers Field Station Storage WaterStation Path Orders CarTasks Cars Tutorial PlayerTasks Ad ADCampaign VipClub SideOffers Lootboxes Investor SpecialDelivery Shop WelcomeReward Cheats Statistic Buildings Settings Analytics PPECoefficients NotificationsManager CarRace RizozorOffersChain TruckTactics NewbiePass RateUs Game",
        [typeof(IGameDataConsumer)] =
            "Audio Prestige Resource Tooltip Garage Factory Managers Field Station Storage WaterStation Orders Cars Tutorial PlayerTasks Ad ADCampaign VipClub SideOffers Lootboxes Investor SpecialDelivery Shop WelcomeReward Statistic Buildings NotificationsManager CarRace RizozorOffersChain TruckTactics NewbiePass Game",
        [typeof(IDatabaseUser)] =
            "Audio Prestige Currency Garage Factory Managers Field Station Storage WaterStation Orders CarTasks Cars Tutorial PlayerTasks Ad ADCampaign VipClub SideOffers Lootboxes Investor SpecialDelivery Shop WelcomeReward Cheats Statistic Analytics CarRace RizozorOffersChain TruckTactics NewbiePass RateUs Game",
        [typeof(IInit)] =
            "DataBase Camera Audio Prestige Currency Resource SocialSdk Input AutoTap Work Tooltip Garage Factory Managers Storage WaterStation Path Orders CarTasks Cars Tutorial PlayerTasks Ad ADCampaign VipClub SideOffers Lootboxes Investor SpecialDelivery Shop WelcomeReward Cheats Statistic Buildings Settings CarRace RizozorOffersChain TruckTactics NewbiePass RateUs Game",
        [typeof(IPostInit)] = "Audio Prestige Currency Storage SpecialDelivery",
        [typeof(ITick)] =
            "Input Field Station Cars Tutorial ADCampaign VipClub SideOffers Lootboxes Investor Shop Cheats Statistic CarRace RizozorOffersChain NewbiePass",
        [typeof(ILateTick)] = "Camera Work",
        [typeof(IFixedTick)] = "Camera Managers Cars",
        [typeof(IPause)] = "Ad CarRace RizozorOffersChain NewbiePass Game",
        [typeof(IFocus)] = "Shop",
        [typeof(IExit)] = "",
        [typeof(IDestroy)] = "Ad",
        [typeof(ISavable)] =
            "Currency Garage Factory Managers Field Station Storage WaterStation Orders CarTasks Cars Tutorial PlayerTasks Ad ADCampaign Lootboxes SpecialDelivery WelcomeReward Statistic CarRace TruckTactics NewbiePass Game",
        [typeof(IFullReset)] =
            "Prestige Currency Garage Factory Managers Field Station Storage WaterStation Orders CarTasks Cars Tutorial PlayerTasks Ad ADCampaign VipClub Investor SpecialDelivery Shop WelcomeReward Statistic Analytics CarRace RizozorOffersChain NewbiePass Game",
        [typeof(IUpdateSubscriber)] =
            "GameData Prestige Factory Orders Cars Tutorial Ad ADCampaign VipClub SideOffers SpecialDelivery Shop Analytics CarRace RizozorOffersChain TruckTactics NewbiePass RateUs",
        [typeof(IInternetUser)] = "Ad Shop",
        [typeof(IFactory)] = "Field Station",
        [typeof(IPathZoneHolder)] = "Field Station Storage WaterStation Cars",
        [typeof(IResourceUnlockedListener)] = "Orders Cars",
        [typeof(IStorageWorkListener)] = "Tutorial",
        [typeof(ISoftCurrencyChangedListener)] = "Prestige Factory Storage Cars Tutorial PlayerTasks Shop Buildings",
        [typeof(ISoftCurrencyGainedListener)] = "PlayerTasks",
        [typeof(ISoftCurrencySpentListener)] = "",
        [typeof(IHardCurrencyChangedListener)] = "Currency Shop Statistic CarRace",
        [typeof(IHardCurrencyGainedListener)] = "",
        [typeof(IHardCurrencySpentListener)] = "NewbiePass",
        [typeof(ITruckPartsCurrencyChangedListener)] = "Currency Shop CarRace",
        [typeof(ITruckPartsCurrencyGainedListener)] = "PlayerTasks",
        [typeof(ITruckPartsCurrencySpentListener)] = "PlayerTasks NewbiePass",
        [typeof(IManagerPointsChangedListener)] = "Currency Managers",
        [typeof(IManagerPointsGainedListener)] = "PlayerTasks",
        [typeof(IManagerPointsSpentListener)] = "NewbiePass",
        [typeof(ITacticsCouponsChangedListener)] = "TruckTactics",
        [typeof(ITacticsCouponsGainedListener)] = "",
        [typeof(ITacticsCouponsSpentListener)] = "PlayerTasks",
        [typeof(IOnPrestigeChange)] =
            "Currency Factory Field Station Storage WaterStation Orders CarTasks Cars PlayerTasks",
        [typeof(IOnVIPStateChange)] = "WelcomeReward",
        [typeof(ITutorialControl)] =
            "Prestige Currency Input Garage Factory Managers Storage Orders Cars Tutorial PlayerTasks ADCampaign VipClub SideOffers Investor Shop Statistic CarRace TruckTactics NewbiePass",
        [typeof(ITutorialBlockSave)] =
            "Currency Factory Field Station Storage Orders CarTasks Cars PlayerTasks Ad TruckTactics",
    };

    [Fact]
    public void EveryControllerStandsInItsPlace()
    {
        // The controllers come from the real start of the scene, not from a list made by hand, so
        // a slip in the wiring shows up here.
        var controllers = Start();
        // The interfaces are known only as Type values from the table, so the generic method has
        // to be found by reflection and closed over each of them in turn. The lookup goes by name
        // alone and would throw if the interface had a second method of that name.
        var get = typeof(IGetController).GetMethod(nameof(IGetController.GetControllers))!;
        // Turns the members of one collection into a row like those of the table: a class named
        // CameraController becomes Camera, and the names are joined by spaces in the order of the
        // array. An empty collection gives an empty text, which is what the row for IExit expects.
        // The cast to object[] works because an array of any reference type can be read as one.
        string Members(Type kind) =>
            string.Join(
                ' ',
                ((object[])get.MakeGenericMethod(kind).Invoke(controllers, null)!).Select(one =>
                    one.GetType().Name.Replace("Controller", "", StringComparison.Ordinal)
                )
            );
        // The actual rows are made from the table's own keys, so a difference can only lie in the
        // text of a row. Since that text keeps the order, two controllers that change places fail
        // the test just as a missing one does. The order of the rows themselves doesn't matter.
        Assert.Equal(Collections, Collections.ToDictionary(pair => pair.Key, pair => Members(pair.Key)));
    }

    [Fact]
    public void TheLogNamesThePhases()
    {
        Start();
        // Controllers, database, game data and coroutines must all be handed round before
        // initialization begins. Only lines that begin with "Spreading" or "Initial" are compared,
        // so other messages may come in between; a new message with such a beginning, though,
        // would have to be added here.
        Assert.Equal(
            [
                "Spreading controllers",
                "Spreading database",
                "Spreading gamedata",
                "Spreading coroutines",
                "Initializing controllers",
                "Initialization completed",
            ],
            Game.Lines.Select(line => line.Text)
                .Where(text =>
                    text.StartsWith("Spreading", StringComparison.Ordinal)
                    || text.StartsWith("Initial", StringComparison.Ordinal)
                )
        );
    }
}
