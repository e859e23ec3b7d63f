using System.Numerics;
using Engine;

namespace Game;

/// <summary>Grows from nothing whenever it is shown.</summary>
public sealed class TweenScaleOpenComponent : TweenScaleComponent
{
    protected override void OnShown()
    {
        if (!Target.Exists())
            return;
        Target.LocalScale = Vector3.Zero;
        ScaleUp();
    }
}
