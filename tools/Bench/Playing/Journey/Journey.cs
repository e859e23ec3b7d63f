/*
 * Plays a game from start to end as one habit dictates, in sittings with hours of absence between
 * them, and prints figures on the way. Travel alternates Sit and StayAway until the goal, the last
 * task, the time limit or a task that takes too long ends it. Each start of a town raises the
 * player's Arrived event, on which Meet fetches the new controllers and closes the figures of a
 * town that was left. During a sitting FollowTasks notices claims, and videos come in through
 * ShowVideo. Report prints the totals and is called after Travel.
 */
using Content;
using Engine;
using Game;

namespace Bench;

/// <summary>One player's way through the towns, sitting by sitting, and the figures that it leaves.</summary>
internal sealed class Journey
{
    /// <summary>Minutes over which the kills are spread: few journeys are shorter.</summary>
    private const double ShortestJourney = 1500;

    /// <summary>Minutes of play after which a task counts as one that can't be mastered.</summary>
    private const double LongestTask = 900;

    private readonly Headless _game;
    private readonly Player _player;
    private readonly PlayLog _log;
    private readonly LocalClock _clock;
    private readonly Crashes _crashes;
    private readonly WindowsSeen _windows;
    private readonly TownPace _pace;
    private readonly Account[] _accounts;
    private readonly DateTime _firstDay;
    private IPlayerTasks _tasks = null!;
    private IPrestige _towns = null!;
    private int _town;
    private double _arrival;
    private int _claimed;
    private double _lastClaim;
    private int _videos;
    private int _toldFaults;

    public Journey(Headless game, Player player, int kills)
    {
        _game = game;
        _player = player;
        _log = player.Log;
        _clock = (LocalClock)game.Device.Clock;
        _firstDay = _clock.Utc;
        _accounts = [.. Currency.All.Select(currency => new Account(currency, player))];
        _windows = new(player);
        _pace = new(player, _accounts.First(account => account.Currency.Name == "bolts"));
        // The windows and the pace are built before this, and all of it before the first arrival,
        // because Meet uses them and sets the controllers that the rest relies on.
        player.Arrived += Meet;
        _crashes = new(game, player, kills, ShortestJourney);
        ((LocalAds)game.Device.Ads).Script = ShowVideo;
    }

    /// <summary>It ends on arrival in this town, if there is one.</summary>
    public required int Goal { get; init; }

    /// <summary>It ends after so many minutes in a town, too.</summary>
    public double MostMinutes { get; init; } = double.MaxValue;
    public bool IsLoud { get; init; }
    public Checkpoints? Checkpoints { get; init; }

    /// <summary>Videos count: he sits before them.</summary>
    private double Minutes => (_log.Time + _videos * VideoScreen.TypicalSeconds) / 60;
    /// <summary>
    /// Counts days of 24 hours from the start, not dates: 23 hours in is day 1, 25 hours in is day
    /// 2.
    /// </summary>
    private int Day => (_clock.Utc - _firstDay).Days + 1;
    private bool IsComplete => _town == _towns.MaxPrestige && _tasks.AllTaskOnPrestigeCompleted;
    /// <summary>
    /// Measured from the last claim and not from the arrival, so a long town is fine as long as
    /// tasks keep being claimed.
    /// </summary>
    private bool IsStuck => Minutes > _lastClaim + LongestTask;
    private bool IsCutShort => Minutes >= _arrival + MostMinutes;
    private bool IsOver => _town >= Goal || IsComplete || IsStuck || IsCutShort;

    /// <summary>
    /// Reaching the goal prints nothing here, since Meet has already told the town that was left
    /// when he arrived in the next.
    /// </summary>
    public void Travel()
    {
        if (!_player.Arrive())
            return;
        for (int sitting = 0; Sit() && !IsOver; sitting++)
        {
            if (!StayAway(sitting))
                return;
        }
        if (IsComplete || IsCutShort)
            TellTown();
        else if (IsStuck && _player.Adviser.Task is var task)
            _log.Blame($"Task {task?.Number} was not mastered in {LongestTask} minutes. {Standing()}");
    }

    /// <summary>
    /// Deeds are listed only when loud, and without the claims, which were printed as they
    /// happened.
    /// </summary>
    public void Report()
    {
        if (IsLoud)
        {
            foreach (
                var (deed, (_, count)) in _log.Deeds.Where(deed =>
                    !deed.Key.StartsWith("claimed task", StringComparison.Ordinal)
                )
            )
                Console.WriteLine($"{count, 6} {deed}");
        }
        foreach (var account in _accounts)
        {
            Console.WriteLine($"{account.Currency.Name}_earned: {account.Earned}");
            Console.WriteLine($"{account.Currency.Name}_spent: {account.Spent}");
        }
        Console.WriteLine($"videos: {_videos}");
        Console.WriteLine($"kills: {_crashes.Count}");
        Console.WriteLine($"longest_silence_s: {_log.LongestSilence:0}");
        Console.WriteLine("windows_never_seen: " + string.Join(", ", _windows.Never));
        Console.WriteLine($"faults: {_log.Faults.Count}");
    }

    /// <summary>
    /// A lesson in progress prolongs the sitting beyond its planned end, but the end of the journey
    /// stops it even then.
    /// </summary>
    private bool Sit()
    {
        double end = Minutes + _player.Habit.Sitting;
        return _crashes.PlayUntil(() =>
        {
            FollowTasks();
            StopWheels();
            return IsOver || Minutes >= end && !_player.Town.Require<ITutorialController>().IsTutorialInProgress;
        });
    }

