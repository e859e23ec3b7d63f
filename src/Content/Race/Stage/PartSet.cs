using System.Numerics;

namespace Content;

/// <summary>The shapes of all parts of one slot. Zora's is the tempered one with her scarf tied on.</summary>
internal sealed record PartSet(
    Action<MeshBuilder>[] Common,
    Action<MeshBuilder>[] Rare,
    Action<MeshBuilder> Epic,
    Action<MeshBuilder> Tempered,
    Vector3 ScarfAt,
    float ScarfSize = 1
)
{
    /// <summary>Each with the end of its name: "common_1" to "tempered_offer".</summary>
    public IEnumerable<(string Variant, Action<MeshBuilder> Build)> Variants =>
        [
            .. Common.Select((build, i) => ($"common_{i + 1}", build)),
            .. Rare.Select((build, i) => ($"rare_{i + 1}", build)),
            ("epic_1", Epic),
            ("tempered_1", Tempered),
            ("tempered_offer", Zoras),
        ];

    private void Zoras(MeshBuilder shapes)
    {
        Tempered(shapes);
        shapes.Scarf(ScarfAt, ScarfSize);
    }
}
