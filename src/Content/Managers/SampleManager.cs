/*
 * Answers the whole IManager contract with fixed values, so that a card can be drawn without
 * tables or saved data; only the id differs from one to another.
 */
using Data.Snapshots;
using Game;

namespace Content;

/// <summary>Somebody for pictures: level 3, four cards of six.</summary>
internal sealed class SampleManager(string id) : IManager
{
    public string ID => id;
    public ManagerCardRarity CardRarity => ManagerCardRarity.Rare;
    public int HardCurrencyCardCost => 10;
    public int Level => 3;
    public int MaxLevel => 10;
    /// <summary>
    /// Fits the numbers below: 4 cards are collected, and an upgrade costs 6.
    /// </summary>
    public bool CanUpgrade => false;
    public bool IsMaxLevel => false;
    public bool IsUnlocked => true;
    public int UnlockConditionCountLeft => 0;
    public int UnlockRequirement => 0;
    public int UnlockConditionCounter => 0;
    public int CardsCollected => 4;
    public int UpgradeCardCost => 6;
    public int UpgradeCoinCost => 35;
    /// <summary>
    /// The id "Station" gives "name.stations". The invariant lower case keeps the key the same
    /// under every system language.
    /// </summary>
    public string NameID => "name." + id.ToLowerInvariant() + "s";

    /// <summary>
    /// This and the other calls that would change a manager do nothing, so the values above hold
    /// whatever is called.
    /// </summary>
    public void UpdateViews() { }

    public void Unlock() { }

    public void IncrementUnlockCondition() { }

    public void Upgrade(bool force) { }

    public void CollectCards(int count) { }

    public void Reset(bool silent) { }

    public void SetCallbacks(Action<IManager>? onUnlock, Action<IManager>? onUpgrade) { }

    public void AddManagerViewUI(ManagerView? view) { }

    /// <summary>
    /// A new snapshot with its default values, which doesn't repeat the level and cards above.
    /// </summary>
    public ManagerSnapshot GetSnapshot() => new();

    public void OnTutorialEnd() { }

    public void SetRequirement(int requirement) { }
}
