/*
 * Adds bolts to the truck parts currency, or rolls new parts and fits those that are stronger than
 * what the truck wears.
 */
using Game;

namespace Bench;

/// <summary>Bolts, and parts on the truck.</summary>
internal sealed class RaceShortcuts : IShortcuts
{
    public string Help => "bolts=AMOUNT, parts=COUNT (rolls so many and fits the best)";

    public bool Take(IGetController controllers, string what, string value)
    {
        switch (what)
        {
            case "bolts":
                controllers
                    .Require<ITruckPartsResourceCurrency>()
                    .AddTruckPartsCurrency("", "", "", (int)Arguments.Number(value), "", sendAnalytics: false);
                return true;
            case "parts":
                FitParts(controllers, (int)Arguments.Number(value));
                return true;
            default:
                return false;
        }
    }

    private static void FitParts(IGetController controllers, int count)
    {
        var derby = (CarRaceController)controllers.Require<ICarRaceController>();
        // Each roll is compared with what is equipped at that moment, so once a good part is
        // fitted, a later one has to beat it in turn. A part of equal power is passed over, and a
        // count of zero or less rolls nothing.
        for (int i = 0; i < count; i++)
        {
            var part = derby.CreateItem();
            if (derby.ComparePowerWithEquippedItem(part) <= 0)
                continue;
            derby.SetNewItem(part);
            derby.SetDetail(part.Name, part.Type);
        }
    }
}
