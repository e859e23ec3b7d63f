/*
 * Turns the node through its base class and then sets one scale for every axis from a sine.
 */
using Engine;

namespace Game;

/// <summary>Turns and swells.</summary>
public sealed class RotateScale : Rotate
{
    public float speed { get; init; }
    public float magniute { get; init; }

    public float SineAmount() => magniute * MathF.Sin(speed * (float)Clock.Now);

    protected override void OnFrame()
    {
        base.OnFrame();
        Node.LocalScale = new(SineAmount());
    }
}
