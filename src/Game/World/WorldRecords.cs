/*
 * Defines the rows of the game's tables as plain mutable records, each with the ID by which it is
 * keyed. Fields and stations share IFactoryData, whose default methods turn six of the row's
 * numbers into prices and income, so the formulas exist once. Markups are nested: one row per
 * resource type, with a list of grades inside.
 */
using Game;

namespace GameData;

public class ResourceData : IGameDataTypeString
{
    public string ResId = "";
    public int ResType;
    public int Grade;
    public int ResSeq;
    public int ResRep;
    public string ResMaterial = "";

    public string ID => ResId;
    /// <summary>
    /// The cast is unchecked: a number without a matching enum member is kept and only shows up as
    /// a bare number in DebugString.
    /// </summary>
    public ResourceType ResourceType => (ResourceType)ResType;
    public string DebugString => $"{ResourceType}, Grade: {Grade}, Seq: {ResSeq}";
}

/// <summary>What a building and its levels cost and bring, whatever it makes.</summary>
public interface IFactoryData
{
    /// <summary>
    /// QualityPrice raises this to BaseLevelCost + ModLevelCost * level: with 2 and 0.5, level 4
    /// gives 2.718^4, about 54.6. Putting Math.E here would shift the prices slightly.
    /// </summary>
    private const float LevelCostCoefficient = 2.718f;

    double BuildCost { get; }
    /// <summary>
    /// Income grows by a fixed step and not by a factor: 10 with a ModIncome of 2 gives 16 at level
    /// 3.
    /// </summary>
    double BaseIncome { get; }
    float ModIncome { get; }
    float BaseLevelCost { get; }
    float ModLevelCost { get; }
    /// <summary>
    /// The price of growth at level 1, because GrowthPrice uses level - 1 as exponent; 100 with a
    /// ModSpeedCost of 1.5 gives 225 at level 3.
    /// </summary>
    float BaseSpeedCost { get; }
    float ModSpeedCost { get; }

    /// <summary>The price of the quality level after the given one.</summary>
    double QualityPrice(int level) => Math.Pow(LevelCostCoefficient, BaseLevelCost + (double)ModLevelCost * level);

    /// <summary>The price of the growth level after the given one.</summary>
    double GrowthPrice(int level) => (double)BaseSpeedCost * MathF.Pow(ModSpeedCost, level - 1);

    /// <summary>The income of a minute, before everything that multiplies it.</summary>
    double Income(int level) => BaseIncome + ModIncome * level;
}

public class FieldData : IGameDataTypeString, IFactoryData
{
    public string FieldId = "";
    public double BuildCost;
    public string ResId = "";
    public int BaseSlots;
    public float PriceMod;
    public float BaseGrow;
    public double BaseIncome;
    public float ModIncome;
    public float BaseLevelCost;
    public float ModLevelCost;
    public float BaseSpeedCost;
    public float ModSpeedCost;
    public int Pack;
    public float HarvestTimer;
    public float HarvestUp;
    public string ID => FieldId;
    /// <summary>
    /// Public fields cannot implement interface properties, hence these explicit forwards. The
    /// price methods are reached through an IFactoryData reference, not through FieldData itself.
    /// </summary>
    double IFactoryData.BuildCost => BuildCost;
    double IFactoryData.BaseIncome => BaseIncome;
    float IFactoryData.ModIncome => ModIncome;
    float IFactoryData.BaseLevelCost => BaseLevelCost;
    float IFactoryData.ModLevelCost => ModLevelCost;
    float IFactoryData.BaseSpeedCost => BaseSpeedCost;
    float IFactoryData.ModSpeedCost => ModSpeedCost;
}

public class StationData : IGameDataTypeString, IFactoryData
{
    public string StationId = "";
    public float BuildCost;
    public string ResInId = "";
    public string ResOutId = "";
    public int BaseCrops;
    public int BaseGrow;
    public float ModGrow;
    public double BaseIncome;
    public float ModIncome;
    public float BaseLevelCost;
    public float ModLevelCost;
    public float BaseSpeedCost;
    public float ModSpeedCost;
    public string ID => StationId;
    /// <summary>
    /// Widens the float field to the double that the interface asks for.
    /// </summary>
    double IFactoryData.BuildCost => BuildCost;
    double IFactoryData.BaseIncome => BaseIncome;
    float IFactoryData.ModIncome => ModIncome;
    float IFactoryData.BaseLevelCost => BaseLevelCost;
    float IFactoryData.ModLevelCost => ModLevelCost;
    float IFactoryData.BaseSpeedCost => BaseSpeedCost;
    float IFactoryData.ModSpeedCost => ModSpeedCost;
}

public class FactoryMacrosData : EntityLevelsData<FactoryMacrosLevelData>;

public class FactoryMacrosLevelData
{
    public int MicroCountRequired;
    public float Mod;
    public float Total;
}

public class ResourceMarkupData : IGameDataTypeInt
{
    public int ResourceType;
    public ResourceMarkupGradeData[] Grades = [];
    public int ID => ResourceType;

    /// <summary>
    /// The first row with the grade wins if there are duplicates; a grade without a row gives 1,
    /// which changes no price.
    /// </summary>
    public float GetMarkup(int grade) => Array.Find(Grades, row => row.Grade == grade)?.Markup ?? 1;
}

public class ResourceMarkupGradeData
{
    public int Grade;
    public float Markup;
}

public class POIData : IGameDataTypeString
{
    public string Id = "";
    public int Limit;
    public double Cost;
    public bool IsManaged;
    public string ID => Id;
}

public class ProductionBuildings : IGameDataTypeString
{
    public string ID_factory = "";
    public int Prestige;
    public string Product = "";
    public string Prev = "";
    public string ID => ID_factory;
}
