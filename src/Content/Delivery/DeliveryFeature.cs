/*
 * Brings the special delivery into the game: its window, its button on the main screen, the
 * pictures for its rewards and samples. The properties only describe what there is, while Add
 * registers the pictures, the window and the samples. Button is passed along as a function and
 * turns ready-made round parts into the delivery's own button.
 */
using Game;

namespace Content;

/// <summary>The special delivery: cases that come every day.</summary>
internal sealed class DeliveryFeature : Feature
{
    public override IEnumerable<MainWindow> Windows => [MainWindow.Of<SpecialDeliveryWindow>(DeliveryWindow.Path)];

    public override IEnumerable<HudRow> Buttons =>
        [
            new(HudArea.Ways, 2, "delivery", Topic.Orders, Button)
            {
                Title = "title.specialdelivery",
                StartsHidden = true,
            },
        ];

    /// <summary>
    /// Pairs a reward's ID with the path of its picture.
    /// </summary>
    public override IEnumerable<(string Id, string Path)> RewardPictures =>
        [
            ("cardmanagerssales", "Icons/cardEpic"),
            ("cardmanagersproduction", "Icons/cardRare"),
            ("shopsmall", "Rewards/ShopSmall"),
            ("hard_small", "Delivery/fewCrystals"),
            ("truckparts_small", "Delivery/fewBolts"),
            ("managercoins_small", "Delivery/littleCoffee"),
        ];

    public override void Add()
    {
        DeliveryPictures.Add();
        DeliveryWindow.Add();
        DeliverySamples.Add();
    }

    private static OpenSpecialDeliveryButton Button(RoundParts parts)
    {
        // The time's parent is switched on, as the counter can't be seen while the node around it
        // is off.
        parts.Time.Node.Parent!.Active = true;
        var video = MainHud.VideoSign(parts.Button.Face!.Node);
        // The video sign starts hidden and is handed over as AdsIndication, through which it can
        // be shown later.
        video.Active = false;
        return new()
        {
            Indication = parts.Dot,
            AdsIndication = video,
            Counter = parts.Time,
        };
    }
}
