/*
 * Reads the keys once a frame into a turn rate and a speed, which every fixed step multiplies by
 * its own length, so the way covered doesn't depend on the frame rate.
 */
using Engine;

namespace Game.Rigs;

/// <summary>A car that is driven with W, A, S and D, through everything.</summary>
#pragma warning disable CS8981 // the name that test scenes know it by
public sealed class testcarmove : Component
#pragma warning restore CS8981
{
    private const float DegreesAMetre = 10.5f;
    private float _rot;
    private float _translation;

    public float Speed { get; init; } = 12;

    protected override void OnFrame()
    {
        _rot = Input.Axis(Key.A, Key.D) * Speed * DegreesAMetre;
        _translation = Input.Axis(Key.S, Key.W) * Speed;
    }

    protected override void OnFixed()
    {
        // Turned first, so that the move already follows the new heading.
        Node.Spin(new(0, _rot * Clock.Step, 0));
        Node.Position += Node.Forward * (_translation * Clock.Step);
    }
}
