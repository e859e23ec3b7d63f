/*
 * Builds a BattleRaceView on its own so that derived tests can drive it directly. The constructor
 * makes it from its template, hands it fixed modifiers, sets the rival's model, activates it and
 * lets the game run on before a test begins. What the stage reports lands in Arrivals and the two
 * health lists, which tests read back.
 */
using Engine;
using Game;
using GameData;

namespace Tests.Race;

/// <summary>The Derby's open stage with nothing round it; the test stands in for the controller.</summary>
public abstract class RaceStageTest : GameTest
{
    protected RaceStageTest()
    {
        View = Assets.Require<Template<BattleRaceView>>(BattleRaceView.Path).Make();
        View.Node.Position = CarRaceController.ScenePlace;
        // The lists take values in the order they are told, so any told during this set-up stand
        // before a test's own.
        View.Init(
            _ => Arrivals++,
            new()
            {
                StunCounts = 1,
                BurnCounts = 2,
                CritMod = 2,
                ComboChance = 0.5f,
                BurnDmgMod = 0.1f,
            },
            false,
            new() { MinimalDmg = 1, MaxDmg = 1 },
            PlayerHealth.Add,
            BossHealth.Add
        );
        View.SetBossModel("BOSS_1");
        View.Activate();
        Game.Run(1);
    }

    protected BattleRaceView View { get; }
    protected List<float> PlayerHealth { get; } = [];
    protected List<float> BossHealth { get; } = [];
    protected int Arrivals { get; private set; }

    /// <summary>100 hit points and an attack of 30, besides the perks.</summary>
    protected static PlayerValues Player(ItemData? perks = null) => new(perks ?? new(""), 100, 30, 1, 1);

    protected static TruckBossesData Rival(float damage = 10) =>
        new()
        {
            Id = "7",
            HP = 100,
            Damage = damage,
        };
}
