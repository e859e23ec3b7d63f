namespace Game;

/// <summary>Open boxes of one type, or of any if the table names none.</summary>
public sealed class OpenLootboxesPlayerTask : PlayerTask
{
    private readonly LootboxesType? _type;

    public OpenLootboxesPlayerTask(PlayerTaskData data, ILootboxes boxes)
        : base(data)
    {
        _type = Enum.TryParse<LootboxesType>(TargetObject, out var type) ? type : null;
        boxes.OnLootboxOpened += OnOpened;
    }

    public override void GoTo() { }

    private void OnOpened(LootboxesType type)
    {
        if (_type is null || _type == type)
            Add(1);
        else if (IsTargetReached())
            Finish();
    }
}
