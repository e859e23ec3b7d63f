using Engine;

namespace Game;

/// <summary>A card with the level that it had and the one that it has.</summary>
public sealed class TruckTacticsUIItemViewUpgrade : TruckTacticsItemUIView
{
    public required Label LevelUpgradeText { get; init; }

    public void SetLevelUpgrade(int from, int to) => LevelUpgradeText.Text = $"{from} <sprite=0> {to}";
}
