/*
 * Writes a bonus as text for the player: a derived class supplies the kind and the raw value, and
 * the kind decides on scale and decimals.
 */
using Engine;
using static Game.Enums;
using static Game.Enums.GarageItemBonusType;

namespace Game;

/// <summary>One thing that a find does for the business.</summary>
public abstract class BaseGarageItemBonus
{
    public abstract GarageItemBonusType BonusType { get; }
    public abstract string GetLocalizationId { get; }

    public abstract float GetBonusValue();

    /// <summary>In the unit that the player knows: shares as percent, speeds tenfold.</summary>
    public string GetBonusValueUIString()
    {
        float value = GetBonusValue();
        // The ranges rely on the numeric order of the enum, so a member added after InvestorIncome
        // gives an empty text. Speeds lose zeros first and then the separator: 1 becomes 10.00,
        // then 10, where trimming both at once would leave 1.
        return BonusType switch
        {
            <= None or > InvestorIncome => "",
            FieldcarSpeed or WatercarSpeed or DeliverycarSpeed or StationcarSpeed => (value * 10)
                .ToString("F2", Device.Current.Numbers)
                .TrimEnd('0')
                .TrimEnd('.', ','),
            FieldcarLoad or WatercarLoad or DeliverycarLoad or StationcarLoad => value.ToString("F0"),
            >= BaseField1Growth and <= BaseField4Growth => value.ToString("F0"),
            GlobalIncome or OrderLead or GarageItemBonusType.OrderTruck => value.ToString("F0"),
            _ => (value * 100).ToString("F0"),
        };
    }
}
