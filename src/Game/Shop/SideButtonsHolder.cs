using Engine;

namespace Game;

/// <summary>Side buttons of the main screen, one for each kind of offer.</summary>
public abstract class SideButtonsHolder<TKind> : Component
    where TKind : notnull
{
    public required IReadOnlyDictionary<TKind, SideOfferBtnBase> Offers { get; init; }

    public void Initialize()
    {
        foreach (var button in Offers.Values)
            button.Initialize();
    }
}

/// <summary>The buttons of the boosters.</summary>
public sealed class SideBtnsHolder : SideButtonsHolder<BoosterOffersType>;

/// <summary>The buttons of what can be bought.</summary>
public sealed class SideOffersHolder : SideButtonsHolder<PurchaseAmountType>;
