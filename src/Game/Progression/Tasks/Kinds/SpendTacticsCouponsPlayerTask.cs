namespace Game;

public sealed class SpendTacticsCouponsPlayerTask(PlayerTaskData data) : PlayerTask(data)
{
    public override object[] LocParams => [" " + Enums.TMPSprite[Enums.TMPSpriteType.TacticsCoupons]];

    public void OnTacticsCouponsSpent(int amount) => Add(amount);

    public override void GoTo() { }
}
