/*
 * Builds bodies around a finished head and offers extension methods for legs, paws, tails and
 * small props, which return the drawing so that calls can be chained. Bodies use the head's own
 * coordinates, with the reference point at (32, 32), so Bust and Seated put the head on without
 * moving it. Order is depth: the tail and haunches come first, then trunk, legs and collar, and
 * the head last so that it covers the neck.
 */
using static Content.CargoFace;
using static Content.Shape;

namespace Content;

/// <summary>Cargo's body and legs, and the small things that many cards need. Bodies are put where their head is.</summary>
internal static class CargoPoses
{
    private static readonly Tone Paws = new(0xFFF9EA, 0xF0DCBA);

    /// <summary>Down to 40 below the point given.</summary>
    public static Drawing Bust(Drawing head) =>
        new Drawing()
            .Add(Blob((20, 44), (44, 44), (51, 56), (52, 76), (12, 76), (13, 56)).Above(72), Fur)
            .Mark(Oval(32, 64, 9, 14), Pale)
            .Collar()
            .Put(head);

    /// <summary>Down to 52 below the point given.</summary>
    public static Drawing Seated(Drawing head) =>
        new Drawing()
            .Tail((48, 76), (59, 70), (61, 58))
            .Add(Oval(16, 74, 8, 9).Mirrored(), Fur)
            .Mark(Oval(12, 82, 8, 4).Mirrored(), Pale)
            .Add(Blob((21, 44), (43, 44), (47, 62), (44, 80), (20, 80), (17, 62)), Fur)
            .Mark(Oval(32, 60, 8, 14), Pale)
            .Leg(4.6f, (24, 64), (25, 79))
            .Leg(4.6f, (40, 64), (39, 79))
            .Collar()
            .Put(head);

    /// <summary>A trunk seen from the side, with its brindle.</summary>
    public static Drawing Trunk(this Drawing drawing, float x, float y, float length, float height, float turn = 0)
    {
        // One slanting stripe, copied 5 to either side. For a trunk at x = 21 the upper ends lie
        // at 13, 18 and 23.
        var stripe = Taper(1.5f, 0.4f, (x - 3, y - height), (x - 5, y + 1));
        var stripes = stripe.And(stripe.Placed(default, new(-5, 0), 1, 0)).And(stripe.Placed(default, new(5, 0), 1, 0));
        // The belly is centred on the trunk's lower edge: a trunk at (21, 48) sized 15 by 8 gets
        // one at (23, 56) sized 12 by 4. Belly and stripes turn about the trunk's centre, so the
        // markings stay in place when it is tilted.
        return drawing
            .Add(Oval(x, y, length, height, turn), Fur)
            .Mark(Oval(x + 2, y + height, length * 0.8f, height * 0.5f).Turned(turn, x, y), Pale)
            .Mark(stripes.Turned(turn, x, y), Stripe);
    }

    /// <summary>From the shoulder to the paw.</summary>
    public static Drawing Leg(this Drawing drawing, float radius, params (float X, float Y)[] through) =>
        drawing
            .Add(Curve(radius, through).And(Disc(through[^1].X, through[^1].Y, radius * 1.2f)), Fur)
            .Mark(Disc(through[^1].X, through[^1].Y, radius * 1.5f), Pale);

    /// <summary>
    /// Points run from the root to the tip, and at least one is needed because the last one carries
    /// the pale end.
    /// </summary>
    public static Drawing Tail(this Drawing drawing, params (float X, float Y)[] through) =>
        drawing.Add(Taper(3, 2, through), EarFur).Mark(Disc(through[^1].X, through[^1].Y, 4), Pale);

    /// <summary>A paw that lies on something or holds it.</summary>
    public static Drawing Paw(this Drawing drawing, float x, float y, float radius = 4.4f) =>
        drawing
            .Add(Oval(x, y, radius * 1.15f, radius), Paws)
            .Mark(Line(0.45f, (x - radius * 0.36f, y + 0.6f), (x - radius * 0.36f, y + radius)).Mirrored(x), 0xB9906A);

    /// <summary>50 across at scale 1.</summary>
    public static Shape PawPrint(float x, float y, float scale) =>
        Blob((0, -2), (11, 6), (15, 18), (0, 20), (-15, 18), (-11, 6))
            .And(Oval(-8, -14, 6, 8.5f, -10).And(Oval(-20, -2, 5.5f, 7.5f, -25)).Mirrored(0))
            .Placed(default, new(x, y), scale, 0);

    /// <summary>
    /// Without a tone the sparkle is gold.
    /// </summary>
    public static Drawing Sparkle(this Drawing drawing, float x, float y, float radius, Tone? tone = null) =>
        drawing.Add(Star(x, y, radius, radius * 0.36f, 4, 0.5f), tone ?? Tones.Gold);

    /// <summary>
    /// The point is the centre of the round end, and the thin end lies two radii above it. With
    /// radius 3 and no turn the tip is 6 higher; a turn swings it about that centre.
    /// </summary>
    public static Drawing Drip(this Drawing drawing, float x, float y, float radius, float turn = 0) =>
        drawing.Add(Taper(0.3f, radius, (x, y - radius * 2), (x, y)).Turned(turn, x, y), Tones.Sky);

    /// <summary>52 long at scale 1, with its head at the top.</summary>
    public static Drawing Bolt(Tone tone)
    {
        // The shank spans y 16 to 58 and the head 6 to 20, which makes the length of 52.
        var bolt = new Drawing().Add(Box(32, 37, 13, 42, 3), tone);
        // Five slanting threads, at y 28, 35, 42, 49 and 56, each a little wider than the shank.
        for (int y = 28; y < 58; y += 7)
            bolt.Mark(Line(1.1f, (24, y + 2), (40, y - 1)), Colours.Outline, 0.4f);
        // The head is added after the shank and covers its top four units.
        return bolt.Add(Box(32, 13, 28, 14, 3), tone).Mark(Box(32, 13, 12, 16, 0), 0xFFFFFF, 0.45f);
    }

    /// <summary>
    /// Three outer and three inner corners at the same radius make a hexagon. The last argument
    /// depends on x, so nuts in different places are not all set alike.
    /// </summary>
    public static Drawing Nut(this Drawing drawing, float x, float y, float radius, Tone tone) =>
        drawing
            .Add(Star(x, y, radius, radius, 3, 0.8f, x * 7), tone)
            .Mark(Disc(x, y, radius * 0.45f), Colours.Outline, 0.8f);

    /// <summary>
    /// Sits at fixed coordinates just under the chin, so it fits only bodies drawn around the (32,
    /// 32) point. It has to come before the head, which overlaps the strap.
    /// </summary>
    private static Drawing Collar(this Drawing drawing) =>
        drawing.Add(Curve(2.8f, (18, 49), (32, 54), (46, 49)), Tones.Red).Add(Disc(32, 57, 3.6f), Tones.Gold);
}
