/*
 * Provides the vocabulary for tutorial scripts. A derived constructor calls these methods, which
 * append commands to StepCommands, so the order of calls is the order of play, and the effects
 * come when a command's turn does. Arguments are evaluated at once, though, whereas lambdas run
 * with their command, so a value that changes during the lesson belongs in a lambda. The commands
 * get OnCommandFinished as their callback, except those from DriveCommand, whose caller passes
 * one.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The words that scripts are written in: each appends one command. One whose thing is missing is left out.</summary>
public abstract class ScriptedStep(StepContext context, TutorialStep stepType)
    : StepBase(context.EndStep, stepType, context.MarkCompleted)
{
    protected const string ClickSound = "AnyButtonClick";
    protected const float FromTopLeft = TutorialIndicatorsView.FromTopLeftCornerAngle;
    protected const float FromTopRight = TutorialIndicatorsView.FromTopRightCornerAngle;
    protected const float FromBottomRight = TutorialIndicatorsView.FromBottomRightCornerAngle;

    /// <summary>Of the cars that a scene has borrowed.</summary>
    protected const float SceneSpeed = 16;
    /// <summary>
    /// Passed along with a null camera by the LookAt methods when the zoom is not to change.
    /// </summary>
    private const float KeepsZoom = -1;

    /// <summary>Seconds. A car that is stuck must not keep the player in the lesson.</summary>
    private const float LongestDrive = 40;

    protected StepContext Context => context;
    protected ICamera Camera => Get<ICamera>();
    protected IFactoryController Factories => Get<IFactoryController>();
    protected IStorageController Storages => Get<IStorageController>();
    protected ICarsController Cars => Get<ICarsController>();
    /// <summary>
    /// The middle of the camera's range: limits of 10 and 30 give 20.
    /// </summary>
    protected float FramingZoom => (Camera.MaxZoom + Camera.MinZoom) * 0.5f;

    protected T Get<T>()
        where T : class => context.Controllers.Require<T>();

    /// <summary>
    /// Throws on an unknown name. Called from a constructor, that happens before the first command
    /// runs; called from a callback, it happens in the middle of the scene.
    /// </summary>
    protected Node Location(string name) =>
        context.Locations.GetLocation(name)?.Node.Node
        ?? throw new InvalidOperationException("The town has no tutorial location " + name);

    protected void Add(ICommand command) => StepCommands.Add(command);

    /// <summary>
    /// Defers an action to its place in the script; the same call made directly in a constructor
    /// would take effect before the first command.
    /// </summary>
    protected void Do(Action action) => Add(new SingleActionCommand(OnCommandFinished, action));

    /// <summary>
    /// May stand in the middle of a script, so that the lesson counts as done while the closing
    /// taps are still to come.
    /// </summary>
    protected void MarkCompleted() => Add(new MarkCompletedCommand(OnCommandFinished, MarkCompletedAction));

    protected void WaitUntil(params Func<bool>[] conditions) =>
        Add(new WaitUntilConditionsCommand(OnCommandFinished, conditions));

    protected void WaitTicks(int count) => Add(new WaitUntilTicksCommand(OnCommandFinished, count));

    /// <summary>A window that a message has replaced never finishes opening.</summary>
    protected void WaitUntilOpened(PanelBase? window) =>
        WaitUntil(() => window is not { IsOpening: true, Activated: true });

    protected void WaitForCamera() => WaitUntil(() => !Camera.IsMoving);

    /// <summary>
    /// Ends when both cars are idle or the time is up. A null car counts as idle, so a missing one
    /// does not hold up the script.
    /// </summary>
    protected void WaitForCars(BaseCar? first, BaseCar? second)
    {
        double? since = null;
        WaitUntil(() =>
        {
            // Set at the first check, not when the script is built, so the limit covers this wait
            // alone: first checked at 100, it gives up once the clock is past 140.
            since ??= Clock.Now;
            bool areIdle = first is not { IsWorking: true } && second is not { IsWorking: true };
            return areIdle || Clock.Now - since > LongestDrive;
        });
    }

    protected void HideHud(bool? incomeView = null) =>
        Add(new EnableAllMainHUDCommand(OnCommandFinished, context.PanelHolder, false, incomeView));

    protected void ShowHud(bool? incomeView = null) =>
        Add(new EnableAllMainHUDCommand(OnCommandFinished, context.PanelHolder, true, incomeView));

    /// <summary>Brings the counters back after a step that leaves a window open behind it.</summary>
    protected void ShowHudOnceNoWindowIsOpen(Func<bool>? isWanted = null) =>
        Do(() =>
            context.Subscription.On(
                () => ViewHolder.CurrentPanel is null && isWanted?.Invoke() != false,
                RestoreHud,
                once: true
            )
        );

    protected void ShowTapPanel() =>
        Add(new EnableTutorialTapPanelCommand(OnCommandFinished, context.Indicators.TutorialTapPanel, true));

    protected void HideTapPanel() =>
        Add(new EnableTutorialTapPanelCommand(OnCommandFinished, context.Indicators.TutorialTapPanel, false));

    protected void BlockTapsUntil(Func<bool> condition) =>
        Add(
            new EnableTutorialTapPanelCommandUntilCondition(
                OnCommandFinished,
                context.Indicators.TutorialTapPanel,
                condition
            )
        );

    protected void Highlight(TutorialUIAnimation? animation) =>
        Add(new EnableTutorialUIEffectCommand(OnCommandFinished, animation, context.Indicators.TutorialTapPanel));

    /// <summary>
    /// Pairs with a later PutBack of the same element, which resets it; without that the element
    /// would stay lifted.
    /// </summary>
    protected void Lift(Rect? element) =>
        Add(new ForceShowUIElementCommand(OnCommandFinished, element, context.LiftLayer, resetToOriginal: false));

    protected void PutBack(Rect? element, bool active = true) =>
        Add(
            new ForceShowUIElementCommand(OnCommandFinished, element, context.LiftLayer, resetToOriginal: true, active)
        );

    /// <summary>The bubbles close after the last one.</summary>
    protected void Say(int part, bool wait = true) => AddDialogue(part, clear: true, fade: false, wait);

    /// <summary>The bubbles fade while the script goes on.</summary>
    protected void SayAndFade(int part, bool clear = true) => AddDialogue(part, clear, fade: true, wait: true);

    /// <summary>
    /// Takes the target as it is when the script is built; for one that appears later, use the
    /// overload with a function.
    /// </summary>
    protected void PointAt(Rect? target, Action? click, float angle = 0, string? sound = ClickSound) =>
        Add(new SingleClickOnUIPlaceCommand(OnCommandFinished, context.Indicators, target, click, sound, angle));

    /// <summary>Points at a target that is only known when the command starts.</summary>
    protected void PointAt(Func<Rect?> getTarget, Action? click, float angle = 0, string? sound = ClickSound) =>
        Add(new SingleClickOnUIPlaceCommand(OnCommandFinished, context.Indicators, getTarget, click, sound, angle));

    /// <summary>A tap on the hand raises the button's click.</summary>
    protected void PointAtButton(Button? button, float angle = 0) =>
        PointAt(button?.Node as Rect, () => button!.Clicked.Raise(), angle);

    /// <summary>
    /// The window is dereferenced inside the click, so a null one gives a null target and does not
    /// throw while the script is built.
    /// </summary>
    protected void PointAtCloseButton(PanelBase? window, float angle = 0) =>
        PointAt(window?.CloseButtonRect, () => window!.Close(), angle);

    /// <summary>Points at what the camera shows.</summary>
    protected void PointAtCentre(Action? click, Vector2 offset = default) =>
        Add(
            new SingleClickOnUIPlaceCommand(
                OnCommandFinished,
                context.Indicators,
                TutorialIndicatorsView.HandAnchor.Center,
                offset,
                TutorialIndicatorsView.CenterSize,
                click,
                null
            )
        );

    /// <summary>
    /// Without a zoom the command gets a null camera and -1 in place of a real value.
    /// </summary>
    protected void LookAtFactory(string id, float? zoom = null) =>
        Add(
            new CameraLookAtFactoryCommand(
                OnCommandFinished,
                Factories,
                id,
                zoom is null ? null : Camera,
                zoom ?? KeepsZoom
            )
        );

    protected void LookAtStorage(string id) =>
        Add(new CameraLookAtStorageCommand(OnCommandFinished, Storages, id, null, KeepsZoom));

    protected void GlideTo(Vector3 position, float zoom, float seconds, Func<float, float>? map = null) =>
        Add(new CameraLerpPositionAndZoom(OnCommandFinished, Camera, position, zoom, seconds, map));

    /// <summary>
    /// Adds nothing when there is no garage view at the time of the call, so the script goes
    /// straight to its next command.
    /// </summary>
    protected void GlideToGarage()
    {
        if (Get<IGarageController>().GarageView is { } garage)
            GlideTo(garage.GarageOverviewCamPos, Camera.WorkZoom, seconds: 1);
    }

    /// <summary>
    /// A null car passes a null node, which is how ReleaseCamera lets go.
    /// </summary>
    protected void Follow(BaseCar? car) =>
        Add(new LockAndFollowCameraCommand(OnCommandFinished, Get<ICameraFollow>(), car?.CarView.Node));

    protected void FollowFirst(CarType type) =>
        Add(new LockAndFollowCarTypeCameraCommand(OnCommandFinished, Get<ICameraFollow>(), type, Cars));

    protected void ReleaseCamera() => Follow(null);

    protected void Drive(BaseCar? car, params BaseCarTask?[] chain) => Add(DriveCommand(OnCommandFinished, car, chain));

    /// <summary>
    /// Builds the command without appending it, so a caller can start it outside the script with a
    /// callback of its own. Null legs are filtered out and the rest keep their order, so callers
    /// need not check for a missing car.
    /// </summary>
    protected StartCarTaskCommand DriveCommand(Action finished, BaseCar? car, params BaseCarTask?[] chain) =>
        new(finished, Get<ICarTasksController>(), car, [.. chain.OfType<BaseCarTask>()]);

    /// <summary>
    /// Null for a missing car or path, which DriveCommand drops; otherwise a task that starts at
    /// progress 0.
    /// </summary>
    protected static CarPathTask? Leg(BaseCar? car, string id, int index, NodePath? path) =>
        car is null || path is null ? null : new(path, id, car, index, progress: 0, needManual: false);

    protected static NodePath Through(params Vector3[] points) => new([.. points]);

    protected void ConvertCar(BaseCar? car, bool toRegular) =>
        Add(new ConvertTutorialCarCommand(OnCommandFinished, Get<IGetTutorialCar>(), car, toRegular));

    /// <summary>Locations face out of town, and cars are set down facing in.</summary>
    protected static Vector3 FacingIn(Node location) => location.Angles + new Vector3(0, 180, 0);

    /// <summary>What a skipped step undoes of the screen.</summary>
    protected void RestoreScreen()
    {
        // Done here because the script's own commands for this may not have had their turn yet.
        Get<ICameraFollow>().SetTarget(null, false);
        context.Indicators.HideTutorialHand();
        context.Dialogue.ClearDialogue();
        context.Dialogue.EndDialogue();
        context.Dialogue.CloseDialogue();
        RestoreHud();
    }

    private void RestoreHud()
    {
        context.PanelHolder.EnableAllHUD(true);
        context.PanelHolder.EnableIncomeView(true);
    }

    /// <summary>
    /// Fading and closing exclude each other: Say closes the bubbles at the end, while SayAndFade
    /// sets them to fade and leaves closeOnEnd false. The part is looked up while the script is
    /// built.
    /// </summary>
    private void AddDialogue(int part, bool clear, bool fade, bool wait) =>
        Add(
            new StartDialogueCommand(
                OnCommandFinished,
                context.Dialogue,
                TutorialDialogueController.GetDialoguePart(context.GetDialogueData(StepType), part),
                clearOnStart: clear,
                closeOnEnd: !fade,
                setToFade: fade,
                waitUntilFinished: wait
            )
        );
}
