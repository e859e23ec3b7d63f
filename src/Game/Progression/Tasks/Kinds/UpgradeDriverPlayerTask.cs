/*
 * Progress here is a level and not a count: OnInitCheck reads the driver's current level, and each
 * CarUpgraded for the target car then replaces the progress with the grade it reports.
 */
namespace Game;

public sealed class UpgradeDriverPlayerTask : PlayerTask
{
    private readonly ICarsController _cars;
    private readonly CarType? _type;

    public UpgradeDriverPlayerTask(PlayerTaskData data, ICarsController cars)
        : base(data)
    {
        _cars = cars;
        _type = cars.GetCarType(TargetObject);
        cars.CarUpgraded += OnUpgraded;
    }

    public override void GoTo() => _cars.OpenCarManagementPanel();

    protected override void OnInitCheck()
    {
        // A target that gave no car type is skipped here.
        if (_type is { } type)
            Reach(_cars.GetDriverLevel(type));
    }

    private void OnUpgraded(CarType type, int grade)
    {
        if (_cars.GetGameDataName(type) == TargetObject)
            Reach(grade);
    }
}
