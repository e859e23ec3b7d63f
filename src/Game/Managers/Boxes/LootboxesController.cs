/*
 * Draws the contents of a box and pays them out at once. Generate looks up the box's row, runs the
 * stages over one Draw that gathers loot, managers and the card count, updates the counters, and
 * then hands the total under each key to the wallet or card inventory that takes it. DrawStage
 * picks a key and AppendLoot turns it into an amount; a card stage that comes to zero cards gives
 * soft currency instead. GetControllers and AcquireGameData must run before a box is generated,
 * because the controllers start out null and the tables empty.
 */
using Engine;

namespace Game;

/// <summary>
/// Boxes with cards of managers. A box is granted when it is drawn; opening it only shows what it gave. This file:
/// drawing and granting.
/// </summary>
public sealed partial class LootboxesController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        ISavable,
        ILootboxes
{
    private const int STAGES_COUNT = 3;
    private const string ActionGroup = "lootbox";

    /// <summary>The goods whose smallest tip is the unit of a box's points.</summary>
    private const string TokenResourceId = "res.t1g1";

    private LootboxesDataContainer _gameData = new();
    private IFactoryIncome _income = null!;
    private ISoftCurrency _soft = null!;
    private IHardCurrency _hard = null!;
    private IManagerPointCurrency _points = null!;
    private ICardInventory _cards = null!;
    private ISalesManagers _salesManagers = null!;
    private IGetManager _managers = null!;
    private ICameraSwitcher _camera = null!;

    public event Action<LootboxesType>? OnLootboxOpened;
    public event Action<LootboxesType>? OnLootboxGenerated;

    public Type ContainerType => typeof(LootboxesDataContainer);
    public string FreelootboxID => nameof(LootboxesType.FreeLootbox);

    public void GetControllers(IGetController getHolder)
    {
        _income = getHolder.Require<IFactoryIncome>();
        _soft = getHolder.Require<ISoftCurrency>();
        _hard = getHolder.Require<IHardCurrency>();
        _points = getHolder.Require<IManagerPointCurrency>();
        _cards = getHolder.Require<ICardInventory>();
        _salesManagers = getHolder.Require<ISalesManagers>();
        _managers = getHolder.Require<IGetManager>();
        _camera = getHolder.Require<ICameraSwitcher>();
        _panel = ViewHolder.GetView<LootboxOpenAnimationView>();
        _scene = ViewHolder.GetView<LootboxView>();
        _incomeView = ViewHolder.GetView<IncomeView>();
    }

    public void AcquireGameData(IPartialGameDataContainer container) => _gameData = (LootboxesDataContainer)container;

    public void Init()
    {
        CapInfiniteWeightsOnce();
        BindViews();
    }

    public void Reset() { }

    public LootboxInstance Generate(string id, LootboxActionBy actionBy, bool isMultiplierSoft)
    {
        // An unknown id throws here, before anything is drawn, counted or paid.
        if (!_gameData.Lootboxes.ContainsKey(id))
            throw new ArgumentException("Lootbox data determination went wrong for " + id);
        var draw = new Draw(_gameData.Lootboxes[id]);
        for (int stage = 0; stage < STAGES_COUNT; stage++)
            DrawStage(draw, stage);
        // The managers come from a set, so one who was drawn in two stages of this box is passed
        // on once.
        IncrementManagerCardLootboxCount(id, draw.Managers);
        IncrementLootboxOpeningCount(id);
        var box = new LootboxInstance(id, draw.Row.LootboxID, draw.Loot, isMultiplierSoft);
        foreach (var (key, amount) in box.Loot)
            Grant(id, key, amount, actionBy);
        // Listeners hear of the box after its loot is granted, so the wallets they read already
        // hold it.
        OnLootboxGenerated.Tell(box.LootboxID);
        return box;
    }

    private void DrawStage(Draw draw, int stage)
    {
        string key = draw.Row.GetRandomLoot(stage) ?? "";
        // The general card key becomes the key of one rolled manager. His weights are adjusted
        // before the next stage rolls, so the stages of a box must run one after another.
        if (key == LootKeys.ManagerCard)
        {
            string manager = RollManagerCardDrop(draw.Row.ID);
            draw.Managers.Add(manager);
            key = LootKeys.CardsOf(manager);
            AdjustManagerCardWeightsPostStage(draw.Row.ID, manager);
        }
        AppendLoot(draw, stage, key);
    }

    private void AppendLoot(Draw draw, int stage, string key)
    {
        // In the last stage the promised cards go before whatever was drawn, manager coins
        // excepted. With 10 cards promised and 7 drawn so far, a drawn soft key is dropped and 3
        // cards are added instead.
        if (stage >= STAGES_COUNT - 1 && draw.Cards < draw.Row.MinCardsCount && key != LootKeys.ManagerCoins)
            TopUp(draw);
        else if (key == LootKeys.Soft)
            AppendSoft(draw);
        else if (key == LootKeys.Hard)
            draw.AddLoot(key, Math.Floor(draw.Row.RandomCoinsMod())); // no more is shown than is paid
        else if (key == LootKeys.ManagerCoins)
            AppendPoints(draw);
        else if (LootKeys.IsCards(key))
            AppendCards(draw, stage, key);
    }

    /// <summary>The last stage makes up for the cards that the box promised.</summary>
    private void TopUp(Draw draw)
    {
        // The first card key in drawing order gets all the missing cards. If no stage gave cards
        // there is no manager to credit, so soft currency is paid.
        if (draw.Loot.Keys.FirstOrDefault(LootKeys.IsCards) is { } cards)
            draw.AddLoot(cards, draw.Row.MinCardsCount - draw.Cards);
        else
            AppendSoft(draw);
    }

    private void AppendSoft(Draw draw) =>
        draw.AddLoot(LootKeys.Soft, _income.GetTotalIncomeWithMods() * draw.Row.SoftMod);

    private void AppendPoints(Draw draw)
    {
        // Without a card in progress the stage adds nothing, and no other good takes its place.
        if (!_cards.HasCardInProgress)
            return;
        double modifier = _salesManagers.GetActiveSalesManager(SaleManagerType.Coins)?.Modifier ?? 1;
        // The product is rounded down once, after the manager's factor: 7 points at a factor of
        // 1.5 make 10.5, so 10 are added. Without a coins manager the factor is 1.
        float points = draw.Row.RandomCoinsMod() * _gameData.OrderRewardsData[TokenResourceId].LowOrderRewardTokens;
        draw.AddLoot(LootKeys.ManagerCoins, Math.Floor(modifier * points));
    }

    private void AppendCards(Draw draw, int stage, string key)
    {
        string manager = LootKeys.IdOf(key);
        // An empty manager id counts as zero cards without asking the row. The retry with the soft
        // key ends in AppendSoft, since the last stage gets here only when enough cards are drawn.
        int count = manager == "" ? 0 : draw.Row.GetManagerCardsCount(stage, draw.Cards);
        if (count == 0)
        {
            Log.Notice("Got 0 cards for '" + manager + "', replacing to soft");
            AppendLoot(draw, stage, LootKeys.Soft);
            return;
        }
        // Counts the cards of all managers in the box together; later stages pass it to the row
        // and compare it with the promised minimum.
        draw.Cards += count;
        draw.AddLoot(key, count);
    }

    private void Grant(string id, string key, double amount, LootboxActionBy actionBy)
    {
        // Soft currency keeps its fraction while the other amounts are cast to whole numbers. A
        // key that is none of the three currencies is taken for a manager's cards.
        if (key == LootKeys.Soft)
            _soft.AddSoft(amount);
        else if (key == LootKeys.Hard)
            _hard.AddHardCurrency(ActionGroup, ActionGroup, id, (int)amount, "free");
        else if (key == LootKeys.ManagerCoins)
            _points.AddManagerPointCurrency(ActionGroup, ActionGroup, id, (int)amount, actionBy.ToString());
        else
            _cards.CollectCards(LootKeys.IdOf(key), (int)amount);
    }

    /// <summary>One box while its stages are drawn.</summary>
    private sealed class Draw(LootboxData row)
    {
        public LootboxData Row => row;
        /// <summary>
        /// Keeps the keys in the order they were first drawn, which decides whose cards TopUp
        /// raises.
        /// </summary>
        public OrderedDictionary<string, double> Loot { get; } = [];
        public HashSet<string> Managers { get; } = [];
        public int Cards { get; set; }

        /// <summary>
        /// Stages that draw the same key add up: 100 soft and then 50 soft leave one entry of 150.
        /// </summary>
        public void AddLoot(string key, double amount) => Loot[key] = Loot.GetValueOrDefault(key) + amount;
    }
}
