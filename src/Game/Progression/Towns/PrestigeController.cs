/*
 * Keeps the number of the player's town, starts him off there and answers what the town
 * multiplies, costs and offers. CurrentPrestige is read once in the constructor, so
 * UpgradePrestige changes only the saved number and sets the pending flag. OnNextPrestige then
 * clears the first-visit flag, tells the listeners, drops the pending flag and may reload the
 * scene; an Init that finds the first-visit flag unset pays the starting money through Settle.
 * GetControllers has to run before AcquireDatabase, and the game data has to be there before Init.
 */
using Engine;

namespace Game;

/// <summary>The row of cities. Gives the player his first money in each.</summary>
public sealed partial class PrestigeController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        IPostInit,
        IFullReset,
        IUpdateSubscriber,
        ISoftCurrencyChangedListener,
        ITutorialControl,
        IPrestige,
        IDisposable
{
    /// <summary>
    /// Index of the row that InitViews shows as the next town when the player is in the last one.
    /// </summary>
    private const int NoFurtherTown = -1;
    private const int GiftSlot = 6;

    /// <summary>
    /// Answers of FindCity by resource id. They can be kept because CurrentPrestige does not change
    /// during the object's life; a failed lookup is kept too, so its error is logged once per id.
    /// </summary>
    private readonly Dictionary<string, (bool Available, int City)> _prestigeResourceMap = [];
    private readonly DbValue<int> _currentPrestigeDBValue;
    private DbValue<bool> _firstPrestigeInit = null!;
    private DbValue<bool> _prestigeModCheatEnabled = null!;
    private DbValue<bool>? _isNextPrestigePending;
    private StringKeyArray<PrestigeData> _prestiges = new([]);
    private ISoftCurrency _softCurrency = null!;
    private IAnalyticsController _analytics = null!;
    private IResourceController _resources = null!;
    private IGetController _controllers = null!;
    private IPlayerTasks _tasks = null!;
    private IUpdateSubscription _calls = null!;
    private PrestigeGift _gift = null!;
    private IOnPrestigeChange[] _listeners = [];

    static PrestigeController() => Host.Fresh(() => GetCurrentPrestige = 1);

    public PrestigeController(DbValue<int> currentPrestige)
    {
        _currentPrestigeDBValue = currentPrestige;
        // Copied, not linked: a later Save on the value leaves both numbers as they are, and the
        // purchase relies on that to keep this town running until the move is completed.
        CurrentPrestige = GetCurrentPrestige = currentPrestige.Value;
    }

    /// <summary>On the first visit of a city.</summary>
    public event Action? OnPrestigeChengedEvent;

    /// <summary>The town's number, for those who stand outside the controllers.</summary>
    public static int GetCurrentPrestige { get; private set; } = 1;

    public Type ContainerType => typeof(PrestigeDataConteiner);
    public int CurrentPrestige { get; }

    /// <summary>One row stands for no further city.</summary>
    public int MaxPrestige => _prestiges.Length - 1;

    /// <summary>For trying things out: no town multiplies anything.</summary>
    public bool IsPrestigeCheatEnabled
    {
        get => _prestigeModCheatEnabled.Value;
        set => _prestigeModCheatEnabled.Save(value);
    }

    /// <summary>
    /// The cheat affects this multiplier only; GetPrestigeModShow still gives the town's own
    /// figure, or -1 where the town has no row.
    /// </summary>
    public int GetPrestigeMod => IsPrestigeCheatEnabled ? 1 : _prestiges[CurrentPrestige].ModLocation;
    public int GetPrestigeModShow =>
        _prestiges.ContainsIndex(CurrentPrestige) ? _prestiges[CurrentPrestige].ModShow : -1;
    /// <summary>
    /// Any balance is at least -1, so comparing with the price is not enough: callers also have to
    /// check that there is a further town.
    /// </summary>
    public double NextTierSoftCurrencyCost =>
        CurrentPrestige < MaxPrestige ? _prestiges[CurrentPrestige + 1].PriceSoft : -1;

    public void GetControllers(IGetController getHolder)
    {
        _softCurrency = getHolder.Require<ISoftCurrency>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _resources = getHolder.Require<IResourceController>();
        _tasks = getHolder.Require<IPlayerTasks>();
        _listeners = getHolder.GetControllers<IOnPrestigeChange>();
        _controllers = getHolder;
        _window = ViewHolder.GetView<PrestigeWindow>();
        _finishPanel = ViewHolder.GetView<FinishPrestigePanel>();
        _openButton = ViewHolder.GetView<OpenPrestigeButton>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _firstPrestigeInit = new(db, "FirstInit");
        _prestigeModCheatEnabled = new(db, "PrestigeCheatEnabled");
        // Has to be set before the gift is made, as IsNextPrestigePending reads it. While a move
        // is pending, the first-visit flag still speaks for the town being left and so proves
        // nothing about a gift.
        _isNextPrestigePending = new(db, SavedTown.IsMovePendingKey);

        // a save that has settled here and knows nothing of gifts has had its gift
        _gift = new(
            _controllers,
            db,
            CurrentPrestige,
            isGivenUnlessSaved: _firstPrestigeInit.Value && !IsNextPrestigePending
        );
    }

    public void AcquireGameData(IPartialGameDataContainer container) =>
        _prestiges = ((PrestigeDataConteiner)container).Prestiges;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) => _calls = subscriptionObject;

    public void Init()
    {
        InitViews();
        // The flag is saved, so the starting money is paid on the first start in a town and not on
        // later ones.
        if (!_firstPrestigeInit.Value)
            Settle();
        InitButton();
        if (_gift.IsDue)
            _controllers.Require<IWelcomeReward>().SetOnTakenOrSkipped(GiftSlot, GiveGift);
    }

    /// <summary>The move's task may begin while no coin comes in.</summary>
    public void PostInit()
    {
        // The purchase stays locked while the move's task is inactive, so the dots are worked out
        // again, with the coins then held, once it leaves that state.
        if (_tasks.GetPurchasePrestigeTask() is { } move)
            _calls.On(
                () => move.CurrentState != PlayerTaskState.Inactive,
                () => OnSoftCurrencyChanged(_softCurrency.SoftAmount),
                once: true
            );
    }

    public bool IsResourceAvailableOnCurrentPrestige(string resourceId, out int availableAtPrestigeNum)
    {
        if (!_prestigeResourceMap.TryGetValue(resourceId, out var answer))
            _prestigeResourceMap[resourceId] = answer = FindCity(resourceId);
        availableAtPrestigeNum = answer.City;
        return answer.Available;
    }

    /// <summary>Begins a new game.</summary>
    public void FullReset()
    {
        _controllers.Require<IGameSaver>().FullResetAll();
        GameController.ReloadScene();
    }

    /// <summary>
    /// Reached only through an IFullReset reference; a call on the class itself takes the public
    /// method, which resets the whole game and reloads. This one just puts back the values saved
    /// here, and CurrentPrestige keeps its old number until a new controller is made.
    /// </summary>
    void IFullReset.FullReset()
    {
        _currentPrestigeDBValue.Save(1);
        _firstPrestigeInit.Reset();
        _isNextPrestigePending!.Save(false);
        IsPrestigeCheatEnabled = false;
        _gift.Reset();
    }

    /// <summary>
    /// The static number outlives this object, so it goes back to the first town here.
    /// </summary>
    public void Dispose() => GetCurrentPrestige = 1;

    private void Settle()
    {
        _softCurrency.AddSoft(_prestiges[CurrentPrestige].StartingSoftCurrency);
        _firstPrestigeInit.Save(true);
        _analytics.OnPrestige(CurrentPrestige, true);
        OnPrestigeChengedEvent.Tell();
    }

    private void GiveGift(bool isFirstPass, Action next)
    {
        // Asked again because the callback comes later than the check in Init. Either way next has
        // to be passed on or called, or whatever waits for it would not go on.
        if (_gift.IsDue)
            _gift.GiveReward(_prestiges[CurrentPrestige], _calls, next);
        else
            next();
    }

    /// <summary>The first city from here on that makes it, or the number after the last one.</summary>
    private (bool Available, int City) FindCity(string resourceId)
    {
        if (_resources.GetDataById(resourceId) is not { } resource)
        {
            Log.Error("Couldn't find resource data for " + resourceId);
            return (false, -1);
        }
        int city = CurrentPrestige;
        // A town makes a resource if its MaxResSeq is at least the resource's ResSeq. From town 2,
        // with limits of 20 there and 35 in town 3, a ResSeq of 30 gives (false, 3), while 20
        // gives (true, 2).
        while (_prestiges.ContainsIndex(city) && _prestiges[city].MaxResSeq < resource.ResSeq)
            city++;
        // The second check matters when the current town has no row: the loop then stops at once,
        // and the town must not pass for one that makes the resource.
        return (city == CurrentPrestige && _prestiges.ContainsIndex(city), city);
    }
}
