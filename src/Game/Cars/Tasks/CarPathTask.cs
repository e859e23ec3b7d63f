namespace Game;

/// <summary>Along a route that is already known.</summary>
public sealed class CarPathTask(NodePath path, string id, BaseCar car, int index, float progress, bool needManual)
    : BaseCarPathTask(path, id, car, index, progress, needManual)
{
    public override string GetEntityID() => "";
}
