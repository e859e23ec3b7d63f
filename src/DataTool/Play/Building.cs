/*
 * Turns rows of the data tables into buildings that can be priced and run: Building holds what a
 * player changes (level, growth, bought or not) and the tier lookup, while Field and Station
 * supply the formulas from their own rows. City combines Income, Tier, Faster and PriceMod into
 * coins. Nothing is cached, so a change of Level or Growth shows at the next read. A Field also
 * owns its packs, whose flags decide whether they can be harvested or watered.
 */
namespace DataTool.Play;

/// <summary>A part of a field that is watered, ripens and is harvested in one go.</summary>
internal sealed class Pack
{
    /// <summary>
    /// Infinity means that nothing is growing, so a new pack can't count as ripe until a time is
    /// set.
    /// </summary>
    public double RipeAt { get; set; } = double.PositiveInfinity;
    public bool Dry { get; set; } = true;

    /// <summary>A car works on it.</summary>
    public bool Held { get; set; }

    public bool IsRipe(double now) => !Held && RipeAt <= now;

    public bool IsThirsty => Dry && !Held;
}

internal abstract class Building(ResourceData product, FactoryMacrosData tiers)
{
    public string Id => tiers.EntityID;
    public ResourceData Product => product;
    public int Level { get; set; }
    public int Growth { get; set; }
    public bool IsBought { get; set; }

    public abstract double Price { get; }
    public abstract double LevelPrice(int level);
    public abstract double GrowthPrice(int growth);

    /// <summary>Income per minute at a level, before tiers.</summary>
    public abstract double Income(int level);

    /// <summary>Seconds of the work that growth speeds up.</summary>
    public abstract double WorkTime(int growth);

    /// <summary>How much more often that work is done than at growth 1.</summary>
    public abstract double Faster { get; }
    public abstract double PriceMod { get; }

    /// <summary>
    /// Takes the last threshold that the level has reached, so LevelData must be sorted upwards.
    /// With thresholds 10, 25 and 50, level 30 gives the Total of 25, and level 9 gives 1.
    /// </summary>
    public double Tier(int level) =>
        tiers.LevelData.TakeWhile(tier => level >= tier.MicroCountRequired).LastOrDefault()?.Total ?? 1.0;

    public int NextTier(int level) =>
        tiers.LevelData.Select(tier => tier.MicroCountRequired).FirstOrDefault(required => required > level, 4000);

    /// <summary>
    /// The price grows exponentially with the level. The base is 2.718 and not Math.E, so Math.Exp
    /// would give slightly different prices.
    /// </summary>
    protected static double LevelPrice(float first, float mod, int level) =>
        Math.Pow(2.7179999351501465, first + (double)mod * level);
}

internal sealed class Field(FieldData data, ResourceData product, FactoryMacrosData tiers) : Building(product, tiers)
{
    public Pack[] Packs { get; } = [.. Enumerable.Range(0, data.Pack).Select(_ => new Pack())];
    public int Harvesters { get; set; }
    public int Waterers { get; set; }
    public double RipeningTime => data.BaseGrow;

    /// <summary>For the harvest or watering of a pack.</summary>
    public double PackTime => WorkTime(Growth) * data.BaseSlots;

    public override double Price => data.BuildCost;

    public override double LevelPrice(int level) => LevelPrice(data.BaseLevelCost, data.ModLevelCost, level);

    public override double GrowthPrice(int growth) => data.BaseSpeedCost * MathF.Pow(data.ModSpeedCost, growth - 1);

    public override double Income(int level) => data.BaseIncome + data.ModIncome * level;

    /// <summary>
    /// Falls by HarvestUp for each growth above 1, without a lower bound, so growth must stay where
    /// the result is positive. With 4 seconds and 0.5 off, growth 5 takes 2 seconds and Faster is
    /// 2.
    /// </summary>
    public override double WorkTime(int growth) => data.HarvestTimer - data.HarvestUp * (growth - 1);

    public override double Faster => data.HarvestTimer / WorkTime(Growth);
    public override double PriceMod => data.PriceMod;
}

internal sealed class Station(StationData data, ResourceData product, FactoryMacrosData tiers)
    : Building(product, tiers)
{
    public string InputId => data.ResInId;
    public int Room => data.BaseCrops;
    public int Waiting { get; set; }
    public int Made { get; set; }
    public double WorkEnds { get; set; }
    public int Jeeps { get; set; }

    public override double Price => data.BuildCost;

    public override double LevelPrice(int level) => LevelPrice(data.BaseLevelCost, data.ModLevelCost, level);

    public override double GrowthPrice(int growth) => data.BaseSpeedCost * MathF.Pow(data.ModSpeedCost, growth - 1);

    public override double Income(int level) => data.BaseIncome + data.ModIncome * level;

    public override double WorkTime(int growth) => data.BaseGrow - data.ModGrow * (growth - 1);

    public override double Faster => data.BaseGrow / WorkTime(Growth);
    /// <summary>
    /// Minutes of work at growth 1, which turn income per minute into the price of one unit: 90
    /// seconds make 1.5.
    /// </summary>
    public override double PriceMod => data.BaseGrow / 60.0;
}
