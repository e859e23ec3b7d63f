/*
 * Assembles a truck as a tree of nodes and wires it into a BattleCar. The root moves along the
 * road; under it the wiggle node carries wheels and shades, and a chain of pivot, springs and
 * frame carries the body. The player's truck gets its body and part slots at once, while the
 * rival's gets empty places for models to be put in later. Road positions and the board of texts
 * hang from the world, so they stay put when the truck moves. Wheel indices must match
 * Rizozor.WheelsAt throughout.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Builds the two trucks of the Derby: springs, wheels, slots, effects, texts and their places on the road.</summary>
internal static class BattleTrucks
{
    public const float PitX = -8;

    private const float LaneX = 2.4f;
    private const float HitDistance = 2.3f;
    private const float AheadZ = -30;
    private const float BehindZ = 50;
    private const float UnitsPerMetre = 72;

    /// <summary>The rival's places are listed with the rear pair first.</summary>
    private static readonly int[] BossWheelOrder = [2, 3, 0, 1];
    private static readonly Mesh Patch = MeshBuilder.Build(SoftPatch);

    public static BattleCar Build(Node world, Camera camera, int groundMask, bool isPlayer)
    {
        var lane = new Vector3(isPlayer ? -LaneX : LaneX, 0, 0);
        // The player waits in its lane and is active; the rival waits 30 ahead and inactive.
        var idle = isPlayer ? lane : lane with { Z = AheadZ };
        var root = new Node(isPlayer ? "PlayerCar" : "BossCar", world)
        {
            LocalPosition = idle,
            LocalAngles = BattleCar.Heading,
            Active = isPlayer,
        };
        var wiggle = new Node("WiggleBase", root);
        Node[] rotators = [.. Rizozor.WheelsAt[..2].Select(at => new Node("Rotator", wiggle) { LocalPosition = at })];
        // The first two holders sit inside rotators, so they can turn to steer; the last two hang
        // straight from the wiggle node. Joined in this order, wheels[i] stands at WheelsAt[i].
        Node[] wheels =
        [
            .. rotators.Select(rotator => new Node("Holder", rotator)),
            .. Rizozor.WheelsAt[2..].Select(at => new Node("Holder", wiggle) { LocalPosition = at }),
        ];
        var axles = Vector3.UnitY * Rizozor.WheelRadius;
        // The pivot is raised to the height of the axles and the frame lowered by as much, so the
        // body stays at its place but tilts about the axles instead of the ground.
        var pivot = new Node("RotationBase", wiggle) { LocalPosition = axles };
        var springs = new Node("Springs", pivot);
        var body = new Node("Frame", springs) { LocalPosition = -axles };
        // Shades hang from the wiggle node and not from the springs, so they don't tilt with the
        // body.
        Shade(wiggle, default, new(1.25f, 1, 2.5f), 0.4f);
        if (isPlayer)
            Rizozor.Body(body);
        else
            Shade(wiggle, new(-1, 0.01f, -0.5f), new(1.75f, 1, 2.7f), 0.42f); // in place of the shadow that its body doesn't cast

        var board = Board(world, lane, camera);
        return root.Add(
            new BattleCar
            {
                IsPlayerCar = isPlayer,
                Animations = root.Add(
                    new BattleCarAnimations
                    {
                        RotationBase = pivot,
                        Body = springs.Add(new SpringBody { Stiffness = 80, Damping = 5 }),
                        Wheels = wheels,
                        Rotators = rotators,
                        WheelRadius = Rizozor.WheelRadius,
                        GroundMask = groundMask,
                        WiggleBase = wiggle,
                        WiggleTarget = new("WiggleTarget", root),
                        Effects = RaceEffects.Of(wiggle, world, isPlayer),
                        Slots = isPlayer ? Slots(body, wheels) : [],
                    }
                ),
                HealthText = BattleHud.Damage(board),
                EffectTexts = BattleHud.Effects(board, isPlayer),
                MeshesHolderbyId = isPlayer ? TruckParts.Models : RivalTrucks.Models,
                BossBase = isPlayer ? null : new(body),
                BossWheels = isPlayer
                    ? []
                    : [.. BossWheelOrder.Select(i => new ModelPlace(wheels[i]) { Scale = new(Rizozor.WheelScale) })],
                IdlePosition = Point("Idle", idle),
                BattlePosition = Point("Battle", lane),
                HitPoint = Point("Hit", lane * (1 - HitDistance / LaneX)),
                FailPosition = Point("Fail", lane with { Z = BehindZ }),
                WinPosition = Point("Win", lane with { Z = AheadZ }),
                GaragePosition = Point("Garage", new(PitX, 0, 0)),
            }
        );

        Node Point(string name, Vector3 at) => new(root.Name + name, world) { LocalPosition = at };
    }

    /// <summary>
    /// The dictionary has four keys; indexing it with another ItemType throws, so look up with
    /// care.
    /// </summary>
    private static Dictionary<ItemType, PartSlot[]> Slots(Node body, Node[] wheels)
    {
        return new()
        {
            [ItemType.Fender] = [OnBody(Rizozor.FenderAt, new(0, 0.3f, 0.7f))],
            [ItemType.Charger] = [OnBody(Rizozor.ChargerAt, new(0, 0.7f, 0.3f))],
            [ItemType.Trunk] = [OnBody(Rizozor.TrunkAt, new(0, 1.5f, 0.3f))],
            [ItemType.Wheels] = [.. wheels.Select(Wheel)],
        };

        PartSlot OnBody(Vector3 at, Vector3 middle) =>
            new(new(new Node("Slot", body) { LocalPosition = at }), RaceEffects.PartChange(body, at + middle, 1));

        PartSlot Wheel(Node holder, int i)
        {
            var place = new ModelPlace(new Node("Slot", holder))
            {
                Scale = new Vector3(i % 2 == 0 ? 1 : -1, 1, 1) * Rizozor.WheelScale,
            };
            place.Take(Rizozor.Wheel(place.Slot));
            // The effect hangs from the body, not the wheel, so it doesn't spin; 1.4 in x moves it
            // outwards, clear of the wheel.
            return new(place, RaceEffects.PartChange(body, Rizozor.WheelsAt[i] * new Vector3(1.4f, 1, 1), 0.6f));
        }
    }

    /// <summary>
    /// Over the truck's lane, and nearer to the camera than anything that it may carry. It doesn't follow the truck, whose
    /// wind-up would take the texts out of an upright window.
    /// </summary>
    private static Rect Board(Node world, Vector3 lane, Camera camera)
    {
        // At 72 units to a metre the board of 600 measures about 8.3 metres, and an effect at
        // height 150 stands some 2.1 above its centre. The half turn is on the child, apart from
        // the node that carries the camera component.
        var back = new Node("Texts", world) { LocalPosition = lane + new Vector3(-1.5f, 7, -3.4f) };
        back.Add(new WorldCanvasLookAtCamera { Camera = camera });
        var board = new Rect("Board", back)
        {
            Extra = new(600, 600),
            LocalScale = new(1 / UnitsPerMetre),
            LocalAngles = new(0, 180, 0),
        };
        board.Add(new Canvas { InWorld = true });
        return board;
    }

    /// <summary>
    /// The patch is lifted by 0.07 over the given place to keep it off the ground. The rival's
    /// second shade adds 0.01, so that the two don't lie in one plane.
    /// </summary>
    private static void Shade(Node truck, Vector3 at, Vector3 size, float strength) =>
        new Node("Shade", truck) { LocalPosition = at + new Vector3(0, 0.07f, 0), LocalScale = size }
            .Add(
                new MeshView
                {
                    Mesh = Patch,
                    Material = Material.Shade,
                    CastsShadow = false,
                }
            )
            .Set("_AlphaMultiplier", strength);

    /// <summary>A square from -1 to 1 with round corners, which fades towards its edge.</summary>
    private static void SoftPatch(MeshBuilder shapes)
    {
        const int sides = 20;
        const uint dusk = 0x2A2C58;
        int middle = shapes.Point(default, Vector3.UnitY, dusk);
        foreach (var way in Coachwork.Around(Vector3.UnitY, sides))
        {
            // Dividing by the fourth-power norm turns the circle into a rounded square. Along an
            // axis the length stays 1; on a diagonal it grows to about 1.19, or 0.84 in both x and
            // z. The outer ring reaches 1.18 along the axes.
            var corner = way / MathF.Pow(MathF.Pow(way.X, 4) + MathF.Pow(way.Z, 4), 0.25f);
            // Extra applies to the points that follow it, so it must be reset for each inner
            // point, or the fade of the last outer one would carry over.
            shapes.Extra = default;
            shapes.Point(corner * 0.85f, Vector3.UnitY, dusk);
            shapes.Extra = new(1, 0);
            shapes.Point(corner * 1.18f, Vector3.UnitY, dusk);
        }
        for (int i = 0; i < sides; i++)
        {
            // Each way added an inner and an outer point, so inner ones lie two apart. The
            // remainder closes the ring: for i = 19, here is middle + 39 and next is middle + 1.
            int here = middle + 1 + 2 * i;
            int next = middle + 1 + 2 * ((i + 1) % sides);
            shapes.Triangle(middle, here, next);
            shapes.Quad(here, here + 1, next + 1, next);
        }
    }
}
