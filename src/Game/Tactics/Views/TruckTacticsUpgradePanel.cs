/*
 * Fills the reveal with one view for each upgrade, showing the old and new level; the caller opens
 * the panel afterwards, as DisplayUpgradedItems does.
 */
namespace Game;

/// <summary>What upgrading all cards at once has done.</summary>
public sealed class TruckTacticsUpgradePanel : TruckTacticsRevealPanel<TruckTacticsUIItemViewUpgrade>
{
    public void SetRewards(IReadOnlyList<TacticsUpgrade> upgrades, double previousPower, double powerGain)
    {
        BeginRewards(previousPower, powerGain);
        foreach (var upgrade in upgrades)
            AddView(upgrade.Card).SetLevelUpgrade(upgrade.OldLevel, upgrade.NewLevel);
    }
}
