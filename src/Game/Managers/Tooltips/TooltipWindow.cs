/*
 * Keeps one sheet per box type and per rarity, made once by the Add methods, and shows them
 * through a stack. The Open methods look a sheet up and pass it to SetAsCurrent, which hides the
 * sheet on top, pushes the new one and shows it; the first sheet also activates the window.
 * CloseCurrent goes back one step, or closes the whole window when one sheet or none is left, and
 * OnClose then clears the stack.
 */
using Engine;
using static Game.Enums;

namespace Game;

/// <summary>Tells what is in a box before it is bought. Its sheets stack: closing one shows the one below again.</summary>
public sealed class TooltipWindow : PanelBase
{
    /// <summary>
    /// Passed as a currency's count where the Add methods have no number to give.
    /// </summary>
    private const int Untold = -1;

    private readonly Dictionary<LootboxesType, LootboxTooltip> _regularLootboxTooltips = [];
    private readonly Dictionary<GarageLootboxType, LootboxTooltip> _garageLootboxTooltips = [];
    private readonly Dictionary<ManagerCardRarity, ManagersTooltipInfo> _managersTooltipInfos = [];
    private readonly Dictionary<GarageItemRarityType, GarageItemsTooltipInfo> _garageItemsTooltipInfos = [];
    /// <summary>
    /// The last entry is the one on show; those below it are closed but stay listed, to be shown
    /// again.
    /// </summary>
    private readonly List<BaseTooltipPanel> _toolTipPanelsStack = [];
    /// <summary>
    /// Read by Pictures while the lists are made, so it has to be set before managers' cards and
    /// garage items are added; until then each picture is null.
    /// </summary>
    private SpriteHolderbyId? _spriteHolder;

    public required Template<LootboxTooltip> LootboxTooltip { get; init; }
    public required Template<ManagersTooltipInfo> ManagersTooltipInfo { get; init; }
    public required Template<GarageItemsTooltipInfo> GarageItemsTooltipInfo { get; init; }
    public required OfferGarageItemTooltip OfferGarageItemTooltip { get; init; }
    public required StandardTooltip StandardTooltip { get; init; }

    /// <summary>By the names of both kinds of boxes.</summary>
    public required SpriteHolderbyId LootboxSprites { get; init; }
    /// <summary>
    /// Read by index, as are the two below, so a missing key throws while the sheets are made.
    /// TooltipController.Fill asks for Rare and Epic here, and for each garage rarity in the enum.
    /// </summary>
    public required IReadOnlyDictionary<ManagerCardRarity, TooltipSprites> ManagerSprites { get; init; }
    public required IReadOnlyDictionary<GarageItemRarityType, TooltipSprites> GarageSprites { get; init; }
    public required IReadOnlyDictionary<CurrencyTypes, Sprite> CurrencySprites { get; init; }

    /// <summary>A box that can't promises none.</summary>
    public Func<LootboxesType, bool> CanHoldCards { private get; set; } = static _ => true;

    /// <summary>Lies behind the sheets.</summary>
    public required Button PanelCloseButton { get; init; }
    public BaseTooltipPanel? Current => _toolTipPanelsStack.Count > 0 ? _toolTipPanelsStack[^1] : null;

    public override void Initialize()
    {
        base.Initialize();
        // This sheet comes with the window and is not made by an Add method, so its button is
        // wired here.
        OfferGarageItemTooltip.SetCloseButtonCallback(CloseCurrent);
        PanelCloseButton.SetOnlyListener(CloseCurrent);
        SetOnCloseCallBack(OnClose);
    }

    /// <summary>
    /// Back steps down one sheet, and closes the window only from the last.
    /// </summary>
    public override void ProcessBackButtonPressed() => CloseCurrent();

    public void SetGarageItemsAndManagersCardsSprites(SpriteHolderbyId? sprites) => _spriteHolder = sprites;

