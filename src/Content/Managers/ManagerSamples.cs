/*
 * Builds scenes of manager windows, tooltips and loot boxes for Gallery, with no saved game
 * needed. Add hands over names and builders, and the builders open windows by the same asset paths
 * as ManagersFeature. Texts and tiers come from the game's tables, while levels, cards and
 * counters are made up in Make, which Group calls for whole lists. Collection, Window, Tooltips
 * and Opening return what they opened, so that an entry can scroll, upgrade or open something in
 * it afterwards.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Gallery pieces of managers and boxes, with the managers of the real tables.</summary>
internal static class ManagerSamples
{
    private const int Top = 10;
    /// <summary>
    /// Make stores this as the level too, and takes it as the one value that leaves a manager
    /// locked; level 0 is already unlocked.
    /// </summary>
    private const int Locked = -1;

    /// <summary>
    /// Asked for on each use, by the same path that ManagersFeature lists among its required
    /// assets.
    /// </summary>
    private static SpriteHolderbyId Portraits => Assets.Require<SpriteHolderbyId>(ManagersController.PortraitsPath);

    public static void Add()
    {
        Gallery.Add("Managers/Collection", (screen, _) => Collection(screen));
        Gallery.Add("Managers/Cars", (screen, _) => ScrollToCars(screen));
        Gallery.Add("Managers/Sales", (screen, _) => Collection(screen).ScrollTo((int)TabsType.Sales, null));
        Gallery.Add("Managers/Workshop", (screen, _) => Workshop(screen));
        Gallery.Add("Managers/Hired", (screen, _) => Hired(screen));
        Gallery.Add("Managers/Offer", (screen, _) => Offer(screen));
        // Gives fifteen entries, five ids at three levels. The level is put straight after the id,
        // so BaseField4 yields BaseField40, BaseField41 and BaseField410. Both loop variables are
        // new in each round, so every lambda keeps its own pair.
        foreach (string id in new[] { "BaseField4", "Station", "Storage", "Time", "Crystal" })
        {
            foreach (int level in new[] { 0, 1, Top })
                Gallery.Add($"Managers/{id}{level}", (screen, _) => Window(screen, Make(id + ".Manager", level, 1)));
        }
        Gallery.Add("Tooltips/Free", (screen, _) => FreeBox(Tooltips(screen)));
        Gallery.Add(
            "Tooltips/Garage",
            (screen, _) => Tooltips(screen).OpenGarageLootboxTooltip(Enums.GarageLootboxType.WinBig, false)
        );
        Gallery.Add("Tooltips/FreeWithoutCards", (screen, _) => FreeBox(Tooltips(screen), canHoldCards: false));
        Gallery.Add("Tooltips/Epic", (screen, _) => EpicBox(Tooltips(screen)));
        Gallery.Add("Tooltips/Managers", (screen, _) => Tooltips(screen).OpenManagersCardsInfo(ManagerCardRarity.Rare));
        Gallery.Add(
            "Tooltips/Finds",
            (screen, _) => Tooltips(screen).OpenGarageItemsInfo(Enums.GarageItemRarityType.rare)
        );
        Gallery.Add("Boxes/Closed", (_, world) => AllBoxes(world, open: 0));
        Gallery.Add("Boxes/Open", (_, world) => AllBoxes(world, open: 1));
        Gallery.Add("Boxes/Opening", (screen, world) => Opening(screen, world, 3));
        Gallery.Add("Boxes/Pages", (screen, world) => Opening(screen, world, 11).ShowAfterStages());
    }

    /// <summary>At level -1 he isn't even met.</summary>
    public static IManager Make(string id, int level = 3, int cards = 4)
    {
        var data = Tables<ManagersDataContainer>();
        // Plays the part of a saved game. The counter of 12 is the same for all, so how much a
        // locked manager still lacks depends on the requirement set below.
        var saved = new Data.Snapshots.ManagerSnapshot
        {
            Level = level,
            CardsCollected = cards,
            IsUnlocked = level != Locked,
            IsActive = true,
            UnlockConditionCounter = 12,
        };
        var tiers = data.GetTierData(id);
        // The table that holds the id decides the class. The order matters only for an id found in
        // several tables, where the first match wins. There is no check for the last table, so an
        // id that none of them knows fails at the lookup in VipManagersData.
        IManager manager =
            data.ManufacturerManagersData.ContainsKey(id)
                ? new StationManager(data.ManufacturerManagersData[id], tiers, 1, saved)
            : data.TransportationManagersData.ContainsKey(id)
                ? new TransportationManager(data.TransportationManagersData[id], tiers, 1, saved)
            : data.StorageManagersData.ContainsKey(id)
                ? new StorageManager(data.StorageManagersData[id], tiers, 1, saved)
            : data.SalesManagersData.ContainsKey(id) ? new SalesManager(data.SalesManagersData[id], tiers, 1, saved)
            : new VipManager(data.VipManagersData[id], tiers, 1, saved);
        // Ids without a quest get the default, a requirement of 0.
        manager.SetRequirement(data.ManagerQuestData.GetValueOrDefault(id));
        return manager;
    }

    /// <summary>
    /// Nothing is kept here: Make goes through this for every manager, and so does Tooltips for its
    /// texts.
    /// </summary>
    private static T Tables<T>()
        where T : class, IPartialGameDataContainer, new() =>
        GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName).PrepareContainer<T>();

    /// <summary>
    /// Keeps the order given, and an id may come twice, as Crystal does in Collection: each entry
    /// becomes a manager of its own. The suffix is added here, so callers write the short name.
    /// </summary>
    private static List<IManager> Group(params (string Id, int Level, int Cards)[] people) =>
        [.. people.Select(one => Make(one.Id + ".Manager", one.Level, one.Cards))];

    private static ManagersWindow Collection(Rect screen)
    {
        var window = MainWindow.Open<ManagersWindow>("Windows/Managers", screen);
        // Chosen to show the different states side by side: locked, level 0 with and without a
        // card, levels in between, and the top level.
        var farm = Group(
            ("BaseField1", 3, 6),
            ("BaseField2", 2, 1),
            ("BaseField3", 0, 1),
            ("BaseField4", Top, 7),
            ("BaseLowStation1", 9, 128),
            ("BaseLowStation2", Locked, 0),
            ("BaseLowStation3", 0, 0),
            ("Storage", 5, 4)
        );
        var cars = Group(("Field", 4, 3), ("Delivery", 0, 0), ("Station", Locked, 0), ("Water", Locked, 0));
        var sales = Group(
            ("Time", Top, 0),
            ("Product", 4, 9),
            ("Coins", 0, 0),
            ("Truckparts", Locked, 0),
            ("Crystal", 0, 0),
            ("Crystal", 9, 2)
        );
        // Both tabs get their managers before the navigation buttons are bound and the closing
        // step runs, and the indicators are set last, on a collection that is complete.
        window.InitCollection([("Farm", farm), ("Machines", cars)], _ => { }, Portraits, TabsType.Farm);
        window.InitCollection([("SaleManagers", sales)], _ => { }, Portraits, TabsType.Sales);
        window.BindingNavBtns();
        window.AfterAddManagersView();
        foreach (var manager in farm.Concat(sales))
            window.ShowManagerIndicator(manager.CanUpgrade, manager);
        // Switched on outright, whatever CanUpgrade says of the managers in that tab.
        window.ShowCollectionIndicator(true, TabsType.Sales);
        return window;
    }

    private static void ScrollToCars(Rect screen)
    {
        var window = Collection(screen);
        // The manager to scroll to is taken from the cards already built, so it is the very object
        // that a card holds; Make would give another one with the same id. First throws if there
        // is no such card, so this relies on Collection having added the cars.
        window.ScrollTo(
            0,
            window.Node.AllBelow<ManagerView>().First(card => card.Manager is TransportationManager).Manager
        );
    }

    private static void Workshop(Rect screen) =>
        MainWindow
            .Open<WorkshopManagersWindow>("Windows/WorkshopManagers", screen)
            .InitCollection(
                [("Farm", Group(("BaseField1", 3, 2), ("Storage", Locked, 0)))],
                _ => { },
                Portraits,
                TabsType.Shop
            );

    private static void Offer(Rect screen)
    {
        // The balance goes to the button type and not to one window, so it can be given before the
        // window is opened.
        HardMoneyButton.OnHardCurrencyChanged(2000);
        MainWindow
            .Open<BuyManagerUpgradeResourcesOfferWindow>("Windows/ManagerOffer", screen)
            .Activate(24, 270, 1710, ManagerCardRarity.Epic, static () => { });
    }

    private static void Hired(Rect screen)
    {
        // Starts at level 0 with 50 cards. The upgrade comes only after the window is open, so the
        // step to the next level happens before the viewer's eyes instead of being there from the
        // start.
        var manager = Make("BaseField1.Manager", 0, 50);
        var window = Window(screen, manager);
        manager.Upgrade(force: false);
        // The same 25 that Window passed to Activate, so the upgrade leaves the shown figure as it
        // was.
        window.UpdateValue(25);
    }

    private static ManagerWindow Window(Rect screen, IManager manager)
    {
        var window = MainWindow.Open<ManagerWindow>("Windows/Manager", screen);
        // The last callback writes the position of the switch back to the manager, so the switch
        // works in the gallery too.
        window.Init(Portraits, static _ => { }, static (automating, value) => automating.IsAutomated = value);
        // Only a VIP manager at his highest level gets a running cooldown, just under an hour from
        // now. It is set before Activate, so the window finds it when it is first filled.
        if (manager is IVipManager vip && manager.IsMaxLevel)
            vip.CooldownEnd = GameTime.Now.AddMinutes(59.9f);
        window.Activate(manager, 25);
        return window;
    }

    /// <summary>
    /// Comes back filled with sprites and texts but with no sheet opened; the entry opens the one
    /// it wants to show.
    /// </summary>
    private static TooltipWindow Tooltips(Rect screen)
    {
        var window = MainWindow.Open<TooltipWindow>("Windows/Tooltips", screen);
        window.SetGarageItemsAndManagersCardsSprites(Assets.Require<SpriteHolderbyId>("Sprites/RewardsSpriteHolder"));
        TooltipController.Fill(window, Tables<TooltipDataContainer>());
        return window;
    }

    private static void FreeBox(TooltipWindow window, bool canHoldCards = true)
    {
        // Set before the sheet is opened, and it gives one answer whatever it is asked about.
        window.CanHoldCards = _ => canHoldCards;
        window.OpenLootboxTooltip(LootboxesType.FreeLootbox, showPurchaseButton: true);
        window.GetLootboxTooltipWindow(LootboxesType.FreeLootbox)!.UpdateTime(13_000);
    }

    private static void EpicBox(TooltipWindow window)
    {
        const Enums.GarageLootboxType Box = Enums.GarageLootboxType.ShopEpic;
        HardMoneyButton.OnHardCurrencyChanged(2000);
        // The offer is put on the sheet before that sheet is opened. Its price of 900 lies within
        // the balance of 2000 given above.
        window.GetGarageLootboxTooltipWindow(Box)!.InitOfferButtons(PriceType.Hard, true, "", "", 900, static _ => { });
        window.OpenGarageLootboxTooltip(Box, showPurchaseButton: true);
    }

    private static void AllBoxes(Node world, float open)
    {
        // Four boxes to a row. Box 5, for example, has 5 % 4 = 1 and 5 / 4 = 1, so it stands at x
        // = -4.4 and z = 6, the second place of the second row.
        foreach (var (i, model) in BoxModels.All.Index())
            BoxActor.Stand(
                model,
                new Node("Place", world) { LocalPosition = new(-4.4f * (i % 4), 0, 6 * (i / 4)) },
                open
            );
    }

    /// <summary>
    /// The loot list has eleven entries, eight managers and three currencies, so rewards may go
    /// from 0 to 11; more would make the slice at the end throw.
    /// </summary>
    private static LootboxOpenAnimationView Opening(Rect screen, Node world, int rewards)
    {
        const string Box = nameof(LootboxesType.PremiumLootbox);
        // The box stands in the world while the panel lies on the screen, so they are two separate
        // trees, tied together only by the callbacks below.
        var scene = new Template<LootboxView>(() => BoxStage.Build()).Make(world);
        var panel = MainWindow.Open<LootboxOpenAnimationView>("Windows/Loot", screen);
        var people = Group(
            ("BaseField4", 1, 0),
            ("Crystal", 1, 0),
            ("Coins", 1, 0),
            ("Field", 1, 0),
            ("Storage", 1, 0),
            ("Time", 1, 0),
            ("Water", 1, 0),
            ("Station", 1, 0)
        );
        // All eight are described, even when fewer rewards are shown. The panel knows them by the
        // plain manager id, while the loot list uses the keys made by LootKeys.CardsOf.
        people.ForEach(manager => panel.Describe(manager.ID, LootLabel.Of(manager)));
        var loot = people.ConvertAll(manager => KeyValuePair.Create(LootKeys.CardsOf(manager.ID), 8.0));
        // Put in at index 2, so a short opening shows both kinds: with three rewards these are the
        // cards of BaseField4, the cards of Crystal, and 48,200 of Soft.
        loot.InsertRange(2, [new(LootKeys.Soft, 48_200), new(LootKeys.ManagerCoins, 25), new(LootKeys.Hard, 10)]);
        panel.SetOnShowEndCallback(scene.ScaleDown);
        // The callbacks form a loop: a shake makes the panel show a reward, and the end of the
        // shake lets the scene decide with the panel whether to go on. They are attached before
        // Activate, so that no event of the opening is missed.
        foreach (var receiver in scene.EventReceivers)
        {
            receiver.OnShake += panel.ShowReward;
            receiver.OnShakeEnd += () => scene.ShakeAgain(panel);
        }
        // Scene and panel get the same box name, so that the model and the window speak of the
        // same box.
        scene.Activate(Box);
        panel.SetBox(Box);
        panel.Activate(loot[..rewards]);
        return panel;
    }
}
