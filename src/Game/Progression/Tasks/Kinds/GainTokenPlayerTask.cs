/*
 * Adds up lead tokens; the amounts come by direct calls to OnTokenGained, as no event is hooked
 * here.
 */
namespace Game;

public sealed class GainTokenPlayerTask(PlayerTaskData data, IOrdersController orders) : PlayerTask(data)
{
    public override object[] LocParams => [Enums.TMPSprite[Enums.TMPSpriteType.LeadToken0]];

    public void OnTokenGained(int amount) => Add(amount);

    public override void GoTo() => orders.ActivateOrdersPanel();
}
