using Engine;

namespace Game;

/// <summary>Shows over a thing in the town what it has just earned.</summary>
public abstract class MoneyEffectBase : Component
{
    public abstract void EnableMoneyEffect(double amount);
    public abstract void SetEnabledStatus(bool status);
    public abstract void SetPrefab(Template<TextMoneyEffect> effectPrefab);
}
