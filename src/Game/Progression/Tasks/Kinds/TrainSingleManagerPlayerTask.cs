/*
 * Follows the level of the one manager named by TargetObject, at the initial check and at each of
 * his upgrades.
 */
namespace Game;

public sealed class TrainSingleManagerPlayerTask : PlayerTask
{
    private readonly IManagerController _managers;
    private readonly IManager? _manager;

    public TrainSingleManagerPlayerTask(PlayerTaskData data, IManagerController managers, IGetManager staff)
        : base(data)
    {
        _managers = managers;
        _manager = staff.GetManagerByID(TargetObject);
        managers.OnUpgradeManager += OnUpgraded;
    }

    public override void GoTo() => _managers.OpenManagersWindow();

    protected override void OnInitCheck()
    {
        if (_manager is not null)
            Reach(_manager.Level);
    }

    private void OnUpgraded(IManager manager)
    {
        // Compares references, so the event must carry the very object GetManagerByID returned; if
        // that was null, no manager matches.
        if (manager == _manager)
            Reach(manager.Level);
    }
}
