using Engine;

namespace Game;

/// <summary>Opens the upgrades of the pit stop.</summary>
public sealed class UpgradeGeneratorBtn : Component
{
    public required Button Btn { get; init; }

    public void Init(Action callback) => Btn.Clicked.Add(callback);

    /// <summary>Does nothing: the levels stand in the view that it opens.</summary>
    public void SetCurrentNextTxt(int level, int nextLvl) { }

    /// <summary>Does nothing: so does the time of a running upgrade.</summary>
    public void UpdateTimer(long seconds, float time) { }
}
