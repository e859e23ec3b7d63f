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

    public void SetRewardAmounts(int ticketDailyAmount, int truckPartsDailyAmount, int tacticalCouponDailyAmount)
    {
        AdTicketAmount.Text = $"x{ticketDailyAmount}";
        TruckPartsAmount.Text = $"x{truckPartsDailyAmount}";
        TacticsCouponsAmount.Text = $"x{tacticalCouponDailyAmount}";
    }
}
