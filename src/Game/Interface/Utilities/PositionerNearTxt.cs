/*
 * Places its own rect horizontally at Offset plus the width of another rect, once at the start and
 * again when UpdatePos is called and finds that width changed.
 */
using Engine;

namespace Game;

/// <summary>Stands right behind a text.</summary>
public sealed class PositionerNearTxt : Component
{
    private float _rectWidth = -1;
    public required Rect Rect { get; init; }
    public float Offset { get; init; }

    protected override void OnStarted() => AdjustButtonPosition();

    public void AdjustButtonPosition()
    {
        // Remembered so that UpdatePos can tell a change.
        _rectWidth = Rect.Width;
        var own = (Rect)Node;
        own.Offset = new(Offset + _rectWidth, own.Offset.Y);
    }

    /// <summary>After the text has changed its width.</summary>
    public void UpdatePos()
    {
        if (Rect.Width != _rectWidth)
            AdjustButtonPosition();
    }
}
