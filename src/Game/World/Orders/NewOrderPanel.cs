/*
 * Shows one offer in full and lets the player take it plainly, for a double reward after a video,
 * or, for a VIP order, by a video alone. SetOrder fills the texts and pictures and decides which
 * buttons are visible. SetButtonCallbacks connects the buttons separately, so its callbacks serve
 * whichever order is shown at the time. The order is kept so that Localize can write the header
 * again in another language.
 */
using System.Globalization;
using Engine;

namespace Game;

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

    public void SetOrder(
        int index,
        IOrder order,
        IVipClub? vipClub,
        Sprite? resourceTypeIcon,
        Sprite? headerSprite,
        Sprite? clientPortrait
    )
    {
        Index = index;
        // Has to be set before Localize below, which takes the header from it.
        _order = order;
        HeaderBackground.Sprite = headerSprite;
        ResourceTypeIcon.Sprite = resourceTypeIcon;
        if (ClientPortrait.Exists())
            ClientPortrait.Sprite = clientPortrait;
        Localize();
        ResourceCountText.Text = order.ResourceCount.ToString(CultureInfo.CurrentCulture);
        OrderRewardText.Text = order.RewardStringForNewOrderBlock;
        RewardsLabelRect.Offset = RewardsLabelRect.Offset with
        {
            Y = order.Type == OrderType.VipOrder ? RewardsLabelVipPosition : RewardsLabelDefaultPosition,
        };
        // By type, a new order of an ordinary client or the garage shows the plain and the double
        // button, one of the manager the plain button alone, and a VIP order just the video
        // button. The first two vanish once the order leaves Created; the VIP button goes by
        // Cancelled instead.
        AcceptOrderButton.Node.Active = order is { Type: not OrderType.VipOrder, State: OrderState.Created };
        AcceptOrderDoubleRewardButton.Node.Active =
            order is { Type: OrderType.DefaultOrder or OrderType.GarageOrder, State: OrderState.Created };
        AcceptVipOrderButton.Node.Active = order is { Type: OrderType.VipOrder, State: not OrderState.Cancelled };
        GoodDealLabel.Active = order.IsGoodDeal;
        // A good deal moves the text left by half the offset, so an offset of 40 gives -20;
        // otherwise it returns to 0, which clears what the order before left.
        RewardsTextContentRect.Offset = new(order.IsGoodDeal ? -0.5f * RewardsTextContentGoodDealOffset : 0, 0);
    }

    /// <summary>
    /// Call it once, because the plain button adds listeners rather than replacing them. Plain and
    /// VIP acceptance share one callback and hide their button after it has run, so that hiding
    /// overrides what the callback may have set.
    /// </summary>
    public void SetButtonCallbacks(Action takeOrderCallBack, Action takeOrderX2Callback)
    {
        AcceptOrderButton.Clicked.Add(() =>
        {
            PlaySound();
            takeOrderCallBack();
            AcceptOrderButton.Node.Active = false;
        });
        // Sound and hiding are left to the callback here, unlike with the other two buttons.
        AcceptOrderDoubleRewardButton.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "warehouse", "reward x2", "order"),
            result =>
            {
                if (result != AdWatchResult.NotWatched)
                    takeOrderX2Callback();
            }
        );
        AcceptVipOrderButton.SetWatchAdListener(
            new(AdInfo.AdType.Rewarded, "warehouse", "vip-order", "vip-order"),
            result =>
            {
                // A video that wasn't watched leaves the offer and its button as they were.
                if (result == AdWatchResult.NotWatched)
                    return;
                PlaySound();
                takeOrderCallBack();
                AcceptVipOrderButton.Node.Active = false;
            }
        );
    }

    /// <summary>
    /// Changes whether the buttons respond, not whether they are visible; SetOrder decides that.
    /// </summary>
    public void SetButtonsInteractable(bool value) =>
        AcceptOrderButton.Interactable =
            AcceptOrderDoubleRewardButton.Interactable =
            AcceptVipOrderButton.Interactable =
                value;

    /// <summary>
    /// Index is read at the click, so the callback gets the order shown then and needn't be set
    /// again after SetOrder.
    /// </summary>
    public void SetPanelButtonCallback(Action<int> callback)
    {
        PanelButton?.SetOnlyListener(() => callback(Index));
    }

    /// <summary>
    /// Without an order, or with one of the manager, the header is empty.
    /// </summary>
    public void Localize() =>
        HeaderText.Text = _order?.Type switch
        {
            OrderType.GarageOrder => LocalizationController.Localize("order.derby"),
            OrderType.VipOrder => LocalizationController.Localize("order.vip"),
            OrderType.DefaultOrder => LocalizationController.Localize("order.basic"),
            _ => "",
        };

    public void PlaySound() => AudioController.CallTrigger("AnyButtonClick");
}
