/*
 * Adds up truck parts spent; the amounts come by direct calls to OnPartsSpent, as no event is
 * hooked here.
 */
namespace Game;

public sealed class SpendTruckPartsPlayerTask(PlayerTaskData data, ICarRaceController race) : PlayerTask(data)
{
    public override object[] LocParams => [Enums.TMPSprite[Enums.TMPSpriteType.TruckParts]];

    public void OnPartsSpent(int amount) => Add(amount);

    public override void GoTo() => race.ActivateRaceWindow();
}
