/*
 * Fills one row of the buildings list from values the caller has already worked out. SetData
 * overwrites the row on each call, and its income argument doubles as the mark of a bought
 * building, with null meaning not bought.
 */
using Engine;

namespace Game;

/// <summary>One building: bought, for sale, or what has to come first.</summary>
public sealed class BuildingsWindowElement : Component
{
    public required Node AvailablePlate { get; init; }
    public required Node UnavailablePlate { get; init; }
    public required Node BoughtIcon { get; init; }

    /// <summary>It can be paid.</summary>
    public required Node Sticker { get; init; }
    public required Image BigIcon { get; init; }
    public required Image SmallIcon { get; init; }

    /// <summary>What the small icon lies on.</summary>
    public required Node SmallIconPlace { get; init; }
    public required Label TitleText { get; init; }
    public required Label DescriptionText { get; init; }
    public required Label UnavailableText { get; init; }
    public required Label IncomeText { get; init; }
    public required SoftMoneyButtonWithProgressBar BuyButton { get; init; }

    /// <summary>The row of a bought building leads there.</summary>
    public required Button Visit { get; init; }

    /// <summary>
    /// The description goes to one of two texts, chosen by available, and the other keeps its old
    /// words. The same callback serves both the buy button and the visit button.
    /// </summary>
    public void SetData(
        bool available,
        Sprite? bigIcon,
        string title,
        string description,
        bool sticker,
        Sprite? smallIcon,
        string? income,
        double cost,
        Action callback
    )
    {
        AvailablePlate.Active = available;
        UnavailablePlate.Active = !available;
        BigIcon.Sprite = bigIcon;
        SmallIcon.Sprite = smallIcon;
        SmallIconPlace.Active = smallIcon is not null;
        TitleText.Text = title;
        IncomeText.Text = income ?? "";
        BoughtIcon.Active = income is not null;
        (available ? DescriptionText : UnavailableText).Text = description;
        BuyButton.Node.Active = cost > 0;
        Sticker.Active = cost > 0 && sticker;
        Visit.Interactable = income is not null;
        Visit.SetOnlyListener(callback);
        // Without a cost the buy button is already hidden, so its old price and listeners may
        // stay.
        if (cost <= 0)
            return;
        BuyButton.SetPrice(cost);
        // Without clearing, a second SetData would leave two callbacks on the button and one click
        // would run both.
        BuyButton.onClick.Clear();
        BuyButton.onClick.Add(callback);
    }
}
