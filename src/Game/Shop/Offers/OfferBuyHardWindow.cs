/*
 * Offers two crystal packs side by side and a way to the full shop. The caller chooses the packs
 * and passes in ids, amounts, pictures and callbacks; both go through one shared Fill. Whether the
 * shop button shows is decided anew at each activation.
 */
using Engine;

namespace Game;

/// <summary>Crystals are short: the smallest pack that suffices, and the largest.</summary>
public sealed class OfferBuyHardWindow : PanelBase
{
    public required Button ToShop { get; init; }
    public required HardCurrencyShopOffer BuyButtonMin { get; init; }
    public required HardCurrencyShopOffer BuyButtonMax { get; init; }
    public required Label HeaderText { get; init; }

    public override void Activate()
    {
        // The shop would take that dialog's place, and what it offers would be lost.
        ToShop.Node.Active = !ViewHolder.Contains<WelcomeDialogPanel>(out _);
        base.Activate();
    }

    public void SetNeddedCount(string count) =>
        HeaderText.Text = LocalizationController.Localize("hard.offer.topheader.shop", count);

    public void SetOfferMin(string id, string amount, Sprite? sprite, Action callback) =>
        Fill(BuyButtonMin, id, amount, sprite, callback);

    public void SetOfferMax(string id, string amount, Sprite? sprite, Action callback) =>
        Fill(BuyButtonMax, id, amount, sprite, callback);

    public void SetCallbackToShop(Action action)
    {
        // Close is added after the listener is set, because setting a sole listener afterwards
        // would drop it.
        ToShop.SetOnlyListener(action);
        ToShop.Clicked.Add(Close);
    }

    private static void Fill(ShopOfferPanel panel, string id, string amount, Sprite? sprite, Action callback)
    {
        panel.SetLocId(OfferIds.NameKey(id));
        panel.SetAdditionalText(Enums.TMPSprite[Enums.TMPSpriteType.Hard0] + " " + amount);
        panel.CurrentSprite = sprite;
        // Cleared first, so that filling the panel again replaces the earlier callback and one
        // press doesn't run both.
        panel.BuyButton!.onClick.Clear();
        panel.BuyButton.onClick.Add(callback);
        panel.SetOfferId(id);
    }
}
