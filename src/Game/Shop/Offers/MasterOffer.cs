/*
 * Runs an offer through two saved flags, begun and bought, and shows its panel only between the
 * two. AcquireDatabase must come before Init, which reads the flags to set the panel. TryBegin
 * opens the offer once; Purchase closes it and leaves the goods to Grant, which pays them out and
 * reports them.
 */
namespace Game;

/// <summary>The offer that pays once: how far it is, its window and its goods. The shop says when it begins.</summary>
public sealed class MasterOffer(IGetController controllers, OfferRewards rewards)
{
    private readonly IAnalyticsController _analytics = controllers.Require<IAnalyticsController>();
    private readonly RewardEffectContainer? _effects = ViewHolder.GetView<RewardEffectContainer>();
    private SpecialOffersData? _goods;
    private ShopOfferPanel? _panel;
    private DbValue<bool> _activated = null!;
    private DbValue<bool> _purchased = null!;

    public MasterOfferWindow? Window { get; } = ViewHolder.GetView<MasterOfferWindow>();

    public bool IsOpen => _activated.Value && !_purchased.Value;

    public void AcquireDatabase(IDataBase db)
    {
        _activated = new(db, "shop.masterOfferActivated");
        _purchased = new(db, "shop.masterOfferPurchased");
    }

    public void Init(ShopDataContainer data, ShopOfferPanel? panel)
    {
        _goods = data.RewardList(OfferIds.MasterOfferID);
        _panel = panel;
        Window?.SetOfferID(OfferIds.MasterOfferID);
        foreach (var list in data.SpecialOffers.Where(list => OfferRewards.Says(list.ItemID, OfferIds.MasterOfferID)))
            Window?.SetRewards(list.StageContentData);
        ShowState();
    }

    /// <summary>False: it has begun before.</summary>
    public bool TryBegin()
    {
        if (_activated.Value)
            return false;

        _activated.Save(true);
        ShowState();
        return true;
    }

    public void Purchase(string orderName, string orderId)
    {
        Window?.Close();
        _purchased.Save(true);
        // Set here too, so that a purchase made before the offer began still makes a later
        // TryBegin return false.
        _activated.Save(true);
        ShowState();
        Grant(orderName, orderId);
    }

    private void ShowState() => _panel?.Node.Active = IsOpen;

    private void Grant(string orderName, string orderId)
    {
        var effects = new List<(double, string)>();
        var report = new List<string>();
        // Without a list nothing is granted, and no analytics report is sent.
        foreach (var reward in _goods?.StageContentData ?? [])
        {
            // Currency is tried first; on a null result the reward is checked for manager cards
            // instead. A reward that is neither is left out of both the effects and the report.
            if (rewards.GrantCurrency(reward, "master offer", OfferIds.MasterOfferID) is { } granted)
            {
                effects.Add((reward.RewardCount, granted.Effect));
                report.Add(granted.Report);
            }
            else if (OfferRewards.Says(reward.RewardType, "Manager"))
            {
                string card = rewards.GiveCards(reward);
                effects.Add((reward.RewardCount, card));
                report.Add(card + reward.RewardCount);
            }
        }

        _effects?.EnableMultipleEffects([.. effects]);
        if (report.Count > 0)
            _analytics.OnPurchaseGet(orderName, orderId, [.. report]);
    }
}
