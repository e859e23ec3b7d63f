/*
 * Shows the question before a purchase, stops the game while it is open and sends back one answer.
 * Ask looks up the offer and the purse, builds the sheet on a screen of its own and turns the
 * result into LocalStore.Approve or LocalStore.Cancel. Build lays out product, balance and
 * buttons, and lets the player confirm only if the purse covers the price. Buttons and the Escape
 * key go through End, removal goes through OnDestroyed, and both meet in Tell, which answers only
 * once.
 */
using System.Globalization;
using Engine;
using Game;

namespace Content;

/// <summary>The store's question before a purchase. The game stands still behind it, and it takes play money alone.</summary>
public sealed class PurchaseSheet : Component
{
    /// <summary>
    /// Used for two things: the sheet grows for this long, and it ignores clicks for twice as long.
    /// </summary>
    private const float OpenSeconds = 0.25f;

    /// <summary>
    /// Holds the speed the game had before the sheet opened.
    /// </summary>
    private float _timeScale = 1;
    private float _age;
    private bool _isTold;

    public required Rect Sheet { get; init; }
    public required Button Confirm { get; init; }
    public required Button Cancel { get; init; }
    public required Action<bool> Ended { get; init; }

    public static void Add()
    {
        // The last number is what the purse holds, in cents: 12.35, 0.90 and 60.00 euros. The
        // samples thus show the sheet with different balances.
        AddSample("Purchase", "Hard4", 1235);
        AddSample("PurchaseLater", "TruckParts3", 90);
        AddSample("PurchaseOnce", "offline.master", 6000);
    }

    /// <summary>Shows it over everything. It answers in any case, also when the town goes away under it.</summary>
    public static void Ask(StoreProduct product, Action<StoreAnswer> answer)
    {
        // Any missing link gives null: without a running game there is no shop, hence no offer,
        // and the amount is 0. The sheet then shows the product's name without a count.
        var shop = CompositionRoot.Coroutiner?.Controllers.Require<IShopController>();
        var offer = shop?.GetOfferData(product.Item.Id);
        int amount = offer is null ? 0 : shop!.AmountNow(offer);
        new Template<PurchaseSheet>(() =>
        {
            var screen = new Rect("Purchase");
            screen.Add(new Canvas { Order = 9 });
            // With another kind of store the purse is null. Build then leaves the balance blank
            // and does not hold the purchase back.
            return Build(screen, product, offer?.AmountType, amount, (Device.Current.Store as LocalStore)?.Purse, Tell);
        }).Make();

        // Both ways lead to the same answer callback, so whoever asked hears about a refusal as
        // well.
        void Tell(bool confirmed)
        {
            if (confirmed)
                LocalStore.Approve(product, answer);
            else
                LocalStore.Cancel(product, answer);
        }
    }

    protected override void OnCreated()
    {
        // Has to be read before the next line stops the clock; otherwise 0 would be kept and the
        // game would stay still after the sheet closes.
        _timeScale = Clock.Scale;
        Clock.Scale = 0;
        ViewHolder.AdActive = true; // the back key is the sheet's, and closes no window behind it
        Confirm.Clicked.Add(() => End(true));
        Cancel.Clicked.Add(() => End(false));
    }

    protected override void OnFrame()
    {
        // Real time, because game time stands still while the sheet is open.
        _age += Clock.RealDelta;
        // Grows from 0.85 to full size in a quarter of a second, going slightly past it on the
        // way. Min holds the value at 1 from then on, so the sheet comes to rest.
        Sheet.LocalScale = new(0.85f + 0.15f * Ease.OutBack(Math.Min(1, _age / OpenSeconds)));
        if (Input.Hit(Key.Escape))
            End(false);
    }

    protected override void OnDestroyed()
    {
        // Gives back the speed found at the start, which need not have been 1.
        Clock.Scale = _timeScale;
        ViewHolder.AdActive = false;
        // Answers no if the sheet was removed without a choice; after End it has no effect.
        Tell(false);
    }

    private static void AddSample(string name, string id, int cents) =>
        Gallery.Add(
            "Screens/" + name,
            (screen, _) =>
            {
                var store = SampleStore.Open();
                // Each sample pays from a purse made for it, and its empty callback means that
                // nothing is bought.
                var purse = new Purse { Cents = cents };
                var offer = store.Catalogue.Offers[id];
                new Template<PurchaseSheet>(() =>
                    Build(
                        Kit.Fill("Purchase", screen),
                        store.Product(id),
                        offer.AmountType,
                        offer.Amount,
                        purse,
                        static _ => { }
                    )
                ).Make(screen);
            }
        );

