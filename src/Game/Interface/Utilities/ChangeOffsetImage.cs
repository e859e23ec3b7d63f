/*
 * Widens a picture by one unit a frame while enabled, until it is disabled or reset.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets the right edge of a picture grow.</summary>
public sealed class ChangeOffsetImage : Component
{
    private bool _enabled;
    public required Image Image { get; init; }
    private Rect Rect => (Rect)Image.Node;

    protected override void OnFrame() => SetOffset();

    public void SetOffset()
    {
        if (_enabled)
            Rect.InsetMax += Vector2.UnitX;
    }

    /// <summary>
    /// Returns the value just set, not the former one.
    /// </summary>
    public bool SetEnable(bool value) => _enabled = value;

    public void ResetOffset()
    {
        // Switched off as well, or the next frame would grow it again.
        _enabled = false;
        Rect.InsetMax = Vector2.Zero;
    }
}
