/*
 * Plays mouse input against the running town and checks which window, hint or price results. Most
 * tests begin with ReachTown and LeaveWindows, so that no open panel catches the input. Clicks are
 * sent either to a known button or to a screen position worked out from a button's rectangle or,
 * through SpotOf, from a building. The runs after them matter: they let animations end and keep
 * one click apart from the next. Several tests depend on a short pause being treated differently
 * from a longer one.
 */
using System.Numerics;
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>What a hand on a mouse does to the main screen, twice and quickly too.</summary>
public sealed class ClickTests() : TownTest(town: 2)
{
    /// <summary>
    /// Seconds between the two clicks of a double click; the tests contrast it with 0.45, which
    /// counts as two separate clicks.
    /// </summary>
    private const double Gap = 0.2;

    /// <summary>All round buttons that open a window, and the buildings.</summary>
    [Fact]
    public void ADoubleClickOpensAWindowOnce()
    {
        ReachTown();
        LeaveWindows();
        var hud = ViewHolder.GetView<PanelHolder>()!;
        Node[] groups = [hud.TopHUDHolder, hud.LeftSideHUDHolder, hud.BottomHUDHolder.Node];
        var buttons = groups.SelectMany(group => group.AllBelow<Button>(hiddenToo: false)).ToArray();
        // Guards the loop below: with an empty selection it would pass without testing anything.
        Assert.InRange(buttons.Length, 8, 20);
        foreach (var button in buttons)
        {
            var at = ((Rect)button.Node).OnScreen;
            DoubleClick(new(at.X + at.Width / 2, at.Y + at.Height / 2));
            // The pattern also fails on null, so a window that the second click closed again is
            // caught here, as is one still opening.
            Check(button.Node.Name + " stays open", ViewHolder.CurrentPanel is { IsOpening: false });
            LeaveWindows();
        }
        DoubleClick(SpotOf("BaseField1"));
        Assert.Same(Buildings.GetFactoryWindow("BaseField1"), ViewHolder.CurrentPanel);
    }

    /// <summary>The settings lie where the way out of the Derby was.</summary>
    [Theory]
    [InlineData(Gap, false)]
    [InlineData(0.45, true)]
    public void OnlyTheSecondHalfOfADoubleClickMissesWhatAWindowUncovers(double pause, bool isMeant)
    {
        ReachTown();
        LeaveWindows();
        Game.Tap(ViewHolder.GetView<OpenBattleRaceButton>()!.ActualButton!);
        Game.Run(1);
        var exit = ((Rect)ViewHolder.GetView<BattleRacePanel>()!.CloseButton!.Node).OnScreen;
        var at = new Vector2(exit.X + exit.Width / 2, exit.Y + exit.Height / 2);

        // The first click leaves the Derby and uncovers the settings button at the same spot. A
        // second click after 0.2 seconds must be swallowed, one after 0.45 must open the settings.
        Game.Drag(at, at);
        Game.Run(pause);
        Game.Drag(at, at);
        Game.Run(1);

        Assert.Equal(isMeant, ViewHolder.CurrentPanel is SettingsWindow);
    }

    /// <summary>A reward asks for a click, but ends without one, too.</summary>
    [Theory]
    [InlineData(Gap, false)]
    [InlineData(0.45, true)]
    public void AClickThatComesTooLateForARewardMissesWhatLiesBehindIt(double pause, bool isMeant)
    {
        ReachTown();
        LeaveWindows();
        var rewards = ViewHolder.GetView<RewardEffectContainer>()!;
        var settings = ViewHolder.GetView<OpenSettingsButton>()!.Rect!.OnScreen;
        var at = new Vector2(settings.X + settings.Width / 2, settings.Y + settings.Height / 2);
        // The pointer already rests on the settings button while the reward is shown. Until waits
        // for the reward to end by itself, so the pause is measured from that moment.
        Game.Host.Pointer(at, down: false);
        rewards.EnableRewardEffect(5, RewardType.Hard);
        Game.Until(() => !rewards.Showing);

        Game.Run(pause);
        Game.Drag(at, at);
        Game.Run(1);

        Assert.Equal(isMeant, ViewHolder.CurrentPanel is SettingsWindow);
    }

