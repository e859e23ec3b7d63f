/*
 * Turns the state that Play, Once and the other controls leave behind into voices, whenever Hear
 * is called. Hear derives loudness and side from the ear's place, adds the clip's voice and then
 * those of the shots, and moves their times on by delta times Pitch. Ids come from one counter for
 * all channels, so a higher Id began later.
 */
namespace Engine;

/// <summary>
/// Plays one clip, and any number of single shots over it. Its times run on the game's frames, heard or not.
/// </summary>
public sealed class SoundChannel : Component
{
    private static int Last;
    internal readonly List<(int Id, SoundClip Clip, float Volume, float Time)> _shots = [];
    internal int _id;

    public SoundClip? Clip { get; set; }
    public bool Loop { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public float Time { get; set; }
    public bool Muted { get; set; }
    public SoundGroup? Group { get; set; }

    /// <summary>Above 0 it is heard from its place, fading in a straight line to nothing at this distance.</summary>
    public float Range { get; set; }
    public bool Playing { get; private set; }

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        Playing = Clip is not null;
        Time = 0;
        // A new Id marks a new start; Resume keeps the old one.
        _id = ++Last;
    }

    public void Pause() => Playing = false;

    public void Resume() => Playing = Clip is not null;

    /// <summary>Ends the clip and all single shots.</summary>
    public void Stop()
    {
        Playing = false;
        Time = 0;
        _shots.Clear();
    }

    public void Once(SoundClip clip, float volume = 1) => _shots.Add((++Last, clip, volume, 0));

    protected internal override void OnHidden() => _shots.Clear();

    internal void Hear(float delta, SoundEar? ear, List<Voice> into)
    {
        if (!Playing && _shots.Count == 0)
            return;
        // With Range 20 and the ear 5 away this is 0.75.
        float near =
            Range <= 0 || !ear.Exists()
                ? 1
                : Math.Clamp(1 - System.Numerics.Vector3.Distance(ear.Node.Position, Node.Position) / Range, 0, 1);
        float side =
            Range <= 0 || !ear.Exists()
                ? 0
                : Math.Clamp(
                    System.Numerics.Vector3.Dot(ear.Node.Right, Node.Position - ear.Node.Position) / Range,
                    -1,
                    1
                );
        if (Playing)
            Group?.Count(Volume * near);
        float loud = Muted ? 0 : Volume * near * (Group?.Factor ?? 1);
        if (Playing && Clip is { } clip)
        {
            into.Add(new(_id, clip, loud, side, Pitch, Time, Loop, Group?.Name ?? ""));
            // Moved on after the voice is added, so a clip is first heard from 0.
            Time += delta * Pitch;
            if (Time >= clip.Seconds)
            {
                Playing = Loop;
                // The remainder keeps a loop in step: 2.1 in a clip of 2 seconds goes on at 0.1.
                Time = Loop ? Time % clip.Seconds : 0;
            }
        }
        // Backwards, so that RemoveAt skips none.
        for (int i = _shots.Count - 1; i >= 0; i--)
        {
            var (shot, what, volume, time) = _shots[i];
            // Time 0 means not yet heard: the limiter's share then goes into the stored volume for
            // good, and 0 drops the shot.
            if (time == 0 && (volume *= SoundLimiter.Share(what, loud * volume)) == 0)
            {
                _shots.RemoveAt(i);
                continue;
            }
            into.Add(new(shot, what, loud * volume, side, Pitch, time, false, Group?.Name ?? ""));
            _shots[i] = (shot, what, volume, time + delta * Pitch);
            if (time + delta * Pitch >= what.Seconds)
                _shots.RemoveAt(i);
        }
    }
}
