/*
 * Meets the controller interfaces with methods whose bodies are empty, so calling them in any
 * order has no effect. The two volumes are merely stored, and nothing in this class reads them.
 */
namespace Game;

/// <summary>Plays sounds and music by the names of what calls for them.</summary>
public sealed class AudioController : IGetControllers, IGameDataConsumer, IDatabaseUser, IInit, IPostInit, IAudioController
{
    public Type ContainerType => typeof(SoundDataContainer);
    public float MusicVolume { get; set; }
    public float SoundVolume { get; set; }

    public static void CallTriggerAt(string trigger, CityAudioSource? source) { }

    public void GetControllers(IGetController getHolder) { }
    public void AcquireDatabase(IDataBase db) { }
    public void AcquireGameData(IPartialGameDataContainer container) { }
    public void Init() { }
    public void PostInit() { }

    public void SwitchToDerby() { }
    public void SwtichToMain() { }
}
