namespace Game;

/// <summary>A reward of so much of a currency.</summary>
public sealed class CurrencyItemPanel : RewardItemPanel
{
    public void Initialize(int count) => ShowCount(count);

    public void SetCountWithSprite(string txt) => CountText.Text = txt;
}
