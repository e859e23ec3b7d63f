/*
 * Answers price and product questions from the game's own shop catalogue and reports a purchase as
 * failed; Open builds such a store and hands it to the real-money buttons.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Gives the gallery's buttons their real prices, and sells nothing.</summary>
public sealed class SampleStore : IRealOfferPurchase
{
    private SampleStore()
    {
        Catalogue = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<ShopDataContainer>();
    }

    public event Action<string> OnRealPurchase
    {
        add { }
        remove { }
    }

    public ShopDataContainer Catalogue { get; }

    public static SampleStore Open()
    {
        var store = new SampleStore();
        RealMoneyButton.OnPurchaserInitialized(store);
        return store;
    }

    public void RealOfferPurchase(string id, Action<bool>? onCompleted) => onCompleted?.Invoke(false);

    /// <summary>
    /// The key is checked first because Product indexes the catalogue directly; an id without an
    /// offer gets an empty price.
    /// </summary>
    public string GetPrice(string id) => Catalogue.Offers.ContainsKey(id) ? Money.Localize(Product(id).PriceText) : "";

    public StoreProduct Product(string id) => LocalStore.Describe(new(id, Catalogue.Offers[id].ShopID, false));
}
