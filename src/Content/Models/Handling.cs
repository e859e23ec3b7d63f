using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// What the looks of one building share: hammers and tent for the time it is built, and the hands that carry goods in
/// and out.
/// </summary>
internal sealed class Handling
{
    private static readonly Clip Lift = new(
        "lift",
        0.15f,
        (unit, t) => unit.LocalScale = new(1 + 0.16f * Wave(t), 1 - 0.2f * Wave(t), 1 + 0.16f * Wave(t))
    );
    private static readonly Clip Hop = new(
        "hop",
        0.5f,
        (unit, t) => unit.LocalPosition = new(0, 2.6f * 4 * t * (1 - t), 0)
    );
    private static readonly Clip Ride = new(
        "ride",
        1.4f,
        (unit, t) => unit.LocalPosition = new(0, t < 0.8f ? 0 : 1.1f * Wave((t - 0.8f) * 5), 0)
    );
    private static readonly Clip Settle = new(
        "settle",
        0.12f,
        (unit, t) => unit.LocalScale = new(1 + 0.2f * Wave(t), 1 - 0.25f * Wave(t), 1 + 0.2f * Wave(t))
    );

    private readonly Node _root;
    private readonly Node _construction;
    private readonly Node? _in;
    private readonly Node? _out;
    private bool _isFirst = true;
    private StatePlayer? _comes;
    private StatePlayer? _leaves;

    /// <summary>Doors are where goods vanish and where they appear; without them nothing is carried.</summary>
    public Handling(Node root, Vector3 middle, Vector3 size, (Vector3 In, Vector3 Out)? doors = null)
    {
        _root = root;
        _construction = Construction.Make(size).Node;
        _construction.Put(root, Keep.Local);
        _construction.LocalPosition = middle;
        if (doors is not var (into, from))
            return;
        _in = Door("In", into);
        _out = Door("Out", from);

        Node Door(string name, Vector3 at)
        {
            var door = new Node(name, root) { LocalPosition = at };
            new Node("Unit", new Node("Carrier", door)).Add(new ClipPlayer());
            return door;
        }
    }

    /// <summary>What jumps out of the way of the first look, and what shoots up with it.</summary>
    public FieldPropsRemove? Things { get; init; }
    public CaneFieldBuilder? Bushes { get; init; }

    /// <summary>
    /// Who works here, and where he stands. While the building is built he is away: one leaves first, and one comes
    /// last.
    /// </summary>
    public (string Id, Vector3 At)? Hand { get; init; }

    public Node Animate(
        Node look,
        ClipPlayer? player = null,
        Clip? idle = null,
        Clip[]? work = null,
        ShaderAnimationObject[]? belts = null
    )
    {
        bool isFirst = _isFirst;
        _isFirst = false;
        Node[] away = [];
        if (Hand is var (id, at))
        {
            var hand = Figures.Stand(look, id, at, 12);
            hand.Player.KeepsState = true;
            hand.Player.Play("idle");
            away = [hand.Node];
            _comes ??= Extra();
            _leaves ??= Extra();

            StatePlayer Extra()
            {
                var extra = Figures.Stand(_root, id, at, 12).Player;
                extra.Node.Active = false;
                return extra;
            }
        }
        look.Add(
            new GPAnimations
            {
                Animation = player,
                IdleClip = idle,
                AnimationClipList = work ?? [],
                ShaderAnimations = belts ?? [],
                InputPlaceTransform = _in,
                OutputPlaceTransform = _out,
                LoadingStartAnim = Lift,
                LoadingSmallJumpAnim = Hop,
                LoadingWorkAnim = Ride,
                LoadingEndAnim = Settle,
                Building = _construction,
                ListToHide = away,
                CurrentChars = _comes,
                PreviousChars = isFirst ? null : _leaves,
                FieldPropsRemover = isFirst ? Things : null,
                CaneBuilder = isFirst ? Bushes : null,
            }
        );
        return look;
    }

    private static float Wave(float t) => MathF.Sin(t * MathF.PI);
}
