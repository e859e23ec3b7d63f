/*
 * Turns the drawing tables into sprites and registers them as assets. Cards go into one atlas and
 * packs into another, with two plain pictures beside them. Add has to run before TacticsCard
 * builds a card, which asks for "Tactics/paw" and "Tactics/empty" by name.
 */
using Engine;
using Game;
using static Content.Shape;

namespace Content;

/// <summary>The pictures of cards and packs. Nothing is painted before the first of its album is to be seen.</summary>
internal static class TacticsPictures
{
    private const int Texels = 256;
    /// <summary>
    /// Both atlases have to stay above Cards and Others: static fields are filled from top to
    /// bottom, and those initialisers already call Add on them.
    /// </summary>
    private static readonly Atlas CardPages = new("tactics");
    private static readonly Atlas PackPages = new("tactics packs");

    private static readonly SpriteByIdHolder[] Cards =
    [
        .. GrandTricks
            .All.Concat(EpicTricks.All)
            .Concat(RareTricks.All)
            .Concat(CommonTricks.All)
            .Select(card => new SpriteByIdHolder(card.Id, CardPages.Add(card.Id, Texels, card.Draw))),
    ];

    private static readonly Sprite[] Others =
    [
        .. PackPictures.All.Select(pack => PackPages.Add(pack.Id, 320, pack.Draw)),
        new Picture(64, 64).Add(CargoPoses.PawPrint(32, 32, 1), 0xFFFFFF).Make("paw"),
        new Picture(84, 84).Add(Box(42, 42, 84, 84, 28), Colours.Night, alpha: 0.16f).Stretched("empty"),
    ];

    public static void Add()
    {
        Assets.Add(TruckTacticsController.CardSpritesPath, () => new SpriteHolderbyId(Cards));
        foreach (var card in Cards)
            Assets.Add("Tactics/Cards/" + card.ID, () => card.Sprite);
        foreach (var sprite in Others)
            Assets.Add("Tactics/" + sprite.Name, () => sprite);
    }
}
