using System.Globalization;
using Engine;

namespace Game;

/// <summary>How the Derby's screens write numbers and names.</summary>
internal static class RaceTexts
{
    public static string Short(double value) => Utils.ShortStringAfter1K(value, (0, 0));

    public static string Whole(int value) => value.ToString(CultureInfo.InvariantCulture);

    public static string Percent(float value) => value.ToString("0.##", Device.Current.Numbers) + "%";

    /// <summary>A share as whole per cent. What isn't nothing is never 0%.</summary>
    public static string WholePercent(float share) => Whole((int)MathF.Ceiling(100 * share)) + "%";

    public static string NameOf(Item item) => LocalizationController.Localize(item.Name.ToLowerInvariant());

    public static string NameOf(ItemRarity rarity) =>
        LocalizationController.Localize(rarity.ToString().ToLowerInvariant() + ".type");
}
