namespace Game;

/// <summary>A reward that has a name in place of a count.</summary>
public sealed class RewardCardWithTooltipPanel : RewardItemPanel
{
    private string _localeID = "";

    public void Initialize(int count, string localeID)
    {
        bool isFirst = _localeID == "";
        _localeID = localeID;
        if (isFirst)
            LocalizationController.LocalizeOnDataLoaded(Localize);
        else
            Localize();
    }

    public override void Localize() => CountText.Text = LocalizationController.Localize(_localeID);
}
