using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Script is asked at every Buy and answers when it likes: a test at once, the program through a sheet on the screen.
/// </summary>
public sealed class LocalStore : IStore
{
    /// <summary>
    /// The asset with a line for each product: id in the store, price, currency, and the price as it is shown.
    /// </summary>
    public const string PriceList = "Data/storePrices";

    public Action<StoreProduct, Action<StoreAnswer>> Script { get; set; } =
        (product, answer) => answer(new(product.Item.Id, Guid.NewGuid().ToString(), Guid.NewGuid().ToString()));
    public IReadOnlyList<StoreProduct> Products { get; private set; } = [];
    public Signal<StoreAnswer> Answered { get; } = new();

    public void Start(IReadOnlyList<StoreItem> items, Action<string?> done)
    {
        var prices = Encoding
            .UTF8.GetString(Assets.Load<byte[]>(PriceList) ?? [])
            .Split('\n')
            .Select(line => line.Split('\t'))
            .Where(cells => cells.Length == 4)
            .ToDictionary(cells => cells[0]);
        Products =
        [
            .. items.Select(item =>
                prices.GetValueOrDefault(item.StoreId) is [_, var price, var currency, var text]
                    ? new StoreProduct(
                        item,
                        decimal.Parse(price, CultureInfo.InvariantCulture),
                        text,
                        currency,
                        item.Id,
                        "",
                        true
                    )
                    : new StoreProduct(item, 0.99m, "$0.99", "USD", item.Id, "", true)
            ),
        ];
        MainThread.Post(() => done(null));
    }

    public void Buy(string id) =>
        Script(
            Products.First(product => product.Item.Id == id),
            answer => MainThread.Post(() => Answered.Raise(answer))
        );

    public void Confirm(string transaction) { }
}
