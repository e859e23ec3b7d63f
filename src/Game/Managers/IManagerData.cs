namespace GameData;

/// <summary>A manager's row of the tables. The price of the next level stands in that level's row.</summary>
public interface IManagerData : Game.IGameDataTypeString
{
    int MaximumLevel { get; }
    int UpgradeCardCostAtLevel(int level);
    int UpgradeCoinCostAtLevel(int level);
}

/// <summary>What the levels of all kinds of managers have in common.</summary>
public interface IManagerLevelData
{
    int Level { get; }
    int CardCost { get; }
    int CoinCost { get; }
}

/// <summary>A row with levels of one kind, which may stand in any order.</summary>
public interface IManagerData<out TLevel> : IManagerData
    where TLevel : class, IManagerLevelData
{
    TLevel[] Levels { get; }

    int IManagerData.MaximumLevel
    {
        get
        {
            int most = 0;
            foreach (var row in Levels)
                most = Math.Max(most, row.Level);
            return most;
        }
    }

    int IManagerData.UpgradeCardCostAtLevel(int level) => this.AtLevel(level + 1)?.CardCost ?? 0;

    int IManagerData.UpgradeCoinCostAtLevel(int level) => this.AtLevel(level + 1)?.CoinCost ?? 0;
}

public static class ManagerLevels
{
    /// <summary>None for level 0 and beyond the top. Incomes ask in every frame, so no lambda is made here.</summary>
    public static TLevel? AtLevel<TLevel>(this IManagerData<TLevel> data, int level)
        where TLevel : class, IManagerLevelData
    {
        foreach (var row in data.Levels)
        {
            if (row.Level == level)
                return row;
        }
        return null;
    }
}
