/*
 * Measures the derby level as a standing, not in steps: PlayerLevelChanged and the initial check
 * both hand the whole level to Reach.
 */
namespace Game;

public sealed class DerbyLevelPlayerTask : PlayerTask
{
    private readonly ICarRaceController _race;

    public DerbyLevelPlayerTask(PlayerTaskData data, ICarRaceController race)
        : base(data)
    {
        _race = race;
        race.PlayerLevelChanged += level => Reach(level);
    }

    public override void GoTo() => _race.ActivateRaceWindow();

    protected override void OnInitCheck() => Reach(_race.PlayerLevel);
}
