/*
 * Collects small components that move, size or hide nodes. PositionSine, Rotate and RotateScale
 * work each frame from the clock, and ChangeOffsetImage grows each frame while enabled. MeshHider
 * acts once at creation. PositionerNearTxt places itself at the start and afterwards only when
 * UpdatePos or AdjustButtonPosition is called.
 */
using System.Numerics;
using Engine;

namespace Game;

#pragma warning disable IDE1006 // the axes keep their short names
/// <summary>Sways for ever.</summary>
public sealed class PositionSine : Component
{
    public float x { get; init; }
    public float y { get; init; }
    public float z { get; init; }
    public float speed { get; init; }
    public float magniute { get; init; }

    public float SineAmount() => magniute * MathF.Sin(speed * (float)Clock.Now);
    /// <summary>
    /// The sine is added to the current position, so it acts as a step per frame and not as a
    /// distance from a fixed start.
    /// </summary>
    protected override void OnFrame() => Node.Position += new Vector3(x, y, z) * SineAmount();
}

/// <summary>Turns by so many degrees a second.</summary>
public class Rotate : Component
{
    public float x { get; init; }
    public float y { get; init; }
    public float z { get; init; }

    /// <summary>
    /// Scaled by the frame time, so z = 90 makes a quarter turn in a second at any frame rate.
    /// </summary>
    protected override void OnFrame() => Node.Spin(new Vector3(x, y, z) * Clock.Delta);
}

/// <summary>Turns and swells.</summary>
public sealed class RotateScale : Rotate
{
    public float speed { get; init; }
    public float magniute { get; init; }

    public float SineAmount() => magniute * MathF.Sin(speed * (float)Clock.Now);

    protected override void OnFrame()
    {
        // Keeps the turning of Rotate, which this override would otherwise replace.
        base.OnFrame();
        // The sine is the whole scale: with a magnitude of 2 it runs from -2 to 2 and passes
        // through zero.
        Node.LocalScale = new(SineAmount());
    }
}
#pragma warning restore IDE1006

/// <summary>Hides all meshes below it: they only help to lay out a scene.</summary>
public sealed class MeshHider : Component
{
    public bool Hide { get; init; } = true;

    protected override void OnCreated()
    {
        if (!Hide) return;
        // Copied to an array first, because hiding nodes changes what a search for visible ones
        // finds.
        foreach (var mesh in Node.AllBelow<MeshView>(hiddenToo: false).ToArray()) mesh.Node.Active = false;
    }
}

/// <summary>Stands right behind a text.</summary>
public sealed class PositionerNearTxt : Component
{
    /// <summary>
    /// Below any real width, meaning that nothing was measured yet.
    /// </summary>
    private float _rectWidth = -1;
    public required Rect Rect { get; init; }
    public float Offset { get; init; }

    protected override void OnStarted() => AdjustButtonPosition();

    public void AdjustButtonPosition()
    {
        _rectWidth = Rect.Width;
        var own = (Rect)Node;
        // An Offset of 10 and a text 120 wide give 130; the vertical offset stays.
        own.Offset = new(Offset + _rectWidth, own.Offset.Y);
    }

    /// <summary>After the text has changed its width.</summary>
    public void UpdatePos()
    {
        // Compares with the width last used, so calling it often costs little.
        if (Rect.Width != _rectWidth) AdjustButtonPosition();
    }
}

/// <summary>Lets the right edge of a picture grow.</summary>
public sealed class ChangeOffsetImage : Component
{
    private bool _enabled;
    public required Image Image { get; init; }
    private Rect Rect => (Rect)Image.Node;

    protected override void OnFrame() => SetOffset();

    public void SetOffset()
    {
        // One unit a frame: 60 frames move the edge by 60.
        if (_enabled) Rect.InsetMax += Vector2.UnitX;
    }

    public bool SetEnable(bool value) => _enabled = value;

    public void ResetOffset()
    {
        // Stops the growth too, so the edge stays at zero until SetEnable(true).
        _enabled = false;
        Rect.InsetMax = Vector2.Zero;
    }
}
