/*
 * Draws the dog's head, from the front with Head or from the side with Profile, and holds the
 * colours that the body drawings share. Coordinates grow to the right and downwards, and the front
 * view is symmetrical about x = 32, so most features are given for the left half and mirrored.
 * Layers are painted in call order: Head lays down fur and markings, then AddEyes, AddMouth, the
 * nose and the ears. Each call returns a new Drawing that poses place and scale.
 */
using static Content.Shape;

namespace Content;

/// <summary>Cargo's head in his moods. It is 56 wide with the ears, and its chin lies 18 below the point given.</summary>
internal static class CargoFace
{
    public const uint Pale = 0xFFF1DC;
    public const uint Stripe = 0x6F4530;
    public const uint Pupil = 0x3F3145;
    public static readonly Tone Fur = new(0xE8AE70, 0xBD7A40);
    public static readonly Tone EarFur = new(0x9A6440, 0x643C28);

    public enum Gaze
    {
        Open,
        Happy,
        Shut,
        Wide,
        Sly,
        Sad,
        Wink,
    }

    public enum Muzzle
    {
        Tongue,
        Smile,
        Gasp,
        Flat,
    }

    public enum Ears
    {
        Hanging,
        Flying,
        Covered,
    }

    /// <summary>
    /// The reference point is (32, 32), which puts the chin at y = 50. Hanging ears reach x = 4
    /// and, flipped, x = 60, hence the width of 56; flying ears reach from -2 to 66.
    /// </summary>
    public static Drawing Head(Gaze eyes = Gaze.Open, Muzzle mouth = Muzzle.Tongue, Ears ears = Ears.Hanging)
    {
        var stripes = Taper(2.1f, 0.6f, (21, 12), (25, 20))
            .And(Taper(2, 0.6f, (14, 25), (19, 28)))
            .And(Taper(2, 0.6f, (14, 36), (20, 38)));
        // Half the blaze is drawn and mirrored. The box added below spans x 30 to 34 and covers
        // the join between the halves.
        var blaze = Blob((32, 4), (35.5f, 14), (35, 28), (44, 34), (45, 46), (32, 54), (32, 30)).Mirrored();
        var head = new Drawing()
            .Add(
                Blob((32, 9), (44, 12), (50, 24), (50, 36), (43, 47), (32, 50), (21, 47), (14, 36), (14, 24), (20, 12)),
                Fur
            )
            .Mark(stripes.Mirrored(), Stripe)
            .Mark(blaze.And(Box(32, 30, 4, 50)), Pale);
        AddEyes(head, eyes);
        AddMouth(head, mouth);
        // The nose comes after the mouth so that it covers the upper end of the mouth's lines: the
        // flat mouth starts at y = 38, and the nose reaches 38.8.
        head.Add(Blob((26.5f, 33), (32, 31.6f), (37.5f, 33), (36, 37), (32, 38.8f), (28, 37)), Tones.Dark);
        if (ears == Ears.Covered)
            return head;

        var ear =
            ears == Ears.Flying
                ? Blob((22, 14), (16, 5), (6, -2), (-2, 1), (0, 10), (10, 18), (17, 21))
                : Blob((18, 13), (11, 13), (5, 22), (4, 36), (9, 44), (15, 41), (18, 28));
        return head.Add(ear, EarFur).Add(ear.Flipped(), EarFur);
    }

    /// <summary>Looking to the right; the nose lies 24 before the point given.</summary>
    public static Drawing Profile(Ears ears = Ears.Hanging, Muzzle mouth = Muzzle.Tongue, bool isShut = false)
    {
        // The tongue goes in before the head, so the head hides its root. Other muzzles share one
        // mouth line, and ears other than Flying share the hanging shape.
        var head = new Drawing();
        if (mouth == Muzzle.Tongue)
            head.Add(Taper(3, 4, (44, 41), (41, 47), (37, 50)), Tones.Pink);
        head.Add(Oval(28, 30, 16, 15.5f).And(Blob((32, 25), (50, 27), (56, 34), (50, 43), (30, 45))), Fur)
            .Mark(Blob((38, 12), (46, 22), (62, 28), (56, 48), (30, 50), (31, 37), (40, 29)), Pale)
            .Mark(Taper(2, 0.6f, (29, 13), (30, 21)).And(Taper(2, 0.6f, (13, 38), (23, 38))), Stripe)
            .Mark(Curve(0.9f, (36, 37), (41, 40), (51, 39)), Stripe);
        if (isShut)
            head.Mark(Arc(35, 26, 3.4f, 1.8f, 20, 160), Pupil);
        else
            head.Mark(Oval(35.5f, 26.5f, 2.9f, 3.8f), Pupil).Mark(Disc(34.8f, 25, 1.1f), 0xFFFFFF);
        var ear =
            ears == Ears.Flying
                ? Blob((26, 18), (16, 12), (2, 8), (-7, 13), (-2, 21), (12, 25), (23, 26))
                : Blob((25, 17), (16, 17), (10, 28), (11, 42), (18, 46), (24, 38), (27, 26));
        return head.Add(Oval(54, 30, 4.8f, 4), Tones.Dark).Add(ear, EarFur);
    }

