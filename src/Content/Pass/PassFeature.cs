/*
 * Joins the pass to the game: its three windows, two HUD buttons, reward pictures and the icon
 * table of the missions. Add registers a template under each path that Windows lists, so the two
 * must be kept in step. The button methods turn the common round parts into the component that
 * each row needs.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The missions and rewards of the first week.</summary>
internal sealed class PassFeature : Feature
{
    public override IEnumerable<MainWindow> Windows =>
        [
            MainWindow.Of<NewbiePassWindow>(PassWindow.Path),
            MainWindow.Of<NewbiePassEndPopUp>(PassEndWindow.Path),
            MainWindow.Of<NewbieOffer>(PassOfferWindow.Path),
        ];

    /// <summary>
    /// Both rows start hidden. Only the second names an Offer.
    /// </summary>
    public override IEnumerable<HudRow> Buttons =>
        [
            new(HudArea.ToBuy, 1, "pass", Topic.Towns, PassButton) { Title = "pass.title", StartsHidden = true },
            new(HudArea.ToBuy, 2, "sprouts", Topic.Towns, OfferButton)
            {
                Title = "product.NewbiePassOffer",
                StartsHidden = true,
                Offer = PurchaseAmountType.NewbiePassOffer,
            },
        ];

    public override IEnumerable<(string Id, string Path)> RewardPictures =>
        [("legendary06", "Tactics/Cards/legendary06"), ("epic12", "Tactics/Cards/epic12")];

    /// <summary>
    /// Must name the same path and type that Add registers with MissionIcons.Build.
    /// </summary>
    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [(NewbieMissionReward.IconsPath, typeof(SpriteHolderbyId))];

    public override void Add()
    {
        Assets.Add(NewbieMissionReward.IconsPath, MissionIcons.Build);
        Assets.Add(PassWindow.Path, () => new Template<NewbiePassWindow>(PassWindow.Build));
        Assets.Add(PassEndWindow.Path, () => new Template<NewbiePassEndPopUp>(PassEndWindow.Build));
        Assets.Add(PassOfferWindow.Path, () => new Template<NewbieOffer>(PassOfferWindow.Build));
        PassSamples.Add();
    }

    private static OpenNewbiePassPanelButton PassButton(RoundParts parts) =>
        new()
        {
            Button = parts.Button,
            TimerTxt = Timer(parts),
            Indication = parts.Dot,
        };

    /// <summary>
    /// Unlike the pass button, this one is given no dot for news.
    /// </summary>
    private static OpenNewbieOffer OfferButton(RoundParts parts) =>
        new() { Button = parts.Button, TimerTxt = Timer(parts) };

    /// <summary>
    /// Does more than fetch the label: it also widens the plate around it to the HUD's clock width
    /// and switches it on. Both buttons go through here, so their clocks look alike.
    /// </summary>
    private static Label Timer(RoundParts parts)
    {
        var plate = (Rect)parts.Time.Node.Parent!;
        plate.Width = MainHud.ClockPillWidth;
        plate.Active = true;
        return parts.Time;
    }
}
