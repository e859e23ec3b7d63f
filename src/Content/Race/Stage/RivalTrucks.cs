/*
 * Turns the table of rivals' bodies into models with wheels and pictures of them, both looked up
 * by id. A body's place in RivalBodies.All, counted from 1, is its id. Add registers the pictures
 * as an asset and a sheet of them for the gallery.
 */
using System.Globalization;
using Engine;
using Game;

namespace Content;

/// <summary>The rivals' models "boss_1" to "boss_12", and their pictures "1" to "12".</summary>
internal static class RivalTrucks
{
    public const string PicturesPath = "Sprites/BattleRace/Bosses";
    private const int PictureSize = 384;
    private static readonly string[] WheelNames = ["wheel_fl", "wheel_fr", "wheel_rl", "wheel_rr"];

    /// <summary>
    /// Must stay above Models and Pictures: static fields are set in the order they are written,
    /// and both read this one.
    /// </summary>
    private static readonly (string Id, Template<Node> Model)[] All =
    [
        .. RivalBodies.All.Select(
            (rival, i) => ((i + 1).ToString(CultureInfo.InvariantCulture), Model(rival.Build, rival.Rims))
        ),
    ];

    public static MeshesHolderbyId Models { get; } =
        new(All.Select(rival => new GameObjectByIdHolder("boss_" + rival.Id, rival.Model)));

    public static SpriteHolderbyId Pictures { get; } =
        new(
            All.Select(rival => new SpriteByIdHolder(
                rival.Id,
                Coachwork.Portrait("rival" + rival.Id, PictureSize, () => rival.Model.Make())
            ))
        );

    public static void Add()
    {
        Assets.Add(PicturesPath, () => Pictures);
        Gallery.Add("Derby/Rivals", (screen, _) => Sheet(screen));
    }

    private static Template<Node> Model(Action<MeshBuilder> build, uint rims)
    {
        // Body and wheel meshes are made once, on first use, and shared by each truck the template
        // makes; only the nodes are new.
        var body = Coachwork.Later(build);
        var wheel = Coachwork.Later(shapes => WheelParts.Plain(shapes, rims));
        return new(() =>
        {
            var root = new Node("Rival");
            Coachwork.Painted("boss_body", body.Value, root);
            // Paired by position, so the names must keep the order of WheelsAt: front before rear,
            // -x first.
            foreach (var (name, at) in WheelNames.Zip(Rizozor.WheelsAt))
            {
                var node = Coachwork.Painted(name, wheel.Value, root);
                node.LocalPosition = at;
                node.LocalScale = new(Rizozor.WheelScale);
            }
            return root;
        });
    }

    private static void Sheet(Rect screen)
    {
        const int columns = 3;
        const float cell = 352;
        foreach (var (i, (id, _)) in All.Index())
        {
            var tile = Kit.Box(
                id,
                screen,
                Kit.Middle,
                (i % columns - 1) * cell,
                (1.5f - i / columns) * cell,
                cell - 8,
                cell - 8
            );
            Kit.Surface(tile, "Sky");
            Kit.Fill("Picture", tile).Add(new Image { Sprite = Pictures.GetSprite(id) });
        }
    }
}
