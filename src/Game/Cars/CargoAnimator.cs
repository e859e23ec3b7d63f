using System.Numerics;
using Engine;

namespace Game;

/// <summary>Holds one unit of cargo: its node goes from place to place, while the one below it hops.</summary>
public sealed class CargoAnimator : Component
{
    private Sequence? _sequence;
    private BaseResourceView? _cargo;

    public required StatePlayer Animator { get; init; }

    /// <summary>In the trunk.</summary>
    public Vector3 RestPosition { get; set; }

    public void Hold(BaseResourceView cargo, Vector3 restPosition)
    {
        _sequence?.Kill();
        _cargo = cargo;
        RestPosition = restPosition;
        Animator.Speed = 1;
        Node.Active = true;
        Node.LocalPosition = restPosition;
        Node.LocalRotation = Quaternion.Identity;
        Node.LocalScale = Vector3.One;
        cargo.Node.Put(Animator.Node, Keep.Nothing);
        cargo.Node.Active = true;
    }

    public void Play(Sequence sequence)
    {
        _sequence?.Kill();
        _sequence = sequence;
        sequence.Play();
    }

    /// <summary>Unit and holder can be used again.</summary>
    public void Free()
    {
        _sequence?.Kill();
        Node.Active = false;
        _cargo?.Node.Put(null, Keep.Nothing);
        _cargo?.Node.Active = false;
        _cargo = null;
    }
}
