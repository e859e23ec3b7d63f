using Engine;

namespace Game;

/// <summary>What hit points, attack and perks count for in a power rating. Parts, trucks and rivals all read it here.</summary>
public sealed partial class CarRaceController
{
    private const float PerCent = 100;
    private const float UnlimitedPerks = 100;

    static CarRaceController() =>
        Host.Fresh(() =>
        {
            SetRating(new(), UnlimitedPerks);
            RarityMod = 0;
        });

    public static float HpMod { get; private set; }
    public static float DamageMod { get; private set; }
    public static float PerksMod { get; private set; }

    /// <summary>In per cent.</summary>
    public static float MaxPerkValue { get; private set; } = UnlimitedPerks * PerCent;

    public static double PowerOf(TruckBossesData rival) => rival.Power(HpMod, DamageMod, PerksMod);

    /// <summary>The most that a perk can reach is given as a share of 1.</summary>
    public static void SetRating(TruckBasicData.Rating rating, float maxPerksValue)
    {
        HpMod = rating.HPMod;
        DamageMod = rating.DmgMod;
        PerksMod = rating.PerkMod;
        MaxPerkValue = maxPerksValue * PerCent;
    }
}
