/*
 * Gives the side offer tests a town, shortcuts to its services and helpers that move time, press
 * buttons and put windows away. A derived constructor calls Arrive before it touches the town, and
 * Kill repeats that after a restart. The properties look their object up at each access, so they
 * can still be used after a Kill.
 */
using Content;
using Engine;
using Game;

namespace Tests.Offers;

/// <summary>A taught town, and a player who presses side buttons.</summary>
public abstract class SideOfferTest(Action content) : TownTest(content)
{
    protected const double Slide = 0.5;

    protected SideOfferTest(int town)
        : this(() => All.AddTaught(town)) { }

    protected static BoostOfferPanel Window => View<BoostOfferPanel>();
    protected LocalClock DeviceClock => (LocalClock)Game.Device.Clock;
    protected LocalAds Ads => (LocalAds)Game.Device.Ads;
    protected IAdSkipTickets Tickets => Get<IAdSkipTickets>();
    protected int Bolts => Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount;

    protected static T View<T>()
        where T : class => ViewHolder.GetView<T>()!;

    protected void Arrive()
    {
        ReachTown();
        Game.Frames(3);
    }

    protected void Kill()
    {
        Game.Restart(killed: true);
        Arrive();
    }

    /// <summary>The clock moves on, and the town doesn't have to live through it.</summary>
    protected void Pass(double seconds)
    {
        DeviceClock.Advance(seconds);
        Game.Frames(3);
    }

    protected void Press(Entity button)
    {
        Game.Tap(button);
        Game.Run(Slide);
    }

    protected void PutRewardsAway()
    {
        var effects = View<RewardEffectContainer>();
        // Repeated because a click may leave another reward showing.
        while (effects.Showing)
        {
            effects.BlackBackground.Node.Get<Button>()!.Clicked.Raise();
            Game.Run(0.3);
        }
    }

    /// <summary>Presses the back key until the town is seen, and tells which windows it met.</summary>
    protected List<Type> ClearScreen()
    {
        var met = new List<Type>();
        // Windows can open one after another, so a single empty look isn't enough: five quiet
        // rounds end the loop if nothing ever opened.
        for (int quiet = 0; quiet < 5; quiet++)
        {
            PutRewardsAway();
            Game.Frames();
            Game.Until(() => !Get<ICamera>().IsZoomCutsceneInProgress()); // it follows the welcome
            if (ViewHolder.CurrentPanel is not { } window)
                continue;
            met.Add(window.GetType());
            // Stops a window that keeps reopening from looping forever; the twentieth fails the
            // test.
            Check("the windows come to an end", met.Count < 20);
            Game.Run(Slide);
            window.ProcessBackButtonPressed();
            // A window that ignores the back key is closed directly, or the loop would meet it
            // again.
            if (ViewHolder.Contains(window))
                window.Close();
            Game.Run(Slide);
            // The loop's increment makes this 1, so four quiet rounds must follow a window.
            quiet = 0;
        }
        return met;
    }
}
