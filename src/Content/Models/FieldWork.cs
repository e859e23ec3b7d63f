/*
 * Equips a field for harvesting, with the field's node name deciding what it gets. Grow makes the
 * crop, wraps its groups of points into packs, and for two of the fields has Ways lay a driving
 * line through each pack. Toolshed pairs places for tools with places for cars, and Voices gives
 * the animal fields their sounds. What these three build starts inactive, so the caller has to
 * switch it on.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>What cars need of a field: its crop in packs, the ways along them, and the shed with its tools.</summary>
internal static class FieldWork
{
    /// <summary>
    /// Shared by both clips and by Way, so the clips end exactly where the end marker stands.
    /// </summary>
    private const float RowLength = 9;

    /// <summary>
    /// Writes rotation as well as position, since both clips move the same target and the other one
    /// leaves it turned round.
    /// </summary>
    private static readonly Clip Along = new(
        "along",
        1,
        (target, t) =>
        {
            target.LocalPosition = new(0, 0, RowLength * t);
            target.LocalRotation = Quaternion.Identity;
        }
    );
    /// <summary>
    /// Runs the same line from its far end: at a quarter of the time the target is at 6.75 of 9,
    /// facing the way it moves.
    /// </summary>
    private static readonly Clip Back = new(
        "back",
        1,
        (target, t) =>
        {
            target.LocalPosition = new(0, 0, RowLength * (1 - t));
            target.LocalRotation = Maths.Turn(new(0, 180, 0));
        }
    );

    /// <summary>Everything that grows; it is shown with the first look of the farm.</summary>
    public static FieldLayoutView Grow(Node root, CarSpots? stands)
    {
        // The node's name is the key to the template, so renaming a field also changes which crop
        // is asked for.
        var crop = Assets.Require<Template<CropView>>("Crops/" + root.Name).Make(root);
        crop.Node.Active = false;
        if (root.Name is "BaseField1" or "BaseField3")
        {
            // The trigger is 24 wide, 14 deep and 1 high. It reaches from the ground up to 1 and
            // from -14.5 to -0.5 in depth. As a child of the crop it belongs to what is hidden
            // above.
            var stalks = new Node("Stalks", crop.Node) { LocalPosition = new(0, 0.5f, -7.5f) };
            stalks.Add(new Collider { Size = new(24, 1, 14), Trigger = true });
            stalks.Add(new VFXTrigger { Type = VFXType.Wheat });
        }
        // Packs and spots are matched by index, so given stands need a spot for every pack.
        // Without stands, a pack falls back on its first point.
        HarvestPackView[] packs =
        [
            .. crop.Packs.Select((points, number) => Pack(crop.Node, points, stands?.Spots[number])),
        ];
        // Ways reads the positions of the packs, so they have to be finished first.
        return crop.Node.Add(
            new FieldLayoutView { HarvestPacks = packs, FieldTargetAnimations = Ways(crop.Node, packs) }
        );
    }

    /// <summary>
    /// Looks the field's name up through the crop's parent. Animations keep the order of the packs,
    /// and the thresholds rise in steps of 0.25.
    /// </summary>
    private static FieldTargetAnimations? Ways(Node crop, HarvestPackView[] packs) =>
        crop.Parent!.Name is not ("BaseField1" or "BaseField3")
            ? null
            : crop.Add(
                new FieldTargetAnimations
                {
                    Animations = [.. packs.Select((pack, number) => Way(crop, pack, number))],
                    AdditivePointShift = -2.3f,
                    AdditivePointDistanceTreshold = 2.3f,
                    ResourceHarvestTresholds = [0.05f, 0.3f, 0.55f, 0.8f],
                }
            );

    /// <summary>
    /// The name that Tools gives for this field must be a member of ToolType, or the parse throws.
    /// </summary>
    public static ToolshedView Toolshed(Node root, CarSpots? bays)
    {
        var shed = new Node("Toolshed", root) { Active = false };
        // Without given bays, each gets the sideways position of its tool but lies on the ground
        // at depth 7.1, so a car stands in line with the tool. Given bays need at least as many
        // spots as there are tool places, since both are read by the same index.
        bays ??= shed.Add(
            new CarSpots
            {
                Spots =
                [
                    .. Tools.Places.Select(
                        (place, i) => new Node("Bay" + i, shed) { LocalPosition = place with { Y = 0, Z = 7.1f } }
                    ),
                ],
            }
        );
        return shed.Add(
            new ToolshedView
            {
                ToolType = Enum.Parse<ToolType>(Tools.Of(root.Name)),
                ToolPlaces =
                [
                    .. Tools.Places.Select(
                        (place, i) =>
                            new ToolPlace
                            {
                                CarPoint = bays.Spots[i],
                                ToolPoint = new Node("Tool" + i, shed) { LocalPosition = place },
                            }
                    ),
                ],
                Spots = bays,
            }
        );
    }

    /// <summary>
    /// Returns null for fields without animals, so the caller must check before it switches the
    /// voices on.
    /// </summary>
    public static Node? Voices(Node root)
    {
        if (root.Name is not ("BaseField2" or "BaseField4"))
            return null;
        string[] clips = root.Name == "BaseField2" ? ["Hen1", "Hen2", "Hen3"] : ["Cow1", "Cow2"];
        var voices = new Node("Voices", root) { Active = false };
        // Add returns the component, and its Node leads back to the inactive holder. The two
        // sources stand 9 to either side of the middle.
        return voices
            .Add(
                new AnimalFieldAudioSourcesHolder
                {
                    Clips = [.. clips.Select(clip => Assets.Require<SoundClip>("Audio/" + clip))],
                    AudioSources =
                    [
                        .. new[] { -9f, 9 }.Select(x =>
                            new Node("Voice", voices) { LocalPosition = new(x, 1, -8) }.Add(
                                new AnimalFieldAudioSource()
                            )
                        ),
                    ],
                    IntervalsRanges = new(4, 11),
                    EachTimeNewSound = true,
                }
            )
            .Node;
    }

    /// <summary>
    /// Needs at least one point: the middle is an average, and the first point is the fallback for
    /// the stand. Points at x 4 and 8 put the pack at 6, with its height set to zero.
    /// </summary>
    private static HarvestPackView Pack(Node crop, IResourceProgressBehaviour[] points, Node? stand)
    {
        // Each point has to be a component too, because its node gives the position and later
        // receives the harvest view.
        var nodes = points.Select(point => ((Component)point).Node).ToArray();
        var middle = nodes.Aggregate(Vector3.Zero, (sum, node) => sum + node.LocalPosition) / nodes.Length;
        return new Node("Pack", crop) { LocalPosition = middle with { Y = 0 } }.Add(
            new HarvestPackView
            {
                Points =
                [
                    .. points.Select(point =>
                        ((Component)point).Node.Add(new ResourceHarvestPointView { ResourceView = Goods(point) })
                    ),
                ],
                InteractionPoint = stand ?? nodes[0],
            }
        );
    }

    /// <summary>Eggs and milk are seen on their way into the tool.</summary>
    public static Node? Goods(IResourceProgressBehaviour point) =>
        point switch
        {
            EggResourceProgressBehaviour eggs => eggs.Egg,
            ChangeScaleResourceProgressBehaviour jar => jar.Filling,
            _ => null,
        };

    /// <summary>
    /// With a pack at x 6 the side is 1: the line starts at 1.5, turned by 90 degrees, and ends at
    /// 10.5. At x -6 it mirrors to run from -1.5 to -10.5. At x 0 there would be neither shift nor
    /// turn.
    /// </summary>
    private static FieldAnimation Way(Node crop, HarvestPackView pack, int number)
    {
        var middle = pack.Node.LocalPosition;
        float side = MathF.Sign(middle.X); // rows begin in the lane between the two blocks
        var start = new Node("Way", crop)
        {
            LocalPosition = middle - new Vector3(side * RowLength / 2, 0, 0),
            LocalAngles = new(0, side * 90, 0),
        };
        // The moving target is a child of the start, so the clips work in the line's own frame and
        // serve both sides.
        var player = new Node("Target", start).Add(new ClipPlayer { Default = Along });
        var way = new FieldAnimation
        {
            Animation = player,
            StartTarget = start,
            InvertStartTarget = new Node("End", start)
            {
                LocalPosition = new(0, 0, RowLength),
                LocalAngles = new(0, 180, 0),
            },
        };
        // Ways are numbered from one, while packs are indexed from zero.
        way.Record(Along, Back, number + 1);
        return way;
    }
}