    private static void AddEyes(Drawing head, Gaze eyes)
    {
        var open = Oval(24.5f, 27, 3.1f, 4);
        // Glints are placed one by one, not mirrored, because light falls from one side. Both sit
        // 0.9 left of their eye's centre: 23.6 for 24.5 and 38.6 for 39.5.
        var glint = Disc(23.6f, 25.4f, 1.2f);
        var glints = glint.And(Disc(38.6f, 25.4f, 1.2f));
        // Angles from 180 to 360 lie above the centre, so this arc bulges upwards. The shut eye
        // uses 15 to 165 and bulges downwards.
        var happy = Arc(24.5f, 29, 3.6f, 2, 195, 345);
        switch (eyes)
        {
            case Gaze.Happy:
                head.Mark(happy.Mirrored(), Pupil);
                break;
            case Gaze.Shut:
                head.Mark(Arc(24.5f, 25.5f, 3.6f, 2, 15, 165).Mirrored(), Pupil);
                break;
            case Gaze.Wink:
                // Mirrored keeps both sides while Flipped gives just the other one, so the left
                // eye stays open and the right one arches. Only the open eye gets a glint.
                head.Mark(open.And(happy.Flipped()), Pupil).Mark(glint, 0xFFFFFF);
                break;
            case Gaze.Wide:
                // A white oval one unit smaller on each side leaves a dark ring around the eye.
                head.Mark(Oval(24.5f, 25.5f, 6, 6.8f).Mirrored(), Pupil)
                    .Mark(Oval(24.5f, 25.5f, 5, 5.8f).Mirrored(), 0xFFFFFF)
                    .Mark(Disc(25, 26, 2.3f).Mirrored(), Pupil);
                break;
            case Gaze.Sly:
                // The white is cut off at y = 24.5 and the lid line hides the cut. Both pupils sit
                // 2.1 right of centre, for a sideways look, so they are not mirrored.
                head.Mark(Oval(24.5f, 26, 5, 4.8f).Below(24.5f).Mirrored(), 0xFFFFFF)
                    .Mark(Disc(26.6f, 27, 2.6f).And(Disc(41.6f, 27, 2.6f)), Pupil)
                    .Mark(Line(1, (19.5f, 24.4f), (29.5f, 24.4f)).Mirrored(), Pupil);
                break;
            case Gaze.Sad:
                head.Mark(open.Grown(0.6f).Mirrored(), Pupil)
                    .Mark(glints.Grown(0.4f), 0xFFFFFF)
                    .Mark(Line(1.1f, (20, 21.5f), (27, 18)).Mirrored(), Stripe);
                break;
            default:
                head.Mark(open.Mirrored(), Pupil).Mark(glints, 0xFFFFFF);
                break;
        }
    }

    private static void AddMouth(Drawing head, Muzzle mouth)
    {
        switch (mouth)
        {
            case Muzzle.Gasp:
                head.Mark(Oval(32, 44, 3.8f, 4), Pupil).Mark(Oval(32, 46, 2.4f, 1.8f), 0xF48FB4);
                break;
            case Muzzle.Flat:
                // The arc's top is 51 - 9 = 42, where the line down from the nose ends.
                head.Mark(Line(0.8f, (32, 38), (32, 42)).And(Arc(32, 51, 9, 1.6f, 232, 308)), Stripe);
                break;
            default:
                // Serves Smile and Tongue alike. The arc reaches 28 + 4 = 32, so it meets its
                // mirror image at the middle.
                head.Mark(Arc(28, 38.6f, 4, 1.6f, 10, 140).Mirrored(), Stripe);
                break;
        }
        if (mouth == Muzzle.Tongue)
            head.Add(Blob((28.6f, 43), (35.4f, 43), (36, 48.4f), (32, 51), (28, 48.4f)), Tones.Pink);
    }
}
