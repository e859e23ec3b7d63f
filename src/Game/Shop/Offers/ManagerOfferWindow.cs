/*
 * Sells an offer through a real money button, with the offer id and the buy listener given from
 * outside and the text written when localization data loads.
 */
using Engine;

namespace Game;

/// <summary>Offers the night porter.</summary>
public sealed class ManagerOfferWindow : PanelBase
{
    public required RealMoneyButton RealMoneyButton { get; init; }
    public required Button BackButton { get; init; }
    public required Label DescriptionText { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        BackButton.Clicked.Add(Close);
        LocalizationController.LocalizeOnDataLoaded(Describe);
    }

    public void SetOfferId(string id) => RealMoneyButton.SetOfferId(id);

    public void SetOnBuyListener(Action action) => RealMoneyButton.onClick.Add(action);

    private void Describe()
    {
        // Marks the end of the bold part, which starts at 10, so it must match the word in the
        // localized text.
        string hours = LocalizationController.CurrentLanguage == CurrentLanguage.Russian ? "часов" : "hours";
        DescriptionText.Text = LocalizationController.Localize("offline.manager.des.popup").BoldBetween("10", hours);
    }
}
