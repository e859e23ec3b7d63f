/*
 * Turns a fixed list of triggers, grouped by kind, into SoundData and replaces what the table held
 * before.
 */
namespace DataTool;

/// <summary>How each sound is played. Clips are named after what triggers them.</summary>
internal static class Sounds
{
    /// <summary>
    /// Each trigger also becomes its row's AudioID, so it belongs under one kind only; a second
    /// listing would give two rows with the same ID.
    /// </summary>
    private static readonly (string Kind, string[] Triggers)[] Kinds =
    [
        ("GlobalSound",
        [
            "AnyButtonClick", "BuyButtonClick", "UpgradeButtonClick", "WindowOpen", "WindowClose", "Reward", "BoxLand", "BoxBurst",
            "PickupPurchase", "TruckPurchase", "JeepPurchase", "WaterCarPurchase", "BoosterNitro", "OrderTruckArrive", "OrderTruckDepart",
        ]),
        ("LocalSound",
        [
            "CashGain", "BuildTrigger", "CarEngineSpeedUp", "CarEngineSlowDown", "CarHarvestEggsStart", "CarToolEquip", "CarToolUnequip", "ResourceUnload",
            "ResourceStrawDrop", "ResourceTrayDrop", "ResourceSackDrop", "ResourceWoodDrop", "ResourceGlassDrop", "ResourceCubeDrop", "ResourceCanDrop", "ResourceSoftDrop",
        ]),
        ("LocalAmbient", ["OrderTruckIdle", "CarEngineLoopAmbient", "CarHarvestEggs", "CarHarvestWheat", "CarWaterField"]),
        ("GlobalAmbient", ["Ambiance"]),
        ("Music", ["MainMusic", "DerbyMusic"]),
    ];

    /// <summary>
    /// Rows keep the order of the list: AnyButtonClick comes first with AudioType GlobalSound,
    /// DerbyMusic last with Music.
    /// </summary>
    public static void Fill(Tables t) => t.SoundData = [.. Kinds.SelectMany(kind => kind.Triggers, (kind, trigger) => new SoundData { AudioID = trigger, AudioType = kind.Kind, Trigger = trigger })];
}
