namespace Game;

public sealed class SpendTacticsCouponsPlayerTask : PlayerTask
{
    private readonly ITruckTactics _tactics;
    private readonly ICarRaceController _race;

    public SpendTacticsCouponsPlayerTask(PlayerTaskData data, ITruckTactics tactics, ICarRaceController race)
        : base(data)
    {
        _tactics = tactics;
        _race = race;
        tactics.InventoryChanged += OnInitCheck;
    }

    public override object[] LocParams => [" " + Enums.TMPSprite[Enums.TMPSpriteType.TacticsCoupons]];

    public void OnTacticsCouponsSpent(int amount) => Add(amount);

    public override void GoTo() => _race.ActivateRaceWindow();

    /// <summary>With all cards at their top, no pack is sold any more. Tasks start before there are any cards.</summary>
    protected override void OnInitCheck()
    {
        if (_tactics.GetTotalStickers() > 0 && !_tactics.HasUnmaxedTactics())
            Finish();
    }
}
