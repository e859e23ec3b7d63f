/*
 * Opens a field's window in the running town and checks that the building stays visible in the
 * free strip above it. One screen point, at 73 percent of the height, serves throughout: for what
 * the camera sees there, for whether the manager's page turns the view, and for the closing tap.
 */
using System.Numerics;
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>The player watches a building while he upgrades it.</summary>
public sealed class BuildingInSightTests() : TownTest(town: 1)
{
    [Fact]
    public void ItStandsUndimmedAboveItsWindowAndATapOnItClosesThat()
    {
        ReachTown();
        Buildings.OnFactoryClicked("BaseField1");
        Game.Run(3);
        var window = Game.Get<FactoryWindow>();
        var above = new Vector2(Screen.Width / 2f, Screen.Height * 0.73f);
        var area = ((Rect)window.Node).OnScreen;
        Assert.InRange(area.Y + area.Height, 0, Screen.Height * 0.6f);
        var ray = Camera.Main!.Through(above);
        // Stepping back From.Y / Direction.Y lengths along the ray ends at height 0, so the
        // distance to the building is measured from the ground.
        var seen = ray.From - ray.Direction * (ray.From.Y / ray.Direction.Y);
        Assert.InRange(Vector3.Distance(seen, Buildings.GetFactoryByID("BaseField1")!.View.Node.Position), 0, 15);
        Assert.False(Game.Get<DarkBackgroundView>().Shade!.Active);

        Game.Tap(window.ManagerView.TapBtn);
        Game.Run(1);
        Assert.NotSame(window, ViewHolder.CurrentPanel);
        float turned = Vector3.Distance(ray.Direction, Camera.Main!.Through(above).Direction);
        Assert.InRange(turned, 0, 1e-4f); // the manager's page leaves the town where it is
        ViewHolder.CurrentPanel!.Close();
        Game.Run(1);

        Game.Drag(above, above);
        Game.Run(1);
        Assert.False(window.Activated);
    }
}
