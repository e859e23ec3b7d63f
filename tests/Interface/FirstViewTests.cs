/*
 * Starts the game in a headless window of 1600 by 900 and inspects the town itself. Both tests
 * first wait until scene 1 is active and no load canvas is shown, then go through factory views.
 * One buys two buildings in turn and looks at each price panel before paying; the other measures
 * how low the round sign over a building hangs.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>The town as it is first seen in a wide window.</summary>
public sealed class FirstViewTests() : GameTest(new Headless(() => All.AddTaught(1), width: 1600, height: 900))
{
    [Fact]
    public void NoButtonLiesOverThePriceOfWhatIsBuiltNext()
    {
        Game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        var controllers = Scenes.Shown<CompositionRoot>()[0].Controllers;
        controllers.Require<ISoftCurrency>().AddSoft(1000);
        // The order matters: the second panel is examined only after the first building has been
        // bought.
        foreach (string id in new[] { "BaseField2", "BaseLowStation1" })
        {
            Game.Run(1);
            var panel = Assert
                .Single(ViewHolder.GetAllBasicViews<BaseFactoryView>(), view => view.ID == id)
                .FactoryStatusPanel!;
            Check(id, panel.Get<FactoryStatus>()!.UnlockedFactoryStatusPanel.ActiveInTree);
            Check(id, panel.Get<FadesUnderHud>()!.Group.Alpha == 1);
            controllers.Require<IFactoryController>().PurchaseFactory(id);
        }
    }

    [Fact]
    public void NoSignOverABuildingSinksIntoTheGroundFromAfar()
    {
        Game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0);
        foreach (var view in ViewHolder.GetAllBasicViews<BaseFactoryView>())
        {
            var board = (Rect)view.FactoryStatusPanel!;
            // Puts the board at the Largest scale its SteadySize holds, so the disc is measured at
            // its greatest reach.
            board.Parent!.LocalScale = new(board.Parent.Get<SteadySize>()!.Largest);
            var disc = (Rect)board.Get<FactoryStatus>()!.LockedFactoryStatusPanel.Children[0];
            // Half the disc's height below its own origin, carried into world space.
            float lowest = Vector3.Transform(new(0, -disc.Extra.Y / 2, 0), board.World).Y;
            Check($"{view.ID}: {lowest}", lowest > 0.15f);
        }
    }
}
