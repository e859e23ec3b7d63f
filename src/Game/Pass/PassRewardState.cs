namespace Game;

/// <summary>A reward of the track: active below its threshold, ready once reached, completed once granted.</summary>
public sealed class PassRewardState(NewbiePassRewards rewardData)
{
    private readonly List<NewbieRewards> _views = [];

    public int Id => rewardData.Number;
    public NewbiePassRewards RewardData => rewardData;

    public TaskState State
    {
        get;
        set
        {
            field = value;
            foreach (var view in _views)
                view.SetState();
        }
    } = TaskState.Active;

    public void SetView(NewbieRewards view) => _views.Add(view);
}
