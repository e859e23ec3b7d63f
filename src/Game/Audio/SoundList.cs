/*
 * Builds one fixed table that pairs each sound name with the kind of place where it is heard. Each
 * turns a kind and its names into pairs, and All joins these groups once, when the class is first
 * used.
 */
namespace Game;

/// <summary>Every sound that is set off by its name, and where it is heard. Its clip has the same name.</summary>
public static class SoundList
{
    /// <summary>
    /// The names must match the triggers that the car audio classes pass on, letter for letter.
    /// Some of those are put together at run time: the material "Wood" gives "ResourceWoodDrop", so
    /// a new material needs its own entry.
    /// </summary>
    public static IReadOnlyList<(string Name, string Kind)> All { get; } =
    [
        .. Each(
            "GlobalSound",
            "AnyButtonClick",
            "BuyButtonClick",
            "UpgradeButtonClick",
            "WindowOpen",
            "WindowClose",
            "Reward",
            "BoxLand",
            "BoxBurst",
            "PickupPurchase",
            "TruckPurchase",
            "JeepPurchase",
            "WaterCarPurchase",
            "BoosterNitro",
            "OrderTruckArrive",
            "OrderTruckDepart"
        ),
        .. Each(
            "LocalSound",
            "CashGain",
            "BuildTrigger",
            "CarEngineSpeedUp",
            "CarEngineSlowDown",
            "CarHarvestEggsStart",
            "CarToolEquip",
            "CarToolUnequip",
            "ResourceUnload",
            "ResourceStrawDrop",
            "ResourceTrayDrop",
            "ResourceSackDrop",
            "ResourceWoodDrop",
            "ResourceGlassDrop",
            "ResourceCubeDrop",
            "ResourceCanDrop",
            "ResourceSoftDrop"
        ),
        .. Each(
            "LocalAmbient",
            "OrderTruckIdle",
            "CarEngineLoopAmbient",
            "CarHarvestEggs",
            "CarHarvestWheat",
            "CarWaterField"
        ),
        .. Each("GlobalAmbient", "Ambiance"),
        .. Each("Music", "MainMusic", "DerbyMusic"),
    ];

    /// <summary>
    /// The kind comes first as an argument but second in the pair: "GlobalAmbient" with "Ambiance"
    /// gives ("Ambiance", "GlobalAmbient").
    /// </summary>
    private static IEnumerable<(string Name, string Kind)> Each(string kind, params string[] names) =>
        names.Select(name => (name, kind));
}