    public void AddLootboxTooltip(LootboxesType type, ManagerCardRarity cardRarity, int minCardCount, int maxCardCount)
    {
        // Null means that the type already has a sheet, which stays as it was.
        if (Add(_regularLootboxTooltips, type, LootboxTooltip, $"a tooltip for {type}") is not { } tooltip)
            return;
        var look = ManagerSprites[cardRarity];
        // The line's callback looks the list up when clicked, so the list may be added after the
        // box.
        var cards = new TooltipRewardData(
            look.RewardIcon,
            look.RewardDescBg,
            ManagersKey("tooltip.managers.line.", cardRarity),
            "manager.cards.range",
            [minCardCount, maxCardCount],
            () => OpenManagersCardsInfo(cardRarity)
        );
        tooltip.InitLootboxTooltip(
            $"{type}.name",
            LootboxSprites.GetSprite(type.ToString()),
            [cards],
            [Currency(CurrencyTypes.Soft, Untold), Currency(CurrencyTypes.ManagerCoin, Untold)],
            CloseCurrent
        );
    }

    public void AddGarageLootboxTooltip(
        GarageLootboxType type,
        GarageLootboxData row,
        BasicGameData.GarageLootboxAdditionalRewardData? extra
    )
    {
        if (Add(_garageLootboxTooltips, type, LootboxTooltip, $"a tooltip for {type}") is not { } tooltip)
            return;
        // An empty list makes InitLootboxTooltip hide the currency block.
        TooltipCurrencyData[] currencies = extra is null
            ? []
            :
            [
                Currency(CurrencyTypes.Soft, Untold),
                Currency(CurrencyTypes.ManagerCoin, extra.TokenCount),
                Currency(CurrencyTypes.TruckResources, extra.TruckPartsCount),
            ];
        tooltip.InitLootboxTooltip(
            $"garage.{type}",
            LootboxSprites.GetSprite(type.ToString()),
            [.. row.Items.Select(FindsLine)],
            currencies,
            CloseCurrent
        );
    }

    public void AddManagersTooltipInfo(ManagerCardRarity rarity, IEnumerable<string> ids) =>
        Add(_managersTooltipInfos, rarity, ManagersTooltipInfo, $"an info panel for {rarity} manager cards")
            ?.Init(ManagerSprites[rarity], Pictures(ids), ManagersKey("tooltip.managers.list.", rarity), CloseCurrent);

    public void AddGarageItemsTooptipInfo(GarageItemRarityType rarity, IEnumerable<string> ids) =>
        Add(
            _garageItemsTooltipInfos,
            rarity,
            GarageItemsTooltipInfo,
            $"a garage item info panel for {rarity} rarity type"
        )
            ?.Init(GarageSprites[rarity], Pictures(ids), $"tooltip.garage.list.{rarity}", CloseCurrent);

    public LootboxTooltip? GetLootboxTooltipWindow(LootboxesType type) =>
        _regularLootboxTooltips.GetValueOrDefault(type);

    public LootboxTooltip? GetGarageLootboxTooltipWindow(GarageLootboxType type) =>
        _garageLootboxTooltips.GetValueOrDefault(type);

    public OfferGarageItemTooltip GetOfferGarageItemTooltip() => OfferGarageItemTooltip;

    public void OpenLootboxTooltip(LootboxesType type, bool showPurchaseButton)
    {
        var tooltip = GetLootboxTooltipWindow(type);
        // CanHoldCards is not asked when there is no sheet; Open then logs the lack.
        tooltip?.Rewards.Active = CanHoldCards(type);
        tooltip?.ShowButton(showPurchaseButton);
        Open(tooltip, $"a tooltip for {type} lootbox");
    }

    public void OpenGarageLootboxTooltip(GarageLootboxType type, bool showPurchaseButton)
    {
        var tooltip = GetGarageLootboxTooltipWindow(type);
        tooltip?.ShowButton(showPurchaseButton);
        Open(tooltip, $"a tooltip for {type} garage lootbox");
    }

    public void OpenManagersCardsInfo(ManagerCardRarity rarity) =>
        Open(_managersTooltipInfos.GetValueOrDefault(rarity), $"a manager info panel for {rarity} card rarity");

