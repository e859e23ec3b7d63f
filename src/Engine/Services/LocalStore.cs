using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// A store that charges nothing and talks to nobody. Script is asked at every Buy and answers when it likes: a test at
/// once, late or never, the program through a sheet on the screen.
/// </summary>
public sealed class LocalStore : IStore
{
    /// <summary>
    /// The asset with a line for each product: id in the store, price, currency, and the price as it is shown.
    /// </summary>
    public const string PriceList = "Data/storePrices";
    public const string ReceiptsName = "receipts.txt";

    public Action<StoreProduct, Action<StoreAnswer>> Script { get; set; } = Approve;

    /// <summary>The reason for which every start fails while it is set.</summary>
    public string? StartFailure { get; set; }
    public IReadOnlyList<StoreProduct> Products { get; private set; } = [];
    public Signal<StoreAnswer> Answered { get; } = new();

    /// <summary>The player's money; without it everything can be paid.</summary>
    public Purse? Purse { get; set; }

    private static AccountFile Account => new(Device.Current.Files, Device.Current.Folder);

    public static void Approve(StoreProduct product, Action<StoreAnswer> answer) =>
        answer(new(product.Item.Id, NewNumber(), NewNumber()));

    public static void Cancel(StoreProduct product, Action<StoreAnswer> answer) =>
        answer(Refusal(product.Item.Id, "UserCancelled"));

    public static void Fail(StoreProduct product, Action<StoreAnswer> answer) =>
        answer(Refusal(product.Item.Id, "Unknown"));

    /// <summary>What has no price isn't available.</summary>
    public static StoreProduct Describe(StoreItem item)
    {
        foreach (string line in Encoding.UTF8.GetString(Assets.Load<byte[]>(PriceList) ?? []).Split('\n'))
        {
            if (line.Split('\t') is [var id, var price, var currency, var text] && id == item.StoreId)
                return new(item, decimal.Parse(price, CultureInfo.InvariantCulture), text, currency, item.Id, "", true);
        }

        return new(item, 0, "", "", item.Id, "", false);
    }

    public void Start(IReadOnlyList<StoreItem> items, Action<string?> done)
    {
        if (StartFailure is { } failure)
        {
            MainThread.Post(() => done(failure));
            return;
        }

        Products = [.. items.Select(Describe)];
        MainThread.Work(
            Account.Read,
            account =>
            {
                Attach(account);
                done(null);
                foreach (var open in account.Receipts.Where(receipt => !receipt.IsConfirmed))
                    Answered.Raise(new(open.Id, open.Order, open.Transaction));
            }
        );
    }

    public void Buy(string id)
    {
        if (Products.FirstOrDefault(product => product.Item.Id == id) is { Available: true } product)
            Script(product, Answer);
        else
            Answer(Refusal(id, "ProductUnavailable"));
    }

    public void Confirm(string transaction)
    {
        var file = Account;
        string[] kept = [.. Products.Where(product => product.Item.OnlyOnce).Select(product => product.Item.Id)];
        MainThread.Work(
            () => file.Change(account => account with { Receipts = [.. Confirmed(account.Receipts)] }),
            Attach
        );

        IEnumerable<Receipt> Confirmed(Receipt[] receipts) =>
            receipts
                .Select(receipt => receipt.Transaction == transaction ? receipt with { IsConfirmed = true } : receipt)
                .Where(receipt => receipt.Transaction != transaction || kept.Contains(receipt.Id));
    }

    public bool CanPay(string id) =>
        Purse is null
        || Products.FirstOrDefault(product => product.Item.Id == id) is { } product
            && Purse.MinutesUntil(product.Cents) == 0;

    /// <summary>Call it in each frame in which the player sees his town at work.</summary>
    public void Work(float seconds)
    {
        if (Purse?.Work(seconds) is > 0 and var cents)
            Earn(cents);
    }

    /// <summary>Apart from the frames that earn nothing, which must leave no garbage.</summary>
    private void Earn(int cents)
    {
        var file = Account;
        MainThread.Work(() => file.Change(account => account with { Cents = account.Cents + cents }), Attach);
    }

    private static StoreAnswer Refusal(string id, string reason) => new(id, null, null, reason);

    /// <summary>The time keeps numbers of different runs apart, also where their dice fall alike.</summary>
    private static string NewNumber() => $"{Device.Current.Clock.Utc.Ticks:x}-{Dice.Int(0, int.MaxValue):x8}";

    /// <summary>A purchase is made when it is paid and its receipt is on the disk, and only then is it told.</summary>
    private void Answer(StoreAnswer answer)
    {
        if (answer.Refusal is not null)
        {
            MainThread.Post(() => Answered.Raise(answer));
            return;
        }

        var file = Account;
        var receipt = new Receipt(answer.Id, answer.Order ?? "", answer.Transaction ?? "", IsConfirmed: false);
        int cents = Purse is null ? 0 : Products.FirstOrDefault(product => product.Item.Id == answer.Id)?.Cents ?? 0;
        MainThread.Work(
            () => file.Change(Paid),
            account =>
            {
                Attach(account);
                bool isPaid = account?.Receipts.Contains(receipt) == true;
                Answered.Raise(isPaid ? answer : Refusal(answer.Id, account is null ? "NoReceipt" : "PaymentDeclined"));
            }
        );

        StoreAccount Paid(StoreAccount account) =>
            account.Cents < cents ? account : new StoreAccount(account.Cents - cents, [.. account.Receipts, receipt]);
    }

    private void Attach(StoreAccount? account)
    {
        if (account is null)
            return;

        Purse?.Cents = account.Cents;
        Products =
        [
            .. Products.Select(product =>
                With(product, account.Receipts.LastOrDefault(one => one.Id == product.Item.Id))
            ),
        ];

        static StoreProduct With(StoreProduct product, Receipt? receipt) =>
            product with
            {
                Receipt = receipt?.Order,
                Transaction = receipt?.Transaction,
            };
    }
}
