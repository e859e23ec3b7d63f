namespace Game;

/// <summary>Whole percent on every income; it grows with the find's level.</summary>
public sealed class GlobalIncomeGarageItemBonus(int baseBonusValue, int modValue) : BaseGarageItemBonus
{
    public override Enums.GarageItemBonusType BonusType => Enums.GarageItemBonusType.GlobalIncome;
    public override string GetLocalizationId => "piece.income";

    public override float GetBonusValue() => baseBonusValue;

    public int GetBonusValueAtLevel(int level) => baseBonusValue + modValue * (level - 1);
}
