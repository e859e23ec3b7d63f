using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Tutorial;

/// <summary>The whole game at the start of one lesson, and a player who follows it, pesters it or pulls the plug.</summary>
internal sealed class LessonRig : IDisposable
{
    private const double LongestCommand = 60; // seconds
    private const double HoldSeconds = 0.5;

    /// <summary>The town and the lessons are set once; a restart finds only what the game has saved.</summary>
    public LessonRig(int town, IEnumerable<TutorialStep> finished)
        : this(town, saves => Lessons.Finish(saves, finished)) { }

    public LessonRig(int town, Action<IDataBase> writeSaves)
    {
        Game = new(() => All.AddIn(town));
        ((LocalFiles)Game.Device.Files).Changing = _ => Writes++;
        Dice.Seed(1);
        using (var saves = new DataBaseController())
            writeSaves(saves);
        ReachTown();
    }

    public Headless Game { get; }

    /// <summary>How often the disk has been touched.</summary>
    public int Writes { get; private set; }
    public TutorialController Tutorial => (TutorialController)Get<ITutorialController>();
    public StepBase? Step => Tutorial.CurrentStep as StepBase;
    public static TutorialIndicatorsView Hand => ViewHolder.GetView<TutorialIndicatorsView>()!;
    public static TutorialDialogueWindow Dialogue => ViewHolder.GetView<TutorialDialogueWindow>()!;
    public IGetController Controllers => Scenes.Shown<CompositionRoot>()[0].Controllers;

    /// <summary>With the lesson's first waiting command under way.</summary>
    public static LessonRig Start(TutorialStep lesson)
    {
        var rig = new LessonRig(Syllabus.TownOf(lesson), Syllabus.Before(lesson));
        Syllabus.Prepare(lesson, rig);
        rig.WaitFor(lesson);
        return rig;
    }

    public T Get<T>()
        where T : class => Controllers.Require<T>();

    public void WaitFor(TutorialStep lesson) => Until(() => Tutorial.CurrentStepType == lesson, lesson + " starts");

    /// <summary>Meanwhile he puts away rewards, and windows that stand in a lesson's way.</summary>
    public void Until(Func<bool> condition, string what)
    {
        for (double time = 0; !condition(); time += Host.FrameTime)
        {
            Assert.True(
                time < LongestCommand,
                $"Waited in vain until {what}; running: {Step}; open: {ViewHolder.CurrentPanel?.GetType().Name}"
            );
            if (!TakeReward() && Step is null)
                CloseWindow();
            Game.Frames();
        }
    }

    /// <summary>Does what the present command asks for, until the next one waits.</summary>
    public void Advance()
    {
        var step = Step!;
        var command = step.CurrentCommand;
        PlayUntil(() => step.CurrentCommand != command);
    }

    /// <summary>Taps whatever the lesson asks for. Unlike the others, it may stop in the middle of a command.</summary>
    public void PlayUntil(Func<bool> condition)
    {
        var step = Step!;
        var command = step.CurrentCommand;
        for (double end = Clock.Now + LongestCommand; !condition(); )
        {
            if (step.CurrentCommand != command)
            {
                command = step.CurrentCommand;
                end = Clock.Now + LongestCommand;
            }
            Assert.True(Clock.Now < end, step + " never ends");
            if (TakeReward())
                continue;
            if (Hand.Root.ActiveInTree)
                TapHand(step);
            else if (Dialogue.Activated && !Hand.TutorialTapPanel.Node.Active)
                Game.Tap(Dialogue.SkipButton);
            else
                Game.Frames();
        }
    }

    public void AdvanceTo(Func<bool> condition)
    {
        while (!condition())
            Advance();
    }

    /// <summary>Until this step object has ended. The action comes before each command that waits.</summary>
    public void Finish(Action? atEveryCommand = null)
    {
        var step = Step!;
        while (step.IsExecuting)
        {
            var command = step.CurrentCommand;
            atEveryCommand?.Invoke();
            if (step.CurrentCommand == command)
                Advance();
        }
    }

    /// <summary>Escape, the wheel, clicks round the edges, and a window of another shape.</summary>
    public void Pester()
    {
        var step = Step!;
        var command = step.CurrentCommand;
        Game.Host.Press(Key.Escape);
        Game.Host.Wheel(3);
        bool isWide = Screen.Width > Screen.Height;
        Game.Host.Resize(isWide ? 546 : 1536, isWide ? 972 : 864);
        Game.Frames();
        foreach (
            var share in new Vector2[]
            {
                new(0.5f, 0.99f),
                new(0.02f, 0.5f),
                new(0.5f, 0.06f),
                new(0.93f, 0.96f),
                new(0.5f, 1),
                new(0, 0.5f),
                new(0.5f, 1.05f),
            }
        )
        {
            if (step.CurrentCommand != command)
                return;
            var pixel = share * new Vector2(Screen.Width, Screen.Height);
            Game.Drag(pixel, pixel);
        }
    }

