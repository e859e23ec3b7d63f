/*
 * Counts boxes as OnLootboxOpened reports them, filtered by the type read from TargetObject.
 */
namespace Game;

/// <summary>Open boxes of one type, or of any if the table names none.</summary>
public sealed class OpenLootboxesPlayerTask : PlayerTask
{
    private readonly LootboxesType? _type;
    private readonly IShopController _shop;

    public OpenLootboxesPlayerTask(PlayerTaskData data, ILootboxes boxes, IShopController shop)
        : base(data)
    {
        _shop = shop;
        // A name that fits no LootboxesType also gives null, and then boxes of any type count.
        _type = Enum.TryParse<LootboxesType>(TargetObject, out var type) ? type : null;
        boxes.OnLootboxOpened += OnOpened;
    }

    public override void GoTo() => _shop.ShowLootboxes();

    private void OnOpened(LootboxesType type)
    {
        // A box of another type adds nothing, but still finishes a task whose target is already
        // reached.
        if (_type is null || _type == type)
            Add(1);
        else if (IsTargetReached())
            Finish();
    }
}
