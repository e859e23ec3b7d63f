/*
 * Fills the gallery with playable scenes of the Derby: the road of each town after the first, a
 * pit stop and seven fights. Add only registers lambdas, so nothing is built until one of them
 * runs. Open builds the fighting panel and the road and wires them together, and PitStop and Fight
 * carry on from the pair it returns. With no controller to take turns, Fight's local NextTurn
 * hands itself to each hit and so keeps the fight going.
 */
using Engine;
using Game;
using GameData;

namespace Content;

/// <summary>The Derby's stage without its controller, for the gallery. Each piece plays on: look at it at several times.</summary>
internal static class RaceStageSamples
{
    private static readonly TruckBasicData.Perks Perks = new()
    {
        StunCounts = 1,
        BurnCounts = 2,
        CritMod = 1.5f,
        ComboChance = 0.5f,
        BurnDmgMod = 0.06f,
    };
    private static readonly TruckBasicData.Spread Spread = new() { MinimalDmg = 0.9f, MaxDmg = 1.1f };
    private static readonly string[] Outfits = ["common_1", "rare_1", "epic_1", "tempered_1"];

    public static void Add()
    {
        // Open looks up Outfits[town - 2], so town 2 wears common_1 and town 5 tempered_1; town 1
        // would ask for index -1 and throw.
        foreach (var town in TownDesign.All.Skip(1))
            Gallery.Add($"Derby/Road/{town.Number}", (screen, world) => Open(screen, world, town.Number));
        Gallery.Add("Derby/PitStop", (screen, world) => PitStop(Open(screen, world, 2).View));
        Gallery.Add(
            "Derby/Battle/Victory",
            (screen, world) => Fight(screen, world, 2, "1", new("") { ClearDamage = 2000 })
        );
        Gallery.Add(
            "Derby/Battle/Defeat",
            (screen, world) => Fight(screen, world, 3, "5", new("") { ClearHP = -1800 })
        );
        Gallery.Add("Derby/Battle/Crit", (screen, world) => Fight(screen, world, 3, "6", new("") { Crit = 100 }));
        Gallery.Add(
            "Derby/Battle/Stun",
            (screen, world) => Fight(screen, world, 4, "9", new("") { Stun = 100, Steal = 30 })
        );
        Gallery.Add(
            "Derby/Battle/Stunned",
            (screen, world) => Fight(screen, world, 2, "8", new(""), new() { Stun = 100, Burn = 100 })
        );
        Gallery.Add(
            "Derby/Battle/Burn",
            (screen, world) => Fight(screen, world, 5, "11", new("") { Burn = 100, Regen = 5 })
        );
        Gallery.Add(
            "Derby/Battle/Dodge",
            (screen, world) => Fight(screen, world, 5, "extra", new("") { Dodge = 100, Combo = 100 })
        );
    }

    private static (BattleRaceView View, FightingPanel Panel) Open(Rect screen, Node world, int town)
    {
        var panel = new Template<FightingPanel>(() => BattleHud.Panel(screen)).Make();
        var view = new Template<BattleRaceView>(() => RaceStage.Build(town)).Make(world);
        panel.Init();
        // The view is handed the two health bars' own TakeDamage methods, which is how a hit on
        // the road reaches the panel.
        view.Init(
            _ => ChangeParts(view),
            Perks,
            false,
            Spread,
            panel.PlayerHealth.TakeDamage,
            panel.BossHealth.TakeDamage
        );
        view.SetDialogsView(panel.PlayerDialogEffect, panel.BossDialogEffect);
        foreach (var slot in Enum.GetValues<ItemType>())
            view.SetDetail($"{slot}_{Outfits[town - 2]}", slot, null, true);
        view.Activate();
        return (view, panel);
    }

    private static void PitStop(BattleRaceView view) => view.StartMining(null!, true);

    /// <summary>
    /// Chained by callbacks: the trunk goes on, its callback puts on the wheels, and theirs resumes
    /// the race. Without the innermost one nothing here would resume it.
    /// </summary>
    private static void ChangeParts(BattleRaceView view) =>
        view.SetDetail(
            "trunk_common_2",
            ItemType.Trunk,
            () => view.SetDetail("wheels_rare_1", ItemType.Wheels, () => view.ResumeRace(null), false),
            false
        );

    private static void Fight(
        Rect screen,
        Node world,
        int town,
        string rivalId,
        ItemData perks,
        TruckBossesData? rivalPerks = null
    )
    {
        var (view, panel) = Open(screen, world, town);
        var player = new PlayerValues(perks, 1840, 212, 1, 4);
        var rival = rivalPerks ?? new();
        rival.Id = rivalId;
        // The models run from boss_1 to boss_12, so a rival called "extra" has to borrow a number
        // for its looks.
        rival.SpriteName = rivalId == "extra" ? "7" : "";
        rival.HP = 1650;
        rival.Damage = 196;
        // False at first because NextTurn flips it before it strikes: the first CarHit gets true,
        // the second false.
        bool isPlayerMove = false;
        panel.Node.Active = true;
        panel.SetPlayerData(player.BattleRate, player.HP);
        panel.SetBossPower(rival.Power(1, 4, 0), rival.Id, rival.Sprite, rival.HP);
        view.SetBossModel("boss_" + rival.Sprite);
        view.StartBoss(rival, player, NextTurn, null);

        void NextTurn()
        {
            isPlayerMove = !isPlayerMove;
            // NextTurn is passed on as the callback that brings the next turn; the other callback
            // ends the chain by hiding the panel.
            Tween.Call(view, 0, () => view.CarHit(isPlayerMove, NextTurn, () => panel.Node.Active = false));
        }
    }
}
