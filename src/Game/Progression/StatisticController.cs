/*
 * Joins the game's life cycle as the statistics controller without counting or showing anything:
 * each callback has an empty body. ContainerType is the one answer it gives, and calls may come in
 * any order because no state is kept.
 */
namespace Game;

/// <summary>The window that compares all production lines.</summary>
[Unbuilt]
public sealed class StatisticController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        ISavable,
        IFullReset,
        IHardCurrencyChangedListener,
        ITutorialControl
{
    public Type ContainerType => typeof(StatisticContainer);

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void Init() { }

    public void Tick() { }

    public void Save() { }

    public void Reset() { }

    public void FullReset() { }

    public void OnHardCurrencyChanged(int amount) { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }
}
