using DataTool.Play;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Plays the first town as a sensible player would, by taps and drags alone. What he knows is what the windows tell
/// him; whatever doesn't answer him is a fault.
/// </summary>
internal sealed class Player
{
    private const double Patience = 60;
    private const double LookRound = 75;
    private const double NoteEvery = 60;
    private const int MostAtOnce = 12;
    private const int MostFiddles = 3;

    private readonly Headless _game;
    private readonly PlayLog _log;
    private readonly Finger _finger;
    private readonly Dictionary<Type, double> _visited = [];
    private Adviser _adviser = null!;
    private IFactoryController _buildings = null!;
    private IStorageController _storages = null!;
    private ICarsController _cars = null!;
    private IOrdersController _orders = null!;
    private ISoftCurrency _coins = null!;
    private double _nextRound;
    private double _nextNote;
    private int _ways;

    public Player(Headless game, PlayLog log) {
_game = game;
_log = log;
_finger = new(game, log);
}

    /// <summary>How he stood, minute by minute.</summary>
    public List<string> Told { get; } = [];

    /// <summary>From the first picture to the town.</summary>
    public bool Arrive()
    {
        if (!_finger.Until(() => Scenes.Shown<PrivacyWindowView>().Length > 0 || GameState.TownIsSeen, Patience)) return Never("Neither the town nor the privacy statement appeared.");
        if (!GameState.TownIsSeen) _finger.Press(_game.Get<PrivacyWindowView>().AcceptButton.Node);
        if (!_finger.Until(() => GameState.TownIsSeen, Patience)) return Never("The town did not appear.");
        var controllers = _game.Get<CompositionRoot>().Controllers;
        _buildings = controllers.Require<IFactoryController>();
        _storages = controllers.Require<IStorageController>();
        _cars = controllers.Require<ICarsController>();
        _orders = controllers.Require<IOrdersController>();
        _coins = controllers.Require<ISoftCurrency>();
        _adviser = new(controllers.Require<IPrestige>().CurrentPrestige);
        _log.Meet(controllers);
        return true;

        bool Never(string what)
        {
            _log.Blame(what);
            return false;
        }
    }

    public void Play(double minutes)
    {
        for (double end = _log.Time + minutes * 60; _log.Time < end;)
        {
            if (_log.Time >= _nextNote)
            {
                _nextNote += NoteEvery;
                Told.Add($"{(int)_log.Time / 60,3}:{(int)_log.Time % 60:00}  {this}");
                _log.Earned = 0;
            }
            if (!(TidyUp() || ServeClients() || BuyStorage() || Spend() || LookAround())) _finger.Wait(2);
        }
    }

    /// <summary>Serves clients and buys nothing.</summary>
    public void KeepShop(double seconds)
    {
        for (double end = _log.Time + seconds; _log.Time < end;)
        {
            if (!(TidyUp() || ServeClients())) _finger.Wait(2);
        }
    }

    /// <summary>How he stands, in one line.</summary>
    public override string ToString() =>
        $"{Utils.ShortString(_coins.SoftAmount)} coins, {Utils.ShortString(_log.Earned)} earned of {Utils.ShortString(_adviser.Income)} a minute; {string.Join(' ', _buildings.GetCurrentProductionLinesInPrestige().Select(one => one.IsPurchased ? one.CurrentLevel + "/" + one.CurrentGrowthLevel : "-"))}; cars {string.Join('/', Enum.GetValues<CarType>().Select(_cars.GetPurchasedCarsCount))}, grades {string.Join('/', Enum.GetValues<CarType>().Select(_cars.GetDriverLevel))}";

    /// <summary>Windows and rewards that came by themselves.</summary>
    private bool TidyUp()
    {
        if (ViewHolder.GetView<RewardEffectContainer>() is { Showing: true } reward)
        {
            _finger.Touch(reward.BlackBackground.Node);
            _finger.Wait(0.5);
            return true;
        }
        if (ViewHolder.CurrentPanel is not { } window) return false;
        _finger.Wait(1);
        Close(window);
        return true;
    }

