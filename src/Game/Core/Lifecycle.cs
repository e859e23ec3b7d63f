namespace Game;

// What a controller can take part in. Each implements some of these; whoever drives them calls the members of one interface in the order of their registration.

/// <summary>Looks up, once, the few interfaces and views that a controller needs.</summary>
public interface IGetControllers
{
    void GetControllers(IGetController getHolder);
}

/// <summary>Binds saved values.</summary>
public interface IDatabaseUser
{
    void AcquireDatabase(IDataBase db);
}

/// <summary>Takes its tables: an object of the class that <see cref="ContainerType"/> names.</summary>
public interface IGameDataConsumer
{
    void AcquireGameData(IPartialGameDataContainer container);
    Type ContainerType { get; }
}

/// <summary>Keeps the service of timed calls.</summary>
public interface IUpdateSubscriber
{
    void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject);
}

public interface IInit
{
    void Init();
}

/// <summary>Runs when every controller has had its Init.</summary>
public interface IPostInit
{
    void PostInit();
}

public interface ITick
{
    void Tick();
}

public interface ILateTick
{
    void LateTick();
}

public interface IFixedTick
{
    void FixedTick();
}

public enum GamePauseReason
{
    LeaveApp,
    Rewarded,
    Shopping,
}

public interface IPause
{
    void Pause(bool pauseStatus, GamePauseReason reason);
}

public interface IFocus
{
    void FocusChange(bool status);
}

public interface IExit
{
    void OnExit();
}

/// <summary>The main scene is torn down.</summary>
public interface IDestroy
{
    void OnDestroy();
}

public interface ISavable
{
    void Save();
    void Reset();
}

/// <summary>Wipes progress to a new game.</summary>
public interface IFullReset
{
    void FullReset();
}

public interface IInternetUser
{
    void OnNetworkStateChanged(bool available);
}

/// <summary>Told when ticking may start.</summary>
public interface ILoad
{
    void SetLoadStatus(bool status);
}

public interface IGamePaused
{
    bool IsPaused { get; }
}

// Keys under which the one lifecycle driver is found, so that a controller can pause all others without being told itself.
public interface IInitBehavior : IInit;

public interface IPostInitBehaviour : IPostInit;

public interface IPauseBehavior : IPause;

public interface IDestroyBehavior : IDestroy;

public interface IExitBehaviour : IExit;