    /// <summary>He quits the game and only minimises it by turns; either way the town starts anew.</summary>
    private bool StayAway(int sitting)
    {
        if (IsLoud)
            Console.WriteLine($"{Minutes - _arrival, 5:0} leaves on day {Day} | {Standing()}");
        var pauses = _player.Habit.Pauses;
        var root = _game.Get<CompositionRoot>();
        // Sittings 0, 2, 4 end with quitting, 1, 3, 5 with minimising. The pauses go round on
        // their own: with three of them, sitting 4 takes the second.
        bool quits = sitting % 2 == 0;
        _game.Host.Tell(quits ? AppEvent.Quit : AppEvent.Paused);
        // Frames run before the clock jumps, so the game deals with the quit or the pause at the
        // time of leaving and not hours later.
        _game.Frames();
        _log.Leave();
        _log.Tidy();
        _clock.Advance(TimeSpan.FromHours(pauses[sitting % pauses.Length]).TotalSeconds);
        if (quits)
            _game.Restart(killed: true); // it has ended already
        else
        {
            _game.Host.Tell(AppEvent.Resumed);
            // The root was fetched before the pause. Once it is gone, the old town has been taken
            // down and Arrive can't mistake it for the new one.
            if (!_player.Finger.Until(() => root.Gone, 10))
                _log.Blame("After hours in the background the town did not start anew.");
        }
        return _player.Arrive();
    }

    /// <summary>
    /// Runs after every start, also in the same town, because each start brings new controllers and
    /// those of the last one are of no more use.
    /// </summary>
    private void Meet()
    {
        _tasks = _player.Town.Require<IPlayerTasks>();
        _towns = _player.Town.Require<IPrestige>();
        _ = new Auditor(_player.Town, _log);
        bool isNew = _towns.CurrentPrestige != _town;
        // The town is 0 until the first arrival, so neither a fresh game nor one resumed from a
        // checkpoint reports a town that wasn't played.
        if (isNew && _town > 0)
        {
            // Needs the old number and the old arrival, so it comes before both are replaced, and
            // before the pace clears its figures.
            TellTown();
            Checkpoints?.Keep(_towns.CurrentPrestige);
        }
        _pace.Meet(_player.Town);
        // After a restart in the same town the arrival stays, so its minutes go on adding up over
        // all sittings.
        if (!isNew)
            return;
        _town = _towns.CurrentPrestige;
        _arrival = Minutes;
    }

    /// <summary>They decide nothing, nobody sees them, and they cost a fifth of each frame.</summary>
    private void StopWheels()
    {
        // Repeated at each check, since animations may have appeared since the last one.
        foreach (var wheels in Scenes.Shown<SimpleCarAnimation>().ToArray())
            wheels.Enabled = false;
    }

    private void TellTown()
    {
        Console.WriteLine($"town_{_town}_min: {Minutes - _arrival:0}");
        Console.WriteLine($"town_{_town}_last_day: {Day}");
        _pace.Tell(Purse());
    }

    private void FollowTasks()
    {
        for (; IsLoud && _toldFaults < _log.Faults.Count; _toldFaults++)
            Console.WriteLine("Fault at " + _log.Faults[_toldFaults]);
        // Claims are noticed by the total having changed since the last look.
        if (_tasks.GetCompletedTasksCountOnAllPrestiges == _claimed)
            return;
        _claimed = _tasks.GetCompletedTasksCountOnAllPrestiges;
        _pace.Claim(Minutes - _lastClaim, _log.LastDeed);
        if (IsLoud)
            Console.WriteLine(
                $"{Minutes - _arrival, 5:0} +{Minutes - _lastClaim, -4:0} {_log.LastDeed} | {Standing()}"
            );
        // Set last, because the lines above still need the time of the claim before: claims at
        // minutes 100 and 130 give 30.
        _lastClaim = Minutes;
    }

    private string Standing()
    {
        var derby = (CarRaceController)_player.Town.Require<ICarRaceController>();
        var managers = ((ManagersController)_player.Town.Require<IGetManager>()).Managers;
        return $"{_player}; managers {string.Join(' ', managers.Select(manager => manager.Level + "+" + manager.CardsCollected))}"
            + $"; Derby {derby.PlayerLevel}, pit stop {derby.GetPitStopLvl}, power {derby.GetPlayerPowerRating():0} against {CarRaceController.PowerOf(derby.CurrentBoss):0}; "
            + Purse();
    }

    private string Purse() =>
        string.Join(", ", _accounts.Select(account => account.Held + " " + account.Currency.Name));

    /// <summary>The town stands still meanwhile, the date goes on.</summary>
    private void ShowVideo(string unit, Action<AdNotice> tell)
    {
        // Outside a lesson, a player who watches no videos should never get here, so it is noted
        // as a fault. The reward is given all the same.
        if (!_player.Habit.WatchesVideos && !_player.Town.Require<ITutorialController>().IsTutorialInProgress)
            _log.Blame($"He was shown a video that he did not want, in {ViewHolder.CurrentPanel?.GetType().Name}.");
        // The log's time doesn't include the video, which is why Minutes adds the typical length
        // for each one counted here.
        _videos++;
        _clock.Advance(VideoScreen.TypicalSeconds);
        tell(new(AdNews.Rewarded, unit));
    }
}
