/*
 * Describes the rows of game data behind cities, player tasks and the newcomers' pass. Each row
 * type exposes its own number as ID through IGameDataTypeInt, while missions have no such ID and
 * live inside the row of their day.
 */
using Game;

namespace GameData;

/// <summary>A city. The row -1 stands for the city after the last one.</summary>
public class PrestigeData : IGameDataTypeInt
{
    public int LocationTier;
    public double PriceSoft;
    public int PriceMedals;
    public int ModLocation = 1;
    public int ModShow = 1;
    public double StartingSoftCurrency;
    /// <summary>
    /// A city makes resources whose ResSeq is up to this value, inclusive: PrestigeController moves
    /// on to the next row only when the value is lower than the ResSeq.
    /// </summary>
    public int MaxResSeq;
    public string Reward = "";
    public int RewardTruck;
    /// <summary>
    /// Unlock and Value belong together by number. GetRewards tests the Unlock alone, so of four
    /// pairs with only Unlock2 set to "0" three remain, in order.
    /// </summary>
    public string Unlock1 = "";
    public string Value1 = "";
    public string Unlock2 = "";
    public string Value2 = "";
    public string Unlock3 = "";
    public string Value3 = "";
    public string Unlock4 = "";
    public string Value4 = "";
    public int ID => LocationTier;

    /// <summary>What the city opens, line by line; "0" is an empty line.</summary>
    public IEnumerable<(string Unlock, string Value)> GetRewards() =>
        new[] { (Unlock1, Value1), (Unlock2, Value2), (Unlock3, Value3), (Unlock4, Value4) }.Where(line =>
            line.Item1 != "0"
        );
}

public class PlayerTaskData : IGameDataTypeInt
{
    public int TaskNumber;
    public string Object = "";
    public string Main = "";
    public string TaskType = "";
    public double Target;
    public string RewardType = "";
    public double Reward;
    public string RewardInfo = "";
    public string Description = "";
    public int Prestige;
    public int ID => TaskNumber;
}

public class NewbiePassTaskData : IGameDataTypeInt
{
    public int Day;
    public NewbiePassMissions[] Missions = [];
    public int ID => Day;
}

public class NewbiePassMissions
{
    public int MissionID;
    public TaskType Object;
    public string Target = "";
    public int Reward;
    public string Icon = "";
}

public class NewbiePassRewards : IGameDataTypeInt
{
    public int Number;
    public int Threshold;
    public string Reward = "";
    public int RewardValue;
    public int ID => Number;
}
