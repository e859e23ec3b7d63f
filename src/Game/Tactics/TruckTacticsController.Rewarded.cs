/*
 * Hands out the card pack earned by watching a video, limits how many a day can be had, and grows
 * the pack through a ladder of levels. InitRewardChest shows the saved state and starts
 * TickRewardCooldown, which then runs every TickSeconds to notice a new day or the end of the
 * lock. TakeRewardedPack counts a pack, moves the ladder and, at the limit, stores the lock's end
 * in _cdEndTimestamp; null there means no lock. _rewardAvailable follows that lock in memory and
 * drives both the button and the dots.
 */
namespace Game;

/// <summary>The pack for a video: a few a day, and the ladder on which it grows.</summary>
public sealed partial class TruckTacticsController
{
    /// <summary>
    /// Not saved: it starts as true, and the first tick in InitRewardChest turns it off if a saved
    /// lock still runs.
    /// </summary>
    private bool _rewardAvailable = true;

    public bool IsRewardAvailable => _rewardAvailable;

    private bool IsDailyLimitReached => _rewardsWatchedCount.Value >= ChestData.RewardPackDailyLimit;
    private int LadderLength => _gameData.TacticalChestRewardData.Length;

    /// <summary>
    /// The first read stores a level 1 ladder, so the database must have been acquired before.
    /// Callers change the returned object in place and write it with SaveRewardChest.
    /// </summary>
    private TacticalChestRewardSnapshot Ladder
    {
        get
        {
            if (_rewardChestSnapshot.Value is null)
                _rewardChestSnapshot.Save(new() { Level = 1 });
            return _rewardChestSnapshot.Value!;
        }
    }

    /// <summary>
    /// Past the top level this repeats the top amount, because LadderRow clamps: with 5 rows, level
    /// 6 gives the value of level 5.
    /// </summary>
    public int GetRewardChestAmount(int level) => LadderRow(level).Value;

    /// <summary>
    /// Levels count from 1. The table needs at least one row, as Math.Clamp throws when its upper
    /// bound is below 1.
    /// </summary>
    private TacticalChestRewardData LadderRow(int level) =>
        _gameData.TacticalChestRewardData[Math.Clamp(level, 1, LadderLength)];

    private void InitRewardChest()
    {
        _cdEndTimestamp.Limit(TimeFormatter.DAY);
        _lastDayTimestamp.Limit(0);
        // Also raises the level if the saved use count already meets the target in the present
        // data.
        SetRewardChestValues();
        _getMoreTacticsPanel?.SetRewardWatchCount(_rewardsWatchedCount.Value);
        TickRewardCooldown();
        _updates.Every(TickSeconds, TickRewardCooldown);
    }

    private void OnRewardAdClosed(AdWatchResult result)
    {
        if (result != AdWatchResult.NotWatched)
            TryGetTacticsPack(REWARDED_TACTICS_PACK_ID);
    }

    /// <summary>How many cards it holds; none when it is refused.</summary>
    private int TakeRewardedPack()
    {
        // Checked before anything changes, so a refused pack moves neither the ladder nor the
        // day's count.
        if (IsDailyLimitReached)
            return 0;

        int cardCount = GetRewardChestAmount(Ladder.Level); // before this pack raises the ladder
        AddRewardChestUseCount(1);
        _rewardsWatchedCount.Value++;
        SaveRewardCount();
        _getMoreTacticsPanel?.SetRewardWatchCount(_rewardsWatchedCount.Value);
        // Tested again because the count has just gone up: with a limit of 3, the third pack finds
        // 3 >= 3 and locks the button until the next day.
        if (IsDailyLimitReached)
        {
            EnableReward(false);
            _cdEndTimestamp.Save(DayChecker.GetNextDayTimestamp());
        }
        else if (!_rewardAvailable)
        {
            EnableReward(true);
            _cdEndTimestamp.Reset();
        }
        // Writes the countdown at once instead of at the next timer call.
        TickRewardCooldown();
        return cardCount;
    }

    private void TickRewardCooldown()
    {
        if (_lastDayTimestamp.Value is null)
            _lastDayTimestamp.Save(GameTime.Now);
        // The day comes before the lock: BeginNewDay may clear _cdEndTimestamp, and the check
        // below must see that.
        if (DayChecker.IsNextDayNow(_lastDayTimestamp.Value!))
            BeginNewDay();

        if (_cdEndTimestamp.Value is not { } end)
        {
            if (!_rewardAvailable)
                EnableReward(true);
            return;
        }

        long seconds = GameTime.SecondsUntil(end);
        if (seconds <= 0)
        {
            // The lock may end before the new day is seen. With the old count, a video would be watched for nothing.
            _cdEndTimestamp.Reset();
            ResetRewardWatchedCount();
            EnableReward(true);
            return;
        }
        // Only on a change, since EnableReward also works out the dots again and this runs twice a
        // second.
        if (_rewardAvailable)
            EnableReward(false);
        _getMoreTacticsPanel?.SetRewardCooldownTimer(seconds);
    }

    private void BeginNewDay()
    {
        _lastDayTimestamp.Save(GameTime.Now);
        // Must come before the count is reset, because IsDailyLimitReached reads that count.
        if (IsDailyLimitReached)
            _cdEndTimestamp.Reset();
        ResetRewardWatchedCount();
        EnableReward(true);
    }

    private void ResetRewardWatchedCount()
    {
        _rewardsWatchedCount.Save(0);
        _getMoreTacticsPanel?.SetRewardWatchCount(0);
    }

    private void EnableReward(bool enabled)
    {
        // Set first, as the indication check below reads it.
        _rewardAvailable = enabled;
        _getMoreTacticsPanel?.EnableRewardButton(enabled);
        CheckGetTacticsIndication();
    }

    private void AddRewardChestUseCount(int count)
    {
        Ladder.UseCount += count;
        SetRewardChestValues();
        SaveRewardChest();
    }

    /// <summary>
    /// Moves up a level when the uses suffice, or else writes progress and amounts to the panel. It
    /// and SetRewardChestLevel call each other until the count is below the target or the top is
    /// reached. With a target of 5, the fifth use at level 1 leads to level 2 with 0 uses.
    /// </summary>
    private void SetRewardChestValues()
    {
        int level = Ladder.Level;
        int target = LadderRow(level).Use;
        if (Ladder.UseCount >= target && level < LadderLength)
        {
            SetRewardChestLevel(level + 1);
            _analytics.OnTruckTacticsRewardLevelUp(Ladder.Level);
            return;
        }
        // On the top level the count goes on growing, so it is capped for display: 7 uses of 5
        // show as 5/5.
        _getMoreTacticsPanel?.SetRewardChestProgress(Math.Min(Ladder.UseCount, target), target);
        _getMoreTacticsPanel?.SetRewardAmount(GetRewardChestAmount(level), GetRewardChestAmount(level + 1));
    }

    private void SetRewardChestLevel(int level)
    {
        Ladder.Level = Math.Clamp(level, 1, LadderLength);
        // Cleared before the values are checked again, or the old uses would count towards the
        // next level too.
        Ladder.UseCount = 0;
        SetRewardChestValues();
        SaveRewardChest();
    }
}
