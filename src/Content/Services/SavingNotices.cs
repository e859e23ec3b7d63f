/*
 * Builds the two signs about saving that lie over the game screen, and shows each in a gallery
 * sample. Build makes both at once, hidden, and hands them to a SavingNotice, which switches them
 * on when there is something to tell. ServicesFeature builds the notice into the screen's
 * messages, while Put builds one for a sample.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Tells that nothing can be saved, and what to do now, or which part of the saved game was lost.</summary>
internal static class SavingNotices
{
    public static void Add()
    {
        Put("Hud/Saving", notice => notice.Sign.Active = true);
        Put(
            "Hud/SaveLost",
            notice => notice.TellLoss("sBaseSnapshots`2[DataSnapshotsWaterStationSnapshot,SystemString].sa +12")
        );
    }

    public static SavingNotice Build(Rect screen)
    {
        var root = Kit.Fill("Saving", screen);
        // Stands at 376, above the other sign, which reaches from 24 to 240, so both can be seen
        // at the same time.
        var stopped = Sign(root, 376, 760, 160);
        Kit.Text(Kit.Fill("Text", stopped, 176, 36, 12, 12), TextStyle.Body, Colours.PlumRim, "saving.stopped");
        // Walks the images that exist by now, so it has to come after the surface, the portrait
        // and the text. The other sign is left out because it has a close button to be tapped.
        foreach (var image in stopped.AllBelow<Image>())
            image.Catches = false; // the game goes on
        var lost = Sign(root, 24, 1020, 216);
        Kit.Text(Kit.Fill("Text", lost, 176, 120, 16, 104), TextStyle.Body, Colours.PlumRim, "saving.lost");
        return root.Add(
            new SavingNotice
            {
                Sign = stopped,
                LossSign = lost,
                LostFile = Kit.Text(Kit.Fill("File", lost, 176, 24, 112, 16), TextStyle.Small, Colours.PlumRim),
                LossSeen = Kit.Close(Kit.Box("Close", lost, Kit.TopRight, -8, -28, 92, 92)),
            }
        );
    }

    private static Rect Sign(Rect root, float y, float width, float height)
    {
        var at = Kit.Box("Sign", root, Kit.Bottom, 0, y, width, height);
        // Both signs start hidden and wait for the notice to switch them on.
        at.Active = false;
        Kit.Surface(at, "Plum");
        Kit.Portrait(Kit.Box("Cargo", at, Kit.BottomLeft, 16, 39, 150, 150), "cargo");
        return at;
    }

    private static void Put(string name, Action<SavingNotice> show) =>
        Gallery.Add(
            name,
            (screen, world) =>
            {
                // The start of the game is drawn first, so that the sign is seen over the screen
                // it belongs to.
                Gallery.Put("Hud/Start", screen, world);
                show(new Template<SavingNotice>(() => Build(screen)).Make(screen));
            }
        );
}
