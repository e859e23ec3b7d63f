using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>Play reaches some windows only after days, and a few never; here all open in the running game.</summary>
public sealed class EveryWindowTests() : TownTest(5)
{
    [Fact]
    public void EveryWindowOpensAndGivesTheTownBack()
    {
        ReachTown();
        Game.Run(2);
        var hud = ViewHolder.GetView<PanelHolder>()!;
        // These two belong to a stage, and the tests of boxes and of the Derby open them with it.
        foreach (var window in hud.Panels.Where(window => window is not (LootboxOpenAnimationView or BattleRacePanel)))
        {
            string name = window.GetType().Name;
            window.Activate();
            Game.Run(0.5);
            Check(name, window.Activated);
            if (ViewHolder.CurrentPanel is VipClubOfferBanner banner)
                banner.Close(); // it comes along with the boosters
            if (window is ErrorPanel error)
                Game.Tap(error.AcceptButton); // the only way out of it
            else
                window.Close();
            Game.Run(1);
            Check(name, !window.Activated);
            Check(name, ViewHolder.CurrentPanel is null);
            Check(name, hud.TopHUDHolder.Active);
        }
    }
}
