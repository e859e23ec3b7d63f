using Game;

namespace Bench;

/// <summary>Buys boxes of cards with the crystals that he has to spare.</summary>
internal sealed class SpendCrystalsInShop(Player player) : ShopVisit(player)
{
    private const string Box = nameof(LootboxesType.PremiumLootbox);

    /// <summary>For the pit stop, and for a manager who lacks a card.</summary>
    private const int Reserve = 100;

    public override Priority Priority => Priority.Spend;

    private int Kept => FollowPass.AsksFor(Player, TaskType.SpendHard) ? 0 : Reserve;

    public override bool TryDo() =>
        Get<ITutorialController>().IsTutorialFinished(TutorialStep.Managers)
        && Get<IHardCurrency>().HardCurrBalance >= Shop.GetOfferData(Box)!.Price + Kept
        && Shop.GetOfferPanel<LootboxOffer>(Box) is { } panel
        && TryTake(panel, panel.HardButton.Node, "bought a box for crystals");
}
