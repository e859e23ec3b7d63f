using Engine;
using Game;

namespace Bench;

/// <summary>
/// Kills the game while it is played and compares what the player had with what he finds: at random moments, half of
/// them while a file is written, and on top of those right after each new kind of deed and each move.
/// </summary>
internal sealed class Crashes
{
    private const int FramesAfterADeed = 4;

    /// <summary>To files, from the chosen moment to the kill.</summary>
    private const int MostChanges = 40;

    private readonly Headless _game;
    private readonly Player _player;
    private readonly PlayLog _log;
    private readonly double _meanLife;
    private readonly HashSet<string> _struckAfter = [];
    private TutorialStep[] _blockingLessons = [];
    private ITutorialController _lessons = null!;
    private Inventory _now = null!;
    private Inventory _before = null!;
    private int _left;
    private double _due;
    private double _dueAfterDeed = double.MaxValue;
    private int? _changesLeft;

    /// <summary>So many random kills within about so many minutes. Make it before the player arrives.</summary>
    public Crashes(Headless game, Player player, int kills, double minutes)
    {
        _game = game;
        _player = player;
        _log = player.Log;
        _left = kills;
        if (kills == 0)
            return;
        _meanLife = minutes * 60 / kills;
        Plan();
        player.Arrived += Meet;
        player.Moved += () => _dueAfterDeed = _log.Time;
        _log.Noted += StrikeAfter;
        _log.Left += Disarm;
    }

    public int Count { get; private set; }
    public bool AreOver => _left == 0;

    private bool IsSavingBlocked =>
        TutorialController.BlocksSaving(_lessons.CurrentStepType)
        && !_lessons.IsTutorialFinished(_lessons.CurrentStepType);

    /// <summary>Lets him play, and starts the game again after each kill. False: a start failed.</summary>
    public bool PlayUntil(Func<bool> isOver)
    {
        while (true)
        {
            try
            {
                _player.PlayUntil(isOver);
                return true;
            }
            catch (KilledException)
            {
                Restart();
                if (!_player.Arrive())
                    return false;
            }
        }
    }

    private void Plan() => _due = _left > 0 ? _log.Time + Dice.Float(0, (float)(2 * _meanLife)) : double.MaxValue;

    private void Meet()
    {
        _lessons = _player.Town.Require<ITutorialController>();
        int town = _player.Town.Require<IPrestige>().CurrentPrestige;
        _blockingLessons = [.. Lessons.UpTo(town).Where(TutorialController.BlocksSaving)];
        _now = Inventory.Of(_player.Town);
        _before = _now;
        _log.EachFrame += Look;
    }

    private void StrikeAfter(string deed)
    {
        if (_struckAfter.Add(deed))
            _dueAfterDeed = Math.Min(_dueAfterDeed, _log.Time + Dice.Int(0, FramesAfterADeed) * Host.FrameTime);
    }

    /// <summary>Counting everything is dear, so it is done only when a kill is near or may lead back to this frame.</summary>
    private void Look()
    {
        bool isNear = _log.Time >= Math.Min(_due, _dueAfterDeed);
        if (!isNear && _blockingLessons.All(_lessons.IsTutorialFinished))
            return;
        _before = _now;
        if (!IsSavingBlocked)
            _now = Inventory.Of(_player.Town); // else a kill leads back to the lesson's start
        if (_log.Time >= _dueAfterDeed)
            throw new KilledException();
        if (!isNear || _changesLeft > 0)
            return;
        if (_changesLeft is null && _game.Device.Files is LocalFiles files && Dice.Int(0, 2) == 0)
        {
            Arm(files);
            return;
        }
        _left--;
        Plan();
        throw new KilledException();
    }

    private void Arm(LocalFiles files)
    {
        _changesLeft = Dice.Int(1, MostChanges);
        files.Changing = _ =>
        {
            if (--_changesLeft > 0)
                return;
            _log.IsDeaf = true; // to what is said by a process that is gone
            throw new IOException("The process is over.");
        };
    }

    private void Disarm()
    {
        (_game.Device.Files as LocalFiles)?.Changing = null;
        _changesLeft = null;
    }

    /// <summary>Compares before the first car moves. A frame that was still being written may count or not.</summary>
    private void Restart()
    {
        var earlier = _changesLeft <= 0 ? _before : _now;
        Count++;
        _dueAfterDeed = double.MaxValue;
        _log.Leave();
        _game.Restart(killed: true);
        _game.Until(() => Scenes.Find<CompositionRoot>() is { IsRunning: true }); // later towns get their order storage at the very end of the start
        var later = Inventory.Of(_game.Get<CompositionRoot>().Controllers);
        if (_now.Missing(later) is { } missing && earlier.Missing(later) is not null)
            _log.Blame($"After a kill the player misses {missing}. His last deed: {_log.LastDeed}.");
    }
}
