/*
 * Shows the investor's side offer through its own controller, then moves the other boosters on
 * from their cooldown.
 */
using Game;

namespace Bench;

/// <summary>Side offers.</summary>
internal sealed class OfferShortcuts : IShortcuts
{
    public string Help => "offers=all (investor and boosters come at once)";

    public bool Take(IGetController controllers, string what, string value)
    {
        if (what != "offers")
            return false;

        controllers.Require<IInvestorController>().ShowInvestorSideOffer();
        var boosters = (SideOffersController)controllers.Require<ITransportBoost>();
        foreach (var type in Enum.GetValues<BoosterOffersType>().Except([BoosterOffersType.Investor]))
        {
            // ChangeState is given no target, so the state it starts from matters: offers that are
            // missing or not in cooldown are left alone.
            if (boosters.GetOffer(type) is { State: BoosterState.Cooldown } offer)
                offer.ChangeState();
        }
        return true;
    }
}
