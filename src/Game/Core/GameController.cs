namespace Game;

/// <summary>The life of a session: its launch, its pauses, and the reload after a long absence.</summary>
public sealed class GameController : IInit, IGetControllers, IDatabaseUser, IGameDataConsumer, ISavable, IPause, IFullReset, IGamePaused
{
    public Type ContainerType => typeof(BasicGameDataContainer);
    public bool IsPaused => false;

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void Init() { }
    public void Pause(bool pauseStatus, GamePauseReason reason) { }
    public void Save() { }
    public void Reset() { }
    public void FullReset() { }
}
