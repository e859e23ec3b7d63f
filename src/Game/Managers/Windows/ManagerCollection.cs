/*
 * Keeps one lookup from manager to card, which subclasses fill through Keep once their groups are
 * built, and finds cards in it for the indicators. A manager without a card is passed over
 * silently.
 */
using Engine;

namespace Game;

/// <summary>A window that shows managers as cards, in groups, and leads to the shop for more.</summary>
public abstract class ManagerCollection : PanelBase
{
    private readonly Dictionary<IManager, ManagerView> _managersView = new(50);

    public required Template<ManagersHolderView> Group { get; init; }
    public required Button HireMoreBtn { get; init; }

    public void SetGoToShop(Action callback) => HireMoreBtn.Clicked.Add(callback);

    public ManagerView? GetManagerView(IManager manager) => _managersView.GetValueOrDefault(manager);

    public void ShowManagerIndicator(bool show, IManager manager) => GetManagerView(manager)?.ShowIndicator(show);

    public void ShowVipRewardIndicator(IManager manager, bool show) => ShowManagerIndicator(show, manager);

    protected void Keep(Dictionary<IManager, ManagerView> cards)
    {
        // Assigning by key lets a later card replace an earlier one of the same manager, where Add
        // would throw.
        foreach (var (manager, card) in cards)
            _managersView[manager] = card;
    }
}
