/*
 * Supplies the sprites, colours and small pieces that manager cards, windows and box sheets share.
 * ByRarity and Perks are filled once, when the class is initialised, and ask Assets for their
 * pictures at that moment. The methods instead build a new piece inside the Rect or folder they
 * are given.
 */
using Engine;
using Game;

namespace Content;

/// <summary>What cards and windows of managers share: the colours of rarities, the pictures of their work, the bar.</summary>
internal static class ManagerLooks
{
    /// <summary>
    /// Has to stay above Perks: static initialisers run from top to bottom, and Perks would
    /// otherwise select from a null array and throw.
    /// </summary>
    private static readonly (string Manager, string Icon)[] Work =
    [
        ("BaseField1", "wheat"),
        ("BaseField2", "eggs"),
        ("BaseField3", "cane"),
        ("BaseField4", "milk"),
        ("BaseLowStation1", "flour"),
        ("BaseLowStation2", "mayonnaise"),
        ("BaseLowStation3", "sugar"),
        ("Field", "pickup"),
        ("Delivery", "truck"),
        ("Station", "offroader"),
        ("Water", "watertruck"),
        ("Storage", "OrderStock"),
        ("Time", "clock"),
        ("Product", "load"),
        ("Coins", "coffee"),
        ("Truckparts", "bolts"),
        ("Crystal", "crystals"),
    ];

    public static IReadOnlyDictionary<ManagerCardRarity, ManagerLook> ByRarity { get; } =
        Enum.GetValues<ManagerCardRarity>().ToDictionary(rarity => rarity, rarity => Look(RarityOf(rarity)));

    /// <summary>
    /// The keys carry the suffix of the manager ids, so "BaseField1" becomes "BaseField1.Manager"
    /// and leads to "Icons/wheat".
    /// </summary>
    public static SpriteHolderbyId Perks { get; } =
        new(Work.Select(one => new SpriteByIdHolder(one.Manager + ".Manager", Picture("Icons/" + one.Icon))));

    public static Sprite Picture(string path) => Assets.Require<Sprite>(path);

    /// <summary>
    /// Whatever is neither Legendary nor Epic counts as Rare, so ByRarity gets a look for every
    /// value of the enum.
    /// </summary>
    public static Rarity RarityOf(ManagerCardRarity rarity) =>
        rarity switch
        {
            ManagerCardRarity.Legendary => Rarity.Legendary,
            ManagerCardRarity.Epic => Rarity.Epic,
            _ => Rarity.Rare,
        };

    /// <summary>The boxes of both kinds by their names, from the small icons or the large ones.</summary>
    public static SpriteHolderbyId BoxPictures(string folder) =>
        new(BoxIcons.All.Select(box => new SpriteByIdHolder(box.Item1, Picture(folder + "/" + box.Item1))));

    public static ManagerCardsBar CardsBar(Rect at)
    {
        var (bar, count) = Kit.TextBar(at, Colours.Wheat);
        return new(bar, count, Colour.Hex(Colours.Wheat), Colour.Hex(Colours.Of(Paint.Green).Face));
    }

    /// <summary>Light that fans out behind a portrait and ends at its frame.</summary>
    public static Image Rays(Rect paper, float x, float side)
    {
        // The rays are larger than the paper, so the mask on this inner Rect cuts them off at its
        // edges.
        var window = Kit.Fill("Light", paper, 5, 5, 5, 0);
        window.Add(new Mask());
        return Kit.Icon(Kit.Box("Rays", window, Kit.Middle, x, -20, side, side), "Kit/Rays");
    }

    private static ManagerLook Look(Rarity rarity) =>
        new(Picture("Kit/Card" + rarity), Colour.Hex(Colours.Of(rarity).Shine), Colour.Hex(Colours.Of(rarity).Rim));
}
