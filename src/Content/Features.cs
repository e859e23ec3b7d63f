namespace Content;

/// <summary>The subjects of the game. Within a layer, the windows of a later one lie in front.</summary>
public static class Features
{
    public static IReadOnlyList<Feature> All { get; } =
    [
        new TownFeature(),
        new ManagersFeature(),
        new GarageFeature(),
        new TacticsFeature(),
        new ProgressionFeature(),
        new ShopFeature(),
        new OffersFeature(),
        new DeliveryFeature(),
        new ChampionFeature(),
        new PassFeature(),
        new ServicesFeature(),
        new RaceFeature(),
        new TutorialFeature(),
    ];
}
