/*
 * Names each kind of task by the text that restoring compares with the saved ID, as
 * EquipToolCarTask and FieldWorkCarTask do. The values must stay as they are, or existing saves
 * are no longer recognised; the constants' own names can change freely.
 */
namespace Game;

/// <summary>The kinds of tasks, as saves know them.</summary>
public static class CarTaskIds
{
    public const string FieldPathTask = "FieldPathTask";
    /// <summary>
    /// The saved text is shorter than the constant's name; only the text counts for saves.
    /// </summary>
    public const string FromFieldToStoragePathTask = "FromFieldToStorage";
    public const string StoragePathTask = "StoragePathTask";
    public const string StationPathTask = "StationPathTask";
    public const string WaterStationPathTask = "WaterStationPathTask";
    public const string ReturnToHangarTask = "ReturnToHangarTask";
    public const string EquipToolTask = "EquipToolTask";
    public const string UnequipToolTask = "UnequipToolTask";
    public const string HarvestPackTask = "HarvestPackTask";
    public const string WaterPackTask = "WaterPackTask";
    public const string RefillWaterTask = "RefillWaterTask";
    public const string LoadFromStorageTask = "LoadFromStorageTask";
    /// <summary>
    /// Here too the saved text differs from the name, so don't derive one from the other.
    /// </summary>
    public const string LoadForStationFromStorageTask = "LoadForStationForStorageTask";
    public const string UnloadToStorageTask = "UnloadToStorageTask";
    public const string UnloadToStationTask = "UnloadToStationTask";
    public const string LoadFromStationTask = "LoadFromStationTask";
    public const string WaitForResourceAtStation = "WaitForResourceAtStation";
    public const string WaitForResourceInStorageTask = "WaitForResourceInStorageTask";
}
