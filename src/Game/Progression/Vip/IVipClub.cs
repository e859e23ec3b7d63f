/*
 * Lets other code read the club's membership, income factor, gift timer and frenzy, and report
 * purchases to it, without knowing the controller that keeps the saved values.
 */
namespace Game;

public interface IVipClub
{
    bool Purchased { get; }
    bool PurchasedOld { get; }
    bool ManagerCardClaimed { get; }

    /// <summary>What the club makes of the income; 1 without it.</summary>
    float VIPMod { get; }
    bool IsNew { get; }
    bool IsFrenzyEnabled { get; }
    long TimeUnitilTickets { get; }
    void SetPurchased(bool value);
    void CloseBunner();
    void ClaimCard();
    void SetOnPurchasedStateChangedCallback(Action callback);
    void ProcessPurchase();
    void TryActivateBanner();
    void OnAdsFrenzyOfferPurchased();
}
