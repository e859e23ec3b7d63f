/*
 * Gives the shop's tests a running game and the means to play it like a user. The constructor
 * brings the player to the town, and Kill does so again after a restart. ButtonOf opens the shop
 * at an offer, Buy taps the button found, and SeeBoxThrough plays any box to its end. Balance and
 * Crystals read what the player owns before and after, while Replace and Noting put scripted
 * neighbours in.
 */
using Content;
using Engine;
using Game;
using GameData;

namespace Tests;

/// <summary>The third town, where all sections are open, and a player who taps his way to an offer.</summary>
public abstract class ShopTest : TownTest
{
    /// <summary>
    /// Content that is passed in replaces the default. Arrive runs here, so a test's body starts in
    /// the town.
    /// </summary>
    protected ShopTest(Action? content = null)
        : base(content ?? (static () => All.AddTaught(3))) => Arrive();

    /// <summary>
    /// Looked up at each use, as Kill starts a new run. A reference kept across it would belong to
    /// the old one.
    /// </summary>
    protected ShopController Shop => (ShopController)Get<IShopController>();
    protected static ShopWindow Window => ViewHolder.GetView<ShopWindow>()!;
    protected LocalStore Store => (LocalStore)Game.Device.Store;
    protected LocalClock DeviceClock => (LocalClock)Game.Device.Clock;
    protected int Crystals => Get<IHardCurrency>().HardCurrBalance;

    protected void Arrive()
    {
        ReachTown();
        Game.Frames(3);
    }

    protected void Kill()
    {
        Game.Restart(killed: true);
        Arrive();
    }

    protected void GiveCrystals(int count) => Get<IHardCurrency>().AddHardCurrency("", "", "", count, "");

    protected static void RaiseToTop(IManager manager)
    {
        manager.Unlock();
        // The cost is read anew at each level, and exactly that many cards are collected. From
        // level 2 to a maximum of 5 this makes three upgrades.
        for (int level = manager.Level; level < manager.MaxLevel; level++)
        {
            manager.CollectCards(manager.UpgradeCardCost);
            manager.Upgrade(force: true);
        }
    }

    /// <summary>Puts a scripted neighbour in the place of the real one.</summary>
    protected void Replace<T>(params (string Member, Func<object?[], object?> Answer)[] answers)
        where T : class => StandIn.Replace<T>(Shop, answers);

    /// <summary>Lets rewards run out, and closes whatever is open.</summary>
    protected void ClearScreen()
    {
        var effects = ViewHolder.GetView<RewardEffectContainer>()!;
        // Closing one panel may let another come up, hence the loop. It stops after 400 rounds
        // without failing.
        for (int i = 0; i < 400 && (effects.Showing || ViewHolder.CurrentPanel is not null); i++)
        {
            if (effects.Showing)
                effects.BlackBackground.Node.Get<Button>()!.Clicked.Raise();
            ViewHolder.CurrentPanel?.CloseInstant();
            Game.Frames(3);
        }
    }

    /// <summary>Writes down each box, of cards or for the garage, as its contents are granted.</summary>
    protected void NoteBoxes(List<string> boxes)
    {
        // Adds a handler at each call, so calling this twice in one run would note boxes twice.
        Get<ILootboxes>().OnLootboxGenerated += box => boxes.Add($"{box}");
        Get<IGarageLootboxes>().OnGarageLootboxesGeneratedEvent += box => boxes.Add($"{box}");
    }

    /// <summary>Returns the crystals that it held.</summary>
    protected int SeeBoxThrough()
    {
        Game.Until(() => ViewHolder.CurrentPanel is LootboxOpenAnimationView);
        var show = (LootboxOpenAnimationView)ViewHolder.CurrentPanel!;
        // The skip button is not there at every moment, so it is tapped only when visible, once
        // each half second.
        for (int taps = 0; taps < 60 && !show.ShowEnded; taps++)
        {
            Game.Run(0.5);
            if (show.SkipButton.Node.ActiveInTree)
                Game.Tap(show.SkipButton);
        }

        Game.Run(1);
        // Read before the show is closed. Tests add it to the balance they expect.
        int crystals = (int)show.Loot.Where(loot => loot.Key == LootKeys.Hard).Sum(loot => loot.Value);
        Game.Tap(show.CloseButton!);
        Game.Until(() => !Get<ILootboxes>().IsOpening);
        return crystals;
    }

    protected void Open(PanelBase window)
    {
        ClearScreen();
        window.Activate();
        // A window still opening might not take taps yet.
        Game.Until(() => !window.IsOpening);
    }

    /// <summary>Opens the shop at that offer. Its button is the lowest one that is shown on it.</summary>
    protected Button ButtonOf(string id)
    {
        Open(Window);
        // The section has to be shown first, found by the scroll view that holds the panel, and
        // only then can the panel be scrolled to.
        var panel = (Rect)Shop.GetOfferPanel<ShopOfferPanel>(id)!.Node;
        Window.SnapTo(
            Window.ScrollCarouselAnim.Sections.ToList().FindIndex(one => one.ScrollRect == panel.GetAbove<ScrollView>())
        );
        Window.SnapTo(panel);
        // Lets the layout settle, as the positions on screen decide which button is chosen.
        Game.Frames();
        return panel.AllBelow<Button>(hiddenToo: false).MinBy(button => ((Rect)button.Node).OnScreen.Y)!;
    }

    protected void Buy(Entity button)
    {
        Game.Tap(button);
        // These frames let the tap take effect; they do not wait for a slow store.
        Game.Frames(4);
    }

    /// <summary>
    /// Things that are owned or not count as 1 or 0, so a purchase shows as a difference of 1, like
    /// an amount. Types not listed stay at 0.
    /// </summary>
    protected int Balance(PurchaseAmountType type) =>
        type switch
        {
            PurchaseAmountType.Hard => Crystals,
            PurchaseAmountType.AdSkipTicket => Get<IAdSkipTickets>().TicketCount,
            PurchaseAmountType.CoinsManager => Get<IManagerPointCurrency>().MangerPointBalance,
            PurchaseAmountType.TruckParts => Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount,
            PurchaseAmountType.TacticsCoupons => Get<ITacticsCouponsCurrency>().TacticsCouponsAmount,
            PurchaseAmountType.NeonSign => Get<INeonSign>().IsNeonOfferActive ? 1 : 0,
            PurchaseAmountType.OfflineMaster => Get<IOfflineManagerOffer>().IsManagerActive ? 1 : 0,
            PurchaseAmountType.Lootbox => CardsOfAllManagers(),
            _ => 0,
        };

    protected static ShopOfferData[] Catalogue() =>
        [
            .. GameDataBase
                .Load<GameData.GameData>(GameDataBase.GameDataName)
                .PrepareContainer<ShopDataContainer>()
                .Offers,
        ];

    /// <summary>An answer for a scripted neighbour that only takes note.</summary>
    protected static Func<object?[], object?> Noting(List<string> heard, Func<object?[], object?> what) =>
        arguments =>
        {
            // The text is made at the time of the call. The null returned suits members whose
            // result is not needed.
            heard.Add($"{what(arguments)}");
            return null;
        };

    /// <summary>
    /// A box's cards are not known beforehand, so the cards of all managers in any pool are summed.
    /// Distinct keeps a manager found in two pools from counting twice.
    /// </summary>
    private int CardsOfAllManagers() =>
        GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<LootboxesDataContainer>()
            .LootboxContents.SelectMany(box => box.Pool)
            .Select(card => card.PossibleContent)
            .Distinct()
            .Sum(manager => Get<IGetManager>().GetManagerByID(manager)!.CardsCollected);
}
