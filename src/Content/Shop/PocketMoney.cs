using Engine;

namespace Content;

/// <summary>The firm pays its owner while he watches it work.</summary>
internal sealed class PocketMoney : Component
{
    protected override void OnFrame()
    {
        if (Clock.Scale > 0)
            (Device.Current.Store as LocalStore)?.Work(Clock.RealDelta);
    }
}
