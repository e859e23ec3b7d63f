using Engine;

namespace Game;

/// <summary>The choice between the part on the truck and a new one. A plainly bad one is questioned, once for each part.</summary>
public sealed partial class BattleRacePanel
{
    private Action<Item?>? _onItemSelected;
    private Action<Item?>? _recycleItem;
    private Action? _questioned;

    /// <summary>The part that waits for the player's choice, and the one in its slot.</summary>
    public Item? NewItem { get; private set; }
    public Item? OldItem { get; private set; }

    public void SetSelectItems(Item? oldItem, Item newItem)
    {
        OldItem = oldItem;
        NewItem = newItem;
        _questioned = null;
        ShowChoice(oldItem, newItem);
        SelectItemPanel.Open();
        Log.Info("Try open selected item");
        EnableItemsPanel(false);
    }

    public void SetMultyLootCount(int lootCount) => SelectItemPanel.SetLootCount(lootCount);

    public void UpdateItemHolder(Item newItem)
    {
        ItemsHolder.UpdateItem(newItem);
        if (NewItem?.Type != newItem.Type)
            return;
        // A part was bought while the choice stood open: it is that one which would be recycled now.
        OldItem = newItem;
        ShowChoice(OldItem, NewItem);
    }

    public void Accept()
    {
        if (NewItem is not { } item)
            return;
        if (_questioned is null && OldItem is { } old && Beats(old, item) && PowerChange(item, old) < 0)
            Question(Accept);
        else
            Decide(mounted: item, recycled: OldItem);
    }

    public void Reject()
    {
        if (NewItem is not { } item)
            return;
        if (_questioned is null && (OldItem is not { } old || Beats(item, old) && PowerChange(item, old) > 0))
            Question(Reject);
        else
            Decide(mounted: null, recycled: item);
    }

    private void ShowChoice(Item? oldItem, Item newItem) =>
        SelectItemPanel.Set(oldItem, newItem, PowerChange(newItem, oldItem));

    /// <summary>What stands beside the new part. A question must not say the opposite.</summary>
    private float PowerChange(Item newItem, Item? oldItem) =>
        _playerData?.ChangeWith(newItem, oldItem) ?? newItem.BattleRate;

    private static bool Beats(Item one, Item other) => one.HP > other.HP && one.Damage > other.Damage;

    private void InitChoice()
    {
        SelectItemPanel.SetSelectCallBack(Accept);
        SelectItemPanel.SetRejectCallBack(Reject);
        SelectItemPanel.SetLootCount(0);
        ConfirmChoosePanel.SetThinkCallBack(ThinkAgain);
        ConfirmChoosePanel.InsistButton.Clicked.Add(() => _questioned?.Invoke());
    }

    private void Question(Action choice)
    {
        _questioned = choice;
        ConfirmChoosePanel.Panel.Show(true);
        SelectItemPanel.Close();
    }

    private void ThinkAgain()
    {
        ConfirmChoosePanel.Panel.Show(false);
        SelectItemPanel.Open();
    }

    private void Decide(Item? mounted, Item? recycled)
    {
        NewItem = null;
        OldItem = null;
        ConfirmChoosePanel.Panel.Show(false);
        SelectItemPanelTweenHolder.Show(false);
        _recycleItem?.Invoke(recycled);
        _onItemSelected?.Invoke(mounted);
    }
}
