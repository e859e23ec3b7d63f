namespace Engine;

/// <summary>
/// A sound made by code: samples at 44100 a second, computed once on a worker. Wide: left and right by turns.
/// Where it lasts longer than its samples it is silent.
/// </summary>
public sealed class SoundClip(string name, float seconds, Func<float[]> samples, bool wide = false)
{
    public bool Wide => wide;
    public string Name => name;
    public float Seconds => seconds;
    public Func<float[]> Samples => samples;
}
