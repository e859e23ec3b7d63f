/*
 * Follows a tower of egg trays that rides in on a pickup, is left in the air, drops, and stands
 * until a feather settles on it. Until 5.9 Stack places the trays anew from three shared
 * variables: bend, foot and isCarried. Timed calls only change those variables and never move a
 * tray themselves. From 6 on the trays get moves of their own, so Stack must have ended by then or
 * it would overwrite them.
 */
using Engine;
using Game;

namespace Content;

/// <summary>A tower of eggs survives everything but joy.</summary>
internal static class EggsFilm
{
    private const int Trays = 6;
    private const float TrayHeight = 0.42f;
    /// <summary>
    /// Height of the tower's foot while it stands on the pickup.
    /// </summary>
    private const float Bed = 1.3f;

    public static readonly Film Film = new("Eggs", "BaseField2.Manager", Palette.Haulwick, 9, Play);

    private static readonly Mesh Tray = MeshBuilder.Build(static shapes => Goods.Eggs(shapes, new(0, 0.23f, 0)));

    private static readonly Mesh Feather = MeshBuilder.Build(static shapes =>
    {
        shapes.Extra = new(-1, 0.3f);
        shapes.Ball(default, 0.34f, 0.06f, 0xFFFFFF, 0xFFFFFF, 8, 4);
        shapes.Box(new(0.4f, 0, 0), new(0.3f, 0.05f, 0.05f), 0xE8DDD0);
    });

    private static readonly Mesh Egg = MeshBuilder.Build(static shapes =>
        shapes.Ball(new(0, 0.22f, 0), 0.17f, 0.23f, 0xF0D8BE, 0xFFF6EA)
    );

    private static readonly Mesh Yolk = MeshBuilder.Build(static shapes =>
    {
        shapes.Extra = new(-1, 0.1f);
        shapes.Disc(new(0, 0.03f, 0), 0.75f, 0xFFFFFF, 0xFFF8EC, 14, 0.14f);
        shapes.Ball(new(0.1f, 0.05f, -0.2f), 0.3f, 0.12f, 0xFFA82C, 0xFFC94A);
    });

