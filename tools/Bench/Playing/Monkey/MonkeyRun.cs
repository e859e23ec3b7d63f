/*
 * Lets a monkey and a player take turns on the same game until the minutes are used up or
 * something breaks. Each round fills the pockets, gives the monkey its turn, then hands over to
 * the player, who must buy something and end up in a town that nothing locks. Faults is the common
 * brake: the log's listener, the wallet check and the handover write to it, and the loops stop
 * once it holds an entry. As the town may be reloaded at almost any moment, the player's town is
 * compared with the running one and met anew by Arrive.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>One game in the monkey's hands. It ends at the first fault, and tells what was done just before.</summary>
internal sealed class MonkeyRun
{
    private const double Turn = 120; // seconds
    private const double Patience = 600; // seconds; a lesson may come first
    private const double Step = 1.2; // seconds
    /// <summary>
    /// Crystals and points get the whole of it in each round, truck parts a tenth (15) and coupons
    /// a third (50).
    /// </summary>
    private const int Pocket = 150;
    private const string Giver = "bench";

    private readonly Headless _game;
    private readonly Player _player;
    private readonly Monkey _monkey;
    /// <summary>
    /// Taken before the monkey can resize anything, so that HandOver can give the player the screen
    /// he began with.
    /// </summary>
    private readonly (int Width, int Height) _size = (Screen.Width, Screen.Height);

    public MonkeyRun(Headless game, int seed)
    {
        _game = game;
        _player = new(game, new(game));
        _monkey = new(game, _player, seed);
    }

    public int Acts { get; private set; }
    public List<string> Faults { get; } = [];

    /// <summary>Single taps of the player that went amiss. After the monkey, windows open under his finger.</summary>
    public List<string> Remarks => _player.Log.Faults;

    /// <summary>
    /// Null also while a reload is under way, so HasTownGone holds from the moment the old town
    /// stops until Arrive has met the new one.
    /// </summary>
    private static IGetController? RunningTown =>
        Scenes.Find<CompositionRoot>() is { IsRunning: true } root ? root.Controllers : null;

    /// <summary>An absence that the monkey brought about may reload it only now.</summary>
    private bool HasTownGone => RunningTown != _player.Town;

    /// <summary>
    /// Only the monkey's turns count towards the minutes: 5 minutes are 300 seconds, so rounds
    /// begin at 0, 120 and 240, and the player's share comes on top.
    /// </summary>
    public void Play(double minutes)
    {
        // Listens before the first start, so that errors during it count too. A failed start
        // leaves a fault, which keeps the loop from touching a town that was never met.
        Log.Written.Add(HearError);
        Arrive();
        for (double time = 0; time < minutes * 60 && Faults.Count == 0; time += Turn)
        {
            FillPockets(_player.Town);
            LetMonkeyPlay();
            if (Faults.Count == 0)
                HandOver();
        }
        Log.Written.Remove(HearError);
        if (Faults.Count > 0)
            Faults.Add("The monkey's last acts: " + _monkey.Trail);
    }

    /// <summary>So that its clicks reach what lies behind a price.</summary>
    private static void FillPockets(IGetController town)
    {
        town.Require<IHardCurrency>().AddHardCurrency(Giver, Giver, Giver, Pocket, Giver);
        town.Require<IManagerPointCurrency>().AddManagerPointCurrency(Giver, Giver, Giver, Pocket, Giver);
        town.Require<ITruckPartsResourceCurrency>().AddTruckPartsCurrency(Giver, Giver, Giver, Pocket / 10, Giver);
        town.Require<ITacticsCouponsCurrency>().AddTacticsCoupons(Giver, Giver, Giver, Pocket / 3, Giver);
    }

    /// <summary>
    /// A fingerprint of what can be bought: a building at level 12 with growth level 3 gives 15,
    /// and a newly purchased one adds a number. Coins are left out, so that income alone never
    /// looks like a purchase.
    /// </summary>
    private static string Holdings(IGetController town)
    {
        var cars = town.Require<ICarsController>();
        var buildings = town.Require<IFactoryController>()
            .GetCurrentProductionLinesInPrestige()
            .Where(building => building.IsPurchased);
        return string.Join(
            ' ',
            [
                .. buildings.Select(building => building.CurrentLevel + building.CurrentGrowthLevel),
                .. Enum.GetValues<CarType>().Select(cars.GetDriverLevel),
                cars.TotalCars,
            ]
        );
    }

    private static bool IsQuiet(IGetController town) =>
        ViewHolder.CurrentPanel is null
        && !town.Require<ITutorialController>().IsTutorialInProgress
        && !town.Require<ILootboxes>().IsOpening;

    /// <summary>
    /// The first lock that applies is named, and null means that none does. HandOver asks this both
    /// to see whether the town has recovered and to explain why it hasn't.
    /// </summary>
    private static string? StayingLock(IGetController town) =>
        ViewHolder.AdActive ? "A video counts as showing."
        : BaseButton.PressedNow.Exists() ? $"\"{Finger.Name(BaseButton.PressedNow.Node)}\" locks all other buttons."
        : town.Require<IGamePaused>().IsPaused ? "The game counts as paused."
        : Clock.Scale != 1 ? $"Time runs at {Clock.Scale}."
        : Scenes.Shown<OpenSettingsButton>().Length == 0 || Scenes.Shown<OpenStatsButton>().Length == 0
            ? "The HUD is hidden."
        : Scenes.Shown<IncomeView>().Length == 0 ? "The counters are hidden."
        : null;

    private void HearError(LogLine line)
    {
        // Only the first error is kept, as those that follow may be mere consequences of it.
        if (line.Level >= LogLevel.Error && Faults.Count == 0)
            Faults.Add($"The log says: {line.Text} {line.Exception}");
    }

    private bool Arrive()
    {
        bool hasArrived = _player.Arrive();
        if (!hasArrived)
            Faults.Add("The game did not start.");
        return hasArrived;
    }

    private void LetMonkeyPlay()
    {
        // Without a town the player's log stops its time and its checks for silence; Arrive starts
        // them again through Meet.
        _player.Log.Leave(); // towns come and go now
        for (double time = 0; time < Turn && Faults.Count == 0; Acts++)
        {
            // The turn is measured by the game's own clock: an act that moves it on by 300 seconds
            // uses up the whole turn of 120.
            double before = Clock.RealNow;
            _monkey.Act();
            time += Math.Max(0, Clock.RealNow - before); // a kill sets it back
            if (RunningTown is { } town)
                CheckWallet(town);
        }
    }

    private void CheckWallet(IGetController town)
    {
        (string Name, double Amount)[] wallet =
        [
            ("coins", town.Require<ISoftCurrency>().SoftAmount),
            ("crystals", town.Require<IHardCurrency>().HardCurrBalance),
            ("points", town.Require<IManagerPointCurrency>().MangerPointBalance),
            ("bolts", town.Require<ITruckPartsResourceCurrency>().ResourceCurrencyAmount),
            ("coupons", town.Require<ITacticsCouponsCurrency>().TacticsCouponsAmount),
            ("tickets", town.Require<IAdSkipTickets>().TicketCount),
        ];
        // The small margin forgives rounding: -0.005 passes, -0.02 is a fault, and so is a number
        // that isn't finite.
        foreach (var (name, amount) in wallet.Where(one => !double.IsFinite(one.Amount) || one.Amount < -0.01))
            Faults.Add($"The player has {amount} {name}.");
    }

    private void HandOver()
    {
        _game.Host.Resize(_size.Width, _size.Height);
        SeeOutSheets();
        if (!Arrive())
            return;

        var town = _player.Town;
        // Taken only after the monkey is done and the town is met, so that the monkey's purchases
        // don't pass for the player's.
        string before = Holdings(town);
        bool HasRecovered() =>
            Holdings(_player.Town) != before && IsQuiet(_player.Town) && StayingLock(_player.Town) is null;
        // The limit runs on the log's time, which stands still while no town is met.
        for (double end = _player.Log.Time + Patience; !HasRecovered() && Faults.Count == 0; )
        {
            // This must come first, since the other branches read the player's town. Once
            // something is bought he only plays on, until windows, lessons and locks are gone too.
            if (HasTownGone)
                Arrive();
            else if (_player.Log.Time > end)
                Faults.Add(
                    StayingLock(_player.Town)
                        ?? $"The player bought nothing. Window: {ViewHolder.CurrentPanel?.GetType().Name}, lesson: {_player.Town.Require<ITutorialController>().CurrentStepType}; {_player}"
                );
            else if (Holdings(_player.Town) != before || !TryToBuy())
                PlayOn();
        }
    }

    private void PlayOn()
    {
        double end = _player.Log.Time + Step;
        // The end is asked for only between two activities, so a long one may overrun the 1.2
        // seconds.
        _player.PlayUntil(() => HasTownGone || _player.Log.Time >= end);
    }

    /// <summary>In a quiet town this comes first, whatever else the monkey has left for him to do.</summary>
    private bool TryToBuy()
    {
        if (!IsQuiet(_player.Town) || Player.SeesReward)
            return false;
        var coins = _player.Town.Require<ISoftCurrency>();
        // He is given the full price of his first wish, so that a lack of coins can't be why
        // nothing is bought.
        if (_player.Adviser.Wishes() is [var wish, ..])
            coins.AddSoft(wish.Price);
        try
        {
            return new Invest(_player).TryDo();
        }
        catch (InterruptedException)
        {
            return false; // what came between is the player's to deal with
        }
    }

    /// <summary>A reload that is under way ends, a video plays to its end, and a purchase is answered.</summary>
    private void SeeOutSheets()
    {
        if (Scenes.Shown<Content.PurchaseSheet>() is [var sheet])
            _player.Finger.Touch(sheet.Confirm.Node);
        _player.Finger.Wait(2);
        // The outcome isn't looked at here: a video that still counts as showing after 120 seconds
        // is named by StayingLock, if it outlasts the player's patience.
        _player.Finger.Until(() => !ViewHolder.AdActive, Turn);
        _player.Finger.Wait(2); // an absence during the video reloads the town only now
    }
}
