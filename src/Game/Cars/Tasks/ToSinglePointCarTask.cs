namespace Game;

/// <summary>Straight to one place: part of another task.</summary>
public sealed class ToSinglePointCarTask(NodePath path, BaseCar car, int index, bool needManual)
    : BaseCarPathTask(path, "", car, index, -1, needManual)
{
    public override string GetEntityID() => "";
}
