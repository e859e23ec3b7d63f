using System.Globalization;

namespace Game;

/// <summary>The track: how points reach its rewards, and how a reward is granted and shown.</summary>
public sealed partial class NewbiePassController
{
    private const string Group = "newbiepass";
    private const string CardEffect = "managerCard#";

    /// <summary>The rewards of the week's end, until the player has asked to see them.</summary>
    private Haul? _endHaul;

    private int ReachedRewards => Rewards.TakeWhile(reward => reward.State != TaskState.Active).Count();

    /// <summary>Grants a reward that is ready; its button sees to that.</summary>
    public void ClaimReward(PassRewardState reward)
    {
        var haul = new Haul();
        GiveFree(reward, haul);
        SaveRewards();
        _analytics.OnNewbiePassGoal("collect", DayNumber, reward.Id);
        CheckCanClaimReward();
        Show(haul, null);
    }

    private static bool Has(string id, string part) => id.Contains(part, StringComparison.OrdinalIgnoreCase);

    private void OnEventPointsUpdated()
    {
        foreach (var reward in Rewards)
        {
            if (reward.State != TaskState.Active || reward.RewardData.Threshold > Points)
                continue;
            reward.State = TaskState.Ready;
            _analytics.OnNewbiePassGoal("complete", DayNumber, reward.Id);
        }

        SaveRewards(); // together with the points: no start compares the two
        SetProgress();
        CheckCanClaimReward();
    }

    private void SetProgress()
    {
        int reached = ReachedRewards;
        float share = GetPointsTresHold(reached);
        _window?.Track.SetPassProgress(reached, share, Points);
        _endPopUp?.Track.SetPassProgress(reached, share, Points);
    }

    /// <summary>How much of the way from the last reached reward to the next one lies behind.</summary>
    private float GetPointsTresHold(int reached)
    {
        if (!_passRewardById.TryGetValue(reached + 1, out var next))
            return 0;

        int from = _passRewardById.GetValueOrDefault(reached)?.RewardData.Threshold ?? 0;
        return (float)(Points - from) / (next.RewardData.Threshold - from);
    }

    private void GiveAllRewards()
    {
        _endHaul = new();
        foreach (var reward in Rewards.Where(reward => reward.State == TaskState.Ready))
            GiveFree(reward, _endHaul);
        SaveRewards();
    }

    private void GiveAllRewardImpl()
    {
        if (_endHaul is not { } haul)
            return;

        _endHaul = null;
        Show(haul, () => _updates.OnceAfter(OfferDelay, LeaveEndPopUp));
    }

    private void GiveFree(PassRewardState reward, Haul haul)
    {
        reward.State = TaskState.Completed;
        ClaimOfferReward(reward.RewardData.RewardValue, reward.RewardData.Reward, reward, isFree: true, haul);
    }

    /// <summary>The first word that the id contains decides what it is.</summary>
    private void ClaimOfferReward(int amount, string id, PassRewardState? reward, bool isFree, Haul haul)
    {
        string key = (reward?.Id ?? -1).ToString(CultureInfo.InvariantCulture);
        string group = isFree ? Group : "offer";
        string action = isFree ? "reward" : "newbiepass offer";
        string source = isFree ? key : GetOfferId();
        var by = isFree ? LootboxActionBy.free : LootboxActionBy.cash;
        string effect = id;

        if (Has(id, "hard"))
            _hardCurrency.AddHardCurrency(group, isFree ? "reward" : Group, source, amount, by.ToString());
        else if (Has(id, "truck"))
            _truckParts.AddTruckPartsCurrency(Group, "reward", key, amount, "free");
        else if (Has(id, "TacticsCoupons"))
            _coupons.AddTacticsCoupons(group, action, source, amount, by.ToString());
        else if (Has(id, "Lootbox"))
        {
            haul.Box = _lootboxes.Generate(id, by, isMultiplierSoft: false);
            _analytics.OnLootboxAction(Group, "reward", key, id, by.ToString(), 1);
            return;
        }
        else if (Has(id, "Manager"))
        {
            _cards.CollectCards(id, amount);
            effect = CardEffect + id;
        }
        else if (Has(id, "legendary") || id.Equals("epic12", StringComparison.OrdinalIgnoreCase))
            _tactics.AddTacticsById(group, action, source, id, amount, by.ToString());
        else if (Has(id, "epic_lounge03"))
            _garage.TryAddGarageItem(id);
        else
            return;

        if (amount > 0)
            haul.Effects.Add((amount, effect));
    }

    /// <summary>The box first, then all else.</summary>
    private void Show(Haul haul, Action? then)
    {
        if (haul.Box is null)
            ShowEffects();
        else
            _lootboxes.Open(haul.Box, ShowEffects, noAnim: false);

        void ShowEffects()
        {
            if (_effects is null || haul.Effects.Count == 0)
            {
                then?.Invoke();
                return;
            }

            // Not sooner: the next row of rewards uses the callback up, whoever shows it.
            if (then is not null)
                _effects.SetOnCompleteCallback(then);
            _effects.EnableMultipleEffects([.. haul.Effects]);
        }
    }

    /// <summary>What was granted and is still to be shown. Of several boxes only the last one is.</summary>
    private sealed class Haul
    {
        public LootboxInstance? Box { get; set; }
        public List<(double Amount, string Reward)> Effects { get; } = [];
    }
}
