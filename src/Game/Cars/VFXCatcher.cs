using Engine;

namespace Game;

/// <summary>Feels on what ground a car drives.</summary>
public sealed class VFXCatcher : Component
{
    public required CarAnimations Animations { get; init; }

    protected override void OnTouch(Collider other, bool first)
    {
        if (!other.Trigger)
            return;
        if (first)
            Animations.PlayVFX(other);
        Animations.SetWheelEmit();
    }
}

/// <summary>The effect at one wheel.</summary>
public sealed record WheelVFXObject(Particles[] ParticleSystems, Node[] Objects);
