using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// Where a film plays: a piece of a town with its light, those who act there, and the time line that the script fills.
/// It runs in real time, since the town stands still meanwhile.
/// </summary>
internal sealed class FilmSet
{
    private const float InFront = 0.005f; // metres between a corner and the curve that it stands for

    private readonly Node _root;
    private readonly SoundChannel _sound;
    private readonly FilmCamera _camera;

    public FilmSet(Node root, Palette palette)
    {
        _root = root;
        root.Add(new Stage());
        Palette = palette;
        Greenery = new(palette);
        var eye = new Node("Eye", root) { LocalAngles = new(7.5f, 0, 0) };
        _camera = eye.Add(
            new FilmCamera
            {
                Size = new(8, 5),
                Camera = eye.Add(
                    new Camera
                    {
                        Depth = 2,
                        Fov = 26,
                        Near = 2,
                        Far = 260,
                        IsClose = true,
                        Backdrop = palette.Sky,
                        Light = palette.Light with { Sun = new(-0.8f, palette.Light.Sun.Y, -0.65f) }, // over the viewer's left shoulder
                    }
                ),
            }
        );
        _sound = eye.Add(new SoundChannel { Group = Assets.Require<Mixer>("Audio/AudioMixer").Group("GlobalOneShot") });
        FilmLand.Lay(this);
    }

    public Palette Palette { get; }
    public Greenery Greenery { get; }

    /// <summary>The ground on which it all happens.</summary>
    public void Yard(float width, float depth, uint colour, float x = 0, float z = 0) =>
        Furnish(FilmLand.Yard(Palette, width, depth, colour), x, z, 180);

    public void At(float at, Action action) => Add(at, Tween.Call(_root, 0, action));

    public void Add(float at, Tween tween) => tween.After(at).InRealTime();

    /// <summary>Calls that with a share from 0 to 1.</summary>
    public void Change(float at, float seconds, Action<float> pose, Func<float, float> ease, Action? begin = null) =>
        Add(
            at,
            Tween
                .To(
                    _root,
                    () =>
                    {
                        begin?.Invoke();
                        return 0f;
                    },
                    pose,
                    1,
                    seconds
                )
                .Eased(ease)
        );

    /// <summary>What must be in the picture: its middle, and its size.</summary>
    public void Shows(float x, float width, float height)
    {
        _camera.Foot = new(x, 0, 0);
        _camera.Size = new(width, height);
    }

    /// <summary>Slowly over to something else.</summary>
    public void Moves(float at, float seconds, float x, float width, float height)
    {
        Add(
            at,
            Tween
                .To(_camera, () => _camera.Foot, value => _camera.Foot = value, new Vector3(x, 0, 0), seconds)
                .Eased(Ease.InOutSine)
        );
        Add(
            at,
            Tween
                .To(_camera, () => _camera.Size, value => _camera.Size = value, new(width, height), seconds)
                .Eased(Ease.InOutSine)
        );
    }

    public void Hear(float at, string sound, float volume = 1)
    {
        var clip = Assets.Require<SoundClip>("Audio/" + sound);
        At(at, () => _sound.Once(clip, volume));
    }

    /// <summary>Somebody of the town.</summary>
    public Actor Person(string id, float x, float z = 0, float facing = 0)
    {
        var actor = Model(id, x, z, facing, out var body);
        var player = Figures.Stand(body, id, default, 0).Player;
        player.Play("idle");
        player.Enabled = false; // the script moves him
        var chest = player.Node;
        Tween
            .To(chest, () => chest.LocalScale, size => chest.LocalScale = size, new Vector3(0.99f, 1.025f, 0.99f), 0.8f)
            .Eased(Ease.InOutSine)
            .Repeated(Repeat.BackAndForth)
            .InRealTime();
        return actor;
    }

    public Actor Cargo(float x, float z = 0, float facing = 0) => Thing(Animals.Dog, x, z, facing, 1.25f);

    public Actor Hen(float x, float z = 0, float facing = 0) => Thing(HenYard.CloseHen, x, z, facing, 1.6f);

