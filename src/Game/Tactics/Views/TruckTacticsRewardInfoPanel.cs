/*
 * Shows how far the player has come towards a bigger pack, with the present and the next amount,
 * all of it handed in through SetProgress and SetAmount.
 */
using Engine;

namespace Game;

/// <summary>How the pack for a video grows.</summary>
public sealed class TruckTacticsRewardInfoPanel : Component
{
    private Action? _onCloseCallback;

    public required Button CloseButton { get; init; }
    public required Label CurrentAmountText { get; init; }
    public required Label NextAmountText { get; init; }
    public required Label ProgressText { get; init; }
    public required ProgressBar ProgressBar { get; init; }

    public void Init(Action? onClose)
    {
        _onCloseCallback = onClose;
        // Init should run only once, since each run adds another Close to the same click.
        CloseButton.Clicked.Add(Close);
    }

    public void Open() => Node.Active = true;

    public void Close()
    {
        Node.Active = false;
        // Called after hiding, so the callback finds the panel already closed.
        _onCloseCallback?.Invoke();
    }

    public void SetProgress(int used, int target)
    {
        ProgressText.Text = $"{used}/{target}";
        ProgressBar.SetProgressFillAmount(TacticsProgress.Share(used, target));
    }

    public void SetAmount(int amount, int next)
    {
        CurrentAmountText.Text = $"x{amount}";
        NextAmountText.Text = $"x{next}";
    }
}
