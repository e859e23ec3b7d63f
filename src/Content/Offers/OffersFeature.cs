namespace Content;

/// <summary>What knocks now and then: investor, boosters and the VIP club.</summary>
internal sealed class OffersFeature : Feature
{
    public override IEnumerable<HudRow> Buttons =>
        [
            new(HudArea.ToBuy, 3, "vip", Topic.Shop),
            new(HudArea.ForVideos, 2, "investor", Topic.Garage),
            new(HudArea.ForVideos, 3, "AllSpeedBoost", Topic.Garage),
            new(HudArea.ForVideos, 4, "UploadBoost", Topic.Garage),
            new(HudArea.ForVideos, 5, "SuddenSaleBoost", Topic.Garage),
            new(HudArea.ForVideos, 6, "TruckBoost", Topic.Garage),
        ];
}
