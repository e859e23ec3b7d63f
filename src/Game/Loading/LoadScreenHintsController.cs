/*
 * Picks hints for the loading screen and sends them to a HintsPanel. The constructor groups the
 * hints and registers the object as Instance; SetHintsPanel must follow before a hint can appear.
 * LoadCanvas calls Tick each frame, which brings the next hint once the cool-down is over, and can
 * also ask for one directly. Both ways draw a random unlocked group and then a random unused hint
 * from it. What has been shown is kept in memory only, while the unlocking of most groups follows
 * the tutorial lessons in the save.
 */
using Engine;

namespace Game;

/// <summary>
/// Chooses the hints of the loading screen: every unlocked group once before any comes again, and in a group every hint
/// once. It lives as long as the program.
/// </summary>
public sealed class LoadScreenHintsController
{
    private const string FirstHint = "Game0";
    private const string FirstHintGroup = "Game";

    private static readonly string[] AlwaysUnlocked = ["Build", "Lore", "Game"];

    /// <summary>
    /// A group opens when the lesson of its step is finished. Two groups may share a step, as
    /// Rewards and Orders do. The names must equal the group ids of the hint data, or the entry has
    /// no effect.
    /// </summary>
    private static readonly (string Group, TutorialStep Step)[] UnlockedByTutorial =
    [
        ("Machines", TutorialStep.Water),
        ("Rewards", TutorialStep.Stock),
        ("Orders", TutorialStep.Stock),
        ("Managers", TutorialStep.Managers),
        ("Rizozor", TutorialStep.Derby),
        ("Garage", TutorialStep.Garage),
    ];

    /// <summary>
    /// Stays empty in an object whose constructor gave up early, and the methods that check its
    /// length then do nothing.
    /// </summary>
    private readonly HintGroup[] _hintGroups = [];
    private readonly float _cooldownTime;
    private HintsPanel? _hintsPanel;
    private double _lastHintTime;
    private bool _firstTimeShowed;
    private bool _canTick;

    static LoadScreenHintsController() => Host.Fresh(() => Instance = null);

    public LoadScreenHintsController(HintsDataContainer hintsData, bool isFirstTimeBooted)
    {
        // A second object leaves the first one as Instance and gets no groups of its own.
        if (Instance is not null)
        {
            Log.Error("One LoadScreenHintsController already exists!");
            return;
        }
        _hintGroups =
        [
            .. hintsData
                .Hints.GroupBy(hint => hint.GroupID)
                .Select(group => new HintGroup(group.Key, [.. group.Select(hint => new Hint(hint.HintID))])),
        ];
        _cooldownTime = hintsData.LoadingScreenData.HintTimerInSec;
        _firstTimeShowed = !isFirstTimeBooted;
        Instance = this;
        // Must come after the groups are built, since unlocking looks each id up among them and
        // passes over an unknown one.
        foreach (string id in AlwaysUnlocked)
            SetHintGroupUnlocked(id, true);
    }

    public static LoadScreenHintsController? Instance { get; private set; }

    /// <summary>The hint of the start is on the screen, and the first change of scene leaves it there.</summary>
    public bool IsFirstHintShowing { get; private set; }

    public void SetHintsPanel(HintsPanel hintsPanel) => _hintsPanel = hintsPanel;

    public void SetCanTick(bool canTick) => _canTick = canTick;

    public void SetFirstHintShowed() => IsFirstHintShowing = false;

    public void SetHintGroupUnlocked(string id, bool unlocked) => GetHintGroupByID(id)?.SetUnlocked(unlocked);

    public HintGroup? GetHintGroupByID(string id) => Array.Find(_hintGroups, group => group.ID == id);

    public void ResetHintGroups()
    {
        foreach (var group in _hintGroups)
            group.SetAvailable(true);
    }