    /// <summary>Claims what a client owes, and accepts the best of the new offers.</summary>
    private bool ServeClients()
    {
        if (_orders.OrdersWindow is not { } window || ViewHolder.GetView<OpenOrdersPanelButton>() is not { } open || !_finger.Sees(open.Node)) return false;
        var reward = window.CompletedManualOrder;
var offers = window.NewOrders;
        if (!reward.Node.Active && !offers.Node.Active) return false;
        _finger.Press(open.Node);
        if (!_finger.Until(() => window.Activated, 1))
        {
            _log.Blame("The order storage's window did not open.");
            return true;
        }
        _finger.Wait(0.7);
        Read(window);
        if (reward.Node.ActiveInTree)
        {
            double before = _coins.SoftAmount;
            if (!_finger.Press(reward.ClaimRewardButton.Node)) _log.Blame("The reward of an order can't be reached.");
            else if (_coins.SoftAmount <= before) _log.Blame("An order was claimed and brought no coins.");
            else _log.Note("sold an order");
            _finger.Wait(1);
        }
        if (offers.Node.ActiveInTree)
        {
            int best = Enumerable.Range(0, offers.CurrentOrders.Count).Where(place => offers.CurrentOrders[place].Type != OrderType.VipOrder).MaxBy(place => offers.CurrentOrders[place].SoftCurrencyReward);
            if (!_finger.Touch(offers.OrdersButtons[best].Node)) _log.Blame("A client can't be reached.");
            _finger.Wait(0.3);
            if (offers.CurrentSelectedOrderIndex != best) _log.Blame("A client was tapped and did not come forward.");
            if (!_finger.Press(offers.AcceptOrderButton.Node)) _log.Blame("An offer can't be accepted.");
            else if (offers.Node.ActiveInTree) _log.Blame("An offer was accepted and the clients are still there.");
            else _log.Note("accepted an order");
        }
        Close(window);
        return true;
    }

    private bool BuyStorage()
    {
        if (_storages.OrderStock is not { IsPurchased: false } storage || _coins.SoftAmount < _storages.GetStoragePrice(_storages.OrderStockId)) return false;
        return BuyInTown(storage.View.Node, "the order storage", () => storage.IsPurchased);
    }

    private bool Spend()
    {
        foreach (var building in _buildings.GetCurrentProductionLinesInPrestige()) _adviser.See(building.ID, building.IsPurchased ? building.CurrentLevel : 0, building.CurrentGrowthLevel);
        foreach (var type in Enum.GetValues<CarType>()) _adviser.See(type, _cars.GetPurchasedCarsCount(type), _cars.GetDriverLevel(type));
        _adviser.HasOrderStorage = _storages.OrderStock is { IsPurchased: true };
        if (_adviser.Best(_coins.SoftAmount, IsOnSale) is not { } wish || wish.Price > _coins.SoftAmount) return false;
        if (wish.Deal is Deal.Car or Deal.Training) return BuyInHangar(wish);
        var chosen = _buildings.GetFactoryByID(wish.Id)!;
        return wish.Deal == Deal.Building ? BuyInTown(chosen.View.Node, wish.Id, () => chosen.IsPurchased) : Upgrade(chosen, wish.Deal);
    }

    private bool IsOnSale(Purchase purchase) => purchase.Deal switch
    {
        Deal.Building => _buildings.GetFactoryByID(purchase.Id) is { IsUnlocked: true },
        Deal.Car or Deal.Training => _cars.GetCarManagementBar(_cars.GetCarType(purchase.Id)!.Value) is not null,
        _ => true,
    };

    /// <summary>A tap on what has a price in the town buys it and opens its window.</summary>
    private bool BuyInTown(Node place, string name, Func<bool> isBought)
    {
        if (!_finger.TapInTown(place)) _log.Blame($"There is no way to tap {name}.");
        else if (!_finger.Until(isBought, 1)) _log.Blame($"{name} was tapped with enough coins and not bought.");
        else _log.Note("bought " + name);
        _finger.Wait(2);
        if (ViewHolder.CurrentPanel is { } window) Close(window);
        return true;
    }

    private bool Upgrade(BaseFactory building, Deal deal)
    {
        if (!Visit(building.View.Node, building.ID) || _buildings.GetFactoryWindow(building.ID) is not { } window) return true;
        var button = deal == Deal.Level ? window.UpgradeQualityMoneyButton : window.UpgradeGrowthMoneyButton;
        int Level() => deal == Deal.Level ? building.CurrentLevel : building.CurrentGrowthLevel;
        for (int i = 0; i < MostAtOnce && button.CanPress && button.Node.ActiveInTree; i++)
        {
            int before = Level();
            if (!_finger.Touch(button.Node, hold: i == 3 ? 0.6 : 0)) _log.Blame($"\"{Finger.Name(button.Node)}\" can't be reached.");
            if (Level() == before)
            {
                _log.Blame($"\"{Finger.Name(button.Node)}\" was pressed with enough coins and nothing was bought.");
                break;
            }
            _log.Note(deal == Deal.Level ? "improved " + building.ID : "sped up " + building.ID);
            _finger.Wait(0.15);
            _adviser.See(building.ID, building.CurrentLevel, building.CurrentGrowthLevel);
            if (_adviser.Best(_coins.SoftAmount, IsOnSale) is not { } next || next.Deal != deal || next.Id != building.ID) break;
        }
        Close(window);
        return true;
    }

