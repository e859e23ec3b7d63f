/*
 * Holds one pool entry with the icon, amount and chance labels that the info panel fills from
 * outside.
 */
using Engine;

namespace Game;

/// <summary>Something that a case may hold, and how likely that is.</summary>
public sealed class SpecialDeliveryInfoCard : Component
{
    public required Image Icon { get; init; }
    public required Label RewardValueText { get; init; }
    public required Label ChanceText { get; init; }
    public SpecialDeliveryPoolData PoolData { get; private set; } = new();

    public void SetRewardType(SpecialDeliveryPoolData entry) => PoolData = entry;

    public void SetIconSprite(Sprite? sprite) => Icon.Sprite = sprite;

    public void SetRewardValueText(string text) => RewardValueText.Text = text;

    /// <summary>
    /// The chance is already in percent, so 12.5 is written with two decimals and no scaling; the
    /// device's number format sets the separator.
    /// </summary>
    public void SetChanceText(float chance) => ChanceText.Text = chance.ToString("f2", Device.Current.Numbers) + "%";
}
