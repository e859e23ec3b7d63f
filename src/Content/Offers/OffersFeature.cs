/*
 * Joins the investor, the boosters and the club to the game. It names their two windows and their
 * HUD rows, while Add registers the templates under the same paths that Windows lists. SideButtons
 * builds the button behind each row.
 */
using Game;
using static Game.BoosterOffersType;

namespace Content;

/// <summary>What knocks now and then: investor, boosters and the VIP club.</summary>
internal sealed class OffersFeature : Feature
{
    public override IEnumerable<MainWindow> Windows =>
        [MainWindow.Of<BoostOfferPanel>(BoosterWindow.Path), MainWindow.Of<AdsFrenzyPopupWindow>(FrenzyWindow.Path)];

    /// <summary>
    /// Places count within an area: the club takes 3 in ToBuy, after the two rows of PassFeature,
    /// while boosters take 2 to 6 in ForVideos.
    /// </summary>
    public override IEnumerable<HudRow> Buttons =>
        [
            new(HudArea.ToBuy, 3, "vip", Topic.Shop, SideButtons.Vip)
            {
                Title = "product.vip.club",
                StartsHidden = true,
                Offer = PurchaseAmountType.VipClub,
            },
            SideButtons.Row(2, Investor, "investor"),
            SideButtons.Row(3, AllSpeedBoost),
            SideButtons.Row(4, UploadBoost),
            SideButtons.Row(5, SuddenSaleBoost),
            SideButtons.Row(6, TruckBoost),
        ];

    public override void Add()
    {
        BoosterWindow.Add();
        FrenzyWindow.Add();
    }

    public override void BuildScreen(MainScreen screen) => SideButtons.AddUnused(screen.Hud);
}
