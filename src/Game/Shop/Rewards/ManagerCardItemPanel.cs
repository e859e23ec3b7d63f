/*
 * Shows a count of cards and a tooltip, taken from the override key if there is one, else built
 * from the manager's ID.
 */
using Engine;

namespace Game;

/// <summary>Cards of a manager among an offer's rewards, and what he is good for.</summary>
public sealed class ManagerCardItemPanel : RewardItemPanel
{
    private string? _tooltipLocaleOverride;
    private IManager? _manager;

    public required Label TooltipText { get; init; }

    public void Initialize(int count, IManager? manager)
    {
        _manager = manager;
        ShowCount(count);
        Localize();
    }

    public void Initialize(int count, IManager? manager, string tooltipOverride)
    {
        // Must come first, as Initialize ends by writing the tooltip.
        SetTooltipLocaleOverride(tooltipOverride);
        Initialize(count, manager);
    }

    public void SetTooltipLocaleOverride(string localeId) => _tooltipLocaleOverride = localeId;

    /// <summary>
    /// With neither override nor manager the tooltip keeps its text.
    /// </summary>
    public override void Localize()
    {
        if (!string.IsNullOrEmpty(_tooltipLocaleOverride))
            TooltipText.Text = LocalizationController.Localize(_tooltipLocaleOverride);
        else if (_manager is not null)
        {
            // An ID like "Farm.First" gives the key "farm.builds"; its text is then put into the
            // general sentence.
            string building = LocalizationController.Localize(_manager.ID.ToLowerInvariant().Split('.')[0] + ".builds");
            TooltipText.Text = LocalizationController.Localize("desc.popup.managers", building);
        }
    }
}
