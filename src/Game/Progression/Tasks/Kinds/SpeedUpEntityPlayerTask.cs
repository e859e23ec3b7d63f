/*
 * Gives its base FactorySpeedUpgraded as the trigger and CurrentGrowthLevel, not CurrentLevel, as
 * the level to go by.
 */
namespace Game;

public sealed class SpeedUpEntityPlayerTask : UpgradeEntityPlayerTask
{
    public SpeedUpEntityPlayerTask(PlayerTaskData data, IFactoryController factories)
        : base(data, factories) => factories.FactorySpeedUpgraded += OnUpgraded;

    protected override int LevelOf(BaseFactory building) => building.CurrentGrowthLevel;
}
