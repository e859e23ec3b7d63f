namespace Game;

/// <summary>The kinds of tasks, as saves know them.</summary>
public static class CarTaskIds
{
    public const string
        FieldPathTask = "FieldPathTask", FromFieldToStoragePathTask = "FromFieldToStorage", StoragePathTask = "StoragePathTask", StationPathTask = "StationPathTask", WaterStationPathTask = "WaterStationPathTask",
        ReturnToHangarTask = "ReturnToHangarTask", EquipToolTask = "EquipToolTask", UnequipToolTask = "UnequipToolTask", HarvestPackTask = "HarvestPackTask", WaterPackTask = "WaterPackTask", RefillWaterTask = "RefillWaterTask",
        LoadFromStorageTask = "LoadFromStorageTask", LoadForStationFromStorageTask = "LoadForStationForStorageTask", UnloadToStorageTask = "UnloadToStorageTask", UnloadToStationTask = "UnloadToStationTask", LoadFromStationTask = "LoadFromStationTask",
        WaitForResourceAtStation = "WaitForResourceAtStation", WaitForResourceInStorageTask = "WaitForResourceInStorageTask";
}
