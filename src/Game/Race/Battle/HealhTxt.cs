namespace Game;

/// <summary>The number that a hit or a burn takes from a truck.</summary>
public sealed class HealhTxt : EffectBase
{
    private const float RiseTime = 1.5f;

    public void SetDamage(float damage) => Show("-", damage);

    public void SetHealh(float amount) => Show("", amount);

    private void Show(string sign, float amount)
    {
        if (amount > 0)
            Float(sign + Utils.ShortStringAfter1K(amount, default), RiseTime);
    }
}
