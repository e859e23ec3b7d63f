/*
 * The button works only when two conditions hold together: the caller allows it and there is
 * enough currency. Each is remembered, so a change of one is combined with the latest value of the
 * other.
 */
using Engine;

namespace Game;

/// <summary>Buys several parts in one pit stop, and shows how many.</summary>
public sealed class MultyLootBnt : Component
{
    public const int Fewest = 2;
    private bool _canEnable;
    private bool _interactable = true;

    public required Button Btn { get; init; }
    public required Label CountTxt { get; init; }

    public void SetCount(int multy) => CountTxt.Text = "x" + RaceTexts.Whole(multy);

    public void OnPartCurrencyChanged(int count)
    {
        _canEnable = count >= Fewest;
        // Passes the stored permission back in, so only the currency condition changes.
        TryActivate(_interactable);
    }

    public void TryActivate(bool isAllowed)
    {
        _interactable = isAllowed;
        Btn.Interactable = _interactable && _canEnable;
    }
}
