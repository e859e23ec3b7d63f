using Engine;

namespace Game;

/// <summary>A finer kind of a good takes the place of the old one, which was sold.</summary>
public sealed class NewResourceGradeAvailablePopup : PanelBase
{
    private string _sign = "";
    private string _reward = "";
    public required Node InfoTextBlock { get; init; }
    public required Label InfoText { get; init; }

    /// <summary>Says yes by closing it.</summary>
    public Button? SecondaryCloseBtn { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        SecondaryCloseBtn?.Clicked.Add(Close);
        LocalizationController.LocalizeOnDataLoaded(Write);
    }

    /// <summary>The old kind, and what was paid for it.</summary>
    public void SetInfoText(string resourceID, double reward)
    {
        InfoTextBlock.Active = reward >= 1;
        if (reward < 1)
            return;
        _sign = " <sprite=\"" + resourceID.Split('g')[0].Replace('.', '_') + "\" index=0>";
        _reward =
            " "
            + Enums.TMPSprite[Enums.TMPSpriteType.Soft0].TrimEnd()
            + "<color=#33B408>"
            + Utils.ShortString(reward)
            + "</color>";
        Write();
    }

    private void Write()
    {
        if (_sign != "")
            InfoText.Text = LocalizationController.Localize("order.upgrade.reward", _sign, _reward);
    }
}
