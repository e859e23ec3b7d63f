/*
 * Reads a VIP manager's effects from the level table in his data and carries the end of his
 * cooldown in the snapshot. Upgrade can pin the present level in _cachedLevel before the level
 * rises. CurrentReward and CurrentCooldown use the pinned level until ClearCache drops it, whereas
 * Effect1 and Effect2 follow the real level at once.
 */
namespace Game;

/// <summary>
/// A manager of the club, who is always unlocked. A giver's reward that waits is paid at the level at which it was
/// earned.
/// </summary>
public sealed class VipManager(
    VipManagerData managerData,
    ManagerTierData? tierData,
    int currentTier,
    ManagerSnapshot? snapshot
) : ManagerBase<VipManagerData>(managerData, tierData, currentTier, snapshot), IVipManager
{
    private int? _cachedLevel;

    public override ManagerCardRarity CardRarity => ManagerCardRarity.Legendary;
    public override bool IsUnlocked => true;
    public string Id => ID;
    public VipManagerType ManagerType => Data.type;
    /// <summary>
    /// The second pattern is a range over the enum's numbers: CardWorkshop, CardSales, CardTrees
    /// and Module.
    /// </summary>
    public bool IsGiver =>
        ManagerType is VipManagerType.Hard or (>= VipManagerType.CardWorkshop and <= VipManagerType.Module);
    public float Effect1 => Data.AtLevel(Level)?.Effect1 ?? 1;
    public float NextLevelEffect1 => Data.AtLevel(Level + 1)?.Effect1 ?? 0;
    public float Effect2 => Data.AtLevel(Level)?.Effect2 ?? 1;
    public float NextLevelEffect2 => Data.AtLevel(Level + 1)?.Effect2 ?? 0;
    public float CurrentReward => Data.AtLevel(_cachedLevel ?? Level)?.Effect1 ?? 1;
    public float CurrentCooldown => Data.AtLevel(_cachedLevel ?? Level)?.Effect2 ?? 1;
    public GameTimestamp? CooldownEnd { get; set; } = snapshot?.CooldownEnd;

    public override void Upgrade(bool force)
    {
        // A cooldown that was never set counts as finished.
        bool isRewardWaiting = CooldownEnd is null || GameTime.Now.IsAfter(CooldownEnd);
        // Must run before the base upgrade can raise Level. The first pin wins: going from 2 to 3
        // to 4 while a reward waits keeps it at level 2.
        if (isRewardWaiting && Level > 0)
            _cachedLevel ??= Level;
        base.Upgrade(force);
    }

    public override ManagerSnapshot GetSnapshot()
    {
        var saved = base.GetSnapshot();
        saved.CooldownEnd = CooldownEnd;
        return saved;
    }

    public void TriggerAnyStateChangeCallback() => TellStateChange();

    public void ClearCache() => _cachedLevel = null;
}
