using System.Numerics;
using Engine;

namespace Game;

/// <summary>A place on a truck that holds one model at a time.</summary>
public sealed class ModelPlace(Node slot, Node? model = null)
{
    public Node Slot => slot;

    /// <summary>Where the slot belongs; it leaves this place while its part is changed.</summary>
    public Vector3 Home { get; } = slot.LocalPosition;
    public Vector3 Scale { get; init; } = Vector3.One;
    public Node? Model { get; private set; } = model;

    /// <summary>The old model goes in any case. False when there is no new one.</summary>
    public bool Take(Node? next)
    {
        Model?.Destroy();
        Model = next;
        if (next is null)
            return false;

        next.Put(slot, Keep.Nothing);
        next.LocalScale = Scale;
        next.Layer = slot.Layer;
        return true;
    }
}
