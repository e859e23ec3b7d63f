/*
 * Plays a headless game up to its costliest state and keeps it there for measuring. The
 * constructor waits for the town, buys and upgrades everything, gives the cars time to leave and
 * then starts the timed offers. ClearScreen runs before the buying, after it and after the timers,
 * because windows and rewards would otherwise cover the town. BuyEverything and FillGarage are
 * static and work on the controllers of a town handed to them. ClearScreen and StartTimers throw a
 * Refusal when the state they need isn't reached, so that no figure comes from a half-built town.
 */
using Content;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// The game at its dearest, where its limits are measured: the last town with its screen, everything bought and every
/// timer running.
/// </summary>
internal sealed class FullTown : IDisposable
{
    /// <summary>
    /// Towns are numbered from one, so their count is also the number of the last.
    /// </summary>
    public static int Number => TownDesign.All.Count;

    private const int Growth = 50; // buildings have their last look
    private const int DriverGrade = 25;
    private const int Finds = 300;
    private const int Parts = 60;
    private const int ClaimedTasks = 12; // the pass begins
    private const int CampaignVideos = 4;
    /// <summary>
    /// Held only while Improve is buying; the former balance comes back afterwards.
    /// </summary>
    private const double Fortune = 1e100;
    private const double LeavingTheHangar = 60; // seconds
    private const double WarmingUp = 60; // seconds
    /// <summary>
    /// One empty second isn't enough, as the next window may come a little after the last has
    /// closed.
    /// </summary>
    private const int QuietSeconds = 3;
    private const int MostSecondsOfWindows = 120;

    public FullTown(Device? device = null, int width = 720, int height = 1280)
    {
        Game = new(static () => All.AddTaught(Number), device, width, height);
        Dice.Seed(1);
        Game.Until(() => GameState.TownIsSeen);
        Controllers = Game.Get<CompositionRoot>().Controllers;
        ClearScreen();
        BuyEverything(Controllers);
        ClearScreen();
        Game.Run(LeavingTheHangar);
        StartTimers();
        ClearScreen();
    }

    public Headless Game { get; }
    public IGetController Controllers { get; }

    /// <summary>Leaves it in a folder as the saved game of a player who quit a moment ago.</summary>
    public static void SaveTo(string folder)
    {
        // Starts the clock 2 × 60 = 120 seconds back, which leaves room for the 60 seconds that
        // the cars get and for those spent on closing windows.
        var clock = new LocalClock { Utc = DateTime.UtcNow - TimeSpan.FromSeconds(2 * LeavingTheHangar) };
        using var town = new FullTown(
            new Device
            {
                Folder = folder,
                Files = new SystemFiles(),
                Clock = clock,
            }
        );
        // The frame after the event gives the game a turn to act on it before the town is
        // disposed.
        town.Game.Host.Tell(AppEvent.Quit);
        town.Game.Frames();
    }