    private static void Play(FilmSet set)
    {
        set.Shows(0, 8, 4.8f);
        set.Yard(40, 7, set.Palette.Earth, 0, -1);
        var inacio = set.Person("BaseField2.Manager", -3.1f, 2.6f, 50); // behind the lane
        var pickup = set.Model(body => Vehicles.Parked(body, CarType.Pickup, isLoaded: false), -12, 0.4f, 90);
        Actor[] trays = [.. Enumerable.Range(0, Trays).Select(_ => set.Thing(Tray, 0))];
        float bend = 0;
        float foot = Bed;
        bool isCarried = true;
        // The share is ignored; this is only a way to have Stack called again and again for 5.9
        // seconds.
        set.Change(0, 5.9f, _ => Stack(), Ease.Linear);

        pickup
            .Goes(0.1f, 1.6f, new(1.2f, 0, 0.4f), Ease.OutQuad)
            .Leans(1.4f, 0.2f, new(3, 0, 0))
            .Leans(1.7f, 0.3f, default);
        set.Hear(0.1f, "CarEngineSlowDown");
        Sway(1.4f, 1.9f, 9, 2);
        // He steps into the lane only when the pickup, by then at about x = 1, has passed him.
        inacio.Goes(1.5f, 0.5f, new(-3.1f, 0, 0.4f));
        inacio.Raises(0.4f, 120).Looks(1.5f, 10, -15).Raises(1.6f, 60, 0.4f).Raises(2.8f, 165).Hops(2.9f, 0.3f);

        pickup.Goes(3.4f, 0.9f, new(13, 0, 0.4f), Ease.InQuad);
        set.Hear(3.4f, "CarEngineSpeedUp");
        // The pickup has just started, so the tower moves only from about -0.1 to 0. It then hangs
        // at the height of the bed until 3.95.
        set.At(3.42f, () => isCarried = false);
        set.Bursts(3.5f, Effects.Dust, 0.6f, 0.2f, 0.4f);
        set.Change(3.95f, 0.25f, share => foot = Bed * (1 - share), Ease.InQuad);
        set.Hear(4.2f, "ResourceTrayDrop");
        Sway(4.2f, 1.2f, 6, 2);
        inacio.Raises(3.5f, 20).Looks(3.9f, 0, 0);

        var feather = set.Thing(Feather, 0.9f, 0.1f);
        feather.Place.LocalPosition = new(0.4f, 7, 0.2f);
        // Falls from above the picture to 6 * 0.42 + 0.3 = 2.82, just over the top tray, and
        // arrives at 5.7.
        feather
            .Comes(4.1f)
            .Goes(4.2f, 1.5f, new(0, Trays * TrayHeight + 0.3f, 0.4f), Ease.Linear)
            .Sways(4.2f, 1.5f, 45, 2);
        inacio.Looks(4.6f, 0, -25, 0.2f).Looks(5.2f, 0, -5, 0.5f);

        for (int i = 0; i < Trays; i++)
        {
            // All leave at 6 but land 0.13 apart: the lowest at 6.3 and x = -1.9, the top one at
            // 6.95 and x = 3.7.
            float lands = 6.3f + 0.13f * i;
            trays[i].Leaps(6, lands - 6, new(-1.9f + 1.12f * i, 0, -0.9f), 0.35f * i).Squashes(lands, 0.25f);
            set.Hear(lands, "ResourceTrayDrop", 0.5f + 0.08f * i);
        }
        set.Moves(5.9f, 0.8f, 0.3f, 9, 4.8f);
        feather.Leaves(6);
        inacio.Looks(6.1f, 0, 10).Hops(7.3f, 0.7f, 0.4f).Raises(7.2f, 170, 0.15f);
        set.Hear(7.2f, "Reward", 0.8f);

        var egg = set.Thing(Egg, -2.3f, -1);
        // The egg leaves at 7.7, and at that moment the yolk comes where it landed.
        egg.Comes(7).Goes(7, 0.6f, new(-2.95f, 0, 0.1f)).Spins(7, 0.6f, new(0, 0, 200)).Leaves(7.7f);
        inacio.Hops(7.72f, 0.1f, 0.1f).Squashes(7.7f, 0.12f);
        set.Thing(Yolk, -2.95f, -0.25f).Comes(7.7f);
        set.Hear(7.7f, "ResourceGlassDrop", 0.6f);
        set.Moves(7.75f, 0.5f, -2.3f, 5, 3.4f);
        inacio.Looks(8, 0, 35).Raises(8, 0, 0.5f).Looks(8.5f, -50, 0, 0.2f);

        // The shift grows with the square of i, so the tower bends like a bow. With bend at 9 the
        // top tray, i = 5, leans 45, which shifts it by 0.004 * 45 * 5 = 0.9 and tilts it by 22.5
        // degrees.
        void Stack()
        {
            float x = isCarried ? pickup.Place.LocalPosition.X - 1.3f : 0;
            for (int i = 0; i < Trays; i++)
            {
                float lean = bend * i;
                trays[i].Place.LocalPosition = new(x + 0.004f * lean * i, foot + TrayHeight * i, 0.4f);
                trays[i].Place.LocalAngles = new(0, 180, lean / 2);
            }
        }

        // The factor share * (1 - share) * 4 is 0 at both ends and 1 halfway, so the tower starts
        // and ends upright. With 9 degrees and 2 times, a share of 0.25 gives 9 * -1 * 0.75 =
        // -6.75. Two sways must not overlap, as both write bend.
        void Sway(float at, float seconds, float degrees, int times) =>
            set.Change(
                at,
                seconds,
                share => bend = degrees * MathF.Cos(share * times * MathF.Tau) * share * (1 - share) * 4,
                Ease.Linear
            );
    }
}
