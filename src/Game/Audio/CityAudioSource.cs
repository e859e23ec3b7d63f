/*
 * Gives a node two sound channels, one that loops and one for single shots, and registers it with
 * AudioController so that sounds can be sent to it. Init does this once, from OnCreated or earlier
 * from SetRadius, and OnDestroyed takes the source off the register again. The single shots share
 * one pitch, which PlaySound sets and a coroutine later resets. Pausing keeps the loop's clip for
 * ResumeAmbient, while stopping clears it.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>A place in the town that can be heard: one loop, and single shots over it.</summary>
public class CityAudioSource : Component
{
    /// <summary>What a player has just paid for is heard wherever on the screen it stands.</summary>
    public const float AcrossTheScreen = 160;
    private const float ShortestDelay = 0.05f;
    private bool _isInit;
    private string? _id;
    private float _radius = 80;

    /// <summary>The name by which sounds are sent here.</summary>
    public string? ID
    {
        get => _id;
        init => _id = value;
    }

    /// <summary>Where it has faded to nothing.</summary>
    public float Radius
    {
        get => _radius;
        init => _radius = value;
    }
    /// <summary>
    /// Null until Init has run, as is OneShot.
    /// </summary>
    public SoundChannel Loop { get; private set; } = null!;
    public SoundChannel OneShot { get; private set; } = null!;

    public virtual void Init()
    {
        if (_isInit)
            return;
        _isInit = true;
        // Both channels must exist before the source is registered, because
        // CityAudioSources.AddSource assigns a mixer group to each.
        Loop = Node.Add(new SoundChannel { Loop = true, Range = _radius });
        OneShot = Node.Add(new SoundChannel { Range = _radius });
        _id = _id?.ToLowerInvariant();
        AudioController.AddCityAudioSource(this, "");
    }

    public void SetRadius(float radius)
    {
        _radius = radius;
        // Makes the channels if they are not there yet; the next line is for a source whose
        // channels were made with an older radius.
        Init();
        Loop.Range = OneShot.Range = radius;
    }

    public void SetSoundVolume(float volume) => Loop.Volume = OneShot.Volume = volume;

    /// <summary>Kept as it is, capitals too.</summary>
    public void SetId(string id)
    {
        // Removal looks the source up by its current ID, so it has to come before the change, or
        // the old name would stay taken.
        AudioController.RemoveCityAudioSource(this);
        _id = id;
        AudioController.AddCityAudioSource(this, "");
    }

    /// <summary>
    /// Appends to the id without registering anew, so it belongs before Init. "field" with 3
    /// becomes "field3", and a second call with 4 makes it "field34".
    /// </summary>
    public void UpdateId(int index) => _id += index.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public void SetLoopToMixerGroup(SoundGroup? mixerGroup) => Loop.Group = mixerGroup;

    public void SetOneShotToMixerGroup(SoundGroup? mixerGroup) => OneShot.Group = mixerGroup;

    public void PlaySound(SoundClip clip, float delay, float speed)
    {
        OneShot.Pitch = speed;
        if (delay < ShortestDelay)
            OneShot.Once(clip);
        else
            Run(PlayLater(clip, delay));
        // Waits until the faster clip has ended: a 3 second clip at speed 1.5 with a delay of 0.5
        // resets the pitch after 0.5 + 2 = 2.5 seconds. At speed 1 or below no reset is run, and
        // the next PlaySound sets the pitch anyway.
        if (speed > 1)
            Run(ResetPitch(delay + clip.Seconds / speed));
    }

    public void PlayAmbient(SoundClip? clip)
    {
        if (clip is null)
            return;
        Loop.Clip = clip;
        Loop.Play();
    }

    public void StopAmbient()
    {
        Loop.Stop();
        // Without a clip ResumeAmbient does nothing, so a stopped loop does not come back with
        // ResumeAll.
        Loop.Clip = null;
    }

    public void PauseAmbient()
    {
        Loop.Pause();
        // Single shots are cut off for good; only the loop is taken up again.
        OneShot.Stop();
    }

    public void ResumeAmbient()
    {
        if (Node.ActiveInTree && Loop.Enabled && Loop.Clip is not null)
            Loop.Resume();
    }

    protected override void OnCreated() => Init();

    protected override void OnDestroyed() => AudioController.RemoveCityAudioSource(this);

    private IEnumerator PlayLater(SoundClip clip, float delay)
    {
        yield return Wait.Seconds(delay);
        OneShot.Once(clip);
    }

    private IEnumerator ResetPitch(float after)
    {
        yield return Wait.Seconds(after);
        OneShot.Pitch = Clock.Scale;
    }
}

public sealed class AnimalFieldAudioSource : CityAudioSource;
