/*
 * Shows at most one of two signs on the button, and a counter beside them.
 */
using Engine;

namespace Game;

/// <summary>Opens the special delivery, and tells what waits there.</summary>
public sealed class OpenSpecialDeliveryButton : OpenPanelButton
{
    public required Node AdsIndication { get; init; }
    public required Label Counter { get; init; }

    public void SetIndication(bool isFree, bool isAd)
    {
        Indication?.Active = isFree;
        // Free wins: if both are true, only the free sign shows.
        AdsIndication.Active = isAd && !isFree;
    }

    /// <summary>
    /// The double backslash prints as one: 2 and 5 give 2\5.
    /// </summary>
    public void SetCount(int current, int target) => Counter.Text = $"{current}\\{target}";
}
