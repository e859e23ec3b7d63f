/*
 * Shows the paid offer: its contents, its price, the track's rewards and the time left.
 * InitRewards and SetData fill the cells and tiles, while SetOfferId chooses between the two
 * variants, which differ in price and description. Prices and seconds are kept in fields, so they
 * may arrive before the variant is chosen or the window is opened. ShowDiscount, Localize and
 * Activate then draw from what was kept.
 */
using Engine;

namespace Game;

/// <summary>The offer after the first week: a pack, and whatever was never reached on the track.</summary>
public sealed class NewbieOffer : PanelBase
{
    private (int Percent, string Price) _baseDiscount = (0, "");
    private (int Percent, string Price) _secondDiscount = (0, "");
    private bool _isBaseOffer;
    private string? _additionalTxt;
    private long _seconds;

    public required RealMoneyButton RealMoneyButton { get; init; }
    public required SimpleTimer Timer { get; init; }
    public required Label DescText { get; init; }
    public required Node LastChance { get; init; }
    public required Label DiscountedPriceText { get; init; }
    public required Label DiscountValueText { get; init; }

    /// <summary>One for each thing in the pack; the others are hidden.</summary>
    public required IReadOnlyList<(Node Tile, Image Picture, Label Count)> Contents { get; init; }
    public required IReadOnlyList<NewbieRewards> Rewards { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        LastChance.Active = false;
        LocalizationController.LocalizeOnDataLoaded(Localize);
    }

    public override void Activate()
    {
        base.Activate();
        // Must follow the base call: while Activated is false, SetTime stores the seconds and
        // draws nothing.
        SetTime(_seconds);
    }

    public void InitRewards(IReadOnlyDictionary<int, PassRewardState> rewards)
    {
        foreach (var (place, cell) in Rewards.Index())
        {
            cell.SetIsOffer();
            // Cells count from 0 and reward ids from 1, so the first cell takes rewards[1]. An id
            // missing from the dictionary throws.
            cell.SetRewardData(rewards[place + 1], null);
        }
    }

    public void SetData(SpecialOffersData offer)
    {
        foreach (var (place, (tile, picture, count)) in Contents.Index())
        {
            // Gives null past the end of the pack, which hides the tile; content beyond the last
            // tile is not shown.
            var content = offer.StageContentData.ElementAtOrDefault(place);
            tile.Active = content is not null;
            if (content is null)
                continue;
            picture.Sprite = NewbieRewards.PictureOf(content.RewardType);
            count.Text = $"x{content.RewardCount}";
        }
    }

    public void SetOfferId(string offerId)
    {
        RealMoneyButton.SetOfferId(offerId);
        // Set before ShowDiscount and Localize, as both choose by it. The controller picks this
        // variant when every reward on the track is completed, hence the completed cells.
        _isBaseOffer = offerId == OfferIds.NewbiePassOffer1;
        if (_isBaseOffer)
        {
            foreach (var cell in Rewards)
                cell.SetStateCompleted();
        }
        ShowDiscount();
        Localize();
    }

    /// <summary>The store may name its prices before or after the offer is chosen.</summary>
    public void SetDiscountedPriceValue(int advertiser, string price, bool isBase)
    {
        // Both prices are kept whichever variant is showing, so a later SetOfferId can switch
        // without asking the store again.
        if (isBase)
            _baseDiscount = (advertiser, price);
        else
            _secondDiscount = (advertiser, price);
        ShowDiscount();
    }

    /// <summary>May be called in every frame; a closed window writes nothing.</summary>
    public void SetTime(long seconds)
    {
        _seconds = seconds;
        if (!Activated)
            return;

        // With 1 second left the timer shows; at 0 or below it gives way to the last-chance node,
        // and the offer can still be bought.
        LastChance.Active = seconds <= 0;
        Timer.Node.Active = seconds > 0;
        Timer.SetTime(seconds, _additionalTxt, true, TimeFormatter.TimeType.Hours);
    }

    public void DisablePurchaseBtn() => RealMoneyButton.Interactable = false;

    private void ShowDiscount()
    {
        var (percent, price) = _isBaseOffer ? _baseDiscount : _secondDiscount;
        SetDiscountedPriceText(percent, price);
    }

    private void SetDiscountedPriceText(int advertiser, string price)
    {
        Discount.Show(DiscountValueText, DiscountedPriceText, advertiser, price);
        // The shop shows the same percentage, so it changes along with this window whenever a
        // price or variant is set.
        ViewHolder.GetView<ShopWindow>()?.SetNewbieOfferDiscount(advertiser);
    }

    private void Localize()
    {
        // Only stored here; the timer picks it up at the next SetTime.
        _additionalTxt = LocalizationController.Localize("limit.offer");
        DescText.Text = LocalizationController.Localize(
            _isBaseOffer ? "desc1.newbiepass.offer" : "desc2.newbiepass.offer"
        );
    }
}
