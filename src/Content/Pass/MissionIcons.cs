/*
 * Builds the one table in which missions find their pictures by id. Build joins three sources: the
 * fixed pairs of kind and icon, the names of two lootbox enums, and four managers. PassFeature
 * registers the result under NewbieMissionReward.IconsPath and lists it as a required asset.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The pictures of missions: by their kind, their box or their manager.</summary>
internal static class MissionIcons
{
    private static readonly (TaskType Kind, string Icon)[] OfKinds =
    [
        (TaskType.Login, "pass"),
        (TaskType.Prestige, "town"),
        (TaskType.WinBoss, "fist"),
        (TaskType.EquipRizozorCommon, "wheels"),
        (TaskType.EquipRizozorRare, "engine"),
        (TaskType.EquipRizozorEpic, "charger"),
        (TaskType.EquipRizozorLevelAll, "steer"),
        (TaskType.SpendTruckParts, "bolts"),
        (TaskType.SpendTokens, "coffee"),
        (TaskType.SpendHard, "crystals"),
        (TaskType.Build, "buildings"),
        (TaskType.DerbyLevel, "derby"),
        (TaskType.PitstopLevel, "spanner"),
        (TaskType.EquipGarageRare, "garage"),
        (TaskType.EquipGarageEpic, "garage"),
        (TaskType.AnyGarageLevel, "star"),
        (TaskType.AnyOrder, "orders"),
        (TaskType.VipOrder, "vip"),
        (TaskType.DoubleOrder, "income"),
        (TaskType.GarageOrder, "truck"),
        (TaskType.GetStickersRare, "cardRare"),
        (TaskType.GetStickersEpic, "cardEpic"),
        (TaskType.TotalStickers, "coupons"),
        (TaskType.AnyStickerLevel, "cardLegendary"),
        (TaskType.TotalManagers, "managers"),
    ];

    private static readonly string[] Managers = ["Time", "Storage", "BaseField1", "BaseField4"];

    public static SpriteHolderbyId Build()
    {
        // The names come straight from the enums, so a new lootbox member needs a picture of the
        // same name under "Icons/".
        string[] boxes = [.. Enum.GetNames<LootboxesType>(), .. Enum.GetNames<Enums.GarageLootboxType>()];
        // Kinds and boxes have lower-case ids, the same in every culture, while their paths keep
        // their case: WinBoss becomes "winboss" with "Icons/fist". Managers keep their case in the
        // id too: Time becomes "LevelTimeManager" with "Portraits/Time.Manager".
        return new([
            .. OfKinds.Select(one => Entry(one.Kind.ToString().ToLowerInvariant(), "Icons/" + one.Icon)),
            .. boxes.Select(box => Entry(box.ToLowerInvariant(), "Icons/" + box)),
            .. Managers.Select(name => Entry($"Level{name}Manager", $"Portraits/{name}.Manager")),
        ]);
    }

    private static SpriteByIdHolder Entry(string id, string path) => new(id, Assets.Require<Sprite>(path));
}
