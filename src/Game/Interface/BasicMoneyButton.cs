namespace Game;

/// <summary>A button that only shows a price.</summary>
public sealed class BasicMoneyButton : BaseMoneyButton
{
    protected override string MoneyTextPattern => "";
}
