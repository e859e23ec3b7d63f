/*
 * Registers gallery entries that show the tactics screens in chosen states, using the real tables
 * but made-up levels, counts and prices. Add only stores callbacks; a callback builds its cards
 * and window when it runs. The entries build on each other: Open sets up the main window, Packs
 * opens the get-more panel in it, and Spend or Reveal then changes what Packs left. Others show
 * bare cards or the race section without a window.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The gallery's pieces of the tactics, with the cards of the real tables.</summary>
internal static class TacticsSamples
{
    private const string Path = TacticsWindow.Path;

    private static TruckTacticsDataContainer Tables => SampleTables.Of<TruckTacticsDataContainer>();
    private static SpriteHolderbyId Pictures =>
        Assets.Require<SpriteHolderbyId>(TruckTacticsController.CardSpritesPath);

    public static void Add()
    {
        Gallery.Add(Path, (screen, _) => Open(screen, Collection()));
        Gallery.Add("Tactics/Empty", (screen, _) => Open(screen, Unowned()));
        Gallery.Add("Tactics/Swap", (screen, _) => Swap(screen));
        Gallery.Add("Tactics/Packs", (screen, _) => Packs(screen));
        Gallery.Add("Tactics/PacksSpent", (screen, _) => Spend(Packs(screen)));
        Gallery.Add("Tactics/Chances", (screen, _) => Packs(screen).ChestInfoPanel.Open());
        Gallery.Add("Tactics/Ladder", (screen, _) => Packs(screen).RewardInfoPanel.Open());
        Gallery.Add("Tactics/SmallPack", (screen, _) => Reveal(screen, 5, hasLegendary: false));
        Gallery.Add("Tactics/LargePack", (screen, _) => Reveal(screen, 16, hasLegendary: true));
        Gallery.Add("Tactics/Upgraded", (screen, _) => Upgraded(screen));
        Gallery.Add("Tactics/States", (screen, _) => States(screen));
        Gallery.Add("Tactics/Cards", (screen, _) => Sheet(screen));
    }

    /// <summary>
    /// Makes new card objects on each call, so levels and counts set by one sample do not reach
    /// another.
    /// </summary>
    private static TruckTactics[] Unowned() => [.. Tables.TruckTacticsData.Select(row => new TruckTactics(row))];

    /// <summary>Most cards at some level, a few missing.</summary>
    private static TruckTactics[] Collection()
    {
        var cards = Unowned();
        // Skips indexes 1, 7, 13 and so on, which stay as constructed. The multipliers only
        // scatter the values: levels fall in 1 to 10 and counts in 1 to 7. Index 2 gets level 1 +
        // 14 % 10 = 5 and count 1 + 15 % 7 = 2.
        foreach (var (i, card) in cards.Index().Where(one => one.Index % 6 != 1))
        {
            card.SetLevel(1 + i * 7 % 10);
            card.SetCount(1 + (i + 1) * 5 % 7);
        }
        return cards;
    }

    private static TruckTacticsPanel Open(Rect screen, TruckTactics[] cards, int equipped = 2)
    {
        var window = MainWindow.Open<TruckTacticsPanel>(Path, screen);
        // Init comes first, as it hands over the sprites and the equip callback. That callback
        // marks the card and then tells the window, the same two steps as the loop below.
        window.Init(
            (card, isUsed) =>
            {
                card.SetIsUsed(isUsed);
                window.SetTacticsInUse(card, isUsed, TruckTacticsPanel.NoSlot);
            },
            _ => { },
            () => { },
            Pictures,
            Assets.Require<SpriteHolderbyId>(TruckTacticsController.PerkSpritesPath),
            openSection: null
        );
        // Skips three cards and any not owned. With Collection the default of two equips indexes 3
        // and 4, and three equips 3, 4 and 5. This happens before UpdateInventory, so the grid
        // receives cards that already carry their used flag.
        foreach (var card in cards.Skip(3).Where(card => card.Count > 0).Take(equipped))
        {
            card.SetIsUsed(true);
            window.SetTacticsInUse(card, true, TruckTacticsPanel.NoSlot);
        }
        window.UpdateInventory(cards);
        return window;
    }

    private static void Swap(Rect screen)
    {
        var cards = Collection();
        // All slots are filled, so a further card can only come in by a swap. Index 10 is owned,
        // as 10 % 6 is 4, and is not among the equipped 3, 4 and 5.
        var window = Open(screen, cards, TacticsWindow.Slots);
        window.SelectTactics(cards[10]);
        window.SetSwapTactics(cards[10]);
    }

    private static TruckTacticsGetMorePanel Packs(Rect screen)
    {
        SampleStore.Open();
        // The 120 coupons lie between the figures 50 and 150 given to the two coupon buttons
        // below, so the sample can show one pack within reach and one beyond it. The 5 and 16
        // match the card counts of the SmallPack and LargePack entries.
        TacticalCouponsButton.OnCouponsCountChanged(120);
        var panel = Open(screen, Collection()).GetMorePanel;
        panel.InitChestChancesPanel(Tables.TruckTacticsGenData);
        panel.InitTacticalCouponsButtons(50, 5, 150, 16, _ => { }, new(AdInfo.AdType.Rewarded, "", "", ""), _ => { });
        panel.InitCouponsOffer(500, "TacticsCoupons3");
        panel.UpdateCurrentCouponsCount(120);
        panel.SetChestValues(6, 10, 48, 130);
        panel.SetLegendaryCount(23);
        panel.SetLegendaryTimer(257_340);
        panel.SetRewardWatchCount(1);
        panel.SetRewardChestProgress(4, 6);
        panel.SetRewardAmount(4, 5);
        panel.Open();
        return panel;
    }

    /// <summary>
    /// Works on a panel that Packs has already filled and opened, overwriting its values: the chest
    /// at 10 of 10, all three marks watched, and the reward button off with a cooldown in its
    /// stead.
    /// </summary>
    private static void Spend(TruckTacticsGetMorePanel panel)
    {
        panel.SetChestValues(10, 10, 0, 400);
        panel.SetLegendaryCollected(true);
        panel.SetRewardWatchCount(3);
        panel.EnableRewardButton(false);
        panel.SetRewardCooldownTimer(3599);
        panel.SetRewardChestProgress(15, 15);
    }

    private static void Reveal(Rect screen, int count, bool hasLegendary)
    {
        var owned = Collection().Where(card => card.Count > 0).ToArray();
        // The third owned card is cards[3], since index 1 is missing. The large sample takes it
        // besides the last 16 cards, giving 17 entries; without a legendary the last entry is
        // null.
        var legendary = hasLegendary ? owned[2] : null;
        Packs(screen).DisplayTacticsPackRewards([.. owned.TakeLast(count), legendary], legendary, 12_400, 380);
    }

    private static void Upgraded(Rect screen)
    {
        var cards = Collection();
        var window = Open(screen, cards);
        // Levels are raised before the upgrades are listed, because each entry reads the new level
        // and takes one less as the old one. Missing cards are raised too, so every card in the
        // tables appears.
        foreach (var card in cards)
        {
            card.SetLevel(card.GetMaxLevel());
            card.SetCount(1);
        }
        window.DisplayUpgradedItems(
            [.. cards.Select(card => new TacticsUpgrade(card, card.Level - 1, card.Level))],
            980,
            1250
        );
    }

    /// <summary>One card in all its states, and the race screen's section open and locked.</summary>
    private static void States(Rect screen)
    {
        Kit.Surface(Kit.Fill("Ground", screen), "Trough");
        var cards = Collection();
        var row = Kit.Lines(Kit.Box("Cards", screen, Kit.Middle, 0, 500, 1060, 204), 0, 16, Align.Middle);
        // An empty slot, a missing card and four owned ones; index 3 is drawn as in use and index
        // 4 as selected. The tables must hold at least 28 cards for cards[27] to exist.
        TruckTactics?[] shown = [null, cards[1], cards[0], cards[3], cards[20], cards[27]];
        foreach (var (i, card) in shown.Index())
        {
            var view = Show(row, card);
            view.SetInUse(i == 3);
            view.SetSelected(i == 4);
        }

        foreach (bool isLocked in new[] { false, true })
        {
            var place = Kit.Box("Section", screen, Kit.Middle, 0, isLocked ? -100 : 150, 440, 190);
            var section = TacticsSection.Build(place);
            section.SetCityRequirement(TruckTacticsController.RequiredCity);
            section.SetLocked(isLocked);
            // Takes every second entry: the empty slot, cards[0] and cards[20]. The array must be
            // at least 2 * Slots - 1 long.
            for (int slot = 0; slot < TacticsWindow.Slots; slot++)
                section.SetTacticsAt(slot, shown[slot * 2], Pictures.GetSprite(shown[slot * 2]?.Id ?? ""));
        }
    }

    private static void Sheet(Rect screen)
    {
        Kit.Surface(Kit.Fill("Ground", screen), "Trough");
        var grid = Kit.Lines(Kit.Box("Cards", screen, Kit.Middle, 0, 0, 880, 1310), 5, 14, Align.Middle);
        // The whole grid is enlarged after layout, so its 880 by 1310 covers about 1074 by 1598 on
        // screen.
        grid.LocalScale = new(1.22f);
        foreach (var card in Unowned())
        {
            card.SetLevel(1);
            card.SetCount(1);
            Show(grid, card);
        }
    }

    private static TruckTacticsItemUIView Show(Rect parent, TruckTactics? card)
    {
        var view = new Template<TruckTacticsItemUIView>(TacticsCard.Cell).Make(parent);
        view.SetTactics(card, Pictures.GetSprite(card?.Id ?? ""));
        return view;
    }
}
