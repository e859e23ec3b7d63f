/*
 * Lets a caller add a case to the special delivery by price kind, price and item.
 */
namespace Game;

public interface ISpecialDelivery
{
    void AddCaseOffer(PriceType priceType, int price, string itemId);
}
