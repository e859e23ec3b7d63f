using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Plays as a sensible player would, by taps and drags alone. What he knows is what the windows tell
/// him; whatever doesn't answer him is a fault.
/// </summary>
internal sealed class Player
{
    private const double Patience = 60;
    private const double NoteEvery = 60;
    private const double Reaction = 0.2; // seconds until he has seen what a window uncovered
    private const int MostSheets = 3;
    private const int TicketsForBoxes = 3;

    private readonly Headless _game;
    private IFactoryController _buildings = null!;
    private ICarsController _cars = null!;
    private ISoftCurrency _coins = null!;
    private Activity[] _activities = [];
    private double _nextNote;
    private int _ways;

    public Player(Headless game, PlayLog log)
    {
        _game = game;
        Log = log;
        Finger = new(game, log);
    }

    /// <summary>He has come to the next town: whoever watched the old one begins anew.</summary>
    public event Action? Moved;

    /// <summary>After every start and every move.</summary>
    public event Action? Arrived;

    public Habit Habit { get; init; } = Habit.Curious;

    /// <summary>He has looked at a bubble or a hand, and is about to tap.</summary>
    public event Action<StepBase>? Pondered;

    /// <summary>For measurements of one town.</summary>
    public bool StaysInTown { get; init; }

    /// <summary>For pictures of every lesson: one that he has anticipated would not come any more.</summary>
    public bool WaitsForLessons { get; init; }
    public PlayLog Log { get; }
    public Finger Finger { get; }
    public IGetController Town { get; private set; } = null!;
    public Adviser Adviser { get; private set; } = null!;

    /// <summary>He takes what a video would bring: he watches it, or is spared it, or has a ticket to spare.</summary>
    public bool TakesVideoOffers => CanDoVideos(TicketsForBoxes);

    /// <summary>A box of cards is worth his last ticket.</summary>
    public bool TakesVideoBoxes => CanDoVideos(0);

    public bool Pays => Town.Require<IPrestige>().CurrentPrestige >= Habit.PaysFromTown;

    /// <summary>A reward lies over everything until it is tapped.</summary>
    public static bool SeesReward => ViewHolder.GetView<RewardEffectContainer>() is { Showing: true };

    /// <summary>How he stood, minute by minute.</summary>
    public List<string> Told { get; } = [];

    /// <summary>Not if it means a video that he wouldn't watch.</summary>
    public bool WouldPress(Node button) => TakesVideoOffers || button.Get<RewardAdButton>() is null;

    /// <summary>He leaves alone what this lesson is about.</summary>
    public bool Awaits(TutorialStep lesson) =>
        WaitsForLessons && !Town.Require<ITutorialController>().IsTutorialFinished(lesson);

    /// <summary>From the first picture to the town.</summary>
    public bool Arrive()
    {
        if (!Finger.Until(() => Scenes.Shown<PrivacyWindowView>().Length > 0 || GameState.TownIsSeen, Patience))
            return Never("Neither the town nor the privacy statement appeared.");
        if (!GameState.TownIsSeen)
            Finger.Press(_game.Get<PrivacyWindowView>().AcceptButton.Node);
        if (!Finger.Until(() => GameState.TownIsSeen, Patience))
            return Never("The town did not appear.");
        Town = _game.Get<CompositionRoot>().Controllers;
        _buildings = Town.Require<IFactoryController>();
        _cars = Town.Require<ICarsController>();
        _coins = Town.Require<ISoftCurrency>();
        Adviser = new(Town, movesOn: !StaysInTown, Habit);
        Log.Meet(Town);
        _activities = [.. Discovery.All<Activity>(this).OrderBy(activity => activity.Priority)];
        Arrived?.Invoke();
        return true;

        bool Never(string what)
        {
            Log.Blame(what);
            return false;
        }
    }

    /// <summary>Presses what ends this town, and finds his feet in the next.</summary>
    public void MoveBy(Node button)
    {
        int next = Town.Require<IPrestige>().CurrentPrestige + 1;
        var root = _game.Get<CompositionRoot>();
        Log.Leave();
        Finger.Touch(button);
        if (!Finger.Until(() => root.Gone, Patience) || !Arrive() || Town.Require<IPrestige>().CurrentPrestige != next)
            throw new Refusal(string.Join('\n', [.. Log.Faults, $"The farewell did not lead to town {next}."]));

        Log.Note("moved to town " + next);
        Moved?.Invoke();
    }

    public void Play(double minutes)
    {
        double end = Log.Time + minutes * 60;
        PlayUntil(() => Log.Time >= end);
    }

    /// <summary>It is asked between two activities.</summary>
    public void PlayUntil(Func<bool> isOver)
    {
        while (!isOver())
        {
            if (Log.Time >= _nextNote)
            {
                _nextNote += NoteEvery;
                Told.Add($"{(int)Log.Time / 60, 3}:{(int)Log.Time % 60:00}  {this}");
                Log.Earned = 0;
            }
            DoSomething(Priority.Leisure);
        }
    }

    /// <summary>Serves clients and buys nothing.</summary>
    public void KeepShop(double seconds)
    {
        for (double end = Log.Time + seconds; Log.Time < end; )
        {
            DoSomething(Priority.Clients);
        }
    }

