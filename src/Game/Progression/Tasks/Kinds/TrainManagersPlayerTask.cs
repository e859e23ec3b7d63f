/*
 * Takes the number of trained managers afresh from the controller at each upgrade.
 */
namespace Game;

/// <summary>Have so many managers of a level or above.</summary>
public sealed class TrainManagersPlayerTask : PlayerTask
{
    private readonly IManagerController _managers;
    private readonly int _level;

    public TrainManagersPlayerTask(PlayerTaskData data, IManagerController managers)
        : base(data)
    {
        _managers = managers;
        // A TargetObject that is no number gives level 0.
        _level = int.TryParse(TargetObject, out int level) ? level : 0;
        managers.OnUpgrade += OnInitCheck;
    }

    public override void GoTo() => _managers.OpenManagersWindow();

    protected override void OnInitCheck()
    {
        // OnUpgrade is heard from construction on, so upgrades outside the task's active time must
        // be passed over.
        if (IsActive)
            Reach(_managers.GetManagersByLevel(_level));
    }
}
