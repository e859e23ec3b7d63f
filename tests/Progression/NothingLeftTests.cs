/*
 * Checks that the game asks for nothing and promises nothing once cards and managers can't be
 * raised further. The coupon task must count as finished whether the cards reach their top before
 * it, during it or in an earlier session. The box test raises the managers, then compares the
 * tooltip, the coins paid and the loot shown. Both change the live controllers directly, without
 * playing for the cards.
 */
using Content;
using Game;
using Xunit;
using static Game.PlayerTaskState;

namespace Tests.Progression;

/// <summary>The fourth town of a player who has brought managers and tactics to their top.</summary>
public sealed class NothingLeftTests() : ShopTest(static () => All.AddTaught(4))
{
    private TruckTacticsController Tactics => (TruckTacticsController)Get<ITruckTactics>();
    private PlayerTasksController Tasks => (PlayerTasksController)Get<IPlayerTasks>();

    [Theory]
    [InlineData("when it begins")]
    [InlineData("in a saved game")]
    [InlineData("with the last card")]
    public void CouponsNeedNotBeSpentWhenNothingIsLeftToBuy(string when)
    {
        if (when == "when it begins")
            RaiseCards();
        // Claims whatever comes before, so the coupon task becomes active in the state that each
        // case has prepared.
        while (Tasks.ActiveTasks[0] is not SpendTacticsCouponsPlayerTask)
            Tasks.ClaimTask(Tasks.ActiveTasks[0]);
        if (when == "in a saved game")
        {
            // Puts the task back to active with all cards raised, so only the check made on
            // loading can finish it after the kill.
            RaiseCards();
            Tasks.ActiveTasks[0].SetState(Active); // as the game before left it
            Tasks.Save();
            Game.Frames(2);
            Kill();
        }
        if (when == "with the last card")
        {
            // Shows that the task was truly open before, so that the last upgrade is what finishes
            // it.
            Assert.Equal(Active, Tasks.ActiveTasks[0].CurrentState);
            RaiseCards();
        }
        Assert.Equal(Finished, Tasks.ActiveTasks[0].CurrentState);
    }

    [Theory]
    [InlineData("PremiumLootbox")]
    [InlineData("SalesLootbox")]
    public void ABoxWithoutCardsPromisesNoneAndIsWorthItsCrystals(string id)
    {
        var panel = Shop.GetOfferPanel<LootboxOffer>(id)!;
        Open(Window);
        Assert.Contains(" cards", panel.TooltipCardsText.Text, StringComparison.Ordinal);
        foreach (var manager in ((ManagersController)Get<IGetManager>()).Managers)
            RaiseToTop(manager);
        // The window is opened again so that its tooltip text is made anew with the raised
        // managers.
        Open(Window);
        Assert.DoesNotContain(" cards", panel.TooltipCardsText.Text, StringComparison.Ordinal);
        panel.ToolTipButton.Clicked.Raise();
        var sheet = (LootboxTooltip)ViewHolder.GetView<TooltipWindow>()!.Current!;
        Assert.False(sheet.Rewards.Active);

        var price = Catalogue().Single(offer => offer.ItemID == id).Price;
        var skip = Catalogue().Single(offer => offer.ItemID == "TimeSkip2");
        GiveCrystals((int)price);
        double before = Wallet.SoftAmount;
        Shop.OnProductPurchase(id, "", "");
        double paid = Wallet.SoftAmount - before;
        // The box pays income at the rate of the time skip. At a price of 100, with a skip of
        // amount 60 for 50 crystals, that is 120 times the income, and 118.8 to 132 are accepted.
        Assert.InRange(
            paid / Get<IFactoryIncome>().GetTotalIncomeWithMods(),
            0.99 * price * skip.Amount / skip.Price,
            1.1 * price * skip.Amount / skip.Price
        );
        Game.Until(() => ViewHolder.CurrentPanel is LootboxOpenAnimationView);
        var shown = ((LootboxOpenAnimationView)ViewHolder.CurrentPanel!).Loot;
        // The sum shown may differ from the sum paid by a millionth, for rounding.
        Assert.Equal(paid, shown.Single(loot => loot.Key == LootKeys.Soft).Value, paid / 1e6);
    }

    /// <summary>
    /// Gives 99 of each card in the game's data, then upgrades them all.
    /// </summary>
    private void RaiseCards()
    {
        foreach (
            var row in GameDataBase
                .Load<GameData.GameData>(GameDataBase.GameDataName)
                .PrepareContainer<TruckTacticsDataContainer>()
                .TruckTacticsData
        )
            Tactics.AddTacticsById("", "", "", row.Id, 99, "");
        Tactics.UpgradeAll();
    }
}
