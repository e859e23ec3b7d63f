/*
 * Starts the test device's store with the game data's offers for real money, then checks the
 * currency of its products and the exact price of one.
 */
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Data;

public sealed class StorePriceTests : GameTest
{
    [Fact]
    public void TheStoreKnowsThePriceOfEveryOfferForMoney()
    {
        var offers = (
            (ShopOfferData[])
                GameDataBase
                    .Load<GameData.GameData>(GameDataBase.GameDataName)
                    .GetDataForType(typeof(ShopOfferData), "")
        )
            .Where(offer => offer.PriceType == PriceType.Real)
            .ToArray();
        var store = Game.Device.Store;
        // The store learns its products here, so they can be read only afterwards.
        store.Start(
            [.. offers.Select(offer => new StoreItem(offer.ItemID, offer.ShopID, offer.PurchasedOnce))],
            _ => { }
        );
        Assert.All(store.Products, product => Assert.Equal("EUR", product.Currency));
        // Single also fails when Hard3 is missing or listed twice.
        Assert.Equal(
            (4.99m, "4.99 €"),
            store
                .Products.Where(product => product.Item.Id == "Hard3")
                .Select(product => (product.Price, product.PriceText))
                .Single()
        );
    }
}
