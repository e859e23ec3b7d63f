/*
 * Builds the window in which the guides speak, with its bubbles and portraits, and registers it
 * with three gallery samples. Build hands the window templates for a left and a right bubble and
 * one portrait for each speaker, so those parts are made only when a template is used. Bubble and
 * Portrait share the portrait's size, and the portraits share one state machine that moves them
 * through Pose. Add has to run before the window is opened by its path.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The guides talk. Their bubbles keep below the middle, where the camera shows what they talk about.</summary>
internal static class DialogueWindow
{
    public const string Path = "Windows/Dialogue";
    private const int Slots = 3;
    private const float BubbleHeight = 216;
    /// <summary>
    /// Slots start at 130, 380 and 630. With bubbles 216 high, 34 stays free between two of them,
    /// so a taller bubble needs a larger step.
    /// </summary>
    private const float SlotHeight = 250;
    private const float LowestSlot = 130;
    private const float PortraitSide = 216;

    /// <summary>
    /// The id names the portrait picture, is the key in the window's dictionary and becomes the
    /// view's CharId. It must be unique, since ToDictionary throws on a duplicate.
    /// </summary>
    private static readonly (string Id, uint Ground)[] Speakers =
    [
        ("jack", 0xBFE6F0),
        ("jill", 0xF7D9E6),
        ("investor", 0xE2D4F7),
        ("garage", 0xFFE0B8),
    ];

    /// <summary>A few nods while the text appears, then calm breath.</summary>
    private static readonly StateMachine Talking = new StateMachine()
        .State(
            "Talk",
            new Clip(
                "talk",
                1.5f,
                static (head, t) => Pose(head, MathF.Sin(t * 4 * MathF.Tau) * (1 - t), MathF.Sin(t * MathF.Tau))
            ),
            next: "Rest"
        )
        .State(
            "Rest",
            new Clip("rest", 3.2f, static (head, t) => Pose(head, 0.4f * MathF.Sin(t * MathF.Tau), 0), loop: true)
        );

    public static void Add()
    {
        Assets.Add(Path, () => new Template<TutorialDialogueWindow>(Build));
        Gallery.Add(
            "Tutorial/Dialogue",
            (screen, _) => Sample(screen, ("jack", "IntroNew.1.1"), ("jill", "IntroNew.1.2"))
        );
        Gallery.Add(
            "Tutorial/Investor",
            (screen, _) => Sample(screen, ("investor", "Stock.2.2"), ("investor", "Stock.2.3"))
        );
        Gallery.Add("Tutorial/Garage", (screen, _) => Sample(screen, ("garage", "Derby.1.1"), ("jack", "Derby.1.2")));
    }

    private static TutorialDialogueWindow Build()
    {
        var root = Kit.Fill("Dialogue", null);
        // Stays hidden until it is opened.
        root.Active = false;
        // Fills the window and later gets the button, so a tap beside the bubbles counts too.
        var skip = Kit.Fill("Skip", root);
        skip.Add(new Image());
        var content = Kit.Fill("Content", skip); // taps on a bubble go on as well
        Kit.Text(Kit.Box("Go", content, Kit.Bottom, 0, 44, 900, 50), TextStyle.Body, Colours.PlumRim, "tap.on");
        // The anchors are points without size, lowest first, as the window's property asks. The
        // bubbles bring their own width and height.
        return root.Add(
            new TutorialDialogueWindow
            {
                DarkBackground = false,
                ClosingByClickAway = false,
                DialogueHolder = content,
                AnchorsBottomToTop =
                [
                    .. Enumerable
                        .Range(0, Slots)
                        .Select(slot => Kit.Box("Slot", content, Kit.Bottom, 0, LowestSlot + slot * SlotHeight, 0, 0)),
                ],
                Left = new(() => Bubble(isLeft: true)),
                Right = new(() => Bubble(isLeft: false)),
                SkipButton = skip.Add(new Button()),
                CharAnimSprites = Speakers.ToDictionary(
                    speaker => speaker.Id,
                    speaker => new Template<TutorialCharView>(() => Portrait(speaker.Id, speaker.Ground))
                ),
            }
        );
    }

    private static DialogueBubble Bubble(bool isLeft)
    {
        // The width is the sum of what lies inside: portrait 216, gap 40 and box 754 make 1010.
        // Change one and the others must follow.
        var root = Kit.Box("Bubble", null, Kit.Bottom, 0, 0, 1010, BubbleHeight);
        var side = isLeft ? Kit.Left : Kit.Right;
        // Offsets are measured from the speaker's side, so the sign turns them towards the middle:
        // +256 for the box on the left, -256 on the right.
        float inwards = isLeft ? 1 : -1;
        var box = Kit.Box("Box", root, side, inwards * (PortraitSide + 40), 0, 754, BubbleHeight);
        var plate = Kit.Fill("Plate", box);
        var plateGroup = plate.Add(new Group()); // before what it fades
        Kit.Surface(plate, "Bubble");
        var typing = Kit.Typing(plate);
        // A child of the box and not of the plate, so the plate's group does not fade the words
        // along with the surface.
        var text = Kit.Text(Kit.Fill("Text", box, 40, 30, 12, 26), TextStyle.Body, "", Align.Left);
        text.Size = 54;
        text.SmallestSize = 46;
        // A line is not broken to fit. What is too long has only the room between sizes 54 and 46
        // to shrink.
        text.Wraps = false;

        var holder = Kit.Box("Speaker", root, side, 0, 0, PortraitSide, PortraitSide);
        // Bridges the gap of 40. Measured from the portrait's outer edge, the tail runs from 230
        // to 264 and the box starts at 256, so they overlap by 8 and no seam shows.
        var tail = Kit.Box("Tail", holder, Kit.Middle, inwards * (PortraitSide / 2 + 31), -10, 34, 48);
        // Mirrors the picture on the right side, so one tail serves both.
        tail.LocalScale = new(inwards, 1, 1);
        // The tail hangs on the speaker's holder, out of reach of the plate's group. It needs its
        // own, and both go into Surfaces so that they can fade together.
        var tailGroup = tail.Add(new Group());
        Kit.Icon(tail, "Kit/Tail");
        return root.Add(
            new DialogueBubble
            {
                Surfaces = [plateGroup, tailGroup],
                CharIconHolder = holder,
                CharIcon = Kit.Fill("CharIcon", holder),
                BubleText = text,
                IsLeft = isLeft,
                Typing = typing,
            }
        );
    }

    private static TutorialCharView Portrait(string id, uint ground)
    {
        var root = Kit.Box(id, null, Kit.Middle, 0, 0, PortraitSide, PortraitSide);
        var group = root.Add(new Group());
        // The machine is shared, but each portrait has its own player, and the clips pose only the
        // head they are given.
        Kit.Portrait(root, id, ground).Node.Add(new StatePlayer { Machine = Talking });
        return root.Add(new TutorialCharView { CharId = id, CanvasGroup = group });
    }

    /// <summary>
    /// A nod of 1 makes the head 0.985 wide and 1.035 high, and a tilt of 1 turns it by 2.5
    /// degrees. At zero for both it is upright and unscaled. Talk fades its nods to zero at its end
    /// and Rest begins at zero, so the head does not jump between them.
    /// </summary>
    private static void Pose(Node head, float nod, float tilt)
    {
        head.LocalScale = new(1 - 0.015f * nod, 1 + 0.035f * nod, 1);
        head.LocalAngles = new(0, 0, 2.5f * tilt);
    }

    /// <summary>
    /// Opens the real window by its path and queues the lines in the order given, so a sample shows
    /// what the game would. Each speaker must be an id from Speakers.
    /// </summary>
    private static void Sample(Rect screen, params (string Speaker, string Key)[] lines)
    {
        var window = MainWindow.Open<TutorialDialogueWindow>(Path, screen);
        foreach (var (speaker, key) in lines)
            window.SetNext(new(key, speaker, AutoScrollTime: -1));
        window.SetFirstOpacity(1);
    }
}
