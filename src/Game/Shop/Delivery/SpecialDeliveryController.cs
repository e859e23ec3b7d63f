/*
 * Keeps a level that rises as cases are opened, and lets a case be used once until the next day.
 * Init fills the window and the chance table, and PostInit starts a half-second tick that frees
 * used cases when the day turns. A press in the window reaches TryUseCaseOffer, which charges,
 * counts, grants and saves; UpgradeLevel then trades the count for a level and its reward. The
 * database and the game data must be handed over before Init, since the level and its rows are
 * read there. The views may be absent, so calls to them are null-conditional.
 */
namespace Game;

/// <summary>Cases that can be opened once a day each, and the level that opening them raises.</summary>
public sealed partial class SpecialDeliveryController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        IPostInit,
        ISavable,
        IFullReset,
        IUpdateSubscriber,
        ISpecialDelivery
{
    public const string SpritesPath = "Sprites/RewardsSpriteHolder";
    private const string ActionGroup = "special delivery";
    private const float TickSeconds = 0.5f;

    /// <summary>The row of every level that is a multiple of the highest.</summary>
    private const int LastRewardRow = 20;

    private readonly List<SpecialDeliveryCaseOffer> _specialDeliveryCases = [];
    private Dictionary<int, float[]> _chanceMap = [];
    private IHardCurrency _hard = null!;
    private ISoftCurrency _soft = null!;
    private ITruckPartsResourceCurrency _truckParts = null!;
    private IManagerPointCurrency _managerPoints = null!;
    private ILootboxes _lootboxes = null!;
    private IGarageLootboxes _garageLootboxes = null!;
    private IAdSkipTickets _tickets = null!;
    private IInvestorReward _investor = null!;
    private ISalesManagers _salesManagers = null!;
    private IStationManagers _stationManagers = null!;
    private ICardInventory _cards = null!;
    private IAnalyticsController _analytics = null!;
    private IBundleController _bundle = null!;
    private IPrestige _prestige = null!;
    private IUpdateSubscription _updates = null!;
    private RewardEffectContainer? _effects;
    private SpecialDeliveryWindow? _window;
    private OpenSpecialDeliveryButton? _button;
    private DbValue<int> _level = null!;
    private DbValue<int> _casesOpen = null!;
    private DbValue<SpecialDeliveryCaseOfferSnapshots?> _snapshots = null!;
    private DbValue<GameTimestamp?> _todayStamp = null!;
    private SpecialDeliveryDataContainer _gameData = null!;
    private double _currentSoftReward;
    private int _maxLevel = 1;

    public Type ContainerType => typeof(SpecialDeliveryDataContainer);
    public IReadOnlyList<SpecialDeliveryCaseOffer> Cases => _specialDeliveryCases;
    public int CasesOpen => _casesOpen.Value;
    public bool CanUpgrade => CasesOpen >= Target;

    /// <summary>
    /// Prestige 1 gives false: Init then disables the button and PostInit starts no tick, so the
    /// turn of the day does not free used cases.
    /// </summary>
    private bool IsAvailable => _prestige.CurrentPrestige > 1;
    private int Target => GetMaxOpen(GetCurrentLevel());

    /// <summary>Past the last row the rewards begin again.</summary>
    private SpecialDeliveryLevelData LevelReward =>
        _gameData.SpecialDeliveryLevelData[GetCurrentLevel() % _maxLevel is > 0 and var row ? row : LastRewardRow];

    /// <summary>For each level, the chance of every entry of the pool.</summary>
    public static Dictionary<int, float[]> MapChances(SpecialDeliveryPoolData[] pool)
    {
        var map = new Dictionary<int, float[]>();
        foreach (var (slot, entry) in pool.Index())
        {
            foreach (var chance in entry.LevelData)
            {
                // The first entry that names a level makes its array, and entries without that
                // level stay at 0. With a pool of three where the first and third list level 2 at
                // 40 and 60, level 2 maps to 40, 0, 60.
                map.TryAdd(chance.Key, new float[pool.Length]);
                map[chance.Key][slot] = chance.Value;
            }
        }

        return map;
    }

    public void GetControllers(IGetController getHolder)
    {
        _hard = getHolder.Require<IHardCurrency>();
        _soft = getHolder.Require<ISoftCurrency>();
        _truckParts = getHolder.Require<ITruckPartsResourceCurrency>();
        _managerPoints = getHolder.Require<IManagerPointCurrency>();
        _lootboxes = getHolder.Require<ILootboxes>();
        _garageLootboxes = getHolder.Require<IGarageLootboxes>();
        _tickets = getHolder.Require<IAdSkipTickets>();
        _investor = getHolder.Require<IInvestorReward>();
        _salesManagers = getHolder.Require<ISalesManagers>();
        _stationManagers = getHolder.Require<IStationManagers>();
        _cards = getHolder.Require<ICardInventory>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _bundle = getHolder.Require<IBundleController>();
        _prestige = getHolder.Require<IPrestige>();
        _effects = ViewHolder.GetView<RewardEffectContainer>();
        _window = ViewHolder.GetView<SpecialDeliveryWindow>();
        _button = ViewHolder.GetView<OpenSpecialDeliveryButton>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _level = new(db, "SpecialDeliveryLevel", 1);
        _casesOpen = new(db, "SpecialDeliveryCasesOpen");
        _snapshots = new(db, "SpecialDeliverySnapshots");
        _todayStamp = new(db, "SpecialDeliveryTodayStamp");
    }

    public void AcquireGameData(IPartialGameDataContainer container) =>
        _gameData = (SpecialDeliveryDataContainer)container;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _updates = subscriptionObject;

    public void Init()
    {
        // The last row must carry the highest level. Set first, because _maxLevel bounds the row
        // lookups and InitWindow copies it into the info panel.
        _maxLevel = _gameData.SpecialDeliveryLevelData.Last().Level;
        _button?.Enable(IsAvailable);
        _button?.CanClose(IsAvailable); // or it would come with the other buttons
        if (_window is not null)
            InitWindow(_window);
        // Comes after InitWindow, because adding an info card asks the window's sprite holder for
        // its picture at once.
        InitPoolData();
        UpdateWindowData();
    }

    public void PostInit()
    {
        if (!IsAvailable)
            return;

        _todayStamp.Limit(0);
        _updates.Every(TickSeconds, TickTime);
        // Run at once too, so that a day that turned while the game was closed frees the cases
        // without waiting for the first tick.
        TickTime();
        UpdateSoftReward();
    }

    public void Save()
    {
        _level.Save();
        _casesOpen.Save();
        _todayStamp.Save();
        _snapshots.Save(
            new()
            {
                Snapshots =
                [
                    .. Cases.Select(one => new SpecialDeliveryCaseOfferSnapshot
                    {
                        ID = one.ItemId,
                        IsUsed = one.IsUsed,
                    }),
                ],
            }
        );
    }

    public void Reset()
    {
        FreeCases(); // or the next save would bring their records back
        _level.Reset();
        _casesOpen.Reset();
        _snapshots.Reset();
    }

    public void FullReset() => Reset();

    /// <summary>
    /// Needs the database, and belongs before any Save: Save records just the cases in the list, so
    /// one added later would find no record. A case without a record starts unused.
    /// </summary>
    public void AddCaseOffer(PriceType priceType, int price, string itemId)
    {
        var offer = new SpecialDeliveryCaseOffer(itemId, priceType, price);
        offer.SetIsUsed(_snapshots.Value?.Snapshots.FirstOrDefault(saved => saved.ID == itemId)?.IsUsed ?? false);
        _specialDeliveryCases.Add(offer);
        _window?.AddCaseView(offer, TryUseCaseOffer);
    }

    /// <summary>
    /// May write as well as read: a stored level of 0 or less is replaced by 1, so callers get at
    /// least 1.
    /// </summary>
    public int GetCurrentLevel()
    {
        if (_level.Value <= 0)
            _level.Save(1);
        return _level.Value;
    }

    /// <summary>
    /// Returns false, without opening, for a used case or a failed hard currency payment. Offers of
    /// other price types are not charged here and go straight to UseCaseOffer.
    /// </summary>
    public bool TryUseCaseOffer(SpecialDeliveryCaseOffer offer)
    {
        if (offer.IsUsed)
            return false;
        if (
            offer.PriceType == PriceType.Hard
            && !_hard.TrySpendHard(ActionGroup, "open case", offer.ItemId, offer.Price)
        )
            return false;

        UseCaseOffer(offer);
        return true;
    }

    public void UpgradeLevel()
    {
        if (!CanUpgrade)
            return;

        // The level and its reward are taken before the saves below, since LevelReward follows the
        // stored level. With _maxLevel 20, level 23 gives row 3 and level 40 gives row 20.
        int level = GetCurrentLevel();
        var reward = LevelReward;
        // Opens beyond the target carry over: 7 opens against a target of 5 leave 2. Target must
        // still be that of the old level, so this comes before the level is saved.
        _casesOpen.Save(CasesOpen - Target);
        _level.Save(level + 1);
        GrantLevelReward(reward, level);
        UpdateWindowData();
    }

    private void InitWindow(SpecialDeliveryWindow window)
    {
        window.InitWindow(_bundle.GetItem<SpriteHolderbyId>(SpritesPath));
        // The chances are looked up through the field at call time, because InitPoolData replaces
        // the map later. A level without an entry gives null, and the panel then leaves its
        // chances as they are.
        window.InitInfoPanel(GetCurrentLevel, level => _chanceMap.GetValueOrDefault(level), _maxLevel);
        window.SetUpgradeCallback(UpgradeLevel);
        window.SetOnOpenCallBack(UpdateSoftReward);
        _button?.onClick.Add(window.Activate);
    }

    private void InitPoolData()
    {
        _chanceMap = MapChances(_gameData.SpecialDeliveryPoolData);
        foreach (var entry in _gameData.SpecialDeliveryPoolData)
            _window?.AddInfoCard(entry);
    }

    /// <summary>
    /// Levels past the last keep the last row's MaxOpen: with _maxLevel 20, level 25 reads row 20.
    /// Rewards wrap round instead.
    /// </summary>
    private int GetMaxOpen(int level) => _gameData.SpecialDeliveryLevelData[Math.Clamp(level, 1, _maxLevel)].MaxOpen;

    private void UseCaseOffer(SpecialDeliveryCaseOffer offer)
    {
        _casesOpen.Save(CasesOpen + 1);
        ShowCount();
        // Marked before Save, which copies IsUsed into the snapshot; otherwise the case could be
        // opened again after a restart.
        offer.SetIsUsed(true);
        GrantCaseReward(GetRandomPoolData(), offer.PriceType);
        _window?.UpdateView(offer);
        Save();
    }

    private void UpdateWindowData()
    {
        _window?.UpdateLevel(GetCurrentLevel());
        ShowLevelReward();
        ShowCount();
    }

    private void ShowLevelReward()
    {
        var row = LevelReward;
        // The soft reward is worked out from the investor's mean, so the row's own value is not
        // shown.
        if (row.RewardType == DeliveryRewards.Soft)
            _window?.SetNextLevelRewardInfo(row.RewardType, _currentSoftReward);
        else
            _window?.SetNextLevelRewardInfo(row.RewardType, row.RewardValue);
    }

    private void ShowCount()
    {
        _window?.UpdateOpenCasesCount(CasesOpen, Target);
        _button?.SetCount(CasesOpen, Target);
    }

    private void UpdateSoftReward()
    {
        _currentSoftReward = _investor.GetMeanInvestorReward();
        ShowLevelReward();
        _window?.UpdateSoftInfoCards(_currentSoftReward);
    }

    private void TickTime()
    {
        // A missing stamp counts as a new day. The stamp and the freed cases are saved together,
        // so a restart on the same day does not free them again.
        if (_todayStamp.Value is not { } today || DayChecker.IsNextDayNow(today))
        {
            _todayStamp.Value = GameTime.Now;
            FreeCases();
            Save();
        }

        _window?.UpdateTimer(DayChecker.GetSecondsUntilNextDay);
        _button?.SetIndication(isFree: CanUpgrade || HasUnused(PriceType.FreeTime), isAd: HasUnused(PriceType.ADS));
    }

    private void FreeCases()
    {
        foreach (var offer in _specialDeliveryCases.Where(one => one.IsUsed))
        {
            offer.SetIsUsed(false);
            _window?.UpdateView(offer);
        }
    }

    private bool HasUnused(PriceType priceType)
    {
        foreach (var offer in _specialDeliveryCases)
        {
            if (offer.PriceType == priceType && !offer.IsUsed)
                return true;
        }

        return false;
    }
}
