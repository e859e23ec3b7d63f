/*
 * Tells a stat row whether it shows speed, a perk or a resistance.
 */
namespace Game;

public enum StatType
{
    Basic,
    Attack,
    Ressistance,
}
