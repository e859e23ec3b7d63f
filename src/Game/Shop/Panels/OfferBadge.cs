/*
 * Shows one of two known badges, or hides itself for null and any other name. SetBadge picks the
 * sprites and stores the name, then BaidgeLocale writes the word from it.
 */
using Engine;

namespace Game;

/// <summary>The word over the edge of a pack.</summary>
public sealed class OfferBadge : Component
{
    public const string Popular = "badge.popular";
    public const string Profit = "badge.profit";

    private string _badgeName = "";

    public required Image BadgeGO { get; init; }
    public required Sprite BadgePopular { get; init; }
    public required Sprite BadgeProfit { get; init; }
    public required Image BadgeInTextIcon { get; init; }
    public required Sprite PopularIcon { get; init; }
    public required Sprite ProfitIcon { get; init; }
    public required Label BadgeText { get; init; }

    public void SetBadge(string? badgeName)
    {
        Node.Active = badgeName is Popular or Profit;
        if (!Node.Active)
            return;

        BadgeGO.Sprite = badgeName == Popular ? BadgePopular : BadgeProfit;
        BadgeInTextIcon.Sprite = badgeName == Popular ? PopularIcon : ProfitIcon;
        // The pattern above has ruled out null here.
        _badgeName = badgeName!;
        BaidgeLocale();
    }

    /// <summary>
    /// The callback reads _badgeName when it runs, so a late load writes the badge set last.
    /// </summary>
    public void BaidgeLocale() =>
        LocalizationController.LocalizeOnDataLoaded(() => BadgeText.Text = LocalizationController.Localize(_badgeName));
}
