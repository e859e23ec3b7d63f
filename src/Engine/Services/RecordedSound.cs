/*
 * Tells new voices by Ids above the highest of earlier calls.
 */
namespace Engine;

/// <summary>Silent; keeps all that began, for tests.</summary>
public sealed class RecordedSound : ISoundDevice
{
    private int _last;
    public List<Voice> Began { get; } = [];

    public void Hear(IReadOnlyList<Voice> voices)
    {
        // Fixed for the whole call, since a channel hands over its shots newest first.
        int first = _last;
        for (int i = 0; i < voices.Count; i++)
        {
            if (voices[i].Id <= first)
                continue;
            Began.Add(voices[i]);
            _last = Math.Max(_last, voices[i].Id);
        }
    }
}
