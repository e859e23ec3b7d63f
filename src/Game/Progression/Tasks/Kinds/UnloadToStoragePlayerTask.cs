namespace Game;

public sealed class UnloadToStoragePlayerTask : PlayerTask
{
    public UnloadToStoragePlayerTask(PlayerTaskData data, BaseStorage? storage)
        : base(data)
    {
        if (storage?.StorageId == TargetObject)
            storage.ResourcePlaced += _ => Add(1);
    }

    public override void GoTo() { }
}