    /// <summary>How he stands, in one line.</summary>
    public override string ToString() =>
        $"{Utils.ShortString(_coins.SoftAmount)} coins, {Utils.ShortString(Log.Earned)} earned of {Utils.ShortString(Adviser.Income)} a minute; {string.Join(' ', _buildings.GetCurrentProductionLinesInPrestige().Select(one => one.IsPurchased ? one.CurrentLevel + "/" + one.CurrentGrowthLevel : "-"))}; cars {string.Join('/', Enum.GetValues<CarType>().Select(_cars.GetPurchasedCarsCount))}, grades {string.Join('/', Enum.GetValues<CarType>().Select(_cars.GetDriverLevel))}";

    /// <summary>A tap on what has a price in the town buys it and opens its window.</summary>
    public bool BuyInTown(Node place, string name, Func<bool> isBought)
    {
        if (!Finger.TapInTown(place))
            BlameOutOfReach(name);
        else if (!Finger.Until(isBought, 1))
            Log.Blame($"{name} was tapped with enough coins and not bought.");
        else
            Log.Note("bought " + name);
        Finger.Wait(2);
        if (ViewHolder.CurrentPanel is { } window)
            Close(window);
        return true;
    }

    /// <summary>Taps a place whose window should open.</summary>
    public bool Visit(Node place, string name)
    {
        if (!Finger.TapInTown(place))
            BlameOutOfReach(name);
        else if (!Finger.Until(() => ViewHolder.CurrentPanel is not null, 1))
            Log.Blame($"{name} was tapped and no window opened.");
        else
        {
            Finger.Wait(0.5);
            Read(ViewHolder.CurrentPanel!);
            return true;
        }
        return false;
    }

    public void Ponder(StepBase step) => Pondered?.Invoke(step);

    public void Read(PanelBase window)
    {
        foreach (string fault in Ui.Faults(window.Node))
            Log.Blame(window.GetType().Name + ": " + fault);
    }

    /// <summary>Nobody is to blame if a reward or another window than the expected one came in between.</summary>
    public void BlameUnlessDisturbed(PanelBase? expected, string fault)
    {
        if (ViewHolder.CurrentPanel == expected && !SeesReward)
            Log.Blame(fault);
    }

    /// <summary>By its cross, by a tap beside it and by the key in turn, as far as it has them.</summary>
    public void Close(PanelBase window)
    {
        string name = window.GetType().Name;
        for (int tries = 0; tries < 4 && window.Activated; tries++)
        {
            if (SeesReward || ViewHolder.CurrentPanel != window && ViewHolder.Contains(window))
                return; // what lies over it has the next turn
            switch (_ways++ % 3)
            {
                case 0 when window.CloseButton is { } cross:
                    PressCross(window, cross);
                    break;
                case 1 when window.ClosingByClickAway:
                    Finger.Tap(new(Screen.Width * 0.5f, Screen.Height * 0.995f));
                    break;
                default:
                    _game.Host.Press(Key.Escape);
                    break;
            }
            Finger.Until(() => !window.Activated, 1);
        }
        if (!window.Activated)
        {
            Finger.Wait(Reaction);
            return;
        }
        Log.Blame(name + " can't be closed.");
        window.CloseInstant(); // or he would play no further
        Finger.Wait(0.5);
    }

    private void BlameOutOfReach(string name) =>
        Log.Blame(
            $"There is no way to tap {name}. In the middle of the screen lies {Finger.At(new(Screen.Width / 2f, Screen.Height / 2f))}."
        );

    private bool CanDoVideos(int keptTickets) =>
        Habit.WatchesVideos || !AdController.AdsEnabled || Town.Require<IAdSkipTickets>().TicketCount > keptTickets;

    /// <summary>Sheets of the window may lie over its cross: the key closes them one by one, and the window stays.</summary>
    private void PressCross(PanelBase window, Button cross)
    {
        string cover = "";
        for (int sheets = 0; sheets <= MostSheets && ViewHolder.CurrentPanel == window; sheets++)
        {
            if (Finger.Touch(cross.Node) || SeesReward)
                return;
            cover = Finger.Over(cross.Node);
            if (Finger.Until(() => Finger.Sees(cross.Node), 1))
                continue; // it was still sliding in
            _game.Host.Press(Key.Escape);
            Finger.Wait(0.5);
        }
        if (cover != "" && (ViewHolder.CurrentPanel == window || !ViewHolder.Contains(window)))
            Log.Blame($"The cross of {window.GetType().Name} lies under {cover}.");
    }

    /// <summary>The most pressing thing that can be done now, down to that priority. If there is none, he waits.</summary>
    private void DoSomething(Priority least)
    {
        var tutorial = Town.Require<ITutorialController>();
        Finger.IsInterrupted = tutorial.IsTutorialInProgress ? null : () => tutorial.IsTutorialInProgress;
        try
        {
            Finger.Wait(Habit.Hesitation);
            if (!_activities.TakeWhile(activity => activity.Priority <= least).Any(activity => activity.TryDo()))
                Finger.Wait(2);
        }
        catch (InterruptedException)
        {
            // what came between has the next turn
        }
        finally
        {
            Finger.IsInterrupted = null;
        }
    }
}