    private static PurchaseSheet Build(
        Rect screen,
        StoreProduct product,
        PurchaseAmountType? type,
        int amount,
        Purse? purse,
        Action<bool> ended
    )
    {
        Kit.Dimmer(screen, 0.55f);
        // The title and the body come back together; the body's parent is the whole sheet, which
        // OnFrame scales.
        var (body, title) = Kit.Demand("Sheet", screen, 860, 790);
        title.Text = LocalizationController.Localize("store.title");
        AddProduct(body, product, type, amount);
        // Zero means that the purchase can go ahead, either because the money is there or because
        // there is no purse. This number decides the colour of the balance, the text and whether
        // the button works, so the three cannot disagree.
        int minutes = purse?.MinutesUntil(product.Cents) ?? 0;
        AddBalance(body, purse, canPay: minutes == 0);
        Kit.Text(Kit.Band("Text", body, 352, 130, 20, 20), TextStyle.Body, "", Align.Middle).Text =
            minutes == 0 ? LocalizationController.Localize("store.text") : WaitText(minutes);
        var confirm = Kit.Button(
            Kit.Box("Confirm", body, Kit.BottomRight, 0, 0, 396, 124),
            Paint.Green,
            "store.confirm"
        );
        // Only this button is blocked; the player can still leave by Cancel or Escape.
        confirm.Interactable = minutes == 0;
        return screen.Add(
            new PurchaseSheet
            {
                Sheet = (Rect)body.Parent!,
                Cancel = Kit.Button(
                    Kit.Box("Cancel", body, Kit.BottomLeft, 0, 0, 340, 124),
                    Paint.Lilac,
                    "store.cancel"
                ),
                Confirm = confirm,
                Ended = ended,
            }
        );
    }

    private static void AddProduct(Rect body, StoreProduct product, PurchaseAmountType? type, int amount)
    {
        var row = Kit.Band("Product", body, 6, 230);
        Kit.Surface(row, "Row");
        // The shop icon is only a fallback: it stays if the sprite holder has no picture for this
        // id.
        var picture = Kit.Tile(Kit.Box("Picture", row, Kit.Left, 22, 3, 180, 180), "Icons/shop");
        picture.Sprite =
            Assets.Require<SpriteHolderbyId>(ShopController.SpritesPath).GetSprite(product.Item.Id) ?? picture.Sprite;
        string name = LocalizationController.Localize(OfferIds.NameKey(product.Item.Id));
        // The count is written with its icon, and only for the types SignOf knows. For any other
        // type, or none, the name stands alone and the amount is not shown.
        Kit.Text(Kit.Band("Name", row, 24, 100, 226, 20), TextStyle.Heading).Text = SignOf(type) is { } sign
            ? LocalizationController.Localize("store.contents", name, $"{sign}{amount}")
            : name;
        var price = Kit.Text(Kit.Band("Price", row, 128, 64, 226, 20), TextStyle.Heading);
        price.Size = 54;
        price.Text = Money.Localize(product.PriceText);
    }

    private static void AddBalance(Rect body, Purse? purse, bool canPay)
    {
        var band = Kit.Band("Balance", body, 262, 70, 26, 26);
        Kit.Text(Kit.Fill("Label", band, 0, 220), TextStyle.Heading, "store.balance");
        var balance = Kit.Text(Kit.Box("Sum", band, Kit.Right, 0, 0, 220, 70), TextStyle.Heading, "", Align.Right);
        // The worse colour marks a sum that is too small for this price.
        balance.Colour = Colour.Hex(canPay ? Colours.Ink : Colours.Worse);
        // Divides as decimal, so 1235 becomes 12.35 exactly. The invariant culture fixes the point
        // as separator whatever the machine's language, and Money.Localize gets the same form
        // everywhere.
        balance.Text = purse is null
            ? ""
            : Money.Localize(string.Create(CultureInfo.InvariantCulture, $"{purse.Cents / 100m:0.00} €"));
    }

    private static string WaitText(int minutes) =>
        LocalizationController.Localize(
            "store.wait",
            TimeFormatter.CreateTimeText(
                minutes * TimeFormatter.MINUTE,
                TimeFormatter.TimeType.Hours,
                showSeconds: false,
                limitElements: -1,
                useShortLoc: minutes >= 60 // "4h 32m", but "12 min"
            )
        );

    /// <summary>The icon of what is sold by the piece.</summary>
    private static string? SignOf(PurchaseAmountType? type) =>
        type switch
        {
            PurchaseAmountType.Hard => Enums.TMPSprite[Enums.TMPSpriteType.HardNew],
            PurchaseAmountType.AdSkipTicket => Enums.TMPSprite[Enums.TMPSpriteType.ADTikets0],
            PurchaseAmountType.CoinsManager => Enums.TMPSprite[Enums.TMPSpriteType.LeadTokenNew],
            PurchaseAmountType.TruckParts => Enums.TMPSprite[Enums.TMPSpriteType.TruckParts],
            PurchaseAmountType.TacticsCoupons => Enums.TMPSprite[Enums.TMPSpriteType.TacticsCoupons],
            _ => null,
        };

    /// <summary>The second half of a double click on a price is no answer.</summary>
    private void End(bool confirmed)
    {
        // Clicks count from half a second on: one at 0.3 seconds is dropped and the sheet stays
        // open. Escape is let through at any age.
        if (_age < 2 * OpenSeconds && !Input.Hit(Key.Escape))
            return;

        AudioController.CallTrigger("AnyButtonClick");
        // Comes before Destroy, because OnDestroyed tells false and a confirmed purchase would
        // otherwise be cancelled.
        Tell(confirmed);
        Node.Destroy();
    }

    private void Tell(bool confirmed)
    {
        if (_isTold)
            return;

        // Set before the callback runs, so an answer that leads to the sheet's removal does not
        // send another.
        _isTold = true;
        Ended(confirmed);
    }
}
