using Engine;

namespace Game;

/// <summary>Rolls for as long as it is shown: something is being tried.</summary>
public sealed class Turning : Component
{
    protected override void OnFrame() => Node.LocalAngles = new(0, 0, -360 * (float)(Clock.RealNow % 1));
}
