/*
 * Plays the sounds of one car through four small interfaces for engine, field work, trunk and
 * tools. CarViewAudio.Of chooses the implementations by car type, and CarViewAudio forwards each
 * call to the one in charge. A part that is null swallows its calls, so callers can report every
 * event without asking for the type of the car.
 */
namespace Game;

public interface IEngineAudio
{
    void StartEngineLoop();
    void StopEngineLoop();
    void PlaySpeedUpEngine();
    void PlaySlowDownEngine();
}

/// <summary>Without a field: at a water tower.</summary>
public interface IFieldWorkAudio
{
    void StartFieldWorkAudio(Field? field);
    void StopFieldWorkAudio(Field? field);
}

/// <summary>
/// The resource may be null, and implementations have to cope with that.
/// </summary>
public interface ITrunkAudio
{
    void PlayUnloadFromTrunk(ResourceData? resource);
    void PlayLoadToTrunk(ResourceData? resource);
}

public interface IToolEquipAudio
{
    void PlayEquipTool(ToolType toolType);
    void PlayUnequipTool(ToolType toolType);
}

/// <summary>All that is heard of one car. What a car has no sounds for is silent.</summary>
public sealed class CarViewAudio(
    IEngineAudio? engineAudio,
    IFieldWorkAudio? fieldAudio,
    ITrunkAudio? trunkAudio,
    IToolEquipAudio? toolEquipAudio
)
{
    /// <summary>The sounds of a type of car. Those that carry water have neither cargo nor tools.</summary>
    public static CarViewAudio Of(CarType type, BaseCarView view, string carId) =>
        type == CarType.WaterCar
            ? new(new CommonEngineCarAudio(view, carId), new FieldWaterAudio(view, carId), null, null)
            : new(
                new CommonEngineCarAudio(view, carId),
                new FieldToolWorkAudio(view, carId),
                new CommonTrunkCarAudio(view, carId),
                new CommonToolEquipCarAudio(view, carId)
            );

    public void StartEngineLoop() => engineAudio?.StartEngineLoop();

    public void StopEngineLoop() => engineAudio?.StopEngineLoop();

    public void PlaySpeedUpEngine() => engineAudio?.PlaySpeedUpEngine();

    public void PlaySlowDownEngine() => engineAudio?.PlaySlowDownEngine();

    /// <summary>
    /// The field goes through unchanged, null included, so the implementation tells a field from a
    /// tower by it.
    /// </summary>
    public void StartFieldWorkAudio(Field? field) => fieldAudio?.StartFieldWorkAudio(field);

    public void StopFieldWorkAudio(Field? field) => fieldAudio?.StopFieldWorkAudio(field);

    /// <summary>
    /// Does nothing for a water car, as Of gives it no trunk sounds.
    /// </summary>
    public void PlayLoadToTrunkAudio(ResourceData? resource) => trunkAudio?.PlayLoadToTrunk(resource);

    public void PlayUnloadFromTrunkAudio(ResourceData? resource) => trunkAudio?.PlayUnloadFromTrunk(resource);

    /// <summary>
    /// Silent for a water car as well, which gets no tool sounds.
    /// </summary>
    public void PlayEquipAudio(ToolType toolType) => toolEquipAudio?.PlayEquipTool(toolType);

    public void PlayUnequipAudio(ToolType toolType) => toolEquipAudio?.PlayUnequipTool(toolType);
}