    public Actor Thing(Mesh mesh, float x, float z = 0, float facing = 0, float scale = 1, uint tint = 0xFFFFFF)
    {
        var actor = Model("Thing", x, z, facing, out var body);
        new Node("Shape", body) { LocalScale = new(scale) }.Add(
            new MeshView
            {
                Mesh = mesh,
                Material = Material.Toy,
                Tint = Colour.Hex(tint),
            }
        );
        return actor;
    }

    /// <summary>Whatever that function builds below a node.</summary>
    public Actor Model(Func<Node, Node> build, float x, float z = 0, float facing = 0)
    {
        var place = Place("Model", x, z, facing);
        var body = new Node("Body", place);
        build(body);
        return new(this, place, body);
    }

    /// <summary>A part of something that stands there already.</summary>
    public Actor Part(Node part) => new(this, part, part);

    /// <summary>Things that don't move, all alike. What is far away is drawn by itself, since it may be rougher.</summary>
    public void Furnish(
        Mesh mesh,
        uint tint,
        IEnumerable<(float X, float Y, float Z, float Scale, float Turn)> places,
        bool isLow = false
    )
    {
        foreach (var group in places.GroupBy(one => Roughness(one.Z)))
            new Node("Scenery", _root).Add(
                new MeshView
                {
                    Mesh = mesh,
                    Material = Material.Toy,
                    Tint = Colour.Hex(tint),
                    CastsShadow = !isLow, // it would lie below the leaves
                    Instances =
                    [
                        .. group.Select(one =>
                            Matrix4x4.CreateScale(one.Scale)
                            * Matrix4x4.CreateRotationY(one.Turn * MathF.PI / 180)
                            * Matrix4x4.CreateTranslation(one.X, one.Y, one.Z)
                        ),
                    ],
                }
            );
    }

    public void Furnish(Mesh mesh, float x, float z, float facing = 0, float scale = 1, uint tint = 0xFFFFFF) =>
        Furnish(mesh, tint, [(x, 0, z, scale, 180 - facing)]);

    /// <summary>Dust, drops or sparks for as long as their look says.</summary>
    public void Bursts(float at, ParticleLook look, float x, float y, float z = 0)
    {
        var source = new Node("Burst", _root) { LocalPosition = new(x, y, z) }.Add(
            new Particles
            {
                Look = look,
                PlaysWhenShown = false,
                InRealTime = true,
            }
        );
        At(at, source.Play);
    }

    /// <summary>
    /// A town's models are made to be seen from above its roofs. When all stand there they get finer, what is in front
    /// the most.
    /// </summary>
    public void Refine()
    {
        MeshView[] views = [.. _root.AllBelow<MeshView>().Where(static view => view.Mesh.Extra is not [{ X: 1 }, ..])]; // the ground is flat
        Particles[] clouds = [.. _root.AllBelow<Particles>().Where(static cloud => cloud.Look.Mesh is not null)];
        var finer = views
            .Select(static view => (view.Mesh, Roughness: Roughness(view)))
            .Concat(clouds.Select(static cloud => (Mesh: cloud.Look.Mesh!, Roughness: InFront)))
            .Distinct()
            .AsParallel()
            .ToDictionary(static one => one, static one => Tessellation.Refine(one.Mesh, one.Roughness));
        foreach (var view in views)
            view.Mesh = finer[(view.Mesh, Roughness(view))];
        foreach (var cloud in clouds)
            cloud.Look = cloud.Look with { Mesh = finer[(cloud.Look.Mesh!, InFront)] };
    }

    private static float Roughness(MeshView view) =>
        view.Instances is [var first, ..] ? Roughness(first.Translation.Z) : InFront;

    private static float Roughness(float z) =>
        z switch
        {
            > -5 and < 5 => InFront,
            < 25 => 0.02f,
            < 100 => 0.06f,
            _ => 0.2f,
        };

    private Actor Model(string name, float x, float z, float facing, out Node body)
    {
        var place = Place(name, x, z, facing);
        body = new Node("Body", place);
        return new(this, place, body);
    }

    private Node Place(string name, float x, float z, float facing) =>
        new(name, _root) { LocalPosition = new(x, 0, z), LocalAngles = Actor.Facing(facing) };
}
