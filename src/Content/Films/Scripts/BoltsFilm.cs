/*
 * Plays a scene in which a truck falls apart around the one wheel that is being screwed on. Play
 * builds the yard, the truck and Tilda at once, then books moves and sounds on the set's time
 * line. The start times decide what happens when, not the order of the lines. Sounds are timed to
 * the end of a move, so shift both together.
 */
using Engine;

namespace Content;

/// <summary>Tilda screws on one wheel. It is the only part of the truck that stays.</summary>
internal static class BoltsFilm
{
    public static readonly Film Film = new("Bolts", "garage", Palette.Acornby, 9, Play);

    private static void Play(FilmSet set)
    {
        set.Shows(0.7f, 9.4f, 4.2f);
        set.Yard(12, 9.6f, set.Palette.Paving, 0, -0.8f);
        // Model runs the function below before it returns, so these four are filled before the
        // time line needs them.
        Node[] wheels = [];
        Node pot = null!,
            gate = null!,
            coop = null!;
        var truck = set.Model(
            body =>
            {
                // ToDictionary throws on a repeated key, so an item type may occur only once among
                // the parked truck's anchors.
                var anchors = Rizozor.Park(body).ToDictionary(one => one.ItemType, one => one.Transforms);
                wheels = anchors[Game.ItemType.Wheels];
                pot = Worn("charger_common_1", anchors[Game.ItemType.Charger][0]);
                gate = Worn("fender_common_1", anchors[Game.ItemType.Fender][0]);
                coop = Worn("trunk_common_1", anchors[Game.ItemType.Trunk][0]);
                return body;
            },
            1.1f,
            1.2f,
            -58
        );
        // Found by its place in the tree: Model puts the body first below the place, and this is
        // the body's first child.
        var shell = set.Part(truck.Place.Children[0].Children[0]);
        var tilda = set.Person("garage", -1.2f, -1.8f, 60);

        foreach (float turn in new[] { 0.5f, 0.9f, 1.3f })
        {
            tilda.Raises(turn, 75, 0.15f).Raises(turn + 0.2f, 35, 0.15f);
            set.Hear(turn + 0.2f, "DerbyPart", 0.7f);
        }
        tilda.Walks(1.8f, 0.5f, new(-2.7f, 0, -1.5f)).Turns(2.1f, 0.3f, 5).Raises(2.4f, 150);

        // Lands at 2.9 + 0.5 = 3.4, when the can is heard.
        set.Part(pot).Leaps(2.9f, 0.5f, new(-2, 0.42f, 3), 0.5f).Spins(2.9f, 0.5f, new(0, 0, 100));
        set.Hear(3.4f, "ResourceCanDrop");
        tilda.Looks(3.5f, 50);
        set.Part(gate)
            .Goes(3.8f, 0.3f, new(0.3f, 0.3f, 3.3f), Ease.InQuad)
            .Leans(3.8f, 0.35f, new(85, 0, 0), Ease.InQuad);
        set.Hear(4.1f, "ResourceWoodDrop");
        set.Part(coop).Goes(4.5f, 0.4f, new(0, 0.1f, -4), Ease.InQuad).Leans(4.5f, 0.4f, new(-14, 20, 0));
        set.Hear(4.9f, "ResourceWoodDrop");
        set.Hear(5, "Hen2");
        tilda.Raises(4.6f, 0, 0.5f);

        // Wheel 0 gets no move and so stays. The spin's sign follows the way: z = 15 goes with
        // 1200, z = -15 with -1200.
        set.Part(wheels[1]).Goes(5.3f, 1.6f, new(1.1f, 0.6f, 15), Ease.InQuad).Spins(5.3f, 1.6f, new(1200, 0, 0));
        set.Part(wheels[2]).Goes(5.3f, 1.5f, new(-1.1f, 0.6f, -15), Ease.InQuad).Spins(5.3f, 1.5f, new(-1200, 0, 0));
        set.Part(wheels[3]).Goes(5.3f, 1.7f, new(1.4f, 0.6f, -16), Ease.InQuad).Spins(5.3f, 1.7f, new(-1200, 0, 0));
        shell.Goes(5.35f, 0.25f, new(0.1f, -0.3f, 0), Ease.InQuad).Leans(5.35f, 0.3f, new(-7, 0, 4), Ease.InQuad);
        set.Hear(5.6f, "BoxLand");
        // Here x serves as z too, which lays the three clouds along a diagonal just as the shell
        // lands at 5.35 + 0.25.
        foreach (float x in new[] { -0.9f, 1, 2.6f })
            set.Bursts(5.6f, Effects.Dust, x, 0.2f, x);

        tilda.Walks(6.2f, 0.6f, new(-1.2f, 0, -1.8f)).Turns(6.2f, 0.3f, 60).Looks(6.2f, 0);
        foreach (float knock in new[] { 7, 7.3f })
        {
            tilda.Raises(knock - 0.1f, 75, 0.1f).Raises(knock + 0.05f, 45, 0.1f);
            set.Hear(knock, "DerbyPart");
        }
        shell.Goes(7.5f, 0.9f, new(0, -0.3f, -17), Ease.InCubic);
        set.Hear(7.5f, "CarEngineSlowDown");
        set.Moves(8, 0.6f, -0.4f, 5.4f, 3.4f);
        tilda.Turns(8, 0.25f, 10).Raises(8.2f, 165);
    }

    private static Node Worn(string part, Node anchor)
    {
        // The anchor is returned, not the part, so moving the anchor carries along what was made
        // on it.
        TruckParts.Models.GetGameObject(part)!.Make(anchor);
        return anchor;
    }
}
