/*
 * Gathers the parts of six slots into one list and offers them as models, as pictures and as
 * gallery pages. A name made of slot and variant is the key throughout: NameOf writes it, and
 * Models and Pictures are looked up by it. Add registers both catalogues under their asset paths,
 * along with the gallery entries.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The catalogues of all parts by their names in lower case, for the race and the garage alike.</summary>
internal static class TruckParts
{
    public const string PicturesPath = "Sprites/BattleRace/TrackParts";
    public const string ModelsPath = "BatleRace/PartMeshes";
    private const int PictureSize = 256;

    /// <summary>
    /// Must stay above Models and Pictures: static initialisers run in textual order, and both read
    /// this list.
    /// </summary>
    private static readonly Part[] All =
    [
        .. Of(ItemType.Fender, FenderParts.All),
        .. Of(ItemType.Charger, ChargerParts.All),
        .. Of(ItemType.Wheels, WheelParts.All),
        .. Of(ItemType.Trunk, TrunkParts.All),
        .. Of(ItemType.Steer, SteerParts.All),
        .. Of(ItemType.Engine, EngineParts.All),
    ];

    /// <summary>Bumpers, chargers, wheels and bodies; steering and engines are not seen on the truck.</summary>
    public static MeshesHolderbyId Models { get; } =
        new(
            All.Where(part => part.Slot is not (ItemType.Steer or ItemType.Engine))
                .Select(part => new GameObjectByIdHolder(part.Name, new(part.Model)))
        );

    public static SpriteHolderbyId Pictures { get; } =
        new(
            All.Select(part => new SpriteByIdHolder(part.Name, Coachwork.Portrait(part.Name, PictureSize, part.Posed)))
        );

    public static void Add()
    {
        Assets.Add(PicturesPath, () => Pictures);
        Assets.Add(ModelsPath, () => Models);
        Gallery.Add("Derby/Parts", (screen, _) => Sheet(screen));
        // The fenders' variants stand for whole trucks, so the other slots on the truck need
        // variants of the same names.
        foreach (var (variant, _) in FenderParts.All.Variants)
            Gallery.Add("Derby/Truck/" + variant, (_, world) => Dressed(world, variant));
    }

    private static IEnumerable<Part> Of(ItemType slot, PartSet set) =>
        set.Variants.Select(one => new Part(slot, NameOf(slot, one.Variant), Coachwork.Later(one.Build)));

    /// <summary>
    /// ItemType.Charger with "common_2" gives "charger_common_2", the form that Posed compares
    /// with.
    /// </summary>
    private static string NameOf(ItemType slot, string variant) => $"{slot.ToString().ToLowerInvariant()}_{variant}";

    /// <summary>A column for each slot.</summary>
    private static void Sheet(Rect screen)
    {
        const int rows = 10;
        const float cell = 176;
        foreach (var (i, part) in All.Index())
        {
            var tile = Kit.Box(
                part.Name,
                screen,
                Kit.Middle,
                (i / rows - 2.5f) * cell,
                (4.5f - i % rows) * cell,
                cell - 6,
                cell - 6
            );
            Kit.Surface(tile, "Tile");
            Kit.Fill("Picture", tile, 6, 6, 6, 6).Add(new Image { Sprite = Pictures.GetSprite(part.Name) });
        }
    }

    private static void Dressed(Node world, string variant)
    {
        foreach (var (slot, anchors) in Rizozor.Park(new Node("Truck", world)))
        {
            foreach (var anchor in anchors)
            {
                // Matches an anchor with exactly one child, the part already worn, which makes way
                // for the new one.
                if (anchor.Children is [var worn])
                    worn.Destroy();
                // Models holds no steering or engines, so this relies on Park giving slots that
                // are seen on the truck.
                Models.GetGameObject(NameOf(slot, variant))!.Make(anchor);
            }
        }
    }

    /// <summary>
    /// The lazy mesh is built on first use and then shared by the picture and the models.
    /// </summary>
    private sealed record Part(ItemType Slot, string Name, Lazy<Mesh> Mesh)
    {
        public Node Model() => Coachwork.Painted(Name, Mesh.Value);

        /// <summary>Turned so that the photo sees its best side.</summary>
        public Node Posed()
        {
            var model = Model();
            // Turns the model for the portrait alone; Models is given Model, so parts on a truck
            // keep their own angles.
            model.LocalAngles = Slot switch
            {
                ItemType.Wheels => new(0, -25, 12),
                ItemType.Steer => new(-18, 18, 0),
                ItemType.Fender => new(-6, 14, 20),
                ItemType.Charger when Name == "charger_common_2" => new(0, -50, 0), // the bellows' folds
                _ => default,
            };
            return model;
        }
    }
}