    private bool BuyInHangar(Purchase wish)
    {
        var type = _cars.GetCarType(wish.Id)!.Value;
        if (ViewHolder.GetView<OpenCarManagementPanelButton>() is { } open && _finger.Press(open.Node)) _finger.Wait(0.5);
        else if (_cars.Hangar is { } hangar) Visit(hangar.Node, "the hangar");
        if (_cars.ManagementPanel is not { Activated: true } window || _cars.GetCarManagementBar(type) is not { } bar)
        {
            _log.Blame("The hangar's window did not open.");
            return true;
        }
        int Owned() => wish.Deal == Deal.Car ? _cars.GetPurchasedCarsCount(type) : _cars.GetDriverLevel(type);
        int before = Owned();
        var button = wish.Deal == Deal.Car ? bar.PurchaseButton : bar.UpgradeButton;
        if (!_finger.Reveal(button.Node)) _log.Blame($"\"{Finger.Name(button.Node)}\" of {type} can't be reached.");
        else
        {
            _finger.Touch(button.Node);
            if (!_finger.Until(() => Owned() != before, 1)) _log.Blame($"\"{Finger.Name(button.Node)}\" of {type} was pressed with enough coins and nothing was bought.");
            else _log.Note((wish.Deal == Deal.Car ? "bought a " : "trained drivers of ") + type);
        }
        Close(window);
        return true;
    }

    /// <summary>Now and then he opens whatever he hasn't seen for a while.</summary>
    private bool LookAround()
    {
        if (_log.Time < _nextRound) return false;
        _nextRound = _log.Time + LookRound;
        var buttons = Scenes.Shown<BaseButton>().Where(button => button is OpenPanelButton or OpenSettingsButton && button.CanPress && _finger.Sees(button.Node));
        if (buttons.MinBy(button => _visited.GetValueOrDefault(button.GetType())) is not { } open) return false;
        _visited[open.GetType()] = _log.Time;
        _finger.Press(open.Node);
        _finger.Wait(0.7);
        if (ViewHolder.CurrentPanel is not { } window) _log.Blame($"\"{Finger.Name(open.Node)}\" opened nothing.");
        else
        {
            Read(window);
            Fiddle(window);
            if (window.Activated) Close(window);
        }
        return true;
    }

    /// <summary>Presses a few things that cost nothing, just to see what they do.</summary>
    private void Fiddle(PanelBase window)
    {
        for (int i = 0; i < MostFiddles && window.Activated && ViewHolder.CurrentPanel == window; i++)
        {
            Button[] free = [.. window.Node.AllBelow<Button>(false).Where(button => button.Interactable && button != window.CloseButton && button.Node.Get<BaseMoneyButton>() is null && button.Node.Get<OrderButton>() is not { Chosen.Active: true } && _finger.Sees(button.Node))];
            if (free.Length == 0) return;
            var chosen = free[Dice.Int(0, free.Length)];
            _finger.Press(chosen.Node);
            _finger.Wait(0.5);
        }
    }

    /// <summary>Taps a place whose window should open.</summary>
    private bool Visit(Node place, string name)
    {
        if (!_finger.TapInTown(place)) _log.Blame($"There is no way to tap {name}.");
        else if (!_finger.Until(() => ViewHolder.CurrentPanel is not null, 1)) _log.Blame($"{name} was tapped and no window opened.");
        else
        {
            _finger.Wait(0.5);
            Read(ViewHolder.CurrentPanel!);
            return true;
        }
        return false;
    }

    private void Read(PanelBase window)
    {
        foreach (string fault in Ui.Faults(window.Node)) _log.Blame(window.GetType().Name + ": " + fault);
    }

    /// <summary>By its cross, by a tap beside it and by the key in turn, as far as it has them.</summary>
    private void Close(PanelBase window)
    {
        string name = window.GetType().Name;
        for (int tries = 0; tries < 4 && window.Activated; tries++)
        {
            switch (_ways++ % 3)
            {
                case 0 when window.CloseButton is { } cross:
                    if (!_finger.Touch(cross.Node)) _log.Blame($"The cross of {name} can't be reached.");
                    break;
                case 1 when window.ClosingByClickAway:
                    _finger.Tap(new(Screen.Width * 0.5f, Screen.Height * 0.995f));
                    break;
                default:
                    _game.Host.Press(Key.Escape);
                    break;
            }
            _finger.Until(() => !window.Activated, 1);
        }
        if (!window.Activated) return;
        _log.Blame(name + " can't be closed.");
        window.CloseInstant(); // or he would play no further
        _finger.Wait(0.5);
    }
}
