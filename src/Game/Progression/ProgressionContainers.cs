/*
 * Holds the game data rows of cities, tasks and the newcomers' pass, each container for the
 * controller whose ContainerType names it.
 */
namespace Game;

public class PrestigeDataConteiner : IPartialGameDataContainer
{
    public StringKeyArray<PrestigeData> Prestiges = new([]);
}

public class PlayerTasksContainer : IPartialGameDataContainer
{
    public StringKeyArray<PlayerTaskData> PlayerTaskData = new([]);
}

public class NewbiePassDataContainer : IPartialGameDataContainer
{
    private BasicGameData[] _basic = [];
    public NewbiePassTaskData[] NewbiePassTaskData = [];
    public NewbiePassRewards[] NewbiePassRewards = [];
    public StringKeyArray<SpecialOffersData> SpecialOffersData = new([]);

    /// <summary>
    /// Pass settings come from the first basic row, so _basic must hold at least one before either
    /// property is read.
    /// </summary>
    public BasicGameData.NewbiePassData NewbiePassData => _basic[0].NewbiePass;
    public BasicGameData.NewbiePassOfferData NewbiePassOfferData => _basic[0].NewbiePassOffer;
}
