namespace Game;

/// <summary>Beat a rival. What counts is the one beaten last, not the strongest.</summary>
public sealed class KillBossPlayerTask : PlayerTask
{
    private readonly ICarRaceController _race;

    public KillBossPlayerTask(PlayerTaskData data, ICarRaceController race)
        : base(data)
    {
        _race = race;
        race.DefeatedBossesListUpdated += OnInitCheck;
    }

    public override void GoTo() => _race.ActivateRaceWindow();

    protected override void OnInitCheck() => Reach(_race.DefeatedBossesIds is [.., int last] ? last : 0);
}
