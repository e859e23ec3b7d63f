namespace Game;

/// <summary>
/// The owner of one kind of production lines: fields for resources of grade 1, stations for all others.
/// </summary>
public interface IFactory
{
    void InitFactory();
    void LoadData();
    float GetGrowthTime(BaseFactory factory);
    double GetIncome(BaseFactory factory, bool actual);

    /// <summary>What it would earn at that quality level, if the tiers reached by then multiplied it so.</summary>
    double GetIncome(BaseFactory factory, int level, float macroModTotal, bool actual);
    float GetGrowthTime(ResourceData resourceData);
    double GetIncome(ResourceData resourceData, bool actual);
    double GetTotalIncome();
    int GetMinuteGrowth(ResourceData resourceData);
    double GetResourcePrice(ResourceData resourceData);
    double GetResourcePrice(Resource resource);
    BaseFactory? GetFactory(ResourceData outResourceData);
    float GetGrowthTimeNext(BaseFactory factory);
}
