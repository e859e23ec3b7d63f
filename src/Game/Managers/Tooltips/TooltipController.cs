/*
 * Builds the tooltip window's sheets from the game data at start. GetControllers and
 * AcquireGameData have to run before Init, which describes the finds to the box opening view,
 * hands the window its sprites and its test for cards, and then calls Fill. Fill works on its
 * arguments alone, adding the box sheets first and then the lists that their lines open.
 */
using Engine;
using static Game.Enums;

namespace Game;

/// <summary>Fills the windows that tell what is in a box, once, from the tables.</summary>
public sealed class TooltipController : IGetControllers, IGameDataConsumer, IInit
{
    private TooltipDataContainer _gameData = new();
    private IBundleController _bundle = null!;
    private ILootboxes _lootboxes = null!;
    private TooltipWindow? _window;
    private LootboxOpenAnimationView? _rewardPanel;

    public Type ContainerType => typeof(TooltipDataContainer);

    /// <summary>Gives every box and every rarity its sheet.</summary>
    public static void Fill(TooltipWindow window, TooltipDataContainer data)
    {
        foreach (var row in data.Lootboxes)
        {
            var rarity = row.LootboxID == LootboxesType.SalesLootbox ? ManagerCardRarity.Epic : ManagerCardRarity.Rare;
            window.AddLootboxTooltip(row.LootboxID, rarity, row.MinCardsCount, row.MaxCardsCount);
        }
        AddGarageLootboxes(window, data);
        window.AddManagersTooltipInfo(ManagerCardRarity.Rare, PoolOf(data, "Free"));
        window.AddManagersTooltipInfo(ManagerCardRarity.Epic, PoolOf(data, "Sales"));
        // Goes through the enum, not the rows, so a rarity without items still gets a sheet, with
        // an empty list.
        foreach (var rarity in Enum.GetValues<GarageItemRarityType>())
        {
            var finds = data.GarageItemData.Where(row => row.RarityType == rarity);
            window.AddGarageItemsTooptipInfo(rarity, finds.Select(row => row.Id.ToLowerInvariant()));
        }
    }

    public void GetControllers(IGetController getHolder)
    {
        _bundle = getHolder.Require<IBundleController>();
        _lootboxes = getHolder.Require<ILootboxes>();
        _window = ViewHolder.GetView<TooltipWindow>();
        _rewardPanel = ViewHolder.GetView<LootboxOpenAnimationView>();
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = (TooltipDataContainer)container;

    public void Init()
    {
        foreach (var find in _gameData.GarageItemData)
            _rewardPanel?.Describe(find.Id, LootLabel.Of(find));
        if (_window is not { } window)
            return;
        // Has to precede Fill, which looks up the pictures as it makes the lists.
        window.SetGarageItemsAndManagersCardsSprites(_bundle.GetItem<SpriteHolderbyId>("Sprites/RewardsSpriteHolder"));
        // Asked at each opening of a regular box, so the answer can change after the sheets are
        // made.
        window.CanHoldCards = type => _lootboxes.CanHoldCards(type.ToString());
        Fill(window, _gameData);
    }

    private static void AddGarageLootboxes(TooltipWindow window, TooltipDataContainer data)
    {
        var extra = data.GarageLootboxAdditionalRewardData;
        foreach (var row in data.GarageLootboxData)
        {
            if (!Enum.TryParse<GarageLootboxType>(row.Id, out var type))
            {
                Log.Error("Can't parse " + row.Id + " as garage lootbox type");
                return;
            }
            // The extra reward belongs to a single type; other boxes get null and so show no
            // currency block.
            window.AddGarageLootboxTooltip(type, row, type == extra.AdditionalRewardLootboxType ? extra : null);
        }
    }

    /// <summary>
    /// First throws when no ID contains the word, and the comparison heeds case.
    /// </summary>
    private static IEnumerable<string> PoolOf(TooltipDataContainer data, string word) =>
        data
            .LootboxContents.First(row => row.ID.Contains(word, StringComparison.Ordinal))
            .Pool.Select(entry => entry.PossibleContent.ToLowerInvariant());
}
