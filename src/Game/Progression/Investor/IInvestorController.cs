namespace Game;

/// <summary>Somebody who brings money for nothing but a look at an advertisement.</summary>
public interface IInvestorController
{
    void ShowInvestorSideOffer();
    InvestorSideOfferBtn? InvestorSideOffer { get; }
    void AcceptFreeBonus();
}

public interface IInvestorReward
{
    /// <summary>Drawn anew each time.</summary>
    double GetInvestorReward();
    double GetMeanInvestorReward();
}
