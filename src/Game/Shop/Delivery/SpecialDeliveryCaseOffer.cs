namespace Game;

/// <summary>One of the cases that can be opened once a day.</summary>
public sealed class SpecialDeliveryCaseOffer(string itemId, PriceType priceType, int price)
{
    public string ItemId => itemId;
    public PriceType PriceType => priceType;

    /// <summary>In crystals, if that is how it is paid.</summary>
    public int Price => price;
    public bool IsUsed { get; private set; }

    public void SetIsUsed(bool isUsed) => IsUsed = isUsed;
}
