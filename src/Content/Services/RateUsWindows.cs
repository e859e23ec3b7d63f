/*
 * Builds the popup that asks for an opinion and the one that gives thanks, and registers both with
 * Assets and the gallery. The first popup holds three pages in the same space: the question, the
 * answer to a like and the answer to a dislike. RateUsPanel receives them as its three contents,
 * and its Activate methods pick the one to be seen. Page, Emblem, StarRow and OnlyButton draw the
 * parts that the pages have in common, and Thank brings up the second popup through ViewHolder.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Jill asks how the player likes the game, and thanks him.</summary>
public static class RateUsWindows
{
    public const string Path = "Windows/RateUs";
    public const string ThanksPath = "Windows/RateUsThanks";
    private const float Width = 900;
    private const float Height = 700;
    private const float ButtonHeight = 124;
    /// <summary>
    /// Has to be odd for StarRow to have a star in the very middle.
    /// </summary>
    private const int Stars = 5;

    public static void Add()
    {
        Assets.Add(Path, () => new Template<RateUsPanel>(Build));
        Assets.Add(ThanksPath, () => new Template<ReviewThanksPanel>(BuildThanks));
        // All three samples of this popup open the same template; only the call made on the panel
        // afterwards decides which page shows.
        Gallery.Add(Path, (screen, _) => MainWindow.Open<RateUsPanel>(Path, screen).ActivateDefaultContent());
        Gallery.Add(
            Path + "Liked",
            (screen, _) => MainWindow.Open<RateUsPanel>(Path, screen).ActivateAppropriateContent(true)
        );
        Gallery.Add(
            Path + "Disliked",
            (screen, _) => MainWindow.Open<RateUsPanel>(Path, screen).ActivateAppropriateContent(false)
        );
        Gallery.Add(ThanksPath, (screen, _) => MainWindow.Open<ReviewThanksPanel>(ThanksPath, screen));
    }

    /// <summary>What a rating comes to where there is no store.</summary>
    public static void Thank() => ViewHolder.GetView<ReviewThanksPanel>()?.Activate();

    private static RateUsPanel Build()
    {
        var frame = Kit.Popup("RateUs", null, Width, Height, "rateus.title", Topic.Orders);
        // Each of the three pages fills the whole body and none is hidden here, so a page added to
        // this popup must also be known to the panel that switches them.
        var question = Page("Question", frame.Body, "rateus.question");
        Emblem(question, "heart");
        var liked = Page("Liked", frame.Body, "rateus.liked");
        StarRow(liked);
        var disliked = Page("Disliked", frame.Body, "rateus.disliked");
        Emblem(disliked, "letter");
        return frame.Root.Add(
            new RateUsPanel
            {
                ClosingByClickAway = false, // it comes unasked, and a tap meant for the town would count as an answer
                CloseButton = frame.Close,
                ReviewContent = question,
                RateUsContent = liked,
                TellUsContent = disliked,
                DislikeButton = Kit.Button(
                    Kit.Box("Dislike", question, Kit.BottomLeft, 0, 0, 394, ButtonHeight),
                    Paint.Lilac,
                    "rateus.dislike"
                ),
                LikeButton = Kit.Button(
                    Kit.Box("Like", question, Kit.BottomRight, 0, 0, 394, ButtonHeight),
                    Paint.Green,
                    "rateus.like"
                ),
                RateUsButton = OnlyButton("Rate", liked, "rateus.rate"),
                TellUsButton = OnlyButton("Tell", disliked, "settings.support"),
            }
        );
    }

    private static ReviewThanksPanel BuildThanks()
    {
        var frame = Kit.Popup("RateUsThanks", null, Width, Height, "rateus.thanks.title", Topic.Orders);
        var page = Page("Thanks", frame.Body, "rateus.thanks");
        Emblem(page, "heart");
        // The page has nothing to choose, so both buttons given to the panel are ways out of it.
        return frame.Root.Add(
            new ReviewThanksPanel
            {
                ReplaceOthers = false,
                CloseButton = frame.Close,
                OkButton = OnlyButton("Ok", page, "okay.UI"),
            }
        );
    }

    private static Rect Page(string name, Rect body, string key)
    {
        var page = Kit.Fill(name, body);
        Kit.Portrait(Kit.Box("Speaker", page, Kit.TopLeft, 0, -22, 210, 210), "jill");
        // The words start 246 from the left, which clears the portrait's 210, and end at 12 + 230
        // = 242 from the top. Emblem and StarRow begin at 266 and 262, just under that, so a
        // taller bubble would cover them.
        Kit.Bubble(Kit.Band("Words", page, 12, 230, 246), key: key).Size = 40;
        return page;
    }

    /// <summary>
    /// For a page with a single answer: the button stands in the middle at the bottom, where the
    /// question page has two side by side.
    /// </summary>
    private static Button OnlyButton(string name, Rect page, string key) =>
        Kit.Button(Kit.Box(name, page, Kit.Bottom, 0, 0, 420, ButtonHeight), Paint.Green, key);

    private static void Emblem(Rect page, string icon)
    {
        Kit.Icon(Kit.Box("Emblem", page, Kit.Top, 0, -266, 128, 128), "Icons/" + icon);
        // Draws the same rule left and right of the icon. Each is 270 wide around 230 from the
        // middle, so it runs from 95 to 365, while the icon reaches only to 64. Its height of 8
        // below 326 puts its middle at 330, level with the icon's middle at 266 + 64.
        foreach (int side in new[] { -1, 1 })
            Kit.Surface(Kit.Box("Rule", page, Kit.Top, side * 230, -326, 270, 8), "Pill", Colours.Trough);
    }

    /// <summary>An arch, highest in the middle.</summary>
    private static void StarRow(Rect page)
    {
        for (int i = 0; i < Stars; i++)
        {
            // Whole-number division: 5 / 2 is 2, so i from 0 to 4 becomes -2, -1, 0, 1, 2.
            int fromMiddle = i - Stars / 2;
            // Stars shrink towards the ends: 128 in the middle, then 114, then 100.
            float side = 128 - 14 * Math.Abs(fromMiddle);
            // The square of the distance bends the row into an arch: the tops lie at 262 in the
            // middle, 271 beside it and 298 at the ends.
            var star = Kit.Box("Star", page, Kit.Top, fromMiddle * 128, -262 - 9 * fromMiddle * fromMiddle, side, side);
            // The minus sign makes the stars lean outwards, by 16 and 8 degrees on the left and by
            // -8 and -16 on the right.
            star.LocalAngles = new(0, 0, -8 * fromMiddle);
            Kit.Icon(star, "Icons/star");
        }
    }
}
