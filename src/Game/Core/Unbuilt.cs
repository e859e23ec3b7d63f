namespace Game;

/// <summary>
/// Controllers whose feature isn't built yet. They stand in their place and answer what the others need. Whoever builds
/// one takes it off.
/// </summary>
public static class Unbuilt
{
    public static IReadOnlyList<Type> Controllers { get; } =
    [
        typeof(PrestigeController),
        typeof(SocialSdkController),
        typeof(TooltipController),
        typeof(GarageController),
        typeof(ManagersController),
        typeof(TutorialController),
        typeof(PlayerTasksController),
        typeof(ADCampaignController),
        typeof(VipClubController),
        typeof(SideOffersController),
        typeof(LootboxesController),
        typeof(InvestorController),
        typeof(SpecialDeliveryController),
        typeof(ShopController),
        typeof(WelcomeRewardController),
        typeof(StatisticController),
        typeof(AnalyticsController),
        typeof(PPECoefficientsController),
        typeof(NotificationsManager),
        typeof(CarRaceController),
        typeof(RizozorOffersChainController),
        typeof(TruckTacticsController),
        typeof(NewbiePassController),
        typeof(RateUsController),
    ];
}
