namespace Engine;

public readonly record struct Voice(
    int Id,
    SoundClip Clip,
    float Volume,
    float Pan,
    float Pitch,
    float Time,
    bool Loop,
    string Group
);

public interface ISoundDevice
{
    /// <summary>
    /// Everything that sounds in this frame: it starts new ids, follows known ones and ends missing ones.
    /// </summary>
    void Hear(IReadOnlyList<Voice> voices);
}
