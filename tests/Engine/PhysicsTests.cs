/*
 * Checks ray casts against a plain search through the boxes, and the touches told to a component
 * as its collider moves in and out of a trigger. The ray test draws its world from seeded dice, so
 * boxes and rays depend on the order of the draws. Distance supplies the expected answer there
 * without asking Physics.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Tests.Engine;

public sealed class PhysicsTests : GameTest
{
    /// <summary>
    /// The number of a layer; Cast takes a mask of layers, hence the shift by it.
    /// </summary>
    private const int Walls = 5;

    /// <summary>Against the plain way: asking every box.</summary>
    [Fact]
    public void RaysHitWhatIsNearest()
    {
        Dice.Seed(3);
        var boxes = new List<Collider>();
        for (int i = 0; i < 300; i++)
        {
            var node = new Node("Box " + i)
            {
                Layer = Walls,
                LocalPosition = Somewhere(90),
                LocalAngles = new(0, Dice.Float(0, 360), 0),
            };
            boxes.Add(
                node.Add(
                    new Collider
                    {
                        Size = new(Dice.Float(0.5f, i % 50 == 0 ? 120 : 12), Dice.Float(1, 5), Dice.Float(0.5f, 12)),
                    }
                )
            );
        }
        Game.Frames();
        // Counted so that the test can't pass with rays that nearly all hit or nearly all miss.
        int hits = 0;
        for (int i = 0; i < 500; i++)
        {
            // No frame runs between the change and the cast, so Cast has to notice moved and
            // switched boxes by itself.
            if (i % 5 == 0)
                boxes[i % 300].Node.Position = Somewhere(90); // some have moved since the last ray
            if (i % 7 == 0)
                boxes[i * 3 % 300].Enabled = !boxes[i * 3 % 300].Enabled;
            // Rays start 20 to 30 high, above boxes that stand at most 10 high and are at most 5
            // tall, so none starts inside a box. Every fourth goes straight down.
            Vector3 from = Somewhere(110) + new Vector3(0, 20, 0),
                way = i % 4 == 0 ? -Vector3.UnitY : Vector3.Normalize(Somewhere(50) - from);
            var ray = new Ray(from, way);
            bool hit = Physics.Cast(ray, 300, 1 << Walls, out var found);
            // The 72 switches can't turn off all 300 boxes, so Min has something to look at.
            float nearest = boxes.Where(box => box.Enabled).Min(box => Distance(ray, box));
            Assert.Equal(float.IsFinite(nearest) && nearest < 300, hit);
            if (hit)
                Assert.Equal(nearest, found.Distance, 0.02f);
            hits += hit ? 1 : 0;
        }
        Check("rays that hit and rays that miss: " + hits, hits is > 50 and < 450);
    }

    [Fact]
    public void ATouchIsToldOfOnceAndThenGoesOn()
    {
        var puddle = new Node("Puddle").Add(new Collider { Size = new(4, 1, 4), Trigger = true });
        new Node("Wall") { LocalPosition = new(100, 0, 0) }.Add(new Collider());
        var wheel = new Node("Wheel") { LocalPosition = new(40, 0, 0) };
        wheel.Add(new Collider());
        var heard = wheel.Add(new Ears()).Heard;
        Game.Run(0.2);
        Check("nothing is near", heard.Count == 0);
        // The puddle reaches to x = 2, so the wheel's centre lies outside while its collider still
        // overlaps.
        wheel.Position = new(2.2f, 0, 0);
        Game.Run(0.2);
        Check("told in every step, the first time as new", heard.Count > 5);
        Check("told in every step, the first time as new", heard.All(one => one.Other == puddle));
        Check("told in every step, the first time as new", heard[0].First);
        Check("told in every step, the first time as new", !heard.Skip(1).Any(one => one.First));
        // Right inside the wall, which is no trigger either.
        wheel.Position = new(100, 0, 0);
        heard.Clear();
        Game.Run(0.2);
        Check("two that are no triggers don't touch", heard.Count == 0);
        // Back in the middle of the puddle, which is switched off before the next step can run.
        wheel.Position = default;
        puddle.Enabled = false;
        Game.Run(0.2);
        Check("nor does what is off", heard.Count == 0);
        puddle.Enabled = true;
        Game.Run(0.1);
        Check("a new touch is new again", heard.Count > 0);
        Check("a new touch is new again", heard[0].First);
    }

    private static Vector3 Somewhere(float reach) =>
        new(Dice.Float(-reach, reach), Dice.Float(0, 10), Dice.Float(-reach, reach));

    /// <summary>
    /// Cuts the ray with the three pairs of faces in the box's own space. For a box of size 2 at
    /// the origin and a ray from z = -5 along +z, it enters at 4 and leaves at 6, so the answer is
    /// 4. The nodes are unscaled, so local lengths are world lengths.
    /// </summary>
    private static float Distance(Ray ray, Collider box)
    {
        Vector3 from = box.Node.ToLocal(ray.From) - box.Centre,
            way = box.Node.ToLocal(ray.From + ray.Direction) - box.Centre - from,
            half = box.Size / 2;
        // A direction of 0 along an axis divides to infinities: between the two faces that axis
        // then sets no limit, outside them it rules the box out.
        Vector3 a = (-half - from) / way,
            b = (half - from) / way,
            near = Vector3.Min(a, b),
            far = Vector3.Max(a, b);
        float enter = Math.Max(near.X, Math.Max(near.Y, near.Z)),
            leave = Math.Min(far.X, Math.Min(far.Y, far.Z));
        // Infinity means a miss, and also covers a box behind the start or around it.
        return enter > 0 && enter <= leave ? enter : float.PositiveInfinity;
    }

    private sealed class Ears : Component
    {
        public List<(Collider Other, bool First)> Heard { get; } = [];

        protected override void OnTouch(Collider other, bool first) => Heard.Add((other, first));
    }
}
