using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// Where a storage keeps its goods: the pallets of one town in their order, and the platform under them. All places are
/// the building's own.
/// </summary>
internal sealed record Platform(
    float Hall,
    float HallWidth,
    float Middle,
    float Length,
    float HalfYard,
    (string Good, float X)[] Pallets
)
{
    /// <summary>Pallets stand on it at this height.</summary>
    private const float Top = 1.02f;
    private const float Wide = 4;

    /// <summary>The yards of the first town, for pictures of a storage alone.</summary>
    public static readonly Platform Barn = new(
        -8.1f,
        7,
        6.9f,
        22.3f,
        19.3f,
        [("t1g1", 13.8f), ("t2g1", 6.9f), ("t1g2", 0)]
    );
    public static readonly Platform Orders = new(1.9f, 20.2f, 2, 17.2f, 14.6f, [("t1", 5.8f), ("t2", -1.8f)]);

    public float Left => Middle - Length / 2;
    public float Right => Middle + Length / 2;

    public static Platform Of(Yard yard)
    {
        var hall = yard.Parts[^1];
        var platform = yard.Parts.First(part => part.Name == "platform");
        return new(
            Aside(hall),
            hall.Size.X,
            Aside(platform),
            platform.Size.X,
            yard.Size.X / 2,
            [
                .. yard
                    .Parts.Where(part => part.Name.StartsWith("pallet "))
                    .Select(part => (part.Name["pallet ".Length..], Aside(part))),
            ]
        );

        float Aside(Block part) => Vector2.Dot(part.Spot.At - yard.Spot.At, yard.Spot.Right);
    }

    /// <summary>With the bays of the yard. Of goods that have only a type the raw one lies there first.</summary>
    public PalletView[] Fill(Node root, float z, Site site)
    {
        var made = new PalletView[Pallets.Length];
        bool isHigh = false;
        for (int i = 0; i < made.Length; i++)
        {
            var (good, x) = Pallets[i];
            isHigh = !isHigh && IsClose(i);
            made[i] = Content.Pallets.Make(
                root,
                new(x, Top, z),
                "res." + (good.Length > 2 ? good : good + "g1"),
                site.Bays("load " + good),
                site.Bays("unload " + good),
                IsClose(i) || IsClose(i + 1),
                isHigh ? 3.3f : 0
            );
        }
        return made;
    }

    /// <summary>To the one before it.</summary>
    private bool IsClose(int i) => i > 0 && i < Pallets.Length && MathF.Abs(Pallets[i].X - Pallets[i - 1].X) < Wide;
}
