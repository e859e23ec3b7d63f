/*
 * Gives the game what it needs to know of the garage: two windows, a button on the main screen,
 * pictures for rewards, and assets that must exist together with their types. Windows refers to
 * the same Path constants under which Add has the two windows registered, so a path is changed in
 * one place.
 */
using Content.Finds;
using Engine;
using Game;

namespace Content;

/// <summary>The garage and the finds that furnish it.</summary>
internal sealed class GarageFeature : Feature
{
    public override IEnumerable<MainWindow> Windows =>
        [MainWindow.Of<GarageWindow>(GarageWindows.Path), MainWindow.Of<RaceAnnouncementWindow>(RaceAnnouncement.Path)];

    public override IEnumerable<HudRow> Buttons =>
        [new(HudArea.AfterWork, 1, "garage", Topic.Garage, Button) { Title = "garage.title", StartsHidden = true }];

    public override IEnumerable<(string Id, string Path)> RewardPictures =>
        FindModels.Ids.Select(id => (id, FindModels.PicturePath(id)));

    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [
            ("Garage/GarageItemsSpriteHolder", typeof(SpriteHolderbyId)),
            ("Garage/GarageItemViewWorldHolder", typeof(GarageItemViewWorldHolder)),
        ];

    public override void Add()
    {
        FindModels.Add();
        GarageWindows.Add();
        RaceAnnouncement.Add();
        SpareGarageViews.Add();
        GarageSamples.Add();
    }

    /// <summary>
    /// The unlocked sprite is read from the icon as it stands now, so the round button must already
    /// bear its picture when it comes here.
    /// </summary>
    private static OpenGarageButton Button(RoundParts at) =>
        new()
        {
            Indication = at.Dot,
            Icon = at.Icon,
            LockedSprite = Assets.Require<Sprite>("Icons/garageLocked"),
            UnlockedSprite = at.Icon.Sprite,
        };
}
