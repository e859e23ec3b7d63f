/*
 * Plays the music on a channel of its own, beside the Loop and OneShot channels that the base
 * class makes, and lets the whole view hang under different nodes. Until OnCreated has made the
 * music channel, calls that set its volume, group or clip do nothing. PlayMusic starts a first
 * clip through Begin, or builds a sequence that swaps the clips between two fades.
 * AudioViewHolder.AttachAudioView puts the view under its Holder.
 */
using Engine;

namespace Game;

/// <summary>What is heard everywhere: clicks, the air of the town, and the music.</summary>
public sealed class AudioPlayerView : CityAudioSource
{
    private const float FadeSeconds = 0.8f;
    private Sequence? _fadeTweenSequence;
    private SoundChannel? _music;

    public SoundClip? Music => _music?.Clip;

    public void SetMusicVolume(float volume)
    {
        if (_music.Exists())
            _music.Volume = volume;
    }

    public void SetMusicAudioMixerGroup(SoundGroup? audioMixerGroup)
    {
        if (_music.Exists())
            _music.Group = audioMixerGroup;
    }

    /// <summary>The old piece fades out before the new one begins and fades in.</summary>
    public void PlayMusic(SoundClip? clip)
    {
        if (clip is null || !_music.Exists())
            return;
        // With no clip set there is nothing to fade out, so the first one begins at once and at
        // the present volume.
        if (_music.Clip is null)
        {
            Begin(clip);
            return;
        }
        _fadeTweenSequence?.Kill();
        _fadeTweenSequence = new Sequence(this).Then(Fade(0)).Then(() => Begin(clip)).Then(Fade(1));
    }

    public void StopMusic() => _music?.Stop();

    public void PauseMusic() => _music?.Pause();

    public void ResumeMusic()
    {
        if (_music is { Playing: false })
            _music.Resume();
    }

    protected override void OnCreated()
    {
        // Made before base.OnCreated, whose Init registers this view: SetMusicAudioMixerGroup
        // skips a missing channel, so a group sent during registration would be lost.
        _music = Node.Add(new SoundChannel { Loop = true });
        base.OnCreated();
        // Must follow base.OnCreated, since Init makes both channels and gives them the ordinary
        // radius.
        Loop.Range = OneShot.Range = 0; // wherever the player looks
        ViewHolder.AddView(this);
    }

    private void Begin(SoundClip clip)
    {
        _music!.Clip = clip;
        _music.Play();
    }

    private Tween Fade(float to) =>
        Tween.To(this, () => _music!.Volume, volume => _music!.Volume = volume, to, FadeSeconds).Eased(Ease.Linear);
}

public enum AudioViewHolderType
{
    Main,
    Derby,
}

/// <summary>Where the player view hangs while its world is shown.</summary>
public sealed class AudioViewHolder : Component
{
    public AudioViewHolderType Type { get; init; }
    public Node? Holder { get; init; }

    /// <summary>
    /// A missing holder or view is logged and nothing moves; a view already under Holder is left as
    /// it is.
    /// </summary>
    public void AttachAudioView(AudioPlayerView? audioPlayerView)
    {
        if (!Holder.Exists())
            Log.Error($"{Type}AudioViewHolder doesn't have a holder for audio player view");
        else if (!audioPlayerView.Exists())
            Log.Error($"Audio player that is being attached to {Type}AudioViewHolder is NULL");
        else if (audioPlayerView.Node.Parent != Holder)
            audioPlayerView.Node.Put(Holder, Keep.Local);
    }

    protected override void OnCreated() => ViewHolder.AddView(this);
}
