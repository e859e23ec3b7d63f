/*
 * Lets a purchase be granted and its rewards reported as strings.
 */
namespace Game;

public interface INewbiePassOffer
{
    void OnPurchaseOffer(out List<string> purchaseRewards);
}
