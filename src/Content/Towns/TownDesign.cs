using System.Text.Json;
using Content.Audio;
using Engine;

namespace Content;

/// <summary>
/// All that is a town's own. A new one is a line in <see cref="All"/>; its plan is the file with its name beside this
/// one.
/// </summary>
public sealed record TownDesign(
    string Name,
    Palette Palette,
    Piece Music,
    Action<Tape, int> Air,
    Action<TownPictures> Picture
)
{
    /// <summary>In the order in which the player moves through them.</summary>
    public static IReadOnlyList<TownDesign> All { get; } =
    [
        new("Haulwick", Palette.Haulwick, Haulwick.Music, Ambience.Larks, picture => picture.Haulwick()),
        new("Tarriport", Palette.Tarriport, Tarriport.Music, Ambience.Quay, picture => picture.Tarriport())
        {
            Roadside = () => [SeaSights.Parasol, SeaSights.BeachHut],
        },
        new("Acornby", Palette.Acornby, Acornby.Music, Ambience.Leaves, picture => picture.Acornby())
        {
            Roadside = () => [RaceProps.Toadstools.Value, Props.HayBale],
        },
        new("Mildfrost", Palette.Mildfrost, Mildfrost.Music, Ambience.Snow, picture => picture.Mildfrost())
        {
            Roadside = () => [Props.Snowman, Props.Snowman],
        },
        new("Festoon", Palette.Festoon, Festoon.Music, Ambience.Evening, picture => picture.Festoon())
        {
            Roadside = () => [Props.Yard[5], FairSights.Stall],
        },
    ];

    /// <summary>Two things that stand beside the Derby's road. The first town has no Derby.</summary>
    public Func<Mesh[]> Roadside { get; init; } = () => [];

    public int Number => All.Index().First(town => ReferenceEquals(town.Item, this)).Index + 1;

    /// <summary>Its roads, yards, houses and trees, and the places that lessons need.</summary>
    public JsonElement ReadPlan() => JsonDocument.Parse(Content.All.Read(Name)).RootElement;
}
