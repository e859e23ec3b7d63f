/*
 * Adds up truck parts gained; the amounts come by direct calls to OnPartsGained, as no event is
 * hooked here.
 */
namespace Game;

public sealed class GainTruckPartsPlayerTask(PlayerTaskData data, IOrdersController orders) : PlayerTask(data)
{
    public override object[] LocParams => [Enums.TMPSprite[Enums.TMPSpriteType.TruckParts]];

    public void OnPartsGained(int amount) => Add(amount);

    public override void GoTo() => orders.ActivateOrdersPanel();
}