    /// <summary>
    /// The second open comes straight after Close, with no frame between, while the window is still
    /// fading. It must be ignored: a second later no panel is open and the zoom is the one from
    /// before.
    /// </summary>
    [Fact]
    public void AClickOnAFadingBuildingOrHangarKeepsTheZoom()
    {
        ReachTown();
        LeaveWindows();
        var camera = Get<ICamera>();
        float zoom = camera.CurrentZoom;
        foreach (
            var open in new Action[]
            {
                () => Buildings.OnFactoryClicked("BaseField1"),
                Get<ICarsController>().OpenCarManagementPanel,
            }
        )
        {
            open();
            Game.Run(0.5);
            ViewHolder.CurrentPanel!.Close();
            open();
            Game.Run(1);
            Assert.Null(ViewHolder.CurrentPanel);
            Assert.Equal(zoom, camera.CurrentZoom);
        }
    }

    [Fact]
    public void TheListOfCountersClosesByEscapeAndByAClickElsewhere()
    {
        ReachTown();
        LeaveWindows();
        var menu = ViewHolder.GetView<IncomeViewDropdownMenu>()!;
        var elsewhere = new Vector2(Screen.Width, Screen.Height) / 2;
        // Each way of closing gets a freshly opened list; the click lands in the middle of the
        // screen.
        foreach (var close in new Action[] { () => Game.Press(Key.Escape), () => Game.Drag(elsewhere, elsewhere) })
        {
            Game.Tap(menu.ToggleDropdownButton);
            Game.Frames(3);
            Check("it is open", menu.MenuHolder.Active);
            close();
            Game.Frames(3);
            Check("it is closed", !menu.MenuHolder.Active);
        }
    }

    [Fact]
    public void DriversWhoWaitForAManagerLeadToHimAlsoBeforeHeIsHired()
    {
        ReachTown();
        LeaveWindows();
        // Takes the first car type that has a manager who isn't hired; the pattern passes over
        // types without one, and First throws if none is left.
        var type = Enum.GetValues<CarType>()
            .First(type => Get<ITransportationManagers>().GetManagerByType(type) is { IsUnlocked: false });
        Get<ICarsController>().OpenCarManagementPanel();
        Game.Run(1);
        var bar = ((CarsController)Get<ICarsController>()).GetCarManagementBar(type)!;
        bar.LockUpgradeByManagerLevel(2);
        Game.Frames(2);

        Game.Tap(bar.OpenManagerBtn);
        Game.Run(1);

        Assert.IsType<ManagersWindow>(ViewHolder.CurrentPanel);
    }

    [Fact]
    public void TheCampaignsBoxExplainsItselfAndSpendsNothing()
    {
        ReachTown();
        LeaveWindows();
        var campaign = ViewHolder.GetView<OpenADCampaignButton>()!;
        // Gives the player a ticket, so that the tap would have something to spend. The count of
        // activations shows that it started nothing.
        Get<IAdSkipTickets>().AddTickets("", "", "", 1, "");

        Game.Tap(campaign.LootboxButton!);

        Assert.Equal(0, Get<IADCampaign>().TotalActivationCount);
        Assert.True(ViewHolder.GetView<HintBubble>()!.Bubble.Active);
    }

    [Fact]
    public void AButtonTellsItsNameWhileThePointerRestsOnIt()
    {
        ReachTown();
        LeaveWindows();
        var hints = ViewHolder.GetView<HintBubble>()!;
        var settings = ViewHolder.GetView<OpenSettingsButton>()!.Rect!.OnScreen;

        // Moves the pointer without pressing. The hint has a second to appear but only two frames
        // to vanish once the pointer is away.
        Game.Host.Pointer(new(settings.X + settings.Width / 2, settings.Y + settings.Height / 2), down: false);
        Game.Run(1);
        Assert.Equal((true, "Settings"), (hints.Bubble.Active, hints.Text.Text));

        Game.Host.Pointer(Vector2.Zero, down: false);
        Game.Frames(2);
        Assert.False(hints.Bubble.Active);
    }

