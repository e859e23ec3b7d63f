using Game;

namespace Bench;

/// <summary>Buys boxes of cards with the crystals that the pit stop leaves him.</summary>
internal sealed class SpendCrystalsInShop(Player player) : ShopVisit(player)
{
    /// <summary>For the pit stop's next level, which costs more in each town.</summary>
    private const int ReservePerTown = 50;
    private const int SalesBoxEvery = 3;
    private const string Deed = "bought a box for crystals";

    public override Priority Priority => Priority.Spend;

    public override bool TryDo()
    {
        if (!Get<ITutorialController>().IsTutorialFinished(TutorialStep.Managers))
            return false;
        int town = Get<IPrestige>().CurrentPrestige;
        int bought = Log.Deeds.GetValueOrDefault(Deed).Count;
        string box =
            town > 1 && bought % SalesBoxEvery == 1
                ? nameof(LootboxesType.SalesLootbox)
                : nameof(LootboxesType.PremiumLootbox);
        bool isAsked =
            FollowPass.AsksFor(Player, TaskType.SpendHard)
            || Player.Adviser.Task?.Main == PlayerTaskFactory.OpenLootboxes;
        int kept = isAsked ? 0 : ReservePerTown * (town - 1);
        return Get<IHardCurrency>().HardCurrBalance >= Shop.GetOfferData(box)!.Price + kept
            && Shop.GetOfferPanel<LootboxOffer>(box) is { } panel
            && TryTake(panel, panel.HardButton.Node, Deed);
    }
}
