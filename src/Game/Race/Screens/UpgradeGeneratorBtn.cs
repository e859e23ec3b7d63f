using Engine;

namespace Game;

/// <summary>Opens the upgrades of the pit stop.</summary>
public sealed class UpgradeGeneratorBtn : Component
{
    public required Button Btn { get; init; }

    public void Init(Action callback) => Btn.Clicked.Add(callback);
}
