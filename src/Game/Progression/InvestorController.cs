/*
 * Satisfies the investor's interfaces without any effect: the callbacks have empty bodies, no
 * button is offered and both rewards are 0. Callers must therefore cope with a null
 * InvestorSideOffer.
 */
namespace Game;

/// <summary>Somebody who brings money for nothing but a look at an advertisement.</summary>
[Unbuilt]
public sealed class InvestorController
    : IGetControllers,
        IGameDataConsumer,
        IDatabaseUser,
        IInit,
        ITick,
        IFullReset,
        ITutorialControl,
        IInvestorController,
        IInvestorReward
{
    public Type ContainerType => typeof(BasicGameDataContainer);
    public InvestorSideOfferBtn? InvestorSideOffer => null;

    public void GetControllers(IGetController getHolder) { }

    public void AcquireDatabase(IDataBase db) { }

    public void AcquireGameData(IPartialGameDataContainer container) { }

    public void Init() { }

    public void Tick() { }

    public void FullReset() { }

    public void OnTutorialStarted(TutorialStep stepState) { }

    public void OnTutorialEnded(TutorialStep stepState) { }

    public void ShowInvestorSideOffer() { }

    public void AcceptFreeBonus() { }

    /// <summary>
    /// Zero is the whole answer for the drawn and the mean reward alike, so a caller must not
    /// divide by it.
    /// </summary>
    public double GetInvestorReward() => 0;

    public double GetMeanInvestorReward() => 0;
}
