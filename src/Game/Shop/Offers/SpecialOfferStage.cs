using Engine;

namespace Game;

/// <summary>One row of the special offer: a hidden panel for every kind of reward, and the looks of its state.</summary>
public sealed class SpecialOfferStage
{
    public required CurrencyItemPanel Hard { get; init; }
    public required CurrencyItemPanel Truck { get; init; }
    public required CurrencyItemPanel ManagerCoins { get; init; }
    public required ManagerCardItemPanel ManagerCard { get; init; }
    public required IReadOnlyDictionary<string, LootboxItemPanel> Lootboxes { get; init; }
    public required RewardsTiers Tier { get; init; }

    /// <summary>When it is paid.</summary>
    public required Label Title { get; init; }

    /// <summary>The first stage comes with the purchase, and has none.</summary>
    public Button? ClaimButton { get; init; }

    /// <summary>Shown before the purchase: it would be paid at once, or its town has yet to be reached.</summary>
    public required (Node Open, Node Locked) Signs { get; init; }
}
