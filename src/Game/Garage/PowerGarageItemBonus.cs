namespace Game;

/// <summary>A bonus that is the same at every level. Its text has the name of its table column.</summary>
public sealed class PowerGarageItemBonus(Enums.GarageItemBonusType bonusType, float bonusValue, string bonusTypeId)
    : BaseGarageItemBonus
{
    public override Enums.GarageItemBonusType BonusType => bonusType;
    public override string GetLocalizationId => bonusTypeId;

    public override float GetBonusValue() => bonusValue;
}
