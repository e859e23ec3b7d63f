/*
 * Registers gallery pieces that show the race window in its various states with made-up data. Each
 * piece goes through Piece, which builds the road, opens a window through Open with a common
 * starting state, and then lets the sample's own action change it. The actions use the window's
 * public methods, so a sample overrides what Open has set and need not repeat the rest. Part,
 * Chances and Box turn short lists of numbers into game data.
 */
using Engine;
using Game;
using GameData;
using static Game.Enums;

namespace Content;

/// <summary>Every layout of the race window, over the road, for the gallery.</summary>
internal static class RaceWindowSamples
{
    /// <summary>
    /// Open sets this as the highest level, and ReachTop puts the player on it; the two must agree
    /// for the top layout to appear.
    /// </summary>
    private const int TopLevel = 25;

    /// <summary>
    /// One instance serves all the samples, so a sample that changed it would change the others.
    /// </summary>
    private static readonly TruckBossesData Rival = new()
    {
        Id = "9",
        HP = 8000,
        Damage = 360,
        Speed = 2,
        Crit = 15,
        AntiCombo = 6,
    };

    /// <summary>
    /// Nothing is built here: each call stores an action that the gallery runs later. The names are
    /// appended to the window's path and must differ from one another.
    /// </summary>
    public static void Add()
    {
        Piece("/Rest", static _ => { });
        Piece("/Empty", Beginner);
        Piece("/Autoloot", Autoloot);
        Piece("/Choice", static window => Choose(window, Part(ItemType.Engine, ItemRarity.Common, 3, 2, 412, 188)));
        Piece("/ChoiceEpic", static window => Choose(window, Part(ItemType.Engine, ItemRarity.Epic, 1, 2, 1250, 710)));
        Piece("/ChoiceFirst", static window => Choose(window, null));
        Piece("/Confirmation", Confirm);
        Piece("/LevelTop", static window => ReachTop(window, nextTown: 3));
        Piece("/LevelTopOfAll", static window => ReachTop(window, PlayerLvlHolder.NoFurtherTown));
        Piece("/Rival", static window => window.OpenBossPanel());
        Piece("/Stats", static window => window.ActivateStatsWindow(isPlayer: true));
        Piece("/Upgrade", static window => Upgrade(window).SetIneractableUpgradeGenBtn(true, "10"));
        Piece("/UpgradeLocked", static window => Upgrade(window).SetIneractableUpgradeGenBtn(false, "10"));
        Piece("/UpgradeRunning", Running);
        Piece("/UpgradeTop", Top);
        Piece("/Win", static window => window.OpenWinPanel());
        Piece(
            "/Test",
            static window =>
            {
                window.BlockButtons();
                window.SetZeroDmg(true);
                window.OnBattleStarted();
            }
        );
    }

    /// <summary>
    /// The order matters: the road is initialised and activated before parts are put on it, and the
    /// window is opened before the sample's action runs on it.
    /// </summary>
    private static void Piece(string name, Action<BattleRacePanel> show) =>
        Gallery.Add(
            RaceWindow.Path + name,
            (screen, world) =>
            {
                var road = new Template<BattleRaceView>(static () => RaceStage.Build(town: 2)).Make(world);
                road.Init(static _ => { }, new(), false, new(), static _ => { }, static _ => { });
                road.Activate();
                foreach (var part in Outfit())
                    road.SetDetail(part.Name, part.Type, null, true);
                var window = Open(screen);
                show(window);
                // Runs after the action, so that panels the sample has just opened are shown in
                // their final place and not midway through a slide or fade.
                foreach (var panel in window.Node.AllBelow<TweenHolderSimplePanel>())
                    panel.Settle();
            }
        );

    private static void ReachTop(BattleRacePanel window, int nextTown)
    {
        // Replaces the next town that Open has set, before the level is moved to the top.
        window.PlayerLvlHolder.SetNextPrestige(nextTown);
        window.SetPlayerLvl(TopLevel, 190, 190);
    }

