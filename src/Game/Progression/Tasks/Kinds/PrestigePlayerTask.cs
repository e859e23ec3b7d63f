namespace Game;

/// <summary>Move on to a town. Nobody stays to claim it, so it claims itself when that town is bought.</summary>
public sealed class PrestigePlayerTask : PlayerTask
{
    private readonly IPrestige _prestige;
    private readonly Action<PlayerTask> _claim;
    private readonly int _town;

    public PrestigePlayerTask(PlayerTaskData data, IPrestige prestige, Action<PlayerTask> claim)
        : base(data)
    {
        _prestige = prestige;
        _claim = claim;
        _town = Convert.ToInt32(Target);
        prestige.PrestigePurchased += OnPurchased;
    }

    public override void GoTo() => _prestige.ActivatePrestigePanel();

    protected override void OnInitCheck()
    {
        if (_prestige.CurrentPrestige < _town || CurrentState == PlayerTaskState.Finished)
            Progress = _prestige.CurrentPrestige;
        else
            Finish();
    }

    private void OnPurchased(int town)
    {
        if (town >= _town && CurrentState != PlayerTaskState.Claimed)
            _claim(this);
    }
}
