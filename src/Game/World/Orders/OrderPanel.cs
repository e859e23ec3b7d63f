using Engine;

namespace Game;

/// <summary>
/// One order in the plain list of orders: what is wanted, what it brings, and a button to send it off.
/// </summary>
public class OrderPanel : Component
{
    private ObjectPool<ResourceStrip>? _resourceStripsPool;

    public required Node ResourceStripsHolder { get; init; }
    public required Template<ResourceStrip> ResourceStripPrefab { get; init; }
    public required RewardStrip RewardStrip { get; init; }
    public required Button FinishOrderButton { get; init; }
    public required Image Header { get; init; }
    public required Image BoxImg { get; init; }

    /// <summary>Of the header and the box: while it is filled, and once it is full.</summary>
    public (Sprite? Header, Sprite? Box) BaseSprites { get; init; }
    public (Sprite? Header, Sprite? Box) CompletedSprites { get; init; }
    public required Node CompleteHolderTxt { get; init; }
    public required Node ActiveGO { get; init; }
    public required Node CompleteGO { get; init; }
    public bool IsEmpty { get; set; } = true;
    public string BlockedEntityId { get; private set; } = "";

    public void Init()
    {
        _resourceStripsPool ??= new(ResourceStripPrefab, ResourceStripsHolder, 1);
        _resourceStripsPool.DisableAll();
    }

    public void SetCanLoad() => SetState(OprderStates.Load);

    public void SetCantLoad() => SetState(OprderStates.Gathering);

    public void SetCompleted() => SetState(OprderStates.Completed);

    public void SetEmpty() => IsEmpty = true;

    // Nothing on this plain panel tells of a time, a refusal or a lock.
    public void SetTime(float seconds) { }

    public void SetRejected() { }

    public void EnableBlockedBanner(bool enable) { }

    public void SetBlockedEntityId(string id)
    {
        BlockedEntityId = id;
        Node.Index = int.MaxValue;
    }

    public void SetState(OprderStates state)
    {
        bool isCompleted = state == OprderStates.Completed;
        (Header.Sprite, BoxImg.Sprite) = isCompleted ? CompletedSprites : BaseSprites;
        CompleteHolderTxt.Active = CompleteGO.Active = isCompleted;
        ActiveGO.Active = FinishOrderButton.Node.Active = !isCompleted;
        FinishOrderButton.Interactable = state == OprderStates.Load;
    }

    protected override void OnCreated() => FinishOrderButton.Clicked.Add(SetCompleted);
}

public sealed class RewardStrip : Component
{
    public required Label RewardText { get; init; }
    public required Image RewardIcon { get; init; }

    public void SetData(string reward, Sprite? icon)
    {
        RewardText.Text = reward;
        if (icon is not null)
            RewardIcon.Sprite = icon;
    }
}
