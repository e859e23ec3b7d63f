using Engine;

namespace Game;

/// <summary>The club's gift of the day.</summary>
public sealed class VipClubTicketsBanner : PanelBase
{
    public required Button Button { get; init; }
    public required Label AdTicketAmount { get; init; }
    public required Label TruckPartsAmount { get; init; }
    public required Label TacticsCouponsAmount { get; init; }

    public void SetBannerCallback(Action action) => Button.Clicked.Add(action);

    /// <summary>It has no cross, and would not come again today: the key takes the gift as well.</summary>
    public override void ProcessBackButtonPressed() => Button.Clicked.Raise();

    public void SetRewardAmounts(int ticketDailyAmount, int truckPartsDailyAmount, int tacticalCouponDailyAmount)
    {
        AdTicketAmount.Text = $"x{ticketDailyAmount}";
        AdTicketAmount.Node.Parent!.Active = ticketDailyAmount > 0;
        TruckPartsAmount.Text = $"x{truckPartsDailyAmount}";
        TacticsCouponsAmount.Text = $"x{tacticalCouponDailyAmount}";
    }
}
