/*
 * Counts the cards opened from packs during a period and grants one legendary card once the target
 * is reached. OpenPack calls AddToLegendaryCount first and then TryGetRandomLegendaryId, which
 * marks the period as collected while it picks. InitLegendary starts the repeated tick; when the
 * end time has passed, ResetLegendary begins a new period. All of this state lives in the saved
 * snapshot, which the Legendary property creates when there is none.
 */
namespace Game;

/// <summary>One legendary card in each period, for whoever opens enough cards in it.</summary>
public sealed partial class TruckTacticsController
{
    private LegendaryTacticsSnapshot Legendary
    {
        get
        {
            if (_legendarySnapshot.Value is null)
                _legendarySnapshot.Save(new());
            return _legendarySnapshot.Value!;
        }
    }

    public int GetRemainingLegendaryCount() => Math.Max(0, ChestData.LegendaryTargetCount - Legendary.CollectedCount);

    private void InitLegendary()
    {
        if (
            SavedMoments.TryLimit(
                ref Legendary.LegendaryEndTimestamp,
                ChestData.LegendaryTimerInHours * TimeFormatter.HOUR
            )
        )
            _legendarySnapshot.Save();
        // The lesson starts the first period, but a saved game may have been credited with that lesson.
        if (Legendary.LegendaryEndTimestamp is null && _tutorial.IsTutorialFinished(TutorialStep.Tactic))
            ResetLegendary();
        ShowLegendary();
        // Called once directly, so that the timer shows at once and a period that ran out earlier
        // is reset without waiting for the first interval.
        TickLegendaryTime();
        _updates.Every(TickSeconds, TickLegendaryTime);
    }

    private void AddToLegendaryCount(int count)
    {
        // After the card is collected, counting stops until the next period. Surplus is not
        // carried over either: with a target of 30, a count of 28 and a pack of 10 give 38, and
        // the next period starts from 0.
        if (Legendary.IsLegendaryCollected)
            return;
        Legendary.CollectedCount += count;
        SaveLegendary();
        ShowLegendary();
    }

    private bool IsLegendaryReady() => !Legendary.IsLegendaryCollected && GetRemainingLegendaryCount() == 0;

    /// <summary>Any legendary card, also one at its top level. Empty: none is due.</summary>
    private string TryGetRandomLegendaryId()
    {
        if (!IsLegendaryReady())
            return "";
        TruckTactics[] cards = [.. _allItems.Values.Where(card => card.Rarity == Enums.TruckTacticsRarity.legendary)];
        if (cards.Length == 0)
            return "";

        // Set only after a card is known to exist, so an empty choice leaves the reward due.
        Legendary.IsLegendaryCollected = true;
        SaveLegendary();
        ShowLegendary();
        return cards.RandomElement().Id;
    }

    private void ResetLegendary()
    {
        // Counted from now, not from the old end, so several missed periods lead to one new one.
        // The new snapshot also clears the count and the collected mark.
        var end = GameTime.Now.AddHours(ChestData.LegendaryTimerInHours);
        _legendarySnapshot.Value = new() { LegendaryEndTimestamp = end };
        _getMoreTacticsPanel?.SetLegendaryTimer(GameTime.SecondsUntil(end));
        ShowLegendary();
        SaveLegendary();
    }

    private void TickLegendaryTime()
    {
        if (Legendary.LegendaryEndTimestamp is not { } end)
            return;
        long seconds = GameTime.SecondsUntil(end);
        if (seconds <= 0)
            ResetLegendary();
        else
            _getMoreTacticsPanel?.SetLegendaryTimer(seconds);
    }

    private void ShowLegendary()
    {
        _getMoreTacticsPanel?.SetLegendaryCount(GetRemainingLegendaryCount());
        _getMoreTacticsPanel?.SetLegendaryCollected(Legendary.IsLegendaryCollected);
    }
}
