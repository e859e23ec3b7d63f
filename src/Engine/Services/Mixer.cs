/*
 * Finds sound groups by name, and sets the level of every group that shares a gain name; an
 * unknown gain changes nothing.
 */
namespace Engine;

public sealed class Mixer(params SoundGroup[] groups)
{
    public SoundGroup? Group(string name) => Array.Find(groups, group => group.Name == name);

    /// <summary>-80 is silence, 0 unchanged.</summary>
    public void Set(string gain, float decibels)
    {
        foreach (var group in groups)
        {
            if (group.GainName == gain)
                group.Decibels = Math.Clamp(decibels, -80, 0);
        }
    }
}
