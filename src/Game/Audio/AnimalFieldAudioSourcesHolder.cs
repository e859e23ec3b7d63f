/*
 * Gives each audio source its own timer and, when that runs out, plays a random clip on it.
 * OnStarted makes one record per source, and OnFrame compares each with the clock and overwrites
 * it after a call.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The last call of an animal, and the time until the next one.</summary>
public readonly record struct AnimalSoundData(SoundClip? CurrenClip, double TimeStart, float TimeInterval);

/// <summary>Lets animals call now and then.</summary>
public sealed class AnimalFieldAudioSourcesHolder : Component
{
    private const float DefaultAudioRange = 55;
    private AnimalSoundData[]? _sounds;

    public required IReadOnlyList<SoundClip> Clips { get; init; }
    public required IReadOnlyList<AnimalFieldAudioSource> AudioSources { get; init; }
    public IReadOnlyList<float> AudioRanges { get; init; } = [];

    /// <summary>The pause between two calls, in seconds.</summary>
    public Vector2 IntervalsRanges { get; init; } = new(1, 3);
    public bool EachTimeNewSound { get; init; }

    protected override void OnStarted()
    {
        _sounds = new AnimalSoundData[AudioSources.Count];
        for (int i = 0; i < AudioSources.Count; i++)
            AudioSources[i].SetRadius(i < AudioRanges.Count ? AudioRanges[i] : DefaultAudioRange);
    }

    protected override void OnFrame()
    {
        if (_sounds is null || Clips.Count == 0)
            return;
        for (int i = 0; i < _sounds.Length; i++)
        {
            ref var last = ref _sounds[i];
            // A fresh record is all zeros, so the first call comes as soon as the clock is past 0.
            if (Clock.Now <= last.TimeStart + last.TimeInterval)
                continue;
            var clip = Next(last.CurrenClip);
            AudioSources[i].PlaySound(clip, 0, 1);
            // The interval counts from the clip's start: a 2 second clip with pauses of 1 to 3
            // gives the next call after 3 to 5 seconds.
            last = new(clip, Clock.Now, clip.Seconds + Dice.Float(IntervalsRanges.X, IntervalsRanges.Y));
        }
    }

    private SoundClip Next(SoundClip? last)
    {
        int skipped = EachTimeNewSound && Clips.Count > 1 ? IndexOf(last) : -1;
        // Draws from one fewer when a clip is left out, then steps over the gap: of 4 clips with 1
        // skipped, draws 0, 1, 2 become 0, 2, 3.
        int at = Dice.Int(0, skipped < 0 ? Clips.Count : Clips.Count - 1);
        return Clips[skipped >= 0 && at >= skipped ? at + 1 : at];
    }

    private int IndexOf(SoundClip? clip)
    {
        for (int i = 0; i < Clips.Count; i++)
        {
            if (Clips[i] == clip)
                return i;
        }
        return -1;
    }
}
