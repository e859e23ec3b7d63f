/*
 * Registers, for each garage slot, the models, photos and holders that the game fetches by path.
 * Add has to run first, because Model and both holders look their parts up through Assets. Ids are
 * made from slot, rarity and number, and the position of an id in that order also picks its
 * builder in Things or its member in People, so ids and arrays must stay in step. Each run of a
 * template's function makes new nodes but reads its meshes from a Lazy, which the copies share.
 * Crew members also get a figure that Pose moves.
 */
using Engine;
using Game;
using static Game.Enums;

namespace Content.Finds;

/// <summary>Every find's model and its photo. Each is built when it is first needed, and its meshes are shared.</summary>
internal static class FindModels
{
    /// <summary>
    /// IdsOf makes this many ids for each rarity. Three rarities give nine places, so People and
    /// each array in Things need nine entries; a larger number without more builders would index
    /// past their ends.
    /// </summary>
    private const int PerRarity = 3;
    private const int PhotoSize = 384;
    private const float IdleSeconds = 5;
    private const uint Plaster = 0xE8D8BC;

    /// <summary>
    /// Blank strips the paint from these finds. Each value must be an id that IdsOf can make, and a
    /// slot without an entry fails when the photo of its empty place is taken.
    /// </summary>
    private static readonly Dictionary<GarageItemSlotType, string> Typical = new()
    {
        [GarageItemSlotType.Man] = "common_man01",
        [GarageItemSlotType.Trailer] = "rare_trailer01",
        [GarageItemSlotType.Lounge] = "common_lounge02",
        [GarageItemSlotType.Utility] = "common_utility02",
    };

    /// <summary>Three common, three rare, three epic.</summary>
    private static readonly Dictionary<GarageItemSlotType, Action<MeshBuilder>[]> Things = new()
    {
        [GarageItemSlotType.Trailer] =
        [
            Trailers.HayCart,
            Trailers.BoatTrailer,
            Trailers.LuggageCart,
            Trailers.Caravan,
            Trailers.ToolWagon,
            Trailers.PonyBox,
            Trailers.CircusWagon,
            Trailers.SilverCaravan,
            Trailers.DiningCar,
        ],
        [GarageItemSlotType.Lounge] =
        [
            Lounges.GardenChairs,
            Lounges.OldSofa,
            Lounges.CrateTable,
            Lounges.Hammock,
            Lounges.Pinball,
            Lounges.CoffeeBar,
            Lounges.Jukebox,
            Lounges.HotTub,
            Lounges.Fireplace,
        ],
        [GarageItemSlotType.Utility] =
        [
            Utilities.OilDrum,
            Utilities.Workbench,
            Utilities.TrolleyJack,
            Utilities.TyrePress,
            Utilities.CarLift,
            Utilities.Compressor,
            Utilities.SteamCrane,
            Utilities.PaintBooth,
            Utilities.WindTunnel,
        ],
    };

    /// <summary>
    /// Ordered like Things: place 0 is common_man01, place 3 rare_man01, place 6 epic_man01. The
    /// crew is kept apart because a member needs separate limbs and a clip, not one mesh.
    /// </summary>
    private static readonly CrewMember[] People =
    [
        Crew.CousinPiet,
        Crew.SundayWelder,
        Crew.Intern,
        Crew.TyreWhisperer,
        Crew.RadioOperator,
        Crew.NightMechanic,
        Crew.RallyVeteran,
        Crew.OperaSinger,
        Crew.GeraldsChair,
    ];

    public static GarageItemSlotType[] Slots { get; } = Enum.GetValues<GarageItemSlotType>();
    public static IEnumerable<string> Ids => Slots.SelectMany(IdsOf);

    /// <summary>From the plainest to the best.</summary>
    public static IEnumerable<string> IdsOf(GarageItemSlotType slot) =>
        Enum.GetValues<GarageItemRarityType>().SelectMany(rarity => IdsOf(slot, rarity));

    public static string PicturePath(string id) => "Finds/" + id;

    public static void Add()
    {
        foreach (var slot in Slots)
        {
            // The index runs on across the rarities, so rare_trailer01 has place 3 and gets
            // Trailers.Caravan.
            foreach (var (place, id) in IdsOf(slot).Index())
            {
                // Template and photo share one path and are told apart by the type that is asked
                // for. The photo makes its own copy of the model through Model.
                Assets.Add(PicturePath(id), () => Template(slot, place));
                Assets.Add(PicturePath(id), () => Sprite.Photo(id, PhotoSize, new(() => Model(id).Make().Node)));
            }
            string empty = GarageGrid.EmptyPictureId(slot);
            Assets.Add(PicturePath(empty), () => Sprite.Photo(empty, PhotoSize / 2, new(() => Blank(slot))));
        }
        Assets.Add("Garage/GarageItemsSpriteHolder", Pictures);
        Assets.Add("Garage/GarageItemViewWorldHolder", () => new GarageItemViewWorldHolder([.. Slots.Select(Pack)]));
    }

    public static Template<GarageItemViewInWorld> Model(string id) =>
        Assets.Require<Template<GarageItemViewInWorld>>(PicturePath(id));