    private static BattleRacePanel Open(Rect screen)
    {
        // The rating and the currency are set through static members, outside the window, so they
        // outlast one sample. Setting them on each opening, before the window exists, gives each
        // piece the same start.
        CarRaceController.SetRating(
            new()
            {
                HPMod = 1,
                DmgMod = 5,
                PerkMod = 0.04f,
            },
            0.75f
        );
        HardMoneyButton.OnHardCurrencyChanged(500);
        var window = MainWindow.Open<BattleRacePanel>(RaceWindow.Path, screen);
        // The highest level and the next town are set before the level itself, here 17 with 128 of
        // 190 points.
        window.PlayerLvlHolder.SetMaxLvl(TopLevel);
        window.PlayerLvlHolder.SetNextPrestige(4);
        window.SetPlayerLvl(17, 128, 190);
        window.InitAutoLoot(static () => { }, state: true, playerLvlReq: 5);
        window.OnCurrecyChanged(48);
        var parts = Outfit();
        // The cast makes the dictionary's values nullable, as a slot may be empty. ToDictionary
        // throws on a repeated key, so the outfit can hold one part for each type at most.
        window.InitItems(parts.ToDictionary(part => part.Type, part => (Item?)part));
        ShowTruck(window, parts);
        window.Generator.SetRarityUnlock(
            new()
            {
                Rare2 = 3,
                Epic1 = 5,
                Epic2 = 8,
                Tempered1 = 11,
            }
        );
        // The lists are in the order of Chances: now 54 + 28 + 14 + 4 = 100, and after the upgrade
        // 48 + 28 + 16.75 + 6.25 + 1 = 100. Keep the sum at 100 when changing them.
        window.UpdateGenLvlData(Chances(4, 54, 28, 14, 4, 0, 0, 0), Chances(5, 48, 28, 16.75f, 6.25f, 1, 0, 0));
        window.SetWinPanelRewardData(
            Box(2, 0.25f, 0),
            Box(4, 1, 0.1f),
            new() { TokenCount = 15, TruckPartsCount = 5 },
            null,
            null,
            null,
            null,
            null
        );
        return window;
    }

    /// <summary>
    /// Builds new items on each call; Piece takes them for the road and Open for the window, so
    /// both show the same truck. The engine equals the old part in the Choice sample, which keeps
    /// that comparison true to the slots.
    /// </summary>
    private static Item[] Outfit() =>
        [
            Part(ItemType.Fender, ItemRarity.Common, 1, 1, 61, 28),
            Part(ItemType.Charger, ItemRarity.Rare, 3, 2, 94, 41),
            Part(ItemType.Wheels, ItemRarity.Epic, 1, 1, 120, 55),
            Part(ItemType.Trunk, ItemRarity.Tempered, 1, 1, 166, 70),
            Part(ItemType.Steer, ItemRarity.Rare, 1, 1, 80, 39),
            Part(ItemType.Engine, ItemRarity.Common, 3, 2, 412, 188),
        ];

    private static void ShowTruck(BattleRacePanel window, Item[] parts)
    {
        // The sum starts from an empty ItemData, so an empty outfit works too, as Beginner needs.
        // The rival is set second because it is shown against the truck's rating.
        var truck = new PlayerValues(parts.Aggregate(new ItemData(""), (sum, part) => sum + part.Data), 100, 10, 1, 5);
        window.SetPlayerData(truck);
        window.SetBossView(Rival, truck.BattleRate);
    }

    /// <summary>
    /// Undoes the full outfit and the higher level from Open. The truck's values must be set again,
    /// as clearing the slots is a separate step.
    /// </summary>
    private static void Beginner(BattleRacePanel window)
    {
        window.ItemsHolder.ClearItems();
        window.AutoLootBtn.SetBlockedState(isUnlocked: false);
        window.OnCurrecyChanged(1);
        window.SetPlayerLvl(1, 0, 19);
        ShowTruck(window, []);
    }

    private static void Autoloot(BattleRacePanel window)
    {
        window.SetPlayerLvl(25, 289, 290);
        window.AutoLootBtn.SetActiveState(true);
        window.BlockButtons();
        window.ShowRecycled(16, 128_400);
    }

