/*
 * Shows the drop chance of one rarity and star count as a name, a percentage and a row of stars.
 * Init sets the name and stars once, while SetChance may be called again for each chest level.
 */
using Engine;

namespace Game;

/// <summary>The chance of one rarity with so many stars.</summary>
public sealed class TacticalChestChanceStrip : Component
{
    private bool _isInit;

    public required Label RarityLabel { get; init; }
    public required Label ChanceText { get; init; }
    public required IReadOnlyList<Node> Stars { get; init; }
    public required Enums.TruckTacticsRarity Rarity { get; init; }
    public required int StarsCount { get; init; }

    /// <summary>Whether its second decimal is 0.</summary>
    public static bool CanDecimalBeShortened(float value)
    {
        float scaled = value * 100;
        int hundredths = (int)MathF.Floor(scaled);
        // 12.5 gives 1250 and passes, 12.34 gives 1234 and fails. Below one hundredth, 0.0005
        // passes but 0.005 does not.
        return hundredths <= 0 ? scaled < 0.1f : hundredths % 10 == 0;
    }

    public void Init()
    {
        if (_isInit)
            return;
        _isInit = true;
        LocalizationController.LocalizeOnDataLoaded(() =>
            RarityLabel.Text = LocalizationController.Localize($"{Rarity}.tactics")
        );
        for (int i = 0; i < Stars.Count; i++)
            Stars[i].Active = i < StarsCount;
    }

    /// <summary>
    /// Needless zeros are dropped: 12.50 becomes 12.5%.
    /// </summary>
    public void SetChance(float percent) => ChanceText.Text = percent.ToString("0.##", Device.Current.Numbers) + "%";

    protected override void OnCreated() => Init();
}
