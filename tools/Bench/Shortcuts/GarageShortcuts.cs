/*
 * Answers find, furnish and findbox by calling the garage controller directly. Take returns true
 * once it knows the step, even if the garage did not take the item.
 */
using Game;

namespace Bench;

/// <summary>Finds and their boxes.</summary>
internal sealed class GarageShortcuts : IShortcuts
{
    public string Help =>
        "find=ID (as a present), furnish=ID (the same, and put up), findbox=TYPE (opens a garage box)";

    public bool Take(IGetController controllers, string what, string value)
    {
        var garage = (GarageController)controllers.Require<IGarageController>();
        switch (what)
        {
            case "find":
                garage.TryAddGarageItem(value);
                return true;
            case "furnish":
                // The item is looked up only after it was added, since First throws when no item
                // has that ID.
                if (garage.TryAddGarageItem(value))
                    garage.SetGarageItemInUse(garage.GetAllItems().First(item => item.ID == value), true);
                return true;
            case "findbox":
                // Parse throws on a name that the enum does not have.
                var type = Enum.Parse<Enums.GarageLootboxType>(value);
                garage.OpenGarageItemsLootbox("bench", "bench", "bench", type, LootboxActionBy.free, "free", 1, null);
                return true;
            default:
                return false;
        }
    }
}
