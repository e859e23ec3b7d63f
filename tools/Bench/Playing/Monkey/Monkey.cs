/*
 * Performs one random act after another on a running game: clicks, drags, keys, changes of window,
 * clock and language, and kills. Act draws by weight from one table of methods, each of which does
 * its deed and returns a text about it. These texts form the trail. All choices come from one
 * random generator, so a change to the table, its order or the number of draws changes what a seed
 * does.
 */
using System.Numerics;
using Engine;
using Game;

namespace Bench;

/// <summary>Does at random whatever a person and his machine can do to the game. The same seed does the same again.</summary>
internal sealed class Monkey
{
    private const int RememberedActs = 14;
    private const int Candidates = 3;

    private static readonly (int Width, int Height)[] Sizes =
    [
        (546, 972),
        (720, 1280),
        (1000, 1000),
        (1600, 900),
        (2560, 1080),
    ];
    private static readonly double[] Absences =
    [
        2,
        70,
        900,
        2 * TimeFormatter.HOUR,
        TimeFormatter.DAY,
        9 * TimeFormatter.DAY,
    ];
    private static readonly double[] ClockJumps =
    [
        -TimeFormatter.DAY,
        -TimeFormatter.HOUR,
        90,
        TimeFormatter.HOUR,
        TimeFormatter.DAY,
    ];

    private readonly Headless _game;
    private readonly Finger _finger;
    private readonly Random _random;
    private readonly (double Weight, Func<string> Do)[] _acts;
    /// <summary>
    /// Clicks for each kind of button, kept over restarts, so that AnyButton goes on preferring
    /// what it has seldom tried.
    /// </summary>
    private readonly Dictionary<string, int> _clicks = [];
    private readonly Queue<string> _done = [];

    public Monkey(Headless game, Player player, int seed)
    {
        _game = game;
        _finger = player.Finger;
        _random = new(seed);
        // The weights are relative and add up to 92.8: a plain click on a button comes in about 54
        // of 100 acts, a kill in about one of 232.
        _acts =
        [
            (50, ClickButton),
            (8, ClickAnywhere),
            (8, DoubleClick),
            (4, Hold),
            (6, Drag),
            (3, Wheel),
            (5, Escape),
            (6, Rest),
            (1, Resize),
            (0.6, Minimise),
            (0.3, SetClock),
            (0.5, ChangeLanguage),
            (0.4, Kill),
        ];
    }

    /// <summary>What it did last, for whoever looks for the cause of a fault.</summary>
    public string Trail => string.Join("; ", _done);

    private LocalClock DeviceClock => (LocalClock)_game.Device.Clock;

    public void Act()
    {
        double left = _random.NextDouble() * _acts.Sum(act => act.Weight);
        // Takes each weight off the drawn number until nothing is left. With 60, the first act
        // leaves 10, the second 2, and the third goes below zero, so it is a double click. An act
        // enters the trail once it has returned.
        _done.Enqueue(_acts.SkipWhile(act => (left -= act.Weight) > 0).First().Do());
        if (_done.Count > RememberedActs)
            _done.Dequeue();
        // Two of the five pauses are 0, so acts often follow each other without a rest.
        _finger.Wait(Any([0, 0, 0.1, 0.3, 0.6]));
    }

    private T Any<T>(IReadOnlyList<T> things) => things[_random.Next(things.Count)];

    private Vector2 AnyPoint() => new(_random.Next(Screen.Width), _random.Next(Screen.Height));

    /// <summary>
    /// Blind clicks seldom hit anything, so most aim at a button that lies open: of a few, the one it knows least.
    /// </summary>
    private (Vector2 At, string Name) AnyButton()
    {
        var buttons = Scenes.Shown<Button>().ToArray();
        _random.Shuffle(buttons);
        // Evaluated lazily: after the shuffle, buttons are tested only until three visible ones
        // are found.
        var open = buttons.Select(button => button.Node).Where(_finger.Sees).Take(Candidates);
        // Of equally known buttons the first in shuffled order wins. If none is visible, or the
        // choice is no Rect, any point on the screen has to do.
        if (open.MinBy(button => _clicks.GetValueOrDefault(Kind(button))) is not Rect chosen)
            return (AnyPoint(), "anywhere");
        _clicks[Kind(chosen)] = _clicks.GetValueOrDefault(Kind(chosen)) + 1;
        var area = chosen.OnScreen;
        return (new(area.X + area.Width / 2, area.Y + area.Height / 2), Finger.Name(chosen));

        // The window, the parent and the name together make the key, so buttons of the same name
        // in different windows are counted apart, and a rebuilt one keeps its count.
        static string Kind(Node button) =>
            button.GetAbove<PanelBase>()?.GetType().Name + button.Parent?.Name + button.Name;
    }

    private string ClickButton()
    {
        var (at, name) = AnyButton();
        _finger.Tap(at);
        return "click " + name;
    }

    private string ClickAnywhere()
    {
        var at = AnyPoint();
        _finger.Tap(at);
        return "click " + at;
    }

    private string DoubleClick()
    {
        var (at, name) = AnyButton();
        // Down, up, down, up, with one frame after each, so the game sees every change as a
        // separate one.
        for (int i = 0; i < 4; i++)
        {
            _game.Host.Pointer(at, down: i % 2 == 0);
            _finger.Wait(Host.FrameTime);
        }
        return "double click " + name;
    }

    private string Hold()
    {
        var (at, name) = AnyButton();
        _finger.Tap(at, hold: Any([0.3, 1.5]));
        return "hold " + name;
    }

    private string Drag()
    {
        _finger.Drag(AnyPoint(), AnyPoint());
        return "drag";
    }

    private string Wheel()
    {
        _game.Host.Pointer(AnyPoint(), down: false);
        // From 5 steps one way to 5 the other; the upper bound 6 is excluded, and 0 may come up
        // too.
        _game.Host.Wheel(_random.Next(-5, 6));
        _finger.Wait(Host.FrameTime);
        return "wheel";
    }

    private string Escape()
    {
        _game.Host.Press(Key.Escape);
        _finger.Wait(Host.FrameTime);
        return "Escape";
    }

    private string Rest()
    {
        _finger.Wait(Any([1, 2, 6]));
        return "rest";
    }

    private string Resize()
    {
        var (width, height) = Any(Sizes);
        _game.Host.Resize(width, height);
        return $"resize to {width}x{height}";
    }

    /// <summary>
    /// Focus goes before the pause and comes back after the resumption. The frames in between let
    /// the game handle its leaving before the clock jumps.
    /// </summary>
    private string Minimise()
    {
        double seconds = Any(Absences);
        _game.Host.Tell(AppEvent.FocusLost);
        _game.Host.Tell(AppEvent.Paused);
        _game.Frames();
        DeviceClock.Advance(seconds);
        _game.Host.Tell(AppEvent.Resumed);
        _game.Host.Tell(AppEvent.FocusGained);
        return $"minimise for {seconds} s";
    }

    /// <summary>
    /// Changes the date while the game runs, backwards too, and without any event that would tell
    /// the game of an absence.
    /// </summary>
    private string SetClock()
    {
        double seconds = Any(ClockJumps);
        DeviceClock.Utc = DeviceClock.Utc.AddSeconds(seconds);
        return $"move the clock by {seconds} s";
    }

    private string ChangeLanguage()
    {
        var language = Any(Enum.GetValues<CurrentLanguage>());
        LocalizationController.SetCurrentLanguage(language);
        return "speak " + language;
    }

    private string Kill()
    {
        // No quit or pause is announced first, so the game has to manage with what it has saved by
        // then.
        _game.Restart(killed: true);
        return "kill";
    }
}
