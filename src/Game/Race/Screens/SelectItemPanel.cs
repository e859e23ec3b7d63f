using Engine;

namespace Game;

/// <summary>The choice at the pit stop: the part on the truck beside the new one.</summary>
public sealed class SelectItemPanel : Component
{
    public required Button AcceptButton { get; init; }
    public required Button RejectButton { get; init; }
    public required SelectItemView SelectItemViewOld { get; init; }
    public required SelectItemView SelectItemViewNew { get; init; }
    public required Label LootCountText { get; init; }

    /// <summary>What the count stands on.</summary>
    public required Node LootCount { get; init; }
    public required TweenHolderSimplePanel TweenHolderSimplePanel { get; init; }
    public Rect AcceptButtonRectTransform => (Rect)AcceptButton.Node;

    /// <summary>The change is the truck's, not the part's: it counts the perks as well.</summary>
    public void Set(Item? oldItem, Item newItem, float powerChange)
    {
        if (oldItem is null)
        {
            SelectItemViewOld.SetOldNullItem(newItem.Type);
            SelectItemViewNew.SetItem(newItem, null);
        }
        else
        {
            SelectItemViewOld.SetItem(oldItem, newItem);
            SelectItemViewNew.SetNewItem(newItem, oldItem);
        }
        SelectItemViewNew.Rating?.Show(powerChange);
    }

    public void Open() => TweenHolderSimplePanel.Open();

    public void Close() => TweenHolderSimplePanel.Close();

    public void CloseInstant() => TweenHolderSimplePanel.CloseInstant();

    public void SetSelectCallBack(Action callback) => AcceptButton.Clicked.Add(callback);

    public void SetRejectCallBack(Action callback) => RejectButton.Clicked.Add(callback);

    public void SetLootCount(int lootCount)
    {
        LootCountText.Text = lootCount > 0 ? RaceTexts.Whole(lootCount) : "";
        LootCount.Active = lootCount > 0;
    }
}
