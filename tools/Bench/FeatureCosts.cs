using System.Text.RegularExpressions;

namespace Bench;

/// <summary>What each feature costs a frame of the full town: the ticks of its controllers, views and figures.</summary>
internal sealed class FeatureCosts : IFigures
{
    /// <summary>The classes of each, by words in their names.</summary>
    private static readonly (string Figure, string Classes)[] Features =
    [
        ("world_us", "Field|Station|Storage|Orders|Crop|GPAnimations|ResourceView|WaterTower|Hangar"),
        ("cars_us", "Cars|Car(Moving|Anim|Light|Tasks)|CargoAnimator|Attachment|Traffic|SpringBody"),
        ("saving_us", "WorkController|SaveFolder|GameDataController"),
        ("managers_us", "Manager|Lootbox|FigureView"),
        ("tasks_us", "PlayerTask"),
        ("offers_us", "Offer|Investor|VipClub|NewbiePass|SpecialDelivery|Shop|Campaign"),
        ("race_closed_us", "Race|Tactics"),
        ("tutorial_us", "Tutorial"),
    ];

    public string Name => "features";

    public IEnumerable<(string Name, double Value)> Measure()
    {
        using var town = new FullTown();
        town.WarmUp();
        var lines = CostLedger.Of(town.Game);
        foreach (var (figure, classes) in Features)
            yield return (
                figure,
                lines.Where(line => Regex.IsMatch(line.Name, classes)).Sum(line => line.Microseconds)
            );
    }
}
