/*
 * Checks which windows a start brings up, in what order and how often, when many features have
 * something due. A test first writes the saved state through MakeOffersDue and Save, then calls
 * StartAndClose, which restarts the game, closes each window in the given Way and returns the
 * types it met. The nested classes hold the expected lists for a newcomer in town 1 and a member
 * in town 2. Order and repeats both count, as the lists are compared whole.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Tests.Offers;
using Utilities;
using Xunit;

namespace Tests.Progression;

/// <summary>A start at which all features have a window due.</summary>
public abstract class StartupQueueTests(int town) : SideOfferTest(() => BeginIn(town))
{
    /// <summary>
    /// Used as the slot of the test's own entry in the welcome queue, whose callback then tells
    /// that the queue has ended.
    /// </summary>
    private const int AfterAllSlots = 99;
    private const float Day = 24;

    /// <summary>
    /// How the player gets rid of a window. The queue must go on after each of these, also when
    /// another window takes the place of the one shown.
    /// </summary>
    public enum Way
    {
        BackKey,
        Cross,
        ClickAway,
        Replaced,
    }

    protected static GameTimestamp InHours(float hours) => GameTime.Now.AddHours(hours);

    /// <summary>
    /// Writes past the running features; they read it after the restart in StartAndClose.
    /// </summary>
    protected void Save<T>(string key, T value) => new DbValue<T>(Get<IDataBase>(), key).Save(value);

    /// <summary>What is due for members and others alike. The pass began yesterday.</summary>
    protected void MakeOffersDue(float passEndsInHours)
    {
        // The town must be reached first, because the calls below need its services and the times
        // are counted from the game's present time.
        Arrive();
        Save("AlwaysOpen", true);
        Get<IChampionOffer>().InitOffer();
        Save("shop.specialOfferActivated", true);
        Save<GameTimestamp?>("_shopOffers.specialOfferPurchaseTimeLimit", InHours(Day));
        Save("shop.masterOfferActivated", true);
        Save("EventStateNewBiePass", NewbiePassController.EventState.Active);
        Save<GameTimestamp?>("NewbieEventStarted", InHours(-Day));
        Save<GameTimestamp?>("NewbiePassTimer", InHours(passEndsInHours));
    }

    /// <summary>Starts again, closes what comes until the queue has ended and all is quiet, and tells what came.</summary>
    protected List<Type> StartAndClose(Way way, int daysBack)
    {
        // Lets a frame pass so that the values just saved are handled before the kill.
        Game.Frames();
        DeviceClock.Utc = DeviceClock.Utc.AddDays(-daysBack);
        Game.Restart(killed: true);
        ReachTown();
        bool hasEnded = false;
        // Registered after the restart, as the queue belongs to the new run of the town.
        Get<IWelcomeReward>().SetOnTakenOrSkipped(AfterAllSlots, (_, _) => hasEnded = true);

        var met = new List<Type>();
        var open = new HashSet<PanelBase>();
        double quiet = 0;
        Game.Until(() =>
        {
            PutRewardsAway();
            var window = ViewHolder.CurrentPanel;
            // A window that has gone is forgotten, so it counts again when it returns, while one
            // that stays open for many frames counts once.
            open.RemoveWhere(one => !ViewHolder.Contains(one));
            if (window is not null && open.Add(window))
                met.Add(window.GetType());
            // A window still opening is left alone until it can take the input.
            if (window is { IsOpening: false })
                Close(window, way);
            // Adds up frame time only while no window is open and the queue has ended, and starts
            // from zero otherwise. More than two seconds are needed, so a window that comes late
            // after another is still caught.
            quiet = window is null && hasEnded ? quiet + Host.FrameTime : 0;
            return quiet > 2;
        });
        // Way.Replaced opens the shop itself, so the shop is no part of the queue.
        met.RemoveAll(window => window == typeof(ShopWindow));
        return met;
    }

    /// <summary>Taught, but the town's gift is still to come.</summary>
    private static void BeginIn(int town)
    {
        All.AddIn(town);
        SavedTown.SkipLessons(town);
    }

    /// <summary>
    /// The order of the cases matters. The shop and boxes are closed directly first, or
    /// Way.Replaced would answer the shop with the shop. A way that a window doesn't offer, such as
    /// a cross that isn't visible, falls through to the Escape key.
    /// </summary>
    private void Close(PanelBase window, Way way)
    {
        if (window is ShopWindow || Get<ILootboxes>().IsLootboxWindowActive)
            window.CloseInstant();
        else if (window is RateUsPanel && way != Way.Replaced) // it waits for an answer
            Game.Tap(Game.Get<Button>("Close"));
        else if (way == Way.Cross && window.CloseButton is { Node.ActiveInTree: true } cross)
            Game.Tap(cross);
        else if (way == Way.ClickAway && window.ClosingByClickAway)
            Game.Drag(new Vector2(2, 600), new Vector2(2, 600));
        else if (way == Way.Replaced && window is not VipClubTicketsBanner) // an unclaimed gift must come again
            View<ShopWindow>().Activate();
        else
            Game.Press(Key.Escape);
    }

    public sealed class OfANewcomer() : StartupQueueTests(1)
    {
        [Theory]
        [InlineData(Way.BackKey, 0)]
        [InlineData(Way.Cross, 0)]
        [InlineData(Way.ClickAway, 0)]
        [InlineData(Way.Replaced, 0)]
        [InlineData(Way.BackKey, 3)]
        public void EachWindowComesOnceInItsTurn(Way way, int daysBack)
        {
            // The pass still has a day to run, so its normal window is due and not its end.
            MakeOffersDue(passEndsInHours: Day);
            Save("vipSalesState", 2);
            Save<GameTimestamp?>("vipSalesTimer", InHours(Day));
            Save("totalCopleteedOrders", 3);
            List<Type> due =
            [
                typeof(WelcomeDialogPanel),
                typeof(ChampionOfferPanel),
                typeof(SpecialOfferWindow), // those of the club and the master wait: two are enough for one start
                typeof(NewbiePassWindow),
                typeof(RateUsPanel),
            ];
            if (daysBack > 0)
                due.Remove(typeof(NewbiePassWindow)); // no new day has opened

            // With the clock turned back three days the other windows must still come, in the same
            // order.
            Assert.Equal(due, StartAndClose(way, daysBack));
        }
    }

    public sealed class OfAMemberInANewTown() : StartupQueueTests(2)
    {
        [Theory]
        [InlineData(Way.BackKey, 0)]
        [InlineData(Way.Cross, 0)]
        [InlineData(Way.ClickAway, 0)]
        [InlineData(Way.Replaced, 0)]
        [InlineData(Way.BackKey, 3)]
        public void EachWindowComesOnceInItsTurn(Way way, int daysBack)
        {
            // The pass ended an hour ago, so its end popup is due in place of its window. The
            // claimed mission gives it something to pay out.
            MakeOffersDue(passEndsInHours: -1);
            ((NewbiePassController)Get<INewbiePassOffer>()).ClaimMission(new(1, new() { Reward = 10_000 }));
            Save("PrestigeBoxGivenIn", 1); // not yet in this town
            Save("vipClub.purchasedNew", true);
            Save<GameTimestamp?>("vipFreeAdTickets", InHours(-1));
            Save("FrenzyEnabled", true);
            Save("FrenzyPopupQueued", true);
            Save<GameTimestamp?>("FrenzyEndTime", InHours(-2));
            List<Type> due =
            [
                typeof(WelcomeDialogPanel),
                typeof(AdsFrenzyPopupWindow),
                typeof(LootboxOpenAnimationView), // the town's gift
                typeof(ChampionOfferPanel),
                typeof(SpecialOfferWindow),
            ];
            // On a clock turned back three days, times saved as an hour ago lie about 71 hours
            // ahead, so neither the end of the pass nor the free tickets are due.
            if (daysBack == 0)
            {
                due.AddRange(typeof(NewbiePassEndPopUp), typeof(LootboxOpenAnimationView));
                if (way != Way.Replaced)
                    due.Add(typeof(NewbiePassEndPopUp)); // a box returns to the window that it came from
                due.AddRange(typeof(NewbieOffer), typeof(VipClubTicketsBanner));
            }

            Assert.Equal(due, StartAndClose(way, daysBack));
        }
    }
}