    public void OpenGarageItemsInfo(GarageItemRarityType rarity) =>
        Open(_garageItemsTooltipInfos.GetValueOrDefault(rarity), $"a garage items info panel for {rarity} rarity type");

    public void OpenOfferGarageItemTooltip() => SetAsCurrent(OfferGarageItemTooltip);

    /// <summary>Boxes and parts have sheets of their own, so there is nothing to tell here.</summary>
    public void OpenStandardTooltip(string header, string description) { }

    public void SetAsCurrent(BaseTooltipPanel? panel)
    {
        if (panel is null)
            return;
        // Checked before anything is closed, so a refused request leaves the sheet on top visible.
        if (_toolTipPanelsStack.Contains(panel))
        {
            Log.Error("Something went wrong and tooltip window already contains " + panel.Node.Name);
            return;
        }
        // Read before the push, while Current is still the sheet to hide; with an empty stack the
        // window itself has to be activated instead.
        if (Current is { } below)
            below.Close();
        else
            Activate();
        _toolTipPanelsStack.Add(panel);
        panel.Open();
        RebuildLayout(panel);
    }

    public void RebuildLayout(BaseTooltipPanel panel) => Ui.LayOut((Rect)panel.Node);

    public void CloseCurrent()
    {
        if (_toolTipPanelsStack.Count <= 1)
        {
            Close(); // which empties the stack, unless a video forbids it
            return;
        }
        // This Current is the sheet to leave; the one after the removal is the sheet below. At
        // least two are stacked here, so neither is null.
        Current!.Close();
        _toolTipPanelsStack.RemoveAt(_toolTipPanelsStack.Count - 1);
        Current!.Open();
    }

    /// <summary>
    /// Rare with "tooltip.managers.line." gives "tooltip.managers.line.prod"; a rarity other than
    /// the two gives an empty key.
    /// </summary>
    private static string ManagersKey(string start, ManagerCardRarity rarity) =>
        rarity switch
        {
            ManagerCardRarity.Rare => start + "prod",
            ManagerCardRarity.Epic => start + "sales",
            _ => "",
        };

    /// <summary>
    /// Makes a sheet under this window's node and files it under its key. For a key in use the
    /// caller gets null and skips the filling; otherwise a second instance would replace the first
    /// in the dictionary and leave it in the tree.
    /// </summary>
    private TPanel? Add<TKey, TPanel>(Dictionary<TKey, TPanel> sheets, TKey key, Template<TPanel> template, string what)
        where TKey : notnull
        where TPanel : BaseTooltipPanel
    {
        if (!sheets.ContainsKey(key))
            return sheets[key] = template.Make(Node);
        Log.Error("Tooltip window already contains " + what);
        return null;
    }

    /// <summary>
    /// Logs a missing sheet and still calls SetAsCurrent, which returns on null, so the stack stays
    /// as it is.
    /// </summary>
    private void Open(BaseTooltipPanel? panel, string what)
    {
        if (panel is null)
            Log.Error("Tooltip window doesn't have " + what);
        SetAsCurrent(panel);
    }

    private TooltipCurrencyData Currency(CurrencyTypes type, int count) => new(CurrencySprites[type], count);

    private Sprite?[] Pictures(IEnumerable<string> ids) => [.. ids.Select(id => _spriteHolder?.GetSprite(id))];

    /// <summary>
    /// A count of 0 takes the key "garage.chance", a count of 2 "garage.garant"; the number is
    /// handed over in both cases.
    /// </summary>
    private TooltipRewardData FindsLine(GarageLootboxItemData finds) =>
        new(
            GarageSprites[finds.RarityType].RewardIcon,
            GarageSprites[finds.RarityType].RewardDescBg,
            $"garage.{finds.RarityType}",
            finds.Count < 1 ? "garage.chance" : "garage.garant",
            [finds.Count],
            () => OpenGarageItemsInfo(finds.RarityType)
        );

    private void OnClose()
    {
        // Comes before Clear, since Current reads the stack. The sheets below were closed when
        // they were covered, so one call is enough.
        Current?.Close();
        _toolTipPanelsStack.Clear();
    }
}
