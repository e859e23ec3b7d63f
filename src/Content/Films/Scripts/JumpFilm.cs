/*
 * Sends a dog up a ramp, over six sacks and onto a hay bale, which then rolls back through the
 * sacks and covers everybody in flour. The moves are tied by numbers and not by collisions: ramp,
 * sacks and bale stand where the flight and the roll expect them. If one of them moves, the
 * targets and times that rest on it must change too.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>The trick works. What comes after it was never practised.</summary>
internal static class JumpFilm
{
    private const int Sacks = 6;
    private const uint Flour = 0xFFF8EA;
    private const float BaleHeight = 1.42f;

    public static readonly Film Film = new("Jump", "jack", Palette.Haulwick, 9, Play);

    private static readonly Mesh Ramp = MeshBuilder.Build(static shapes =>
    {
        shapes.Prism([new(-1.2f, 0), new(0.9f, 0), new(0.9f, 1.1f)], -0.8f, 0.8f, 0xD9A873);
        // The slope rises 1.1 over 2.1, which is 0.524 or 27.6 degrees. The strips follow that
        // line, slightly above it.
        foreach (float x in new[] { -0.5f, 0.1f, 0.7f })
            shapes.At(new(x, 0.64f + 0.524f * x, 0), new(0, 0, 27.6f)).Box(default, new(0.16f, 0.06f, 1.6f), 0xE2604E);
    });

    private static readonly Mesh Sack = MeshBuilder.Build(static shapes => Goods.Flour(shapes, new(0, 0.3f, 0)));

    private static readonly ParticleLook Puff = Effects.Smoke with
    {
        First = new(1.7f, 1.65f, 1.55f, 1),
        Last = new(1.6f, 1.55f, 1.5f, 0),
        PerSecond = 90,
        Speed = new(0, 0.9f, 0),
        Spread = 2.4f,
        Size = new(0.4f, 1.3f),
        Life = 1.1f,
        Length = 0.2f,
    };

    private static void Play(FilmSet set)
    {
        set.Shows(0.6f, 11, 4.8f);
        set.Yard(40, 7, set.Palette.Earth, 0, -1);
        var jack = set.Person("jack", -3.3f, 2, 20);
        // Facing 180 leaves the mesh unturned, so the ramp climbs from x = -4.1 to -2, where the
        // dog's run begins and ends.
        set.Furnish(Ramp, -2.9f, 0, 180);
        Actor[] sacks = [.. Enumerable.Range(0, Sacks).Select(i => set.Thing(Sack, -1.2f + 0.78f * i, 0, 90, 1.15f))];
        var bale = set.Thing(Props.HayBale, 4.1f, 0, 90);
        var cargo = set.Cargo(-11, 0, 90);

        jack.Raises(0.3f, 160);
        cargo.Walks(0.5f, 1, new(-4.1f, 0, 0), 0.35f).Leans(1.5f, 0.1f, new(-27, 0, 0));
        set.Hear(0.9f, "Dog", 0.8f);
        cargo.Goes(1.5f, 0.25f, new(-2, 1.1f, 0), Ease.Linear);
        // The spin is a full turn plus the 27 degrees that he leaned back on the ramp, so he comes
        // down upright.
        cargo.Leaps(1.75f, 1.35f, new(4.1f, BaleHeight, 0), 2.1f).Spins(1.85f, 1.15f, new(387, 0, 0), Ease.InOutSine);
        cargo.Squashes(3.1f).Turns(3.3f, 0.25f, 10);
        bale.Squashes(3.1f, 0.15f);
        set.Hear(3.1f, "ResourceStrawDrop");
        set.Hear(3.3f, "Reward");
        jack.Looks(1.8f, -30).Looks(2.8f, -45).Hops(3.3f).Hops(3.65f);

        cargo.Turns(4.5f, 0.2f, 90).Leans(4.3f, 0.2f, new(0, 0, 8)).Leans(4.7f, 0.1f, default);
        set.Hear(4.4f, "ResourceWoodDrop", 0.4f);
        Vector3 end = new(-1.4f, 0, 0);
        bale.Goes(4.5f, 1.7f, end, Ease.InQuad);
        // Same start, time and ease as the bale and the same way to go, or he would slip off it.
        cargo.Goes(4.5f, 1.7f, end + new Vector3(0, BaleHeight, 0), Ease.InQuad);
        for (int i = 0; i < 7; i++)
            cargo.Hops(4.6f + 0.22f * i, 0.18f, 0.2f);
        for (int i = Sacks - 1; i >= 0; i--)
        {
            float x = -1.2f + 0.78f * i;
            // Solves the bale's InQuad roll for the moment when its front, 0.5 ahead of its
            // middle, reaches the sack. It rolls 5.5 in 1.7 seconds, so the sack at 2.7 goes at
            // 4.5 + 1.7 * sqrt(0.9 / 5.5), about 5.19, and the one at -1.2 at about 6.09. A sack
            // beyond x = 3.6 would give the root of a negative number, which is NaN.
            float at = 4.5f + 1.7f * MathF.Sqrt((4.1f - x - 0.5f) / 5.5f);
            sacks[i].Leaves(at);
            set.Bursts(at, Puff, x, 0.5f);
            set.Hear(at, "ResourceSackDrop", 0.7f);
        }
        cargo.Leaps(6.2f, 0.4f, new(-0.1f, 0, -1.6f), 0.8f).Turns(6.2f, 0.3f, 35);
        // These clouds start 0.2 before the flour colours the three below, so the change happens
        // behind them.
        foreach (float x in new[] { -2.6f, -1, 0.4f })
            set.Bursts(6.15f, Puff with { PerSecond = 90, Spread = 3.2f }, x, 0.8f, -0.4f);
        set.Hear(6.2f, "BoxLand");
        cargo.IsCovered(6.35f, Flour, 0.68f);
        jack.IsCovered(6.35f, Flour, 0.66f);
        bale.IsCovered(6.35f, Flour, 0.6f);
        jack.Raises(6.3f, 0, 0.1f).Looks(6.9f, 0, 20);

        set.Moves(6.8f, 0.7f, -1, 6.4f, 3.4f);
        cargo.Sways(7.3f, 0.6f, 14, 5).IsCovered(7.6f, Flour, 0);
        jack.IsCovered(7.6f, Flour, 0.9f); // he stood beside him
        set.Bursts(7.35f, Puff, -0.1f, 0.7f, -1.8f);
        set.Hear(7.3f, "Dog");
        jack.Looks(7.7f, 0, 0).Raises(7.9f, 160);
    }
}