    /// <summary>Buildings, cars, managers, finds, tactics and parts.</summary>
    public static void BuyEverything(IGetController town)
    {
        LivingTown.Furnish(town);
        Improve(town);
        new ManagerShortcuts().Take(town, "hire", "all");
        new RaceShortcuts().Take(town, "parts", $"{Parts}");
        new ProgressionShortcuts().Take(town, "tasks", $"{ClaimedTasks}");
        var tables = GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName);
        // The ids come from the game's own tables, so finds and tactics added there are taken up
        // here without a change.
        FillGarage(town, [.. tables.PrepareContainer<GarageDataContainer>().GarageItemData.Select(find => find.Id)]);
        foreach (var card in tables.PrepareContainer<TruckTacticsDataContainer>().TruckTacticsData)
            new TacticsShortcuts().Take(town, "tactic", card.Id);
    }

    /// <summary>Closes windows and rewards until no more come.</summary>
    public void ClearScreen()
    {
        // Each round looks once, dismisses at most one thing and plays a second. Anything on the
        // screen sets quiet back to 0, so the loop ends only after three empty rounds in a row. A
        // reward goes before a window when both are there.
        var rewards = ViewHolder.GetView<RewardEffectContainer>()!;
        int quiet = 0;
        for (int second = 0; quiet < QuietSeconds; second++)
        {
            // A window that comes back forever would hang the bench; naming it in the refusal
            // tells where to look.
            if (second > MostSecondsOfWindows)
                throw new Refusal(
                    $"{ViewHolder.CurrentPanel?.GetType().Name ?? "A reward"} does not leave the screen."
                );
            quiet = rewards.Showing || ViewHolder.CurrentPanel is not null ? 0 : quiet + 1;
            if (rewards.Showing)
                rewards.BlackBackground.Node.Get<Button>()!.Clicked.Raise();
            else if (ViewHolder.CurrentPanel is { } window)
                Dismiss(window);
            Game.Run(1);
        }
    }

    /// <summary>Until the runtime has compiled its best code for a frame.</summary>
    public void WarmUp() => Game.Run(WarmingUp);

    public void Dispose() => Game.Dispose();

    private static void Dismiss(PanelBase window)
    {
        // Back comes first, as a player would leave; Close is for a window that is still held
        // after it.
        window.ProcessBackButtonPressed();
        if (ViewHolder.Contains(window))
            window.Close();
    }

    private static void Improve(IGetController town)
    {
        var wallet = town.Require<ISoftCurrency>();
        var buildings = (FactoryController)town.Require<IFactoryController>();
        var fleet = (CarsController)town.Require<ICarsController>();
        // The balance is kept and put back below, so that the upgrades don't leave the town with a
        // fortune that no player has.
        double coins = wallet.SoftAmount;
        wallet.SetSoftAmount(Fortune);
        // Only the missing levels are bought: a building at level 12 gets 38 more.
        foreach (var building in buildings.GetCurrentProductionLinesInPrestige())
            buildings.IncreaseGrowthLevel(building, Growth - building.CurrentGrowthLevel);
        foreach (var type in Enum.GetValues<CarType>())
        {
            // The grade is read once and then counted here, so a type at grade 3 is upgraded 22
            // times, and one already at 25 not at all.
            for (int grade = fleet.GetGrade(type); grade < DriverGrade; grade++)
                fleet.UpgradeDrivers(type);
        }
        wallet.SetSoftAmount(coins);
        town.Require<INeonSign>().EnableNeonSign(true);
    }

    internal static void FillGarage(IGetController town, string[] finds)
    {
        var garage = (GarageController)town.Require<IGarageController>();
        // Goes round the ids until 300 finds are in: 40 ids would give seven full rounds and 20
        // more. With over 300 ids the rest are left out, and an empty array fails on the
        // remainder.
        for (int i = 0; i < Finds; i++)
            garage.TryAddGarageItem(finds[i % finds.Length]);
        // Puts the first find of each slot type to use, so the finds must include at least one for
        // every slot type, or the index fails.
        foreach (var slot in Enum.GetValues<Enums.GarageItemSlotType>())
            garage.SetGarageItemInUse(garage.GetItemsBySlotType(slot)[0], true);
    }

    /// <summary>Those of the shop, its offers and the delivery run by themselves.</summary>
    private void StartTimers()
    {
        for (int i = 0; i < CampaignVideos; i++)
            ((ADCampaignController)Controllers.Require<IADCampaign>()).ProcessADWathed();
        Controllers.Require<IVipManagers>().TryClaimVipManagerReward(VipManagerType.Hard);
        Controllers.Require<IVipClub>().SetPurchased(true);
        Controllers.Require<IInvestorController>().ShowInvestorSideOffer();
        var boosters = (SideOffersController)Controllers.Require<ITransportBoost>();
        boosters.GetOffer(BoosterOffersType.AllSpeedBoost).SetActiveState();
        boosters.GetOffer(BoosterOffersType.SuddenSaleBoost).SetActiveState();
        boosters.GetOffer(BoosterOffersType.TruckBoost).ChangeState();
        // Nothing in this method starts the pass; it should be running since BuyEverything claimed
        // its tasks. Another class or another state is refused, because the figures would then
        // lack its cost.
        if (
            Controllers.Require<INewbiePassOffer>()
            is not NewbiePassController { State: NewbiePassController.EventState.Active }
        )
            throw new Refusal("The pass has not begun.");
    }
}
