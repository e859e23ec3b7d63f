namespace Engine;

/// <summary>Channels play through a group; its gain works on all groups below it.</summary>
public sealed class SoundGroup(string name, SoundGroup? above = null, string gain = "")
{
    private long _frame;
    private float _power;
    private float _room = 1;

    public string Name => name;

    /// <summary>The name by which the mixer sets the gain.</summary>
    public string GainName => gain;
    public float Decibels { get; internal set; }

    /// <summary>
    /// However many sounds play in it, together they are no louder than so many alone. 0: they add up.
    /// </summary>
    public float Most { get; init; }
    internal float Factor => MathF.Pow(10, Decibels / 20) * _room * (above?.Factor ?? 1);

    /// <summary>One more plays in this frame; the next frame makes room for all of them.</summary>
    internal void Count(float volume)
    {
        if (Most <= 0)
            return;
        if (_frame != Clock.Frame)
        {
            _frame = Clock.Frame;
            _room = MathF.Sqrt(Math.Min(1, Most / (_power + 1e-6f)));
            _power = 0;
        }
        _power += volume * volume;
    }
}
