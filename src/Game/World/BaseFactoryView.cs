using System.Numerics;
using Engine;

namespace Game;

/// <summary>A production building in the town.</summary>
public abstract class BaseFactoryView : Component
{
    public string ID { get; set; } = "";
    public required PathNode[] PathNodes { get; init; }
    /// <summary>From where one looks at it.</summary>
    public required Vector3 CameraPos { get; init; }

    public virtual void SetPrice(double price) { }
    public virtual void SetFactoryState(FactoryState state) { }
    public virtual void SetManagerViewGO(ManagerViewGO managerView) { }
}
