using System.Globalization;
using Engine;

namespace Game;

/// <summary>Offers to choose from: clients on tabs, the chosen one's order and his line below.</summary>
public class NewOrdersPanel : Component
{
    private const int BasicLines = 5, OtherLines = 2;
    private IOrder[] _currentOrders = [];
    private Sprite?[] _resourceIcons = [], _clientPortraits = [];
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
        if (orders.Length == 0) return;
        (_currentOrders, _resourceIcons, _clientPortraits) = (orders, resourceIcons, clientPortraits);
        var taken = new HashSet<int>();
        _orderBubbleQuotes = Array.ConvertAll(orders, order => DrawLine(order.Type, taken));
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
        if (index == CurrentSelectedOrderIndex) return;
        Say(index);
        var order = _currentOrders[index];
        OrderPanel.SetOrder(index, order, _vipClub, _resourceIcons[index], HeaderSprites.GetValueOrDefault(order.Type), _clientPortraits[index]);
        (CurrentSelectedOrderIndex, CurrentSelectedOrder) = (index, order);
        for (int i = 0; i < OrdersButtons.Count; i++) OrdersButtons[i].Chosen.Active = i == index;
    }

    public void SetTakeOrderCallBack(Action takeOrderCallback, Action takeOrderDoubleRewardCallback) => OrderPanel.SetButtonCallbacks(takeOrderCallback, takeOrderDoubleRewardCallback);

    public void SetCancelOrderCallback(Action cancelOrderCallback) => RejectOrdersButton.Clicked.Add(() =>
    {
        AudioController.CallTrigger("AnyButtonClick");
        cancelOrderCallback();
    });

    public void SetButtonsInteractable(bool value)
    {
        foreach (var button in OrdersButtons) button.Interactable = value;
        RejectOrdersButton.Interactable = value;
        OrderPanel.SetButtonsInteractable(value);
    }

    public void SetRefreshOrdersButtonActive(bool state) => RejectOrdersButton.Interactable = state;
    public void SetVipClub(IVipClub? vipClub) => _vipClub = vipClub;

    public virtual void Localize()
    {
        Say(CurrentSelectedOrderIndex);
        OrderPanel.Localize();
    }

    private void Say(int index)
    {
        if (index >= 0 && _orderBubbleQuotes?.Length > index) CharacterBubbleText.Text = LocalizationController.Localize(_orderBubbleQuotes[index]);
    }

    /// <summary>Two ordinary clients never say the same.</summary>
    private static string DrawLine(OrderType type, HashSet<int> taken)
    {
        string who = type switch { OrderType.GarageOrder => "truck", OrderType.VipOrder => "vip", OrderType.DefaultOrder => "basic", _ => "" };
        if (who == "") return "";
        int number;
        do number = Dice.Int(1, (type == OrderType.DefaultOrder ? BasicLines : OtherLines) + 1);
        while (type == OrderType.DefaultOrder && !taken.Add(number));
        return "order.banter." + who + "0" + number.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>A client who waits.</summary>
public sealed class OrderButton : Component
{
    public required Button Button { get; init; }
    public required Image ClientIcon { get; init; }
    public required Image RewardIcon { get; init; }
    /// <summary>His tab is in front.</summary>
    public required Node Chosen { get; init; }
    public int Index { get; set; }
    public Rect? RectTransform => Node as Rect;

    public Sprite? Sprite { get => ClientIcon.Sprite; set => ClientIcon.Sprite = value; }
    public Sprite? RewardSprite { get => RewardIcon.Sprite; set => RewardIcon.Sprite = value; }
    public bool Interactable { get => Button.Interactable; set => Button.Interactable = value; }

    public void SetCallback(Action<int> callback)
    {
        Button.Clicked.Clear();
        Button.Clicked.Add(() => callback(Index));
    }
}

/// <summary>The chosen offer, and the ways to accept it.</summary>
public sealed class NewOrderPanel : Component
{
    private IOrder? _order;
    public required Image HeaderBackground { get; init; }
    public required Label HeaderText { get; init; }
    public Image? ClientPortrait { get; init; }
    public required Image ResourceTypeIcon { get; init; }
    public required Label ResourceCountText { get; init; }
    public required Label OrderRewardText { get; init; }
    public required Node GoodDealLabel { get; init; }
    public required Rect RewardsLabelRect { get; init; }
    public required float RewardsLabelDefaultPosition { get; init; }
    public required float RewardsLabelVipPosition { get; init; }
    public required Rect RewardsTextContentRect { get; init; }
    public float RewardsTextContentGoodDealOffset { get; init; }
    public Button? PanelButton { get; init; }
    public required Button AcceptOrderButton { get; init; }
    public required RewardAdButton AcceptOrderDoubleRewardButton { get; init; }
    public required RewardAdButton AcceptVipOrderButton { get; init; }
    public int Index { get; private set; }

    public void SetOrder(int index, IOrder order, IVipClub? vipClub, Sprite? resourceTypeIcon, Sprite? headerSprite, Sprite? clientPortrait)
    {
        (Index, _order) = (index, order);
        (HeaderBackground.Sprite, ResourceTypeIcon.Sprite) = (headerSprite, resourceTypeIcon);
        if (ClientPortrait.Exists()) ClientPortrait.Sprite = clientPortrait;
        Localize();
        ResourceCountText.Text = order.ResourceCount.ToString(CultureInfo.CurrentCulture);
        OrderRewardText.Text = order.RewardStringForNewOrderBlock;
        RewardsLabelRect.Offset = RewardsLabelRect.Offset with { Y = order.Type == OrderType.VipOrder ? RewardsLabelVipPosition : RewardsLabelDefaultPosition };
        AcceptOrderButton.Node.Active = order is { Type: not OrderType.VipOrder, State: OrderState.Created };
        AcceptOrderDoubleRewardButton.Node.Active = order is { Type: OrderType.DefaultOrder or OrderType.GarageOrder, State: OrderState.Created };
        AcceptVipOrderButton.Node.Active = order is { Type: OrderType.VipOrder, State: not OrderState.Cancelled };
        GoodDealLabel.Active = order.IsGoodDeal;
        RewardsTextContentRect.Offset = new(order.IsGoodDeal ? -0.5f * RewardsTextContentGoodDealOffset : 0, 0);
    }

    public void SetButtonCallbacks(Action takeOrderCallBack, Action takeOrderX2Callback)
    {
        AcceptOrderButton.Clicked.Add(() =>
        {
            PlaySound();
            takeOrderCallBack();
            AcceptOrderButton.Node.Active = false;
        });
        AcceptOrderDoubleRewardButton.SetWatchAdListener(new(AdInfo.AdType.Rewarded, "warehouse", "reward x2", "order"), result =>
        {
            if (result != AdWatchResult.NotWatched) takeOrderX2Callback();
        });
        AcceptVipOrderButton.SetWatchAdListener(new(AdInfo.AdType.Rewarded, "warehouse", "vip-order", "vip-order"), result =>
        {
            if (result == AdWatchResult.NotWatched) return;
            PlaySound();
            takeOrderCallBack();
            AcceptVipOrderButton.Node.Active = false;
        });
    }

    public void SetButtonsInteractable(bool value) => AcceptOrderButton.Interactable = AcceptOrderDoubleRewardButton.Interactable = AcceptVipOrderButton.Interactable = value;

    public void SetPanelButtonCallback(Action<int> callback)
    {
        PanelButton?.Clicked.Clear();
        PanelButton?.Clicked.Add(() => callback(Index));
    }

    public void Localize() => HeaderText.Text = _order?.Type switch
    {
        OrderType.GarageOrder => LocalizationController.Localize("order.derby"),
        OrderType.VipOrder => LocalizationController.Localize("order.vip"),
        OrderType.DefaultOrder => LocalizationController.Localize("order.basic"),
        _ => "",
    };

#pragma warning disable CA1822 // callers hold the panel
    public void PlaySound() => AudioController.CallTrigger("AnyButtonClick");
#pragma warning restore CA1822
}
