/*
 * Turns trigger names into playback. The static calls raise Called and go to the live Instance,
 * whose Play finds the table row, takes the clip that Init cached and picks a player by AudioType.
 * GetControllers, AcquireDatabase and AcquireGameData have to run before Init, which uses the
 * mixer, the views, the saved volumes and the rows they bring. City sources sit in a static
 * registry, so they can be added while no controller exists. Saved volumes reach the mixer as
 * decibels, and the camera zoom sets a further gain for the world sounds.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Plays every sound by the name of what set it off. A table says which clip it is and where it is heard.
/// </summary>
public sealed class AudioController
    : IGetControllers,
        IDatabaseUser,
        IGameDataConsumer,
        IInit,
        IPostInit,
        IAudioController
{
    /// <summary>
    /// Floor for the logarithm, which has no finite value at 0; it comes out as -80 decibels.
    /// </summary>
    private const float Quietest = 0.0001f;
    /// <summary>
    /// With a saved sound volume below this, RestoreSoundsOnGameStart does nothing.
    /// </summary>
    private const float LeastHeard = 0.1f;
    /// <summary>
    /// Groups whose gain belongs to the volume settings or the whole mix; MayRoute refuses to put a
    /// single source into them.
    /// </summary>
    private static readonly string[] MasterGroups = ["GlobalMusicMaster", "GlobalSFXMaster", "WorldSFXMaster"];
    private static AudioController? Instance;
    private static CityAudioSources CityAudio = new();

    private readonly Dictionary<AudioViewHolderType, AudioViewHolder> _viewHolders = [];
    /// <summary>
    /// Filled by Init. An ID may be stored with null, which Play treats just like an ID that is
    /// missing.
    /// </summary>
    private readonly Dictionary<string, SoundClip?> _audioClips = [];
    /// <summary>
    /// Sources that were given a local ambient sound, each held once, so that Stop can silence them
    /// without being told where they are.
    /// </summary>
    private readonly List<CityAudioSource> _ambientSources = [];
    private IGetAudioBundle _audioBundle = null!;
    private IGetCameraZoomInterval _getZoomInterval = null!;
    private ICameraZoomListener _cameraZoomListener = null!;
    private IPrestige _prestige = null!;
    private Mixer? _audioMixer;
    private AudioPlayerView? _audioPlayerView;
    private SettingsWindow? _settingsWindow;
    private SoundDataContainer _gd = new();
    private DbValue<float> _soundVolume = null!;
    private DbValue<float> _musicVolume = null!;
    private (float Farthest, float Closest) _cameraZoom;
    /// <summary>
    /// Set by the first zoom calculation. Until then a change of volume leaves the zoom gain alone.
    /// </summary>
    private bool _wasZoomed;

    /// <summary>
    /// Static state outlives a controller, so the reset handed to Host replaces all of it;
    /// listeners of Called are dropped too and have to subscribe again.
    /// </summary>
    static AudioController() =>
        Host.Fresh(() =>
        {
            Instance = null;
            CityAudio = new();
            Called.Clear();
        });

    /// <summary>Told of every sound that is set off, for tests and for whoever wants to listen.</summary>
    public static Signal<string> Called { get; } = new();

    public Type ContainerType => typeof(SoundDataContainer);

    public float SoundVolume
    {
        get => _soundVolume.Value;
        set
        {
            // Saved before the mixer is touched, because the recalculation below reads the volume
            // back through the getter.
            _soundVolume.Save(value);
            _audioMixer?.Set("GlobalSFXMasterGain", Decibels(value));
            _audioMixer?.Set("WorldSFXMasterGain", Decibels(value));
            if (_wasZoomed)
                RecalculateVolumeDependingOnCamera(); // or a town that was zoomed in silence would stay silent
        }
    }

    public float MusicVolume
    {
        get => _musicVolume.Value;
        set
        {
            _musicVolume.Save(value);
            _audioMixer?.Set("MusicMasterGain", Decibels(value));
        }
    }

    /// <summary>
    /// A duration of 0 means the clip keeps its natural speed.
    /// </summary>
    public static void CallTrigger(string trigger) => Call(trigger, null, null, 0);

    public static void CallTriggerAt(string trigger, string place) => Call(trigger, place, null, 0);

    public static void CallTriggerAt(string trigger, CityAudioSource? source) => Call(trigger, null, source, 0);

    /// <summary>Stretched or pressed to the given length.</summary>
    public static void CallTriggerWithDurationAt(string trigger, CityAudioSource? source, float duration) =>
        Call(trigger, null, source, duration);

    public static void CallMultipleTriggers(string[] triggers)
    {
        foreach (string trigger in triggers)
            CallTrigger(trigger);
    }

    public static void StopTrigger(string trigger) => Instance?.Stop(trigger);

    public static void StopTriggerAt(string trigger, string place) =>
        StopTriggerAt(trigger, CityAudio.GetAudioSource(place));

    public static void StopTriggerAt(string trigger, CityAudioSource? source)
    {
        // Only a row of type LocalAmbient stops anything here. The source stops whatever ambient
        // sound it has, as the clip is not compared, and it stays in the list that Stop walks.
        if (Instance?.Row(trigger) is { AudioType: "LocalAmbient" } && source.Exists())
            source.StopAmbient();
    }

    public static void TurnCitySoundsOff()
    {
        if (Instance is null)
            return;
        CityAudio.PauseAll();
        Instance._audioPlayerView?.PauseMusic();
        Instance._audioPlayerView?.PauseAmbient();
    }

    public static void TurnCitySoundsOn()
    {
        if (Instance is null)
            return;
        CityAudio.ResumeAll();
        Instance._audioPlayerView?.ResumeAmbient();
        Instance._audioPlayerView?.ResumeMusic();
    }

    public static void RestoreSoundsOnGameStart()
    {
        // The coroutine runs on the player view, so a view that is gone cannot start it.
        if (Instance is { SoundVolume: >= LeastHeard, _audioPlayerView: { Gone: false } view })
            view.Run(Instance.RestoreSounds());
    }

    public static void SetAudioPlayerViewToMusicGroup(AudioPlayerView audioPlayerView) =>
        audioPlayerView.SetMusicAudioMixerGroup(Instance?._audioMixer?.Group("MainMusicGroup"));

    public static void SetAudioSourceLoopToAudioMixerGroup(CityAudioSource? cityAudioSource, string audioGroupId)
    {
        // MayRoute returns true only for a source that exists, which is what allows the
        // null-forgiving call below.
        if (Instance is { } live && live.MayRoute(cityAudioSource, audioGroupId))
            cityAudioSource!.SetLoopToMixerGroup(live._audioMixer?.Group(audioGroupId));
    }

    public static void SetAudioSourceOneShotToAudioMixerGroup(CityAudioSource? cityAudioSource, string audioGroupId)
    {
        if (Instance is { } live && live.MayRoute(cityAudioSource, audioGroupId))
            cityAudioSource!.SetOneShotToMixerGroup(live._audioMixer?.Group(audioGroupId));
    }

    public static void AddCityAudioSource(CityAudioSource source, string audioGroupId) => CityAudio.AddSource(source);

    public static void RemoveCityAudioSource(CityAudioSource source) => CityAudio.RemoveSource(source);

    public void GetControllers(IGetController getHolder)
    {
        // From here on the static calls reach this controller, but Play finds no clip until Init
        // has filled the cache.
        Instance = this;
        _audioBundle = getHolder.Require<IGetAudioBundle>();
        _getZoomInterval = getHolder.Require<IGetCameraZoomInterval>();
        _cameraZoomListener = getHolder.Require<ICameraZoomListener>();
        _prestige = getHolder.Require<IPrestige>();
        _audioMixer = _audioBundle.GetAudioMixerByName("AudioMixer");
        _audioPlayerView = ViewHolder.GetView<AudioPlayerView>();
        PostInit();
        _settingsWindow = ViewHolder.GetView<SettingsWindow>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _soundVolume = new(db, "soundVolume", 1);
        _musicVolume = new(db, "musicVolume", 1);
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _gd = (SoundDataContainer)container;

    public void Init()
    {
        // The window learns only on or off: a saved volume of 0.3 shows as on.
        _settingsWindow?.SetAudioData(MusicVolume > 0, SoundVolume > 0);
        foreach (var row in _gd.Audio)
        {
            // The city's own clip wins and the plain one is the fallback: in city 3 an ID "Tune"
            // is tried as "Tune3" first. The city is read now, so a later change has no effect on
            // cached clips.
            if (row.AudioID.Length > 0)
                _audioClips[row.AudioID] = OfThisCity(row) ?? _audioBundle.GetAudioClipByName(row.AudioID);
        }
        // Assigning the value to itself is not idle: the setter is what carries the saved volume
        // to the mixer.
        SoundVolume = _soundVolume.Value;
        MusicVolume = _musicVolume.Value;
        // Has to be known before the zoom listener is set below, as the listener calculates with
        // it.
        _cameraZoom = _getZoomInterval.GetZoomInterval();
        if (_audioPlayerView.Exists())
        {
            SetAudioPlayerViewToMusicGroup(_audioPlayerView);
            SetAudioSourceLoopToAudioMixerGroup(_audioPlayerView, "GlobalAmbiance");
            SetAudioSourceOneShotToAudioMixerGroup(_audioPlayerView, "GlobalOneShot");
        }
        // Needs the clips cached and the player routed to its groups, so it comes after both.
        CallTrigger("Ambiance");
        SetAudioViewState(AudioViewHolderType.Main);
        _cameraZoomListener.SetZoomListener(RecalculateVolumeDependingOnCamera);
        _settingsWindow?.SetMusicToggleCallback(OnMusicStateChanged);
        _settingsWindow?.SetSoundsToggleCallback(OnSoundsStateChanged);
    }

    public void PostInit()
    {
        // Runs from GetControllers and can be called again, so it starts empty. If two holders
        // share a type, the later one stays.
        _viewHolders.Clear();
        foreach (var holder in ViewHolder.GetAllViews<AudioViewHolder>())
            _viewHolders[holder.Type] = holder;
    }

    public void SwitchToDerby() => SetAudioViewState(AudioViewHolderType.Derby);

    public void SwtichToMain() => SetAudioViewState(AudioViewHolderType.Main);

    /// <summary>
    /// Switching back on gives full volume, whatever fraction was saved before.
    /// </summary>
    private void OnSoundsStateChanged(bool isOn) => SoundVolume = isOn ? 1 : 0;

    private void OnMusicStateChanged(bool isOn) => MusicVolume = isOn ? 1 : 0;

    private void SetAudioViewState(AudioViewHolderType holderType)
    {
        // Without a player view or a holder of this type the music does not change either.
        if (!_audioPlayerView.Exists() || !_viewHolders.TryGetValue(holderType, out var holder))
            return;
        holder.AttachAudioView(_audioPlayerView);
        // The enum's name makes the trigger: Derby calls "DerbyMusic", so the table needs a row of
        // that name for each type used.
        CallTrigger(holderType + "Music");
    }

    /// <summary>Every city has its own air and its own tune.</summary>
    private SoundClip? OfThisCity(SoundData row) =>
        row.AudioType is "Music" or "GlobalAmbient" && _prestige is { CurrentPrestige: > 1 and var city }
            ? _audioBundle.GetAudioClipByName(
                row.AudioID + city.ToString(System.Globalization.CultureInfo.InvariantCulture)
            )
            : null;

    private SoundData? Row(string trigger)
    {
        if (_gd.Audio.ContainsKey(trigger))
            return _gd.Audio[trigger];
        Log.Error("Sound data for " + trigger + " not found");
        return null;
    }

    private static void Call(string trigger, string? place, CityAudioSource? source, float duration)
    {
        // Raised before any lookup, so listeners hear of unknown triggers too, and of those set
        // off while there is no controller.
        Called.Raise(trigger);
        Instance?.Play(trigger, place, source, duration);
    }

    private void Play(string trigger, string? place, CityAudioSource? source, float duration)
    {
        if (Row(trigger) is not { } row)
            return;
        if (_audioClips.GetValueOrDefault(row.AudioID) is not { } clip)
        {
            Log.Error("Sound clip for " + row.AudioID + " not found");
            return;
        }
        // A 4 second clip asked to last 2 seconds plays at speed 2. Ambient sounds and music
        // ignore the speed.
        float speed = duration > 0 ? clip.Seconds / duration : 1;
        switch (row.AudioType)
        {
            case "GlobalSound":
                _audioPlayerView?.PlaySound(clip, row.Delay, speed);
                break;
            case "GlobalAmbient":
                _audioPlayerView?.PlayAmbient(clip);
                break;
            case "Music":
                _audioPlayerView?.PlayMusic(clip);
                break;
            case "LocalSound":
                At(trigger, place, source)?.PlaySound(clip, row.Delay, speed);
                break;
            case "LocalAmbient":
                // At has already logged why there is no source.
                if (At(trigger, place, source) is not { } target)
                    break;
                target.PlayAmbient(clip);
                if (!_ambientSources.Contains(target))
                    _ambientSources.Add(target);
                break;
            default:
                Log.Info("Unknown audio type: " + row.AudioType + " for " + row.AudioID);
                break;
        }
    }

    private static CityAudioSource? At(string trigger, string? place, CityAudioSource? source)
    {
        // A living source goes before a place name. One that is null or gone falls through to the
        // name, and without a name that ends in the error about an empty place.
        if (source.Exists())
            return source;
        if (string.IsNullOrEmpty(place))
            Log.Error("Place should not be empty for " + trigger);
        else if (CityAudio.GetAudioSource(place) is { Gone: false } named)
            return named;
        else
            Log.Error("No audio source found for place " + place);
        return null;
    }

    private void Stop(string trigger)
    {
        // Types not listed here, such as GlobalSound and LocalSound, are left to play out.
        switch (Row(trigger)?.AudioType)
        {
            case "GlobalAmbient":
                _audioPlayerView?.StopAmbient();
                break;
            case "LocalAmbient":
                // Stops the local ambient sound of all remembered sources, not just those started
                // by this trigger.
                foreach (var source in _ambientSources)
                {
                    // A source may have gone since it was remembered.
                    if (source.Exists())
                        source.StopAmbient();
                }
                _ambientSources.Clear();
                break;
            case "Music":
                _audioPlayerView?.StopMusic();
                break;
        }
    }

    private bool MayRoute(CityAudioSource? source, string group)
    {
        if (!source.Exists() || string.IsNullOrEmpty(group))
            return false;
        if (!MasterGroups.Contains(group))
            return true;
        Log.Error(
            $"Error while setting AudioSource {source.ID} to {group}: you must not assign audio sources to master groups, select a different group instead!"
        );
        return false;
    }

    /// <summary>Makes the town half as loud when seen from far above.</summary>
    private void RecalculateVolumeDependingOnCamera()
    {
        _wasZoomed = true;
        var (farthest, closest) = _cameraZoom;
        // Runs from 0 at the farthest zoom to 1 at the closest, whichever of the two numbers is
        // larger. Equal ends would divide by zero, so they count as far away.
        float near =
            farthest == closest
                ? 0
                : Math.Clamp((_cameraZoomListener.CurrentZoom - farthest) / (closest - farthest), 0, 1);
        // With farthest 10, closest 2 and zoom 4, near is 0.75 and the factor 0.875, about -1.2
        // decibels at full volume. The volume is part of the product, so its setter has to call
        // this again.
        _audioMixer?.Set("WorldSFXMainGain", Decibels((0.5f + 0.5f * near) * SoundVolume));
    }

    private IEnumerator RestoreSounds()
    {
        yield return Wait.Seconds(1);
        // Sends the saved volume to the mixer once more before the paused sources resume.
        SoundVolume = _soundVolume.Value;
        TurnCitySoundsOn();
    }

    /// <summary>
    /// 1 gives 0 decibels, 0.5 about -6, and 0 is lifted to the floor.
    /// </summary>
    private static float Decibels(float volume) => 20 * MathF.Log10(Math.Max(volume, Quietest));
}
