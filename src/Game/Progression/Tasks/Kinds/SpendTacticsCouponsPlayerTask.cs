namespace Game;

public sealed class SpendTacticsCouponsPlayerTask : PlayerTask
{
    private readonly ITruckTactics _tactics;

    public SpendTacticsCouponsPlayerTask(PlayerTaskData data, ITruckTactics tactics)
        : base(data)
    {
        _tactics = tactics;
        tactics.InventoryChanged += OnInitCheck;
    }

    public override object[] LocParams => [" " + Enums.TMPSprite[Enums.TMPSpriteType.TacticsCoupons]];

    public void OnTacticsCouponsSpent(int amount) => Add(amount);

    public override void GoTo() { }

    /// <summary>With all cards at their top, no pack is sold any more. Tasks start before there are any cards.</summary>
    protected override void OnInitCheck()
    {
        if (_tactics.GetTotalStickers() > 0 && !_tactics.HasUnmaxedTactics())
            Finish();
    }
}