    [Fact]
    public void TheCampaignTellsWhatItDoesAndLeavesItsBoxFree()
    {
        ReachTown();
        LeaveWindows();
        var campaign = ViewHolder.GetView<OpenADCampaignButton>()!;
        var button = campaign.Rect!.OnScreen;

        Game.Host.Pointer(new(button.X + button.Width / 2, button.Y + button.Height / 2), down: false);
        Game.Run(1);

        var hints = ViewHolder.GetView<HintBubble>()!;
        var bubble = hints.Bubble;
        var box = ((Rect)campaign.LootboxButton!.Node).OnScreen;
        Assert.True(bubble.Active);
        // The multiplier is formatted with the device's own number format, as a fixed decimal sign
        // could differ from the shown text.
        Assert.Contains(
            "income x" + Get<IADCampaign>().GetAdModMulty.ToString("0.#", Device.Current.Numbers),
            hints.Text.Text,
            StringComparison.Ordinal
        );
        // The bubble's right edge may reach the left edge of the box but not cover it.
        Assert.InRange(bubble.OnScreen.X + bubble.OnScreen.Width, 0, box.X);
    }

    [Fact]
    public void APriceFadesWhereItWouldSlideUnderAButton()
    {
        ReachTown();
        LeaveWindows();
        var price = Buildings.GetFactoryByID("BaseField2")!.View.FactoryStatus!.Node;
        // Called for its camera movement alone; the returned position isn't needed.
        SpotOf("BaseField2");
        Assert.Equal(1, price.Get<Group>()!.Alpha);

        var button = ((Rect)ViewHolder.GetView<PlayerTaskTopBarView>()!.TaskButton.Node).OnScreen;
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        // Each round measures the remaining way anew and drags by it, since one drag leaves a
        // distant price short of the button.
        for (int drag = 0; drag < 3; drag++) // what lies farther away follows a drag more slowly
        {
            var at = Camera.Main!.ToScreen(price.Position);
            var way = new Vector2(button.X + button.Width / 2 - at.X, button.Y + button.Height / 2 - at.Y);
            Game.Drag(middle, middle + way, 1);
            Game.Run(1);
        }
        Assert.Equal(0, price.Get<Group>()!.Alpha);

        // Twelve drags of 25 pixels make 300 in all. The second after each lets a fade finish, so
        // anything between 0 and 1 would be a price stuck halfway.
        for (int step = 0; step < 12; step++) // out again, bit by bit: wherever it rests, it is seen or gone
        {
            Game.Drag(middle, middle - new Vector2(0, 25), 0.2);
            Game.Run(1);
            Assert.True(price.Get<Group>()!.Alpha is 0 or 1, "half faded: " + price.Get<Group>()!.Alpha);
        }
        Assert.Equal(1, price.Get<Group>()!.Alpha);
    }

    /// <summary>
    /// Turns the camera to the building, waits 1.5 seconds for it to arrive and projects a point in
    /// front of its middle onto the screen. The result holds only until the camera moves again.
    /// </summary>
    private Vector2 SpotOf(string building)
    {
        Buildings.LookAtFactory(building);
        Game.Run(1.5);
        var at = Camera.Main!.ToScreen(Buildings.GetFactoryByID(building)!.View.Node.ToWorld(new(0, 1, -6)));
        return new(at.X, at.Y);
    }

    /// <summary>
    /// A drag from a point to itself is a click without movement. The final 0.8 seconds let a
    /// window finish opening before the caller looks at it.
    /// </summary>
    private void DoubleClick(Vector2 at)
    {
        Game.Drag(at, at);
        Game.Run(Gap);
        Game.Drag(at, at);
        Game.Run(0.8);
    }

    /// <summary>
    /// Closes panels until the screen is free, looking anew each time because another may follow
    /// the one just closed. The Derby is ended through its controller first. The seconds before and
    /// after let pending windows appear and closing ones settle.
    /// </summary>
    private void LeaveWindows()
    {
        Game.Run(1);
        Game.Until(() =>
        {
            if (ViewHolder.CurrentPanel is BattleRacePanel)
                Get<ICarRaceController>().DeactivateRaceWindow();
            ViewHolder.CurrentPanel?.CloseInstant();
            return ViewHolder.IsScreenFree;
        });
        Game.Run(1);
    }
}
