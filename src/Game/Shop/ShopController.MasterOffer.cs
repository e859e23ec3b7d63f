/*
 * Starts an offer once enough garage orders are done, shows it in the shop and in a window of its
 * own, and pays out its rewards. Two saved flags hold its state: it is open while it is activated
 * and not purchased. InitMasterOffer connects the orders, the window and the queue of welcome
 * panels, and ActivateMasterOffer opens the offer. PurchaseMasterOffer closes it for good before
 * ClaimMasterOffer gives the goods.
 */
using Engine;

namespace Game;

/// <summary>The offer that follows the third order for the garage, and pays once.</summary>
public sealed partial class ShopController
{
    private const int MasterOfferSlot = 10;
    private const int MasterOfferOrdersRequired = 3;

    private MasterOfferWindow? _masterOfferWindow;
    private bool _wasMasterOfferShown;

    private bool IsMasterOfferOpen => _masterOfferActivated.Value && !_masterOfferPurchased.Value;

    public void ActivateMasterOffer()
    {
        // Each garage order from the third on leads here; the saved flag lets only the first call
        // through.
        if (_masterOfferActivated.Value)
            return;

        _masterOfferActivated.Save(true);
        ShowMasterOfferState();
        // The window waits for a free screen. TryShowMasterOffer asks again whether the offer is
        // open, as it may have been bought meanwhile.
        _subscriptionObject.On(() => CanShowOfferWindows, TryShowMasterOffer, once: true);
    }

    private void InitMasterOffer()
    {
        _welcomeReward.SetOnTakenOrSkipped(MasterOfferSlot, ShowMasterOfferOnStart);
        _orders.OrderFinished += _ =>
        {
            // Not an exact match, so a player who already has more than three orders still gets
            // the offer with the next one.
            if (_orders.GetCompletedGarageOrders >= MasterOfferOrdersRequired)
                ActivateMasterOffer();
        };
        if (_masterOfferWindow is not { } window)
            return;

        // Kept in memory only: a closed window isn't shown by the welcome queue again until the
        // next run.
        window.SetOnCloseCallBack(() => _wasMasterOfferShown = true);
        window.SetOfferID(OfferIds.MasterOfferID);
        foreach (var list in _data.SpecialOffers.Where(list => Says(list.ItemID, OfferIds.MasterOfferID)))
            window.SetRewards(list.StageContentData);
        if (_window is not null)
            _shopOffers[OfferIds.MasterOfferID] = _window.SetMasterOffer(window.Activate);
        ShowMasterOfferState();
    }

    private void TryShowMasterOffer()
    {
        if (IsMasterOfferOpen)
            _masterOfferWindow?.Activate();
    }

    private void ShowMasterOfferOnStart(bool isLaunch, Action next)
    {
        Log.Notice("Welcome panels master");
        // Every path has to end in next, or the panels queued behind this one would not come.
        if (!isLaunch || _wasMasterOfferShown || !IsMasterOfferOpen)
        {
            next();
            return;
        }

        ActivateWindowOnStart(
            () =>
            {
                Log.Notice("Welcome panels close");
                next();
            },
            _masterOfferWindow
        );
    }

    private void ShowMasterOfferState() => _window?.MasterOffer.Node.Active = IsMasterOfferOpen;

    private void PurchaseMasterOffer(ShopOfferData offer, string orderId)
    {
        _masterOfferWindow?.Close();
        _masterOfferPurchased.Save(true);
        // Set even if the offer was never activated, so that a later garage order can't begin it
        // after the purchase.
        _masterOfferActivated.Save(true);
        ShowMasterOfferState();
        ClaimMasterOffer(offer.GetOrderName(), orderId);
    }

    private void ClaimMasterOffer(string orderName, string orderID)
    {
        var effects = new List<(double, string)>();
        var report = new List<string>();
        foreach (var reward in RewardList(OfferIds.MasterOfferID)?.StageContentData ?? [])
        {
            // Null means that the reward is no currency; it is then tried as manager cards, and
            // other kinds are passed over.
            if (GrantCurrency(reward, "master offer", OfferIds.MasterOfferID) is { } granted)
            {
                effects.Add((reward.RewardCount, granted.Effect));
                report.Add(granted.Report);
            }
            else if (Says(reward.RewardType, "Manager"))
            {
                string card = GiveCards(reward);
                effects.Add((reward.RewardCount, card));
                report.Add(card + reward.RewardCount);
            }
        }

        _effects?.EnableMultipleEffects([.. effects]);
        if (report.Count > 0)
            _analytics.OnPurchaseGet(orderName, orderID, [.. report]);
    }
}
