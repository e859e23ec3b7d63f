namespace Game;

/// <summary>How a box was paid for; its name is reported.</summary>
public enum LootboxActionBy
{
    free,
    hard,
    cash,
    adv,
    prestige,
}

/// <summary>A box whose contents are drawn and granted, ready to be shown.</summary>
public interface ILootboxInstance
{
    string LootboxId { get; }
    IReadOnlyList<KeyValuePair<string, double>> LootboxContent { get; }
}

/// <summary>Boxes with cards of managers.</summary>
public interface ILootboxes
{
    bool IsOpening { get; }

    /// <summary>False once all its managers are at their top.</summary>
    bool CanHoldCards(string id);

    /// <summary>Draws a box and grants all that is in it. Nothing is shown.</summary>
    LootboxInstance Generate(string id, LootboxActionBy actionBy, bool isMultiplierSoft);
    void Open(
        string id,
        LootboxActionBy actionBy,
        Action? onCompleted = null,
        bool noAnim = false,
        bool isMultiplierSoft = false
    );

    /// <summary>Shows a box whose loot is granted already, as soon as those before it have been seen.</summary>
    void Open(ILootboxInstance loot, Action? onCompleted, bool noAnim);
    void MultipleOpening(string[] ids, Action? afterEach, Action? onCompleted);
    void MultipleOpening(LootboxInstance[] lootboxes, Action? afterEach, Action? onCompleted);
    bool IsLootboxWindowActive { get; }
    string FreelootboxID { get; }
    event Action<LootboxesType> OnLootboxOpened;
    event Action<LootboxesType> OnLootboxGenerated;
}
