/*
 * Plays the tutorial's Stock step with an emptied wallet and checks that the boost offer window
 * pays the order storage's price plus one coin, so that the storage is bought before the step
 * ends.
 */
using Game;
using Tests.Tutorial;
using Xunit;

namespace Tests.Offers;

public sealed class InvestorLessonTests
{
    [Fact]
    public void SheCoversTheOrderStorageWithOneCoinToSpareForOneOfThreeTickets()
    {
        using var rig = LessonRig.Start(TutorialStep.Stock);
        var wallet = rig.Get<ISoftCurrency>();
        var storages = rig.Get<IStorageController>();
        var window = ViewHolder.GetView<BoostOfferPanel>()!;
        int tickets = rig.Get<IAdSkipTickets>().TicketCount;
        // The wallet is emptied before each advance, so the exact sum asserted below leaves no
        // room for coins earned earlier.
        while (!window.Activated)
        {
            wallet.SetSoftAmount(0);
            rig.Advance();
        }
        Assert.Same(window, ViewHolder.CurrentPanel);
        while (ViewHolder.Contains(window))
            rig.Advance();
        Assert.Equal(storages.GetStoragePrice(storages.OrderStockId) + 1, wallet.SoftAmount);

        while (rig.Tutorial.CurrentStepType == TutorialStep.Stock)
            rig.Advance();
        Assert.True(storages.OrderStock!.IsPurchased);
        // A net gain of two, measured from before the window opened.
        Assert.Equal(tickets + 2, rig.Get<IAdSkipTickets>().TicketCount);
        Assert.True(ViewHolder.GetView<VipOfferBtn>()!.Node.Active);
    }
}
