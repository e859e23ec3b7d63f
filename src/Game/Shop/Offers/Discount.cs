using Engine;

namespace Game;

/// <summary>How much less an offer costs than its goods do one by one. Nothing is claimed before the store has spoken.</summary>
internal static class Discount
{
    public static void Show(Label badge, Label oldPrice, int percent, string price)
    {
        Show(badge, percent);
        oldPrice.Node.Active = percent > 0;
        oldPrice.Text = $"<s>{price}</s>";
    }

    public static void Show(Label badge, float percent)
    {
        badge.Text = $"-{percent}%";
        badge.Node.Parent!.Active = percent > 0;
    }
}
