using Engine;
using Game;

namespace Content;

/// <summary>Tells that nothing can be saved, and what to do now. Taps go through it, since the game goes on.</summary>
internal static class SavingNotices
{
    public static void Add()
    {
        Gallery.Add(
            "Hud/Saving",
            (screen, world) =>
            {
                Gallery.Put("Hud/Start", screen, world);
                new Template<SavingNotice>(() => Build(screen)).Make(screen).Sign.Active = true;
            }
        );
    }

    public static SavingNotice Build(Rect screen)
    {
        var root = Kit.Fill("Saving", screen);
        var at = Kit.Box("Sign", root, Kit.Bottom, 0, 376, 760, 160);
        at.Active = false;
        Kit.Surface(at, "Plum");
        Kit.Portrait(Kit.Box("Cargo", at, Kit.Left, 16, 34, 150, 150), "cargo");
        Kit.Text(Kit.Fill("Text", at, 176, 36, 12, 12), TextStyle.Body, Colours.PlumRim, "saving.stopped");
        foreach (var image in at.AllBelow<Image>())
            image.Catches = false;
        return root.Add(new SavingNotice { Sign = at });
    }
}
