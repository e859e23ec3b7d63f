/*
 * Lets the player pick one of several offers. Init connects the tabs once, then SetOrdersList
 * takes a batch, draws a line of speech for each client and selects the first. SelectOrder passes
 * the chosen order to the inner panel, marks its tab and shows its line. Orders, icons, portraits
 * and lines are arrays that share one index, which is also the index of the tab.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>Offers to choose from: clients on tabs, the chosen one's order and his line below.</summary>
public class NewOrdersPanel : Component
{
    /// <summary>
    /// How many lines ordinary clients have. It also limits a batch to that many ordinary clients,
    /// since DrawLine draws until it finds a number not yet taken.
    /// </summary>
    private const int BasicLines = 5;
    private const int OtherLines = 2;
    /// <summary>
    /// The caller's array itself, not a copy, so changes made to it later show up here.
    /// </summary>
    private IOrder[] _currentOrders = [];
    private Sprite?[] _resourceIcons = [];
    private Sprite?[] _clientPortraits = [];
    private string[]? _orderBubbleQuotes;
    private IVipClub? _vipClub;

    /// <summary>As many as there are orders.</summary>
    public required IReadOnlyList<OrderButton> OrdersButtons { get; init; }
    public required Label CharacterBubbleText { get; init; }
    public required NewOrderPanel OrderPanel { get; init; }
    public required Button RejectOrdersButton { get; init; }
    public required IReadOnlyDictionary<OrderType, Sprite> HeaderSprites { get; init; }
    public required IReadOnlyDictionary<OrderType, Sprite> OrderTypeIcons { get; init; }

    public IOrder? CurrentSelectedOrder { get; private set; }
    public int CurrentSelectedOrderIndex { get; private set; } = -1;
    public IReadOnlyList<IOrder> CurrentOrders => _currentOrders;
    public Button AcceptOrderButton => OrderPanel.AcceptOrderButton;

    public void Init()
    {
        for (int i = 0; i < OrdersButtons.Count; i++)
        {
            OrdersButtons[i].Index = i;
            OrdersButtons[i].SetCallback(SelectOrder);
        }
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }

    /// <summary>The first one is selected, whichever was before.</summary>
    public void SetOrdersList(IOrder[] orders, Sprite?[] resourceIcons, Sprite?[] clientPortraits)
    {
        // An empty batch changes nothing: the earlier offers and the selection stay.
        if (orders.Length == 0)
            return;
        _currentOrders = orders;
        _resourceIcons = resourceIcons;
        _clientPortraits = clientPortraits;
        // One set for the whole batch, so each ordinary client sees the numbers drawn before him.
        var taken = new HashSet<int>();
        _orderBubbleQuotes = Array.ConvertAll(orders, order => DrawLine(order.Type, taken));
        // SelectOrder returns early for the index already selected. Without this reset, a new
        // batch arriving while tab 0 is chosen would leave the old order on the panel.
        CurrentSelectedOrderIndex = -1;
        SelectOrder(0);
        for (int i = 0; i < orders.Length; i++)
        {
            OrdersButtons[i].Sprite = clientPortraits[i];
            OrdersButtons[i].RewardSprite = OrderTypeIcons.GetValueOrDefault(orders[i].Type);
        }
    }

    public void SelectOrder(int index)
    {
        if (index == CurrentSelectedOrderIndex)
            return;
        // Gets the index as an argument because the selected one is updated further down.
        Say(index);
        var order = _currentOrders[index];
        OrderPanel.SetOrder(
            index,
            order,
            _vipClub,
            _resourceIcons[index],
            HeaderSprites.GetValueOrDefault(order.Type),
            _clientPortraits[index]
        );
        CurrentSelectedOrderIndex = index;
        CurrentSelectedOrder = order;
        for (int i = 0; i < OrdersButtons.Count; i++)
            OrdersButtons[i].Chosen.Active = i == index;
    }

    public void SetTakeOrderCallBack(Action takeOrderCallback, Action takeOrderDoubleRewardCallback) =>
        OrderPanel.SetButtonCallbacks(takeOrderCallback, takeOrderDoubleRewardCallback);

    public void SetCancelOrderCallback(Action cancelOrderCallback) =>
        RejectOrdersButton.Clicked.Add(() =>
        {
            AudioController.CallTrigger("AnyButtonClick");
            cancelOrderCallback();
        });

    public void SetButtonsInteractable(bool value)
    {
        foreach (var button in OrdersButtons)
            button.Interactable = value;
        RejectOrdersButton.Interactable = value;
        OrderPanel.SetButtonsInteractable(value);
    }

    /// <summary>
    /// Acts on the reject button alone; tabs and accept buttons keep their state.
    /// </summary>
    public void SetRefreshOrdersButtonActive(bool state) => RejectOrdersButton.Interactable = state;

    /// <summary>
    /// Used from the next selection on; the order already shown isn't drawn again, so set it before
    /// SetOrdersList.
    /// </summary>
    public void SetVipClub(IVipClub? vipClub) => _vipClub = vipClub;

    public virtual void Localize()
    {
        Say(CurrentSelectedOrderIndex);
        OrderPanel.Localize();
    }

    private void Say(int index)
    {
        // Language data may arrive before any offers, when the index is -1 and there are no lines
        // yet; the bubble then keeps its text.
        if (index >= 0 && _orderBubbleQuotes?.Length > index)
            CharacterBubbleText.Text = LocalizationController.Localize(_orderBubbleQuotes[index]);
    }

    /// <summary>Two ordinary clients never say the same.</summary>
    private static string DrawLine(OrderType type, HashSet<int> taken)
    {
        string who = type switch
        {
            OrderType.GarageOrder => "truck",
            OrderType.VipOrder => "vip",
            OrderType.DefaultOrder => "basic",
            _ => "",
        };
        if (who == "")
            return "";
        int number;
        // An ordinary client who draws 3 says order.banter.basic03. If 3 is taken, Add returns
        // false and he draws again. VIP and garage clients skip that check, so their lines may
        // repeat.
        do number = Dice.Int(1, (type == OrderType.DefaultOrder ? BasicLines : OtherLines) + 1);
        while (type == OrderType.DefaultOrder && !taken.Add(number));
        return "order.banter." + who + "0" + number.ToString(CultureInfo.InvariantCulture);
    }
}
