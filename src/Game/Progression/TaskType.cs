namespace Game;

/// <summary>What a mission of the newcomers' pass asks for.</summary>
public enum TaskType
{
    Login,
    Prestige,
    WinBoss,
    EquipRizozorCommon,
    EquipRizozorRare,
    EquipRizozorEpic,
    EquipRizozorLevelAll,
    SpendTruckParts,
    SpendTokens,
    SpendHard,
    OpenLootbox,
    Build,
    DerbyLevel,
    PitstopLevel,
    EquipGarageRare,
    EquipGarageEpic,
    AnyGarageLevel,
    AnyOrder,
    VipOrder,
    DoubleOrder,
    GarageOrder,
    GetStickersRare,
    GetStickersEpic,
    TotalStickers,
    AnyStickerLevel,
    LevelTimeManager,
    LevelStorageManager,
    LevelBaseField1Manager,
    LevelBaseField4Manager,
    TotalManagers,
}

/// <summary>How far a mission or a reward of the newcomers' pass is.</summary>
public enum TaskState
{
    Blocked,
    Active,
    Ready,
    Completed,
}
