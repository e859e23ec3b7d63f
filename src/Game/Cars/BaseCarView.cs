using Engine;

namespace Game;

/// <summary>A car as it is seen in the town.</summary>
public abstract class BaseCarView : Component
{
    public abstract CarMovingAgent CarMovingAgent { get; }
    /// <summary>Where the camera goes to look at it.</summary>
    public abstract Node CameraPosition { get; }
}
