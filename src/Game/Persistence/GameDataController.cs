/*
 * Collects the controllers by interface, then runs each operation over the matching list.
 * GetControllers has to come before SpreadGameData, since an empty list makes every loop do
 * nothing. SpreadGameData loads the tables and passes them on in containers; the autosave and the
 * public methods reach the controllers through the same lists.
 */
using Engine;

namespace Game;

/// <summary>Hands every controller its tables, and saves and resets all of them.</summary>
public sealed class GameDataController : IGetControllers, IUpdateSubscriber, IGameSaver
{
    private const float SecondsBetweenSaves = 60;
    private GameDataBase? _gdInstance;
    private IGameDataConsumer[] _consumers = [];
    private ISavable[] _saveableControllers = [];
    private IFullReset[] _fullResetControllers = [];
    private IUpdateCoroutine? _autosaveCoroutine;

    public void GetControllers(IGetController getHolder)
    {
        _consumers = getHolder.GetControllers<IGameDataConsumer>();
        _saveableControllers = getHolder.GetControllers<ISavable>();
        _fullResetControllers = getHolder.GetControllers<IFullReset>();
    }

    /// <summary>
    /// SaveAll reads the list when it runs, so controllers collected after this call are saved too.
    /// </summary>
    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) =>
        _autosaveCoroutine = subscriptionObject.Every(SecondsBetweenSaves, SaveAll);

    /// <summary>
    /// Null until SpreadGameData has run.
    /// </summary>
    public GameDataBase? GetGameData() => _gdInstance;

    /// <summary>
    /// Each call loads the data again and replaces the instance before consumers get new
    /// containers.
    /// </summary>
    public void SpreadGameData(string cityName)
    {
        _gdInstance = GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName);
        SpreadGameDataInstance(cityName);
    }

    /// <summary>Consumers of the same class share one container.</summary>
    public void SpreadGameDataInstance(string cityName)
    {
        // Lives for one call only, so the next spread builds new containers.
        var containers = new Dictionary<Type, IPartialGameDataContainer>();
        foreach (var consumer in _consumers)
        {
            var type = consumer.ContainerType;
            // Keyed by ContainerType: two consumers naming the same type get the same object, and
            // what one changes in it the other sees. Needs a loaded _gdInstance.
            if (!containers.TryGetValue(type, out var container))
                containers[type] = container = _gdInstance!.PrepareContainer(type, cityName);
            Log.Guard(consumer.AcquireGameData, container);
        }
    }

    // One controller that fails must not cost the others their progress: after quitting there is no next time.

    public void SaveAll()
    {
        foreach (var controller in _saveableControllers)
            Log.Guard(static controller => controller.Save(), controller);
    }

    public void ResetAll()
    {
        foreach (var controller in _saveableControllers)
            Log.Guard(static controller => controller.Reset(), controller);
    }

    /// <summary>
    /// Reaches only controllers with IFullReset; one that is merely ISavable is left to ResetAll.
    /// </summary>
    public void FullResetAll()
    {
        foreach (var controller in _fullResetControllers)
            Log.Guard(static controller => controller.FullReset(), controller);
    }
}
