/*
 * Turns what a car does into named sound triggers, with separate classes for engine, field work,
 * trunk and tool fitting. Each abstract class offers the calls and passes the name to Play or Stop
 * of BaseCarAudio, and its sealed subclass only chooses the name. An empty name makes both do
 * nothing, which is how a case is kept silent. The constructors add a suffix to the car's id, so
 * each kind has its own source.
 */
namespace Game;

public abstract class EngineCarAudio : BaseCarAudio, IEngineAudio
{
    private const string Group = "CarEngines";

    protected EngineCarAudio(BaseCarView view, string carId)
        : base(view, carId + "_engine")
    {
        // This has to follow the base constructor: its SetId registers the source again, and
        // CityAudioSources.AddSource then assigns the general group to both channels.
        AudioController.SetAudioSourceLoopToAudioMixerGroup(AudioSource, Group);
        AudioController.SetAudioSourceOneShotToAudioMixerGroup(AudioSource, Group);
    }

    protected abstract string EngineLoopTrigger { get; }
    protected abstract string EngineSpeedUpTrigger { get; }
    protected abstract string EngineSlowDownTrigger { get; }

    public void StartEngineLoop() => Play(EngineLoopTrigger);

    public void StopEngineLoop() => Stop(EngineLoopTrigger);

    public void PlaySpeedUpEngine() => Play(EngineSpeedUpTrigger);

    public void PlaySlowDownEngine() => Play(EngineSlowDownTrigger);
}

public sealed class CommonEngineCarAudio(BaseCarView view, string carId) : EngineCarAudio(view, carId)
{
    protected override string EngineLoopTrigger => "CarEngineLoopAmbient";
    protected override string EngineSpeedUpTrigger => "CarEngineSpeedUp";
    protected override string EngineSlowDownTrigger => "CarEngineSlowDown";
}

public abstract class FieldWorkAudio(BaseCarView view, string id) : BaseCarAudio(view, id), IFieldWorkAudio
{
    /// <summary>Empty: silence.</summary>
    protected abstract string GetFieldWorkTriggerId(Field? field);

    public virtual void StartFieldWorkAudio(Field? field) => Play(GetFieldWorkTriggerId(field));

    /// <summary>
    /// The name is worked out afresh from the field, so it must be given the field that the start
    /// was given, with the same toolshed, or another trigger is stopped.
    /// </summary>
    public void StopFieldWorkAudio(Field? field) => Stop(GetFieldWorkTriggerId(field));
}

/// <summary>Harvesting: each tool has its noise.</summary>
public sealed class FieldToolWorkAudio(BaseCarView view, string carId) : FieldWorkAudio(view, carId + "_fieldWork")
{
    public override void StartFieldWorkAudio(Field? field)
    {
        // Eggs get a single opening sound before the loop; milk shares the loop but not the
        // opening.
        if (field is { Toolshed.ToolType: ToolType.EggHarvestKit })
            Play("CarHarvestEggsStart");
        base.StartFieldWorkAudio(field);
    }

    /// <summary>
    /// No field, no toolshed or a tool not named here gives the empty name.
    /// </summary>
    protected override string GetFieldWorkTriggerId(Field? field) =>
        field?.Toolshed?.ToolType switch
        {
            ToolType.EggHarvestKit or ToolType.MilkHarvestKit => "CarHarvestEggs",
            ToolType.Cutter or ToolType.SugarCaneHarvestKit => "CarHarvestWheat",
            _ => "",
        };
}

/// <summary>Watering, and filling the tank.</summary>
public sealed class FieldWaterAudio(BaseCarView view, string carId) : FieldWorkAudio(view, carId + "_waterWork")
{
    /// <summary>
    /// Only a field without a toolshed is silent. A null field does not match the pattern and so
    /// gets the water sound, as does a field with a toolshed.
    /// </summary>
    protected override string GetFieldWorkTriggerId(Field? field) => field is { Toolshed: null } ? "" : "CarWaterField";
}

public abstract class TrunkCarAudio(BaseCarView view, string carId) : BaseCarAudio(view, carId + "_trunk"), ITrunkAudio
{
    protected abstract string GetLoadTrigger(ResourceData? resource);
    protected abstract string GetUnloadTrigger(ResourceData? resource);

    public void PlayLoadToTrunk(ResourceData? resource) => Play(GetLoadTrigger(resource));

    public void PlayUnloadFromTrunk(ResourceData? resource) => Play(GetUnloadTrigger(resource));
}

public sealed class CommonTrunkCarAudio(BaseCarView view, string carId) : TrunkCarAudio(view, carId)
{
    /// <summary>
    /// "Glass" gives "ResourceGlassDrop"; a missing resource or an empty material falls back to
    /// "ResourceSoftDrop". The result has to be a name in SoundList.
    /// </summary>
    protected override string GetLoadTrigger(ResourceData? resource) =>
        "Resource" + (string.IsNullOrEmpty(resource?.ResMaterial) ? "Soft" : resource.ResMaterial) + "Drop";

    protected override string GetUnloadTrigger(ResourceData? resource) => "ResourceUnload";
}

public abstract class ToolEquipCarAudio(BaseCarView view, string carId)
    : BaseCarAudio(view, carId + "_toolEquipWork"),
        IToolEquipAudio
{
    protected abstract string GetTriggerId(ToolType toolType, bool isEquipping);

    public void PlayEquipTool(ToolType toolType) => Play(GetTriggerId(toolType, true));

    public void PlayUnequipTool(ToolType toolType) => Play(GetTriggerId(toolType, false));
}

public sealed class CommonToolEquipCarAudio(BaseCarView view, string carId) : ToolEquipCarAudio(view, carId)
{
    /// <summary>
    /// The kind of tool makes no difference here, only the direction.
    /// </summary>
    protected override string GetTriggerId(ToolType toolType, bool isEquipping) =>
        isEquipping ? "CarToolEquip" : "CarToolUnequip";
}
