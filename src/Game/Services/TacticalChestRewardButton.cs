/*
 * Extends the rewarded button with a chest count, marks for watched videos and a further condition
 * for pressing; setters store first and refresh second, because LocParams and CanPress read the
 * fields.
 */
namespace Game;

/// <summary>A chest of tactics for several videos.</summary>
public sealed class TacticalChestRewardButton : RewardAdButton
{
    private int _chestAmount;
    private bool _canGetTactics = true;

    public required IReadOnlyList<ChestMark> ChestMarks { get; init; }
    public override bool CanPress => base.CanPress && _canGetTactics;
    protected override object[] LocParams => [_chestAmount];

    public void SetChestAmount(int chestAmount)
    {
        _chestAmount = chestAmount;
        UpdateText();
    }

    public void SetWatchedCount(int count)
    {
        // With three marks and a count of 2, marks 0 and 1 are set and mark 2 is cleared; a count
        // of 0 clears them all.
        for (int i = 0; i < ChestMarks.Count; i++)
            ChestMarks[i].SetWatched(i < count);
    }

    public void SetCanGetTactics(bool canGetTactics)
    {
        _canGetTactics = canGetTactics;
        UpdateInteractable();
    }
}
