using System.Numerics;
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>A desktop's players click twice, and quickly.</summary>
public sealed class DoubleClickTests() : TownTest(town: 2)
{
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
        Assert.InRange(buttons.Length, 8, 20);
        foreach (var button in buttons)
        {
            var at = ((Rect)button.Node).OnScreen;
            DoubleClick(new(at.X + at.Width / 2, at.Y + at.Height / 2));
            Check(button.Node.Name + " stays open", ViewHolder.CurrentPanel is { IsOpening: false });
            LeaveWindows();
        }
        DoubleClick(SpotOf("BaseField1"));
        Assert.Same(Buildings.GetFactoryWindow("BaseField1"), ViewHolder.CurrentPanel);
    }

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

    private Vector2 SpotOf(string building)
    {
        Buildings.LookAtFactory(building);
        Game.Run(1.5);
        var at = Camera.Main!.ToScreen(Buildings.GetFactoryByID(building)!.View.Node.ToWorld(new(0, 1, -6)));
        return new(at.X, at.Y);
    }

    private void DoubleClick(Vector2 at)
    {
        Game.Drag(at, at);
        Game.Run(Gap);
        Game.Drag(at, at);
        Game.Run(0.8);
    }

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
