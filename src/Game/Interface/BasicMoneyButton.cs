namespace Game;

/// <summary>Only shows a price.</summary>
public sealed class BasicMoneyButton : BaseMoneyButton
{
    protected override string MoneyTextPattern => "";
}