    /// <summary>
    /// Numbers start at 1 and have two digits: Rare, Trailer and 1 give rare_trailer01.
    /// </summary>
    private static IEnumerable<string> IdsOf(GarageItemSlotType slot, GarageItemRarityType rarity) =>
        Enumerable.Range(1, PerRarity).Select(number => $"{rarity}_{slot}{number:00}".ToLowerInvariant());

    /// <summary>
    /// The query is lazy, so a photo is asked for only as the holder walks the sequence. Pictures
    /// of empty slots follow those of the finds.
    /// </summary>
    private static SpriteHolderbyId Pictures() =>
        new(
            Ids.Concat(Slots.Select(GarageGrid.EmptyPictureId))
                .Select(id => new SpriteByIdHolder(id, Assets.Require<Sprite>(PicturePath(id))))
        );

    /// <summary>
    /// The spreads run at once, so every template of the slot is fetched here, while its meshes
    /// still wait in their Lazy.
    /// </summary>
    private static GarageItemViewInWorldPack Pack(GarageItemSlotType slot) =>
        new(
            slot,
            [
                .. Enum.GetValues<GarageItemRarityType>()
                    .Select(rarity => new GarageItemViewRarityPack(rarity, [.. IdsOf(slot, rarity).Select(Model)])),
            ]
        );

    private static Template<GarageItemViewInWorld> Template(GarageItemSlotType slot, int place)
    {
        if (slot == GarageItemSlotType.Man)
            return Template(People[place]);

        // Things is indexed inside the Lazy, so a missing slot or a short array shows up when the
        // mesh is first needed, not when the template is created.
        var mesh = new Lazy<Mesh>(() => Joinery.Mesh(Things[slot][place]));
        return new(() => Piece("Find", null, mesh.Value).Add(new GarageItemViewInWorld()));
    }

    private static Template<GarageItemViewInWorld> Template(CrewMember member)
    {
        var props = new Lazy<Mesh>(() => Joinery.Mesh(member.Props));
        // A dressed member yields body, head and arm, read below as 0, 1 and 2. Without an outfit
        // there is one mesh, and Seat must then be set.
        var limbs = new Lazy<Mesh[]>(() =>
            member.Outfit is { } outfit ? Figures.Limbs(outfit) : [Joinery.Mesh(member.Seat!)]
        );
        // One clip serves all figures of this member, since it keeps no figure of its own and is
        // handed one at each call.
        var idle = new Clip("idle", IdleSeconds, (figure, t) => Pose(member, figure, t), loop: true);
        return new(() =>
        {
            var root = Piece("Find", null, props.Value);
            var figure = Piece("Figure", root, limbs.Value[0]);
            figure.LocalPosition = member.At;
            if (member.Outfit is not null)
            {
                // Head must be added before Arm, because Pose finds them as children 0 and 1.
                Piece("Head", figure, limbs.Value[1]).LocalPosition = Figures.Neck;
                Piece("Arm", figure, limbs.Value[2]).LocalPosition = Figures.Shoulder;
            }
            // Sets the pose at t = 0 once the limbs exist, so a figure whose clip has not played
            // yet is already posed.
            Pose(member, figure, 0);
            var animation = figure.Add(
                new GarageCharacterAnimations
                {
                    Player = figure.Add(new ClipPlayer { Default = idle }),
                    IdleClip = idle,
                }
            );
            return root.Add(new GarageItemViewInWorld { CharacterAnimation = animation });
        });
    }

    /// <summary>
    /// Sets absolute values from t alone, so calls do not add up. The sway repeats at every whole
    /// t; the beat does so only if Beats is a whole number.
    /// </summary>
    private static void Pose(CrewMember member, Node figure, float t)
    {
        float sway = MathF.Sin(t * MathF.Tau);
        if (member.Outfit is null)
        {
            figure.LocalAngles = new(0, 10 + 28 * sway, 0); // it is still turning
            return;
        }
        float beat = MathF.Sin(t * MathF.Tau * member.Beats);
        // Breathing: the height swings between 0.982 and 1.018, twice for each unit of t.
        figure.LocalScale = new(1, 1 + 0.018f * MathF.Sin(t * MathF.Tau * 2), 1);
        figure.Children[0].LocalAngles = new(-10 + 2 * beat, 10 + 20 * sway, 0);
        figure.Children[1].LocalAngles = member.Arm + member.Swing * beat;
    }

    /// <summary>A find without any paint, to stand for its whole slot.</summary>
    private static Node Blank(GarageItemSlotType slot)
    {
        var model = Model(Typical[slot]).Make().Node;
        // The with expression makes a new mesh for this copy. Painting the colours in place would
        // turn the shared mesh, and so the real find, to plaster. The number of colours stays the
        // same.
        foreach (var view in model.AllBelow<MeshView>())
            view.Mesh = view.Mesh with { Colours = [.. view.Mesh.Colours.Select(_ => Plaster)] };
        return model;
    }

    private static Node Piece(string name, Node? parent, Mesh mesh)
    {
        var node = new Node(name, parent);
        node.Add(new MeshView { Mesh = mesh, Material = Material.Toy });
        return node;
    }
}
