/*
 * Shows one of several level looks of a building and carries running work animations over from one
 * look to the next. SetViewLevel picks the look; it either goes straight to ShowLevelView or plays
 * a build animation whose end callback leads there. The interrupted work is stored in a field in
 * between and resumed by ShowLevelView. The manager's figure is placed by the look that is
 * current, so CurrentLevelView must be set before UpdateManagerPosition is called.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>How a building looks from one level on, and where its manager stands then.</summary>
public sealed record LevelView(int Level, Node? View, Node? ManagerViewGOPoint = null);

/// <summary>
/// A production building in the town: in the looks of its levels, one of which is shown, with the panel over it while
/// it isn't bought.
/// </summary>
public abstract class BaseFactoryView : Component
{
    private bool _isInit;
    /// <summary>
    /// Work cut short by a change of look, held from SetViewLevel until ShowLevelView resumes it;
    /// null while none waits.
    /// </summary>
    private ResourceProcessingAnimationInfo? _currentResourceProcessingAnimationInfo;
    private ManagerViewGO? _managerView;

    public string ID { get; set; } = "";
    public required PathNode[] PathNodes { get; init; }

    /// <summary>From where one looks at it.</summary>
    public required Vector3 CameraPos { get; init; }
    public Node? FactoryStatusPanel { get; init; }
    public FactoryStatus? FactoryStatus { get; init; }
    public Node? NameLabelCanvas { get; init; }
    public Label? NameTextBlock { get; init; }

    /// <summary>In ascending order.</summary>
    public IReadOnlyList<LevelView> LevelViews { get; init; } = [];
    public LevelView? CurrentLevelView { get; private set; }
    public GPAnimations? CurrentGPAnimations { get; set; }
    protected CityAudioSource? AudioSource { get; private set; }

    public void InitView()
    {
        // SetViewLevel calls this each time, so without the flag every level change would add
        // another audio source.
        if (_isInit)
            return;
        _isInit = true;
        AudioSource = Node.Add(new CityAudioSource { Radius = CityAudioSource.AcrossTheScreen });
    }

    public void SetFactoryState(FactoryState state)
    {
        FactoryStatus?.SetState(state);
        NameLabelCanvas.SetActiveOptimize(false);
    }

    public void SetPrice(double price) => FactoryStatus?.SetPrice(price);

    public void SetPurchaseProgress(float progress) => FactoryStatus?.SetProgress(progress);

    public void EnableFactoryStatusPanel(bool enabled) => FactoryStatusPanel.SetActiveOptimize(enabled);

    public void SetDisplayedName(string name)
    {
        if (NameTextBlock.Exists())
            NameTextBlock.Text = name;
    }

    /// <summary>
    /// Shows the highest look at or below the level. Animated, it is built first; what was at work goes on afterwards.
    /// </summary>
    public virtual void SetViewLevel(int level, bool animate)
    {
        if (LevelViews.Count == 0)
            return;
        InitView();
        // A level below the first look, or a look without a node, changes nothing: the look shown
        // before stays.
        if (Choose(level) is not { View: { } view } chosen)
            return;
        if (CurrentLevelView is null || CurrentLevelView == chosen || !animate)
        {
            ShowLevelView(chosen);
            return;
        }
        // Read before the looks are swapped, while the old animations are still current. If a
        // second upgrade comes during a build, the work saved by the first is kept, not replaced
        // by that of the half-built look.
        _currentResourceProcessingAnimationInfo ??= CurrentGPAnimations?.GetCurrentProcessingAnimInfo();
        CurrentLevelView.View.SetActiveOptimize(false);
        view.Active = true;
        CurrentLevelView = chosen;
        var before = CurrentGPAnimations;
        before?.OnMacroLevelUpgradeStarted();
        CurrentGPAnimations = view.Get<GPAnimations>();
        // A look without animations has nothing to build, so it is shown at once, which also
        // clears the saved work.
        if (CurrentGPAnimations is null)
        {
            ShowLevelView(chosen);
            return;
        }
        UpdateManagerPosition();
        before?.HandOverTo(CurrentGPAnimations);
        CurrentGPAnimations.PlayBuild(() => ShowLevelView(chosen));
        if (AudioSource is { } source)
            AudioController.CallTriggerAt("BuildTrigger", source);
    }

    /// <summary>Gives way under a finger and comes back.</summary>
    public void Press()
    {
        if (CurrentLevelView?.View is { } view)
            GiveWay(view);
    }

    internal static void GiveWay(Node view)
    {
        // A punch cut off midway leaves the view squashed, so the scale is reset to one; otherwise
        // quick presses would each start from a distorted size.
        Tween.KillAll(view);
        view.LocalScale = Vector3.One;
        Tween.Punch(
            view,
            () => view.LocalScale,
            value => view.LocalScale = value,
            new Vector3(0.015f, -0.07f, 0.015f),
            0.24f
        );
    }

    public void SetManagerViewGO(ManagerViewGO managerView)
    {
        _managerView = managerView;
        UpdateManagerPosition();
    }

    public void UpdateManagerPosition()
    {
        if (CurrentLevelView?.ManagerViewGOPoint is not { } point || !_managerView.Exists())
            return;
        _managerView.Node.Position = point.Position;
        _managerView.Node.Rotation = point.Rotation;
    }

    /// <summary>
    /// Relies on ascending levels, since it stops at the first look above the level. With looks at
    /// 1, 10 and 25, level 12 gives the one at 10, and level 0 gives null.
    /// </summary>
    private LevelView? Choose(int level)
    {
        LevelView? chosen = null;
        foreach (var one in LevelViews)
        {
            if (one.Level > level)
                break;
            chosen = one;
        }
        return chosen;
    }

    /// <summary>
    /// Needs a look that has a node, which SetViewLevel has checked.
    /// </summary>
    private void ShowLevelView(LevelView chosen)
    {
        CurrentLevelView = chosen;
        chosen.View!.Active = true;
        CurrentGPAnimations = chosen.View.Get<GPAnimations>();
        if (_currentResourceProcessingAnimationInfo is { } work && CurrentGPAnimations is { } animations)
            animations.PlayWorkAnimation(
                work.CurrentProgress,
                work.OverallDuration,
                work.OnEndAnimCallback,
                work.CurrentAnimIndex
            );
        // Cleared even if nothing could be resumed, or the ??= in SetViewLevel would hold on to
        // this old work at the next upgrade.
        _currentResourceProcessingAnimationInfo = null;
        // Goes through all looks, not just the previous one, so that any left active in the scene
        // at the start are hidden too.
        foreach (var other in LevelViews)
        {
            if (other != chosen)
                other.View.SetActiveOptimize(false);
        }
    }
}