    /// <summary>
    /// The new part is an epic engine with Burn and Speed. An old epic engine gets Stun and Regen
    /// from Part, so ChoiceEpic has no perk in common and fills the four perk rows. Without an old
    /// part the count is 0, otherwise 7.
    /// </summary>
    private static void Choose(BattleRacePanel window, Item? old)
    {
        var part = Part(ItemType.Engine, ItemRarity.Epic, 1, 1, 398, 240, BattleEffecType.Burn, BattleEffecType.Speed);
        window.BlockButtons();
        window.SetMultyLootCount(old is null ? 0 : 7);
        window.SetSelectItems(old, part);
    }

    /// <summary>
    /// The question comes from rejecting, so a choice must be open first; here an epic part is
    /// turned down for an empty slot.
    /// </summary>
    private static void Confirm(BattleRacePanel window)
    {
        Choose(window, null);
        window.Reject();
    }

    /// <summary>
    /// Opens the panel, fills it for a purchase and returns the view, so that a sample can go on to
    /// change single settings. Those changes must follow this call, which sets them itself.
    /// </summary>
    private static UpdateLvlItemGenerationView Upgrade(BattleRacePanel window)
    {
        window.SetActiveGeneratorUpdatePanel(true);
        window.Generator.OnHardChanged(500);
        window.Generator.SetPriceTime(40, 90);
        window.Generator.SetSkipTime(22.5f);
        window.Generator.EnableUpgradeGen(true);
        return window.Generator;
    }

    private static void Running(BattleRacePanel window)
    {
        // Upgrade has just enabled the purchase; this turns it off again before the timer and the
        // price for finishing are filled in.
        Upgrade(window).EnableUpgradeGen(false);
        window.Generator.UpdateTimer(3725, 90);
        window.Generator.UpdateGenHardCost(22);
    }

    private static void Top(BattleRacePanel window)
    {
        // The same chances stand for now and next, since no level follows. SetMaxLvl comes last,
        // after Upgrade has set up an ordinary purchase.
        var best = Chances(15, 6, 13, 22, 24, 20, 11, 4);
        window.UpdateGenLvlData(best, best);
        Upgrade(window).SetMaxLvl();
    }

    private static Item Part(
        ItemType slot,
        ItemRarity rarity,
        int variant,
        int stars,
        float hp,
        float damage,
        params BattleEffecType[] effects
    )
    {
        // Without given effects an epic part gets two and any other gets one, the effect whose
        // number equals the slot's. A new slot therefore needs an effect with that number to be
        // meaningful.
        if (effects.Length == 0)
            effects =
                rarity == ItemRarity.Epic ? [BattleEffecType.Stun, BattleEffecType.Regen] : [(BattleEffecType)slot];
        // Gives engine_common_3, for example, which is both the item's name and the key of its
        // picture, so the variant must be one that has a picture.
        string name = $"{slot}_{rarity}_{variant}".ToLowerInvariant();
        var stats = new ItemData(effects, 1.5f + 3 * (int)rarity)
        {
            Name = name,
            ClearHP = hp,
            ClearDamage = damage,
        };
        // The last argument joins text and does not add: slot number 4 gives "14".
        return new(slot, stats, stars, TruckParts.Pictures.GetSprite(name), 1, 5, rarity, "1" + (int)slot);
    }

    /// <summary>
    /// The position in the list decides the kind, two for each rarity: index 0 is rarity 0 with one
    /// star, index 5 is 5 / 2 = 2 with two stars, index 6 is rarity 3 with one. Seven values thus
    /// match the seven rows of the pit stop window.
    /// </summary>
    private static TruckItemsGenData Chances(int level, params float[] chances) =>
        new()
        {
            Level = level,
            ItemsGenDatas =
            [
                .. chances.Select(
                    (chance, i) =>
                        new TruckItemGenData
                        {
                            Rarity = (ItemRarity)(i / 2),
                            Stars = i % 2 + 1,
                            Chance = chance,
                        }
                ),
            ],
        };

    /// <summary>
    /// The position is the rarity's number, so Box(4, 1, 0.1f) gives 4 of rarity 0, 1 of rarity 1
    /// and 0.1 of rarity 2. Counts may be fractions, and a zero still makes an entry.
    /// </summary>
    private static GarageLootboxData Box(params float[] counts) =>
        new()
        {
            Items =
            [
                .. counts.Select(
                    (count, i) => new GarageLootboxItemData { RarityType = (GarageItemRarityType)i, Count = count }
                ),
            ],
        };
}
