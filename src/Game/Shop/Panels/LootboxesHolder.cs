/*
 * Collects the workshop's boxes and switches them together. Enabling also sets the content height
 * to HightWorkshop; a box added later keeps its own state until the next EnableWorkshopLootboxes.
 */
using Engine;

namespace Game;

/// <summary>The workshop's boxes, which need more room while they are shown.</summary>
public sealed class LootboxesHolder : Component
{
    private readonly List<Node> _lootboxes = [];

    public required Rect ContentHolder { get; init; }
    public float HightWorkshop { get; init; } = 875.2693f;

    public void AddWorkshopsLootboxes(Node lootbox) => _lootboxes.Add(lootbox);

    public void EnableWorkshopLootboxes(bool isEnable)
    {
        if (isEnable)
            ContentHolder.Height = HightWorkshop;
        foreach (var lootbox in _lootboxes)
            lootbox.Active = isEnable;
    }
}
