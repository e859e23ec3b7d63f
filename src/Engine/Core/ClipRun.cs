namespace Engine;

/// <summary>One clip on one player.</summary>
public sealed class ClipRun(Clip clip)
{
    internal float _share;
    public Clip Clip => clip;
    public float Speed { get; set; } = 1;

    /// <summary>Share of its time, 0..1. A clip that has ended stands at 0 again.</summary>
    public float Progress
    {
        get => _share;
        set => _share = Math.Clamp(value, 0, 1);
    }
    public bool Playing { get; internal set; }
}
