/*
 * Shows what a manager's upgrade lacks and offers it at a price that the caller has worked out.
 * Activate opens the panel, writes the missing amounts, sets the price and puts the purchase
 * callback on the button. The callback does the buying; nothing is charged or granted here.
 */
using Engine;

namespace Game;

/// <summary>Sells, for crystals, exactly the cards and points that a manager's next level lacks.</summary>
public sealed class BuyManagerUpgradeResourcesOfferWindow : PanelBase
{
    public required Button SecondaryClose { get; init; }
    public required HardMoneyButton BuyButton { get; init; }
    public required Label MissingElements { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        SecondaryClose.Clicked.Add(Close);
    }

    public void Activate(
        int missingCards,
        int missingManagerPoints,
        int price,
        ManagerCardRarity cardRarity,
        Action buyCallback
    )
    {
        Activate();
        // An amount of zero or less leaves its sign out altogether, so 3 cards and 0 points show
        // the cards alone.
        string cards = missingCards > 0 ? $"{ManagerTexts.CardSprite(cardRarity)}{missingCards}" : "";
        string points =
            missingManagerPoints > 0
                ? ManagerTexts.ManagersCoinsSprite
                    + Utils.ShortStringRoundOrFloorIfLessThanThousand(missingManagerPoints)
                : "";
        string gap = cards != "" && points != "" ? "    " : ""; // or the second sign seems to belong to the first number
        MissingElements.Text = cards + gap + points;
        BuyButton.SetPrice(price);
        SetBuyCallback(buyCallback);
    }

    public void SetBuyCallback(Action buyCallback)
    {
        // Cleared first, or a press would also run the callbacks of earlier offers.
        BuyButton.onClick.Clear();
        BuyButton.onClick.Add(buyCallback);
    }
}
