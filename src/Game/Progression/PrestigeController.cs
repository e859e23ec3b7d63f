/*
 * Keeps the player's city for one run and answers what it offers: its modifiers, the price of the
 * next city and whether a resource is made there. The constructor fixes the city number,
 * GetControllers places its world, AcquireDatabase and AcquireGameData supply flags and rows, and
 * Init pays the starting money once per city. OnNextPrestige clears the first-visit flag and tells
 * the listeners, so that the next Init counts as a first visit. CurrentPrestige doesn't change
 * during the life of an instance; a number saved later counts for the next one.
 */
using Engine;

namespace Game;

/// <summary>
/// The row of cities. Places the world of the city that the player is in, and gives him his first money there.
/// </summary>
[Unbuilt]
public sealed class PrestigeController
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
    /// Answers of FindCity by resource id. They can be kept because CurrentPrestige is fixed; an
    /// unknown id is kept too, so its error is logged once.
    /// </summary>
    private readonly Dictionary<string, (bool Available, int City)> _prestigeResourceMap = [];
    private readonly DbValue<int> _currentPrestigeDBValue;
    private DbValue<bool> _firstPrestigeInit = null!;
    private DbValue<bool> _prestigeModCheatEnabled = null!;
    /// <summary>
    /// Until AcquireDatabase this is null and IsNextPrestigePending answers false. OnNextPrestige
    /// and FullReset rely on it and must come later.
    /// </summary>
    private DbValue<bool>? _isNextPrestigePending;
    private StringKeyArray<PrestigeData> _prestiges = new([]);
    private ISoftCurrency _softCurrency = null!;
    private IAnalyticsController _analytics = null!;
    private IResourceController _resources = null!;
    private IOnPrestigeChange[] _listeners = [];

    /// <summary>
    /// A static value outlives the instance, so Host is given an action that puts it back to 1.
    /// </summary>
    static PrestigeController() => Host.Fresh(() => GetCurrentPrestige = 1);

    public PrestigeController(DbValue<int> currentPrestige)
    {
        _currentPrestigeDBValue = currentPrestige;
        CurrentPrestige = GetCurrentPrestige = currentPrestige.Value;
    }

    /// <summary>On the first visit of a city.</summary>
    public event Action? OnPrestigeChengedEvent;
    public event Action<int> PrestigePurchased
    {
        add { }
        remove { }
    }

    /// <summary>The same for those who stand outside the controllers.</summary>
    public static int GetCurrentPrestige { get; private set; } = 1;

    public Type ContainerType => typeof(PrestigeDataConteiner);
    public int CurrentPrestige { get; }

    /// <summary>One row stands for no further city.</summary>
    public int MaxPrestige => _prestiges.Length - 1;
    public int GetPrestigeMod => _prestigeModCheatEnabled.Value ? 1 : _prestiges[CurrentPrestige].ModLocation;
    /// <summary>
    /// Unlike GetPrestigeMod, this gives -1 for a city without a row.
    /// </summary>
    public int GetPrestigeModShow =>
        _prestiges.ContainsIndex(CurrentPrestige) ? _prestiges[CurrentPrestige].ModShow : -1;
    /// <summary>
    /// In city 3 this is the price in row 4; in the last city there is nothing further to buy, told
    /// by -1.
    /// </summary>
    public double NextTierSoftCurrencyCost =>
        CurrentPrestige < MaxPrestige ? _prestiges[CurrentPrestige + 1].PriceSoft : -1;
    public bool IsFinishPrestigePanelActive => false;
    public bool IsNextPrestigePending => _isNextPrestigePending is { Value: true };

    public void GetControllers(IGetController getHolder)
    {
        // first of all: the views of the world must be there when other controllers look for them
        if (
            ViewHolder.GetView<PrestigeHolder>() is { } holder
            && getHolder.Require<IBundleController>().GetPrestigePrefabHolder()?.GetPrestigeLevelPrefab(CurrentPrestige)
                is { } world
        )
            holder.LoadPrestigeView(world);
        else
            Log.Error("Error loading prestige");
        // A missing world is only logged; the controllers are still gathered, as Init and
        // OnNextPrestige need them.
        _softCurrency = getHolder.Require<ISoftCurrency>();
        _analytics = getHolder.Require<IAnalyticsController>();
        _resources = getHolder.Require<IResourceController>();
        _listeners = getHolder.GetControllers<IOnPrestigeChange>();
    }

    public void AcquireDatabase(IDataBase db)
    {
        _firstPrestigeInit = new(db, "FirstInit");
        _prestigeModCheatEnabled = new(db, "PrestigeCheatEnabled");
        _isNextPrestigePending = new(db, "IsNextPrestigePending");
    }

    public void AcquireGameData(IPartialGameDataContainer container) =>
        _prestiges = ((PrestigeDataConteiner)container).Prestiges;

    public void ReceiveSubscriberObject(IUpdateSubscription subscriptionObject) { }

    public void Init()
    {
        // The saved flag keeps a restart in the same city from paying the starting money and
        // reporting the visit again.
        if (_firstPrestigeInit.Value)
            return;
        _softCurrency.AddSoft(_prestiges[CurrentPrestige].StartingSoftCurrency);
        _firstPrestigeInit.Save(true);
        _analytics.OnPrestige(CurrentPrestige, true);
        OnPrestigeChengedEvent?.Invoke();
    }

    public void PostInit() { }

    /// <summary>Completes a move that is paid for: the old city is forgotten.</summary>
    public void OnNextPrestige(bool reloadScene)
    {
        _firstPrestigeInit.Save(false);
        foreach (var listener in _listeners)
            listener.OnPrestigeChange();
        // Comes after the listeners: should one of them throw, the move still counts as pending.
        _isNextPrestigePending!.Save(false);
        if (reloadScene)
            GameController.ReloadScene();
    }

    public void ActivatePrestigePanel() { }

    public bool IsResourceAvailableOnCurrentPrestige(string resourceId, out int availableAtPrestigeNum)
    {
        if (!_prestigeResourceMap.TryGetValue(resourceId, out var answer))
            _prestigeResourceMap[resourceId] = answer = FindCity(resourceId);
        availableAtPrestigeNum = answer.City;
        return answer.Available;
    }

    public void FullReset()
    {
        _currentPrestigeDBValue.Save(1);
        _firstPrestigeInit.Reset();
        _isNextPrestigePending!.Save(false);
        _prestigeModCheatEnabled.Save(false);
    }

    public void OnSoftCurrencyChanged(double amount) { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public void Dispose() => GetCurrentPrestige = 1;

    /// <summary>The first city from here on that makes it, or the number after the last one.</summary>
    private (bool Available, int City) FindCity(string resourceId)
    {
        if (_resources.GetDataById(resourceId) is not { } resource)
        {
            Log.Error("Couldn't find resource data for " + resourceId);
            return (false, -1);
        }
        // Available means that the search ends where it began. If city 2 reaches ResSeq 10 and
        // city 3 reaches 20, then from city 2 a resource with 8 gives (true, 2) and one with 15
        // gives (false, 3). When no row reaches it, the loop stops at the first number without a
        // row.
        int city = CurrentPrestige;
        while (_prestiges.ContainsIndex(city) && _prestiges[city].MaxResSeq < resource.ResSeq)
            city++;
        return (city == CurrentPrestige && _prestiges.ContainsIndex(city), city);
    }
}
