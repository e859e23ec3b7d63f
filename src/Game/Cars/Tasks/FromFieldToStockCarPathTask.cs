namespace Game;

/// <summary>Cars that come from a field may queue before the stock.</summary>
public sealed class FromFieldToStockCarPathTask(
    IPathZone? zone,
    IPathController? pathController,
    string id,
    BaseCar car,
    int index,
    float progress = 0
) : PathZoneCarPathTask(zone, pathController, id, car, index, progress)
{
    private const float Near = 10;

    public override void StartTask()
    {
        base.StartTask();
        StoppingDistance = Near;
    }
}