    public void Kill()
    {
        Game.Restart(killed: true);
        ReachTown();
    }

    /// <summary>Says farewell, and waits for the next town's intro.</summary>
    public void MoveToNextTown()
    {
        Game.Until(() => ViewHolder.CurrentPanel is FinishPrestigePanel { IsOpening: false });
        Assert.Null(Step);
        ViewHolder.CurrentPanel!.Node.GetBelow<Button>(hiddenToo: false)!.Clicked.Raise();
        Game.Until(() => GameController.ReloadingGame);
        Game.Until(() => !GameController.ReloadingGame);
        ReachTown();
        Assert.Equal(TutorialStep.SecondMap, Tutorial.CurrentStepType);
    }

    /// <summary>After a long time the scene is loaded anew.</summary>
    public void Minimise(double seconds)
    {
        Game.Host.Tell(AppEvent.FocusLost);
        Game.Host.Tell(AppEvent.Paused);
        Game.Frames();
        ((LocalClock)Game.Device.Clock).Advance(seconds);
        Game.Host.Tell(AppEvent.Resumed);
        Game.Host.Tell(AppEvent.FocusGained);
        Game.Frames(2);
        Game.Until(() => !GameController.ReloadingGame);
        ReachTown();
    }

    /// <summary>Whatever follows is played too; then the screen and the cars must be the player's again.</summary>
    public void AssertPlayGoesOn()
    {
        do
        {
            if (Step is not null)
                Finish();
            Until(() => Step is not null || ViewHolder.CurrentPanel is null, "no window is open");
            Game.Run(1.1);
        } while (Step is not null || ViewHolder.CurrentPanel is not null || Get<ICamera>().IsZoomCutsceneInProgress());

        Assert.False(Hand.Shield.Active);
        Assert.False(Hand.TutorialTapPanel.Node.Active);
        Assert.Empty(ViewHolder.GetView<TutorialLiftLayer>()!.Node.Children);
        var hud = ViewHolder.GetView<PanelHolder>()!;
        Assert.True(hud.BottomHUDHolder.Node.Active, "the HUD is back");
        Assert.True(hud.IncomeView.Node.Active, "the counters are back");
        var fleet = (CarsController)Get<ICarsController>();
        Assert.All(fleet.Cars, car => Assert.Equal(fleet.GetSpeed(car.CarType, -1), car.Speed));
        Assert.Equal(1, fleet.GetPurchasedCarsCount(CarType.Pickup));
        Assert.Equal(1, fleet.GetPurchasedCarsCount(CarType.Truck));
        Assert.Empty(new ReservationAudit(Controllers).Look());
    }

    public void Dispose()
    {
        var faults = Game.Lines.Where(line => line.Level >= LogLevel.Error).ToArray();
        Game.Dispose();
        Assert.Empty(faults);
    }

    private static void CloseWindow()
    {
        if (ViewHolder.CurrentPanel is RateUsPanel question)
            question.Close(); // it ignores Escape
        else
            ViewHolder.CurrentPanel?.ProcessBackButtonPressed();
    }

    private void ReachTown()
    {
        Game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        Game.Frames(); // lessons may begin
    }

    private bool TakeReward()
    {
        if (ViewHolder.GetView<RewardEffectContainer>() is not { Showing: true })
            return false;
        Assert.False(Dialogue.Activated, Step + " speaks over a reward, and both ask for a click");
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Game.Drag(middle, middle);
        return true;
    }

    private void TapHand(StepBase step)
    {
        Game.Frames(2); // the hand follows its target after the layout
        if (Hand.Target is { } target)
        {
            Assert.True(target.ActiveInTree, step + " points at something hidden");
            Assert.InRange(Vector2.Distance(Middle(target), Middle(Hand.Root)), 0, 0.03f * Screen.Height);
        }
        if (Hand.Root.ActiveInTree && !TakeReward())
            Game.Tap(Hand.Root, step.CurrentCommand is AutoTapCommand ? HoldSeconds : 0);
    }

    private static Vector2 Middle(Rect rect) =>
        new(rect.OnScreen.X + rect.OnScreen.Width / 2, rect.OnScreen.Y + rect.OnScreen.Height / 2);
}
