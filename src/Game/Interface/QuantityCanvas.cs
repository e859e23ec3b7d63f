/*
 * Shows a count against its maximum and hangs the counter at a height that depends on the count.
 * SetCount does this in one pass: text and visibility, then the warning style, then the height
 * from the steps in HolderYs. No count is stored, so each call works from its arguments.
 */
using Engine;

namespace Game;

/// <summary>The height at which the counter hangs from so many units on.</summary>
public readonly record struct HolderY(int MinCountIncl, float AncY);

/// <summary>How full a pallet is. The last three places are a warning.</summary>
public sealed class QuantityCanvas : Component
{
    private const int LastPlaces = 2;
    public required Node CounterPanel { get; init; }
    public required Label CounterText { get; init; }
    public required float RegularFontSize { get; init; }
    public required float MaxFontSize { get; init; }
    public Colour WarningColor { get; init; } = new(1, 0, 0);
    public Rect? HolderRect { get; init; }

    /// <summary>In ascending order.</summary>
    public HolderY[]? HolderYs { get; init; }

    public void SetCount(int count, int maxCount)
    {
        CounterText.Text = $"{count}/{maxCount}";
        CounterPanel.SetActiveOptimize(count > 0);
        if (count > 0)
        {
            // With a maximum of 10 the warning starts at 8, so it covers 8, 9 and 10.
            bool warns = count >= maxCount - LastPlaces;
            (CounterText.Size, CounterText.Colour) = warns
                ? (MaxFontSize, WarningColor)
                : (RegularFontSize, Colour.White);
        }
        if (HolderRect is null || HolderYs is null)
            return;
        for (int i = 0; i < HolderYs.Length; i++)
        {
            // A step holds from its own minimum up to, but not including, the next one, and the
            // last has no upper end. With minimums 1, 5 and 9, a count of 6 takes the second.
            // Below the first minimum nothing matches and the offset stays as it was.
            if (count < HolderYs[i].MinCountIncl || i + 1 < HolderYs.Length && count >= HolderYs[i + 1].MinCountIncl)
                continue;
            HolderRect.Offset = HolderRect.Offset with { Y = HolderYs[i].AncY };
            return;
        }
    }
}
