namespace Game;

/// <summary>What the shop hears from the store, by the offer's id.</summary>
public interface IShopUpdate
{
    void UpdateRealPrices();

    /// <summary>The player owns it already.</summary>
    void LoadProductPurchase(string id);
    void SetProductPurchasedState(string id, PurchaseInfo purchaseInfo, bool restoreProcess);
    void OnPurchaserInitializationFailed();
    void OnPurchaseCanceled(string id);
}
