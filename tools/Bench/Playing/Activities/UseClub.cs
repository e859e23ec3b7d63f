using Engine;
using Game;

namespace Bench;

/// <summary>
/// Joins the club when it is offered at half its price or in the last town, and claims its gift of the day.
/// </summary>
internal sealed class UseClub(Player player) : Activity(player)
{
    public override Priority Priority => Priority.Prompt;

    private bool IsInLastTown => Get<IPrestige>().CurrentPrestige == Get<IPrestige>().MaxPrestige;

    public override bool TryDo() =>
        ViewHolder.CurrentPanel switch
        {
            VipClubTicketsBanner gift => Press(gift, gift.Button, "claimed the club's gift"),
            VipClubOfferWindow when Get<IVipClub>().Purchased || !Player.Pays => false,
            VipClubOfferWindow { SaleHolder.Active: true } sale => Join(sale, sale.RealMoneyButtonSale),
            VipClubOfferWindow offer when IsInLastTown => Join(offer, offer.RealMoneyButton),
            _ => false,
        };

    private bool Join(VipClubOfferWindow window, RealMoneyButton button) =>
        ((LocalStore)Device.Current.Store).CanPay(button.OfferName) && Press(window, button, "joined the club");

    private bool Press(PanelBase window, Component button, string what)
    {
        Finger.Until(() => !window.IsOpening && Finger.Sees(button.Node), 10); // a reward may lie over it
        Player.Read(window);
        if (Finger.Press(button.Node) && Finger.Until(() => !window.Activated, 10))
            Log.Note(what);
        else
        {
            Log.Blame($"\"{Finger.Name(button.Node)}\" did not answer.");
            Player.Close(window);
        }
        return true;
    }
}
