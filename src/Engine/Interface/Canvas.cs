using System.Numerics;

namespace Engine;

/// <summary>Makes its rectangle the root of an interface: over the screen, or a board in the world.</summary>
public sealed class Canvas : Component
{
    private float? _match;
    public bool InWorld { get; set; }

    /// <summary>Higher ones are drawn later.</summary>
    public int Order { get; set; }

    /// <summary>What lies behind it is neither drawn nor touched.</summary>
    public bool CoversAll { get; init; }

    /// <summary>The size that layouts are drawn for.</summary>
    public Vector2 Design { get; set; } = new(1080, 1920);

    /// <summary>0: the design's width fits the screen; 1: its height; none: whichever shows the whole design.</summary>
    public float? Match
    {
        get => _match;
        set
        {
            _match = value;
            if (_shown)
                Fit();
        }
    }

    protected internal override void OnShown() => Fit();

    internal void Fit()
    {
        if (InWorld)
            return;
        var rect = (Rect)Node;
        float match = Match ?? (Screen.Height / Design.Y >= Screen.Width / Design.X ? 0 : 1),
            scale = Screen.Width / Design.X * (1 - match) + Screen.Height / Design.Y * match;
        rect.LocalScale = new(scale);
        rect.Pivot = Vector2.Zero;
        rect.Extra = new Vector2(Screen.Width, Screen.Height) / scale;
        rect.Offset = Vector2.Zero;
    }
}