    /// <summary>Hints about a thing come when the player knows it: when its lesson is finished in the save.</summary>
    public void UpdateHintGroups()
    {
        if (_hintGroups.Length == 0)
            return;
        using var saves = new DataBaseController();
        var lessons = new DbValue<BaseSnapshots<TutorialSnapshot, string>?>(saves, "TutorialSnapshots")
            .Value
            ?.Snapshots;
        // Without saved lessons the locks stay as they are.
        if (lessons is not { Length: > 0 })
            return;
        var finished = lessons
            .Where(lesson => lesson is { IsFinished: true, IsActive: false })
            .Select(lesson => lesson.ID)
            .ToHashSet();
        // Sets both ways: a group whose lesson is not among the finished ones is locked again. The
        // groups in AlwaysUnlocked are not in this table and keep their state.
        foreach (var (group, step) in UnlockedByTutorial)
            SetHintGroupUnlocked(group, finished.Contains(step.ToString()));
    }

    public void ShowFirstHint()
    {
        if (_hintGroups.Length == 0)
            return;
        // The very first start shows one fixed hint. It is marked as used but its group is not, so
        // the group can still be drawn in the same round.
        if (_firstTimeShowed)
            ShowNextHint();
        else
            ShowHint(GetHintGroupByID(FirstHintGroup)?.GetHintByID(FirstHint), true);
        _firstTimeShowed = true;
        IsFirstHintShowing = true;
    }

    public void ShowNextHint() => SelectHintAndShow(GetRandomHintGroup());

    public void Tick()
    {
        // ShowHint restarts the time, so a hint asked for directly also puts off the next one:
        // with a cool-down of 5 seconds and a hint at 20, the next is due at 25.
        if (
            _canTick
            && _hintGroups.Length > 0
            && _hintsPanel.Exists()
            && Clock.RealNow >= _lastHintTime + _cooldownTime
        )
            ShowNextHint();
    }

    private void SelectHintAndShow(HintGroup? group)
    {
        if (group is null)
            return;
        ShowHint(group.GetRandomHint(), true);
        group.SetAvailable(false);
    }

    /// <summary>
    /// Every hint goes through here, so that the panel, the used mark and the time of the last hint
    /// change together. Without a panel nothing is marked.
    /// </summary>
    private void ShowHint(Hint? hint, bool instant)
    {
        if (hint is null || !_hintsPanel.Exists())
            return;
        _hintsPanel.UpdateHint(hint.ID, instant);
        hint.SetAvailable(false);
        _lastHintTime = Clock.RealNow;
    }

    /// <summary>
    /// With three unlocked groups, the first three draws give each of them once. The fourth finds
    /// none available and resets them all, so it may repeat the group just shown. The result is
    /// null only when no group is unlocked.
    /// </summary>
    private HintGroup? GetRandomHintGroup()
    {
        var candidates = Array.FindAll(_hintGroups, group => group is { IsUnlocked: true, IsAvailable: true });
        if (candidates.Length == 0)
        {
            ResetHintGroups();
            candidates = Array.FindAll(_hintGroups, group => group.IsUnlocked);
        }
        return candidates.Length == 0 ? null : candidates[Dice.Int(0, candidates.Length)];
    }

    public sealed class HintGroup(string id, Hint[] hints)
    {
        public string ID => id;

        /// <summary>Not yet shown in this round.</summary>
        public bool IsAvailable { get; private set; } = true;
        public bool IsUnlocked { get; private set; }

        public void SetAvailable(bool available) => IsAvailable = available;

        public void SetUnlocked(bool unlocked) => IsUnlocked = unlocked;

        public Hint? GetHintByID(string hintId) => Array.Find(hints, hint => hint.ID == hintId);

        public void ResetHints()
        {
            foreach (var hint in hints)
                hint.SetAvailable(true);
        }

        /// <summary>
        /// Starts a new round when all hints are used. It needs at least one hint, which holds
        /// because GroupBy yields no empty group.
        /// </summary>
        public Hint GetRandomHint()
        {
            if (!Array.Exists(hints, hint => hint.IsAvailable))
                ResetHints();
            var candidates = Array.FindAll(hints, hint => hint.IsAvailable);
            return candidates[Dice.Int(0, candidates.Length)];
        }
    }

    /// <summary>A hint, whose id is the key of its text.</summary>
    public sealed class Hint(string id)
    {
        public string ID => id;
        public bool IsAvailable { get; private set; } = true;

        public void SetAvailable(bool available) => IsAvailable = available;
    }
}
