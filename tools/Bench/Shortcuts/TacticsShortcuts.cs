/*
 * Gives coupons or a tactics card straight through the game's controllers; an unknown step changes
 * nothing and answers false.
 */
using Game;

namespace Bench;

/// <summary>Tactics cards and what buys them.</summary>
internal sealed class TacticsShortcuts : IShortcuts
{
    public string Help => "coupons=AMOUNT, tactic=ID (one copy as a present)";

    public bool Take(IGetController controllers, string what, string value)
    {
        switch (what)
        {
            case "coupons":
                int amount = (int)Arguments.Number(value);
                controllers.Require<ITacticsCouponsCurrency>().AddTacticsCoupons("", "", "", amount, "", false);
                return true;
            case "tactic":
                // The ID goes on as it was typed, and the 1 after it is the single copy that the
                // help promises.
                controllers.Require<ITruckTactics>().AddTacticsById("bench", "bench", "", value, 1, "free");
                return true;
            default:
                return false;
        }
    }
}
