/*
 * Fulfils the loot box interfaces without doing anything: no box is drawn, nothing is paid and no
 * state is kept, so the order of calls does not matter. Generate answers null, and the callbacks
 * given to Open and MultipleOpening are not invoked.
 */
namespace Game;

/// <summary>Boxes with cards of managers.</summary>
[Unbuilt]
public sealed class LootboxesController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        ISavable,
        ILootboxes
{
    /// <summary>
    /// Empty accessors fulfil the interface without a backing field; a subscriber is not kept, and
    /// removing one has no effect.
    /// </summary>
    public event Action<LootboxesType> OnLootboxOpened
    {
        add { }
        remove { }
    }
    public event Action<LootboxesType> OnLootboxGenerated
    {
        add { }
        remove { }
    }
    public Type ContainerType => typeof(LootboxesDataContainer);
    public bool IsOpening => false;
    public bool IsLootboxWindowActive => false;
    public string FreelootboxID => nameof(LootboxesType.FreeLootbox);

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void Init() { }

    public void Tick() { }

    public void Save() { }

    public void Reset() { }

    /// <summary>
    /// The result is null for each id, known or not, so a caller has to test it before reading any
    /// loot.
    /// </summary>
    public LootboxInstance? Generate(string id, LootboxActionBy actionBy, bool isMultiplierSoft) => null;

    public void Open(
        string id,
        LootboxActionBy actionBy,
        Action? onCompleted = null,
        bool noAnim = false,
        bool isMultiplierSoft = false
    ) { }

    public void Open(ILootboxInstance loot, Action? onCompleted, bool noAnim) { }

    public void MultipleOpening(string[] ids, Action? afterEach, Action? onCompleted) { }

    public void MultipleOpening(LootboxInstance[] lootboxes, Action? afterEach, Action? onCompleted) { }
}
