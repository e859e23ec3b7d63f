using System.Globalization;
using Engine;

namespace Game;

/// <summary>The bolts and the box that wait in a new town. Each is written down as given in the frame in which it is given.</summary>
public sealed class PrestigeGift(IGetController controllers, IDataBase db, int town, bool isGivenUnlessSaved)
{
    private const string TruckPartsKey = "PrestigeTruckPartsGivenIn";
    private const string BoxKey = "PrestigeBoxGivenIn";
    private const string Source = "prestige";
    private const string Free = "free";

    private readonly DbValue<int> _truckPartsGivenIn = new(db, TruckPartsKey, isGivenUnlessSaved ? town : 0);
    private readonly DbValue<int> _boxGivenIn = new(db, BoxKey, isGivenUnlessSaved ? town : 0);
    private readonly ITutorialController _tutorial = controllers.Require<ITutorialController>();
    private readonly IWelcomeReward _welcome = controllers.Require<IWelcomeReward>();
    private readonly ILootboxes _boxes = controllers.Require<ILootboxes>();

    public bool IsDue => _truckPartsGivenIn.Value != town || _boxGivenIn.Value != town;

    /// <summary>
    /// Marks the gift as given, for a game that begins with the arrival in that town behind it. Call it before the town
    /// starts.
    /// </summary>
    public static void Skip(IDataBase db, int town)
    {
        new DbValue<int>(db, TruckPartsKey).Save(town);
        new DbValue<int>(db, BoxKey).Save(town);
    }

    /// <summary>Whether nothing else has the player's attention.</summary>
    public bool CheckCanGetReward() =>
        ViewHolder.IsScreenFree
        && !_tutorial.IsTutorialInProgress
        && _tutorial.IsPrestigeIntroFinished
        && _welcome.IsWelcomeDialogTakenOrSkipped;

    public void GiveReward(PrestigeData row, IUpdateSubscription calls, Action afterReward)
    {
        bool givesTruckParts = _truckPartsGivenIn.Value != town && row.RewardTruck > 0;
        _truckPartsGivenIn.Save(town);
        if (givesTruckParts)
            controllers
                .Require<ITruckPartsResourceCurrency>()
                .AddTruckPartsCurrency(
                    Source,
                    Source,
                    town.ToString(CultureInfo.InvariantCulture),
                    row.RewardTruck,
                    Free
                );

        if (_boxGivenIn.Value == town || BoxOf(row.Reward) is not { } open)
        {
            _boxGivenIn.Save(town);
            afterReward();
            return;
        }
        calls.On(CheckCanGetReward, OpenBox, once: true);

        void OpenBox()
        {
            bool isOver = false;
            _boxGivenIn.Save(town);
            open(() => isOver = true);
            isOver |= ViewHolder.CurrentPanel is null && !_boxes.IsOpening; // one that shows nothing must not hold up the queue
            calls.On(() => isOver && ViewHolder.IsScreenFree, AfterBox, once: true);
        }

        void AfterBox()
        {
            if (row.RewardTruck > 0)
                ViewHolder.GetView<RewardEffectContainer>()?.EnableRewardEffect(row.RewardTruck, RewardType.TruckParts);
            calls.On(() => ViewHolder.IsScreenFree, afterReward, once: true); // else the next window opens behind the bolts
        }
    }

    public void Reset()
    {
        _truckPartsGivenIn.Reset();
        _boxGivenIn.Reset();
    }

    /// <summary>What opens the box of that name and tells when it is over; nothing if the name is no box.</summary>
    private Action<Action>? BoxOf(string reward)
    {
        if (reward.Contains("loot", StringComparison.OrdinalIgnoreCase))
        {
            return done =>
            {
                _boxes.Open(reward, LootboxActionBy.prestige, done, noAnim: false, isMultiplierSoft: true);
                controllers.Require<IAnalyticsController>().OnLootboxAction(Source, Source, Source, reward, Free, 1);
            };
        }
        if (!reward.Contains("shop", StringComparison.OrdinalIgnoreCase))
            return null;
        if (Enum.TryParse<Enums.GarageLootboxType>(reward, out var type))
            return done =>
                controllers
                    .Require<IGarageLootboxes>()
                    .OpenGarageItemsLootbox(Source, Source, Source, type, LootboxActionBy.prestige, Free, 1, done);

        Log.Error($"The gift of town {town} is no garage box: {reward}");
        return null;
    }
}
