using Engine;
using Game;

namespace Content;

/// <summary>The store's question before a purchase. The game stands still behind it, and nothing is charged.</summary>
public sealed class PurchaseSheet : Component
{
    private const float OpenSeconds = 0.25f;

    private float _timeScale = 1;
    private float _age;
    private bool _isTold;

    public required Rect Sheet { get; init; }
    public required Button Confirm { get; init; }
    public required Button Cancel { get; init; }
    public required Action<bool> Ended { get; init; }

    public static void Add() =>
        Gallery.Add(
            "Screens/Purchase",
            (screen, _) =>
            {
                var product = SampleStore.Open().Product("Hard4");
                new Template<PurchaseSheet>(() =>
                    Build(Kit.Fill("Purchase", screen), product, 900, static _ => { })
                ).Make(screen);
            }
        );

    /// <summary>Shows it over everything. It answers in any case, also when the town goes away under it.</summary>
    public static void Ask(StoreProduct product, Action<StoreAnswer> answer)
    {
        int amount =
            CompositionRoot.Coroutiner?.Controllers.Require<IShopController>().GetOfferData(product.Item.Id)?.Amount
            ?? 1;
        new Template<PurchaseSheet>(() =>
        {
            var screen = new Rect("Purchase");
            screen.Add(new Canvas { Order = 9 });
            return Build(screen, product, amount, Tell);
        }).Make();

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
        _timeScale = Clock.Scale;
        Clock.Scale = 0;
        ViewHolder.AdActive = true; // the back key is the sheet's, and closes no window behind it
        Confirm.Clicked.Add(() => End(true));
        Cancel.Clicked.Add(() => End(false));
    }

    protected override void OnFrame()
    {
        _age += Clock.RealDelta;
        Sheet.LocalScale = new(0.85f + 0.15f * Ease.OutBack(Math.Min(1, _age / OpenSeconds)));
        if (Input.Hit(Key.Escape))
            End(false);
    }

    protected override void OnDestroyed()
    {
        Clock.Scale = _timeScale;
        ViewHolder.AdActive = false;
        Tell(false);
    }

    private static PurchaseSheet Build(Rect screen, StoreProduct product, int amount, Action<bool> ended)
    {
        Kit.Dimmer(screen, 0.55f);
        var (body, title) = Kit.Demand("Sheet", screen, 860, 760);
        title.Text = LocalizationController.Localize("store.title");
        var row = Kit.Band("Product", body, 6, 230);
        Kit.Surface(row, "Row");
        var picture = Kit.Tile(Kit.Box("Picture", row, Kit.Left, 22, 3, 180, 180), "Icons/shop");
        picture.Sprite =
            Assets.Require<SpriteHolderbyId>(ShopController.SpritesPath).GetSprite(product.Item.Id) ?? picture.Sprite;
        string name = LocalizationController.Localize(OfferIds.NameKey(product.Item.Id));
        Kit.Text(Kit.Band("Name", row, 24, 100, 226, 20), TextStyle.Heading).Text =
            amount > 1 ? $"{name}, x{amount}" : name;
        var price = Kit.Text(Kit.Band("Price", row, 128, 64, 226, 20), TextStyle.Title, Colours.Of(Paint.Yellow).Rim);
        price.Align = Align.Left;
        price.Text = product.PriceText;
        Kit.Text(Kit.Band("Free", body, 256, 60), TextStyle.Heading, "store.free", Align.Middle);
        Kit.Text(Kit.Band("Text", body, 318, 120, 20, 20), TextStyle.Body, "store.text", Align.Middle);
        return screen.Add(
            new PurchaseSheet
            {
                Sheet = (Rect)body.Parent!,
                Cancel = Kit.Button(
                    Kit.Box("Cancel", body, Kit.BottomLeft, 0, 0, 340, 124),
                    Paint.Lilac,
                    "store.cancel"
                ),
                Confirm = Kit.Button(
                    Kit.Box("Confirm", body, Kit.BottomRight, 0, 0, 396, 124),
                    Paint.Green,
                    "store.confirm"
                ),
                Ended = ended,
            }
        );
    }

    /// <summary>The second half of a double click on a price is no answer.</summary>
    private void End(bool confirmed)
    {
        if (_age < 2 * OpenSeconds && !Input.Hit(Key.Escape))
            return;

        AudioController.CallTrigger("AnyButtonClick");
        Tell(confirmed);
        Node.Destroy();
    }

    private void Tell(bool confirmed)
    {
        if (_isTold)
            return;

        _isTold = true;
        Ended(confirmed);
    }
}
