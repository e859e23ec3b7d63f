/*
 * Sums the bonuses of the finds in use for income, speed, load and growth. Each public getter
 * turns a car, resource or field into a bonus type and passes it to GetActiveBonusValue, which
 * walks _itemsInUse. Nothing is cached, so a new level or a swapped find counts from the next
 * call.
 */
using static Game.Enums;
using static Game.Enums.GarageItemBonusType;

namespace Game;

// What the finds in use add up to. Cars and fields ask in every frame.
public sealed partial class GarageController
{
    /// <summary>
    /// A multiplier, unlike the plain sums of the other types: 25 percent in all gives 1.25, and no
    /// finds in use give 1.
    /// </summary>
    public float GetGlobalIncomeBonus() => 1 + GetTotalIncomeBonusAsInt() / 100f;

    public float GetActiveBonusValue(GarageItemBonusType bonusType)
    {
        if (bonusType == GlobalIncome)
            return GetGlobalIncomeBonus();

        float sum = 0;
        foreach (var item in _itemsInUse)
        {
            foreach (var bonus in item.Bonuses)
            {
                if (bonus.BonusType == bonusType)
                    sum += bonus.GetBonusValue();
            }
        }
        return sum;
    }

    /// <summary>
    /// An unlisted resource type asks for None. GarageItem.Of adds no power of that type, so the
    /// answer is 0.
    /// </summary>
    public float GetIncomeBonus(ResourceData resourceData) =>
        GetActiveBonusValue(
            resourceData.ResType switch
            {
                1 => T1Income,
                2 => T2Income,
                3 => T3Income,
                4 => T4Income,
                _ => None,
            }
        );

    public float GetIncomeBonus(CarType carType) => GetActiveBonusValue(BonusesOf(carType).Income);

    /// <summary>
    /// Halves go to the even neighbour, so a sum of 2.5 loads 2 more and 3.5 loads 4.
    /// </summary>
    public int GetLoadBonus(CarType carType) =>
        (int)MathF.Round(GetActiveBonusValue(BonusesOf(carType).Load), MidpointRounding.ToEven);

    public float GetSpeedBonus(CarType carType) => GetActiveBonusValue(BonusesOf(carType).Speed);

    public float GetGrowthBonus(string fieldId) =>
        GetActiveBonusValue(
            fieldId switch
            {
                "BaseField1" => BaseField1Growth,
                "BaseField2" => BaseField2Growth,
                "BaseField3" => BaseField3Growth,
                "BaseField4" => BaseField4Growth,
                _ => None,
            }
        );

    private static (GarageItemBonusType Income, GarageItemBonusType Speed, GarageItemBonusType Load) BonusesOf(
        CarType carType
    ) =>
        carType switch
        {
            CarType.Pickup => (FieldcarIncome, FieldcarSpeed, FieldcarLoad),
            CarType.Truck => (DeliverycarIncome, DeliverycarSpeed, DeliverycarLoad),
            CarType.Jeep => (StationcarIncome, StationcarSpeed, StationcarLoad),
            CarType.WaterCar => (WatercarIncome, WatercarSpeed, WatercarLoad),
            _ => (None, None, None),
        };

    /// <summary>
    /// Whole percents at each find's present level; the window shows this same number.
    /// </summary>
    private int GetTotalIncomeBonusAsInt()
    {
        int percent = 0;
        foreach (var item in _itemsInUse)
            percent += item.GetIncomeBonus();
        return percent;
    }

    private void ShowTotalIncomeBonus() => _window?.UpdateTotalIncomeBonusText(GetTotalIncomeBonusAsInt());
}
