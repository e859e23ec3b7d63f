/*
 * Looks through a fixed list of shop offers when the shop button's dot shows, and takes the first
 * one with a button that is on offer and that the player would press, one gift per call.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>Follows the dot on the shop's button.</summary>
internal sealed class TakeShopGifts(Player player) : ShopVisit(player)
{
    private static readonly string[] Gifts =
    [
        OfferIds.FreeHard,
        OfferIds.FreeLootBoxId,
        OfferIds.TruckParts1,
        OfferIds.TruckParts1Ads,
        "TacticsCoupons1",
    ];

    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        if (ViewHolder.GetView<OpenShopWindowButton>() is not { Indication.ActiveInTree: true })
            return false;

        foreach (string id in Gifts)
        {
            var panel = Shop.GetOfferPanel<ShopOfferPanel>(id)!;
            // Tries the buttons in the order that ButtonsOf lists them, so a box's free button
            // wins over its video button. A box needs TakesVideoBoxes or WouldPress, any other
            // panel WouldPress.
            if (
                ButtonsOf(panel)
                    .FirstOrDefault(button =>
                        IsOffered(button)
                        && (panel is LootboxOffer && Player.TakesVideoBoxes || Player.WouldPress(button))
                    ) is
                { } button
            )
                return TryTake(panel, button, "took the gift " + id);
        }

        return false;
    }

    private static Node[] ButtonsOf(ShopOfferPanel panel) =>
        panel switch
        {
            FreeOfferWithTimerPanel crystals => [crystals.BuyButton.Node],
            LootboxOffer box => [box.FreeButton.Node, box.AdButton.Node],
            TacticsCouponsOfferPanel coupons => [coupons.FreeButton.Node],
            TruckPartsResourceOffer bolts => [bolts.BuyButton?.Node ?? bolts.RewardButton.Node],
            _ => [],
        };

    /// <summary>It would be seen if its list were.</summary>
    private static bool IsOffered(Node button)
    {
        // Climbs from the button to the ScrollView and stops there, so a hidden list doesn't count
        // against it. A button without a ScrollView above it must not be passed in.
        for (var at = button; at.Get<ScrollView>() is null; at = at.Parent!)
        {
            if (!at.Active)
                return false;
        }

        return true;
    }
}
