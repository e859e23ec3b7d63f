/*
 * Describes rows of game data about cars: gear levels, driver grades, purchase costs and the
 * manager levels that grades ask for. Rows that are looked up by key expose it as ID, derived from
 * one of their own fields, so the two cannot drift apart. The driver tables name their columns
 * differently, and DriverTrainingData gives them one common face, so that callers need not know
 * which table a row came from. Levels inside a row are either indexed on first use or picked by
 * city or prestige number.
 */
using System.Globalization;
using Engine;
using Game;

namespace GameData;

public class MachineGearData : EntityLevelsData<MachineGearLevelData>
{
    /// <summary>
    /// Built from LevelData on the first read of GearData and then kept, so a LevelData array
    /// assigned after that read has no effect on it. It is derived, hence not serialized.
    /// </summary>
    [NonSerialized]
    private StringKeyArray<MachineGearLevelData>? _gearData;

    /// <summary>The levels by part: "Gear" for speed, "Hold" for load.</summary>
    public StringKeyArray<MachineGearLevelData> GearData => _gearData ??= new(LevelData);
}

public class MachineGearLevelData : IGameDataTypeString
{
    public string Part = "";
    public float Start;
    public float Upgrade;
    public string ID => Part;
}

/// <summary>What the drivers of one car type earn and cost at one grade.</summary>
public abstract class DriverTrainingData : IGameDataTypeInt
{
    public int Number;
    public int ID => Number;
    /// <summary>
    /// Each subclass answers these three from its own columns, whose names differ from table to
    /// table.
    /// </summary>
    public abstract float Income { get; }
    public abstract float Cost { get; }
    public abstract float Min { get; }
}

public class FieldDriverTrainingData : DriverTrainingData
{
    public float FieldIncome;
    public float FieldCost;
    public float FieldMin;
    public override float Income => FieldIncome;
    public override float Cost => FieldCost;
    public override float Min => FieldMin;
}

public class DeliverDriverTrainingData : DriverTrainingData
{
    public float DelIncome;
    public float DelCost;
    public float DelMin;
    public override float Income => DelIncome;
    public override float Cost => DelCost;
    public override float Min => DelMin;
}

public class StationDriverTrainingData : DriverTrainingData
{
    public float StationIncome;
    public float StationCost;
    public float StationMin;
    public override float Income => StationIncome;
    public override float Cost => StationCost;
    public override float Min => StationMin;
}

public class WaterDriverTrainingData : DriverTrainingData
{
    public float WaterIncome;
    public float WaterCost;
    public float WaterMin;
    public override float Income => WaterIncome;
    public override float Cost => WaterCost;
    public override float Min => WaterMin;
}

public class MachinesPurchasedData : IGameDataTypeString
{
    public CarType CarType;
    public MachinesCostLevelData[] LevelData = [];
    /// <summary>
    /// The key is the text of the enum value, so renaming a member of CarType changes the key under
    /// which its row is found.
    /// </summary>
    public string ID => CarType.ToString();
}

public class MachinesCostLevelData
{
    public int Number;
    public double Cost = 1;
    public int Limit01;
    public int Limit02;
    public int Limit03;
    /// <summary>
    /// Also the answer for every prestige other than 1 to 3, so 0 and 7 both give this limit.
    /// </summary>
    public int Limit04;

    /// <summary>What a car once asked of its manager; today the grades of drivers do.</summary>
    public int GetRequiredManagerLevelByPrestigeOld(int prestige) =>
        prestige switch
        {
            1 => Limit01,
            2 => Limit02,
            3 => Limit03,
            _ => Limit04,
        };
}

public class MachineCostData : EntityLevelsData<MachineCostLevelData>
{
    [NonSerialized]
    private StringKeyArray<MachineCostLevelData>? _costData;
    /// <summary>
    /// Indexed once on first read, like GearData, so LevelData has to be filled before.
    /// </summary>
    public StringKeyArray<MachineCostLevelData> CostData => _costData ??= new(LevelData);
}

public class MachineCostLevelData : IGameDataTypeInt
{
    public int Number;
    public double Cost;
    public int ID => Number;
}

/// <summary>The manager level that a driver grade asks for, by car type and city.</summary>
public class ManagersTransportTiersData : IGameDataTypeString
{
    public int UpgradeLevel;
    public UpgradeTransportTiersData[] LevelData = [];
    /// <summary>
    /// The invariant culture keeps the key the same under every language setting: level 12 is "12".
    /// </summary>
    public string ID => UpgradeLevel.ToString(CultureInfo.InvariantCulture);
}

public class UpgradeTransportTiersData
{
    public CarType CarType;
    public int Prestige01;
    public int Prestige02;
    public int Prestige03;
    public int Prestige04;
    public int Prestige05;
    public int Prestige06;

    /// <summary>Beyond the last city its own level goes on.</summary>
    public int GetRequiredManagerLevelByPrestige(int city)
    {
        int[] levels = [Prestige01, Prestige02, Prestige03, Prestige04, Prestige05, Prestige06];
        // Cities count from 1 and the array from 0, so city 3 reads levels[2], which is
        // Prestige03. City 0, a negative one or city 7 is logged as an error and gets Prestige06.
        if (city >= 1 && city <= levels.Length)
            return levels[city - 1];
        Log.Error("It seems you didn't update the transportation manager tier levels... Returning the last value");
        return Prestige06;
    }
}
