/*
 * Common base of the panels that show one order. SetOrderValue stores the order with its two
 * pictures and calls Write, and the localization callback calls Write again once an order is
 * there. Derived panels add their own parts by overriding Write; they can count on Order being
 * set, since both ways in make sure of it.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>What all panels show of an order: who wants what, and what he pays.</summary>
public abstract class ShownOrder : Component
{
    private Sprite? _resourceIcon;
    private Sprite? _clientPortrait;

    /// <summary>Tells the kind of order.</summary>
    public required Image HeaderImage { get; init; }
    public required IReadOnlyDictionary<OrderType, Sprite> HeaderSprites { get; init; }
    public required Image ClientPortrait { get; init; }
    public required Image ResourceIcon { get; init; }
    public Label? ResourceCountText { get; init; }
    public Label? OrderRewardText { get; init; }
    public required Rect RewardsLabelRect { get; init; }
    public required float RewardsLabelDefaultPosition { get; init; }

    /// <summary>A box alone stands elsewhere than coins with something beside them.</summary>
    public required float RewardsLabelVipPosition { get; init; }
    protected IOrder? Order { get; private set; }

    /// <summary>The same again costs nothing.</summary>
    public virtual void SetOrderValue(IOrder order, Sprite? resourceIcon, Sprite? clientPortrait)
    {
        // Orders are compared by reference, so a change inside the same order object isn't noticed
        // here and draws nothing anew.
        if (order == Order && resourceIcon == _resourceIcon && clientPortrait == _clientPortrait)
            return;
        // The fields are set before Write is called, because it takes no arguments and reads them.
        Order = order;
        _resourceIcon = resourceIcon;
        _clientPortrait = clientPortrait;
        Write();
    }

    protected override void OnCreated() =>
        LocalizationController.LocalizeOnDataLoaded(() =>
        {
            if (Order is not null)
                Write();
        });

    protected virtual void Write()
    {
        var order = Order!;
        ResourceIcon.Sprite = _resourceIcon;
        ClientPortrait.Sprite = _clientPortrait;
        // An order type without a sprite in the table gets null instead of an exception.
        HeaderImage.Sprite = HeaderSprites.GetValueOrDefault(order.Type);
        if (ResourceCountText.Exists())
            ResourceCountText.Text = order.ResourceCount.ToString(CultureInfo.CurrentCulture);
        if (OrderRewardText.Exists())
            OrderRewardText.Text = order.RewardString;
        // Only the height changes; the copy keeps the other parts of the offset.
        RewardsLabelRect.Offset = RewardsLabelRect.Offset with
        {
            Y = order.Type == OrderType.VipOrder ? RewardsLabelVipPosition : RewardsLabelDefaultPosition,
        };
    }
}
