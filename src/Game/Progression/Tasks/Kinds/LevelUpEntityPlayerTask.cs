/*
 * Gives its base FactoryLevelUpgraded as the trigger and the building's CurrentLevel as the level
 * to go by.
 */
namespace Game;

public sealed class LevelUpEntityPlayerTask : UpgradeEntityPlayerTask
{
    public LevelUpEntityPlayerTask(PlayerTaskData data, IFactoryController factories)
        : base(data, factories) => factories.FactoryLevelUpgraded += OnUpgraded;

    protected override int LevelOf(BaseFactory building) => building.CurrentLevel;
}
