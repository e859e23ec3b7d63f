using Engine;

namespace Game;

/// <summary>Passes on what the clips of one box tell.</summary>
public sealed class LootboxAnimatorEventReceiver : Component
{
    public event Action? OnShake;
    public event Action? OnShakeEnd;

    /// <summary>The lid flies open: a reward is due.</summary>
    public void BoxShaking() => OnShake.Tell();

    public void BoxShakeEnd() => OnShakeEnd.Tell();

    /// <summary>Nobody waits for the landing: the box shakes by itself.</summary>
    public void BoxFallEnd() { }
}
