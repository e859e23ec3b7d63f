using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>A purchase that the store remembers: until it is confirmed, or for good if it can be made only once.</summary>
internal sealed record Receipt(string Id, string Order, string Transaction, bool IsConfirmed);

/// <summary>What the local store knows of its customer. Money and receipts change together, in one write.</summary>
internal sealed record StoreAccount(int Cents, Receipt[] Receipts);

/// <summary>
/// The local store's account: the balance and the receipts, one a line. It waits for the disk, so call it on a worker.
/// </summary>
internal sealed class AccountFile(IFiles files, string folder)
{
    private const string Confirmed = "confirmed";
    private const string Open = "open";
    private const string Balance = "balance";

    private static readonly Lock OneAtATime = new();

    private readonly string _path = Path.Combine(folder, LocalStore.ReceiptsName);

    public StoreAccount Read()
    {
        try
        {
            lock (OneAtATime)
                return Parse(files.Read(_path));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Notice("The receipts can't be read: " + fault.Message);
            return Parse(null);
        }
    }

    /// <summary>The account after the change; none if the disk refused it.</summary>
    public StoreAccount? Change(Func<StoreAccount, StoreAccount> change)
    {
        try
        {
            lock (OneAtATime)
            {
                var account = Parse(files.Read(_path));
                var changed = change(account);
                if (changed != account)
                    Write(changed);
                return changed;
            }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Notice("The receipts can't be written: " + fault.Message);
            return null;
        }
    }

    /// <summary>A damaged line is left out, and costs none of the others.</summary>
    private static StoreAccount Parse(byte[]? content)
    {
        int cents = Purse.First;
        var receipts = new List<Receipt>();
        foreach (string line in Encoding.UTF8.GetString(content ?? []).Split('\n'))
        {
            string[] words = line.Split('\t');
            if (words is [Balance, var amount] && int.TryParse(amount, CultureInfo.InvariantCulture, out int saved))
                cents = Math.Clamp(saved, 0, Purse.Full);
            else if (words is [var id, var order, var transaction, var state and (Confirmed or Open)])
                receipts.Add(new(id, order, transaction, state == Confirmed));
        }

        return new(cents, [.. receipts]);
    }

    private static string Line(Receipt receipt) =>
        $"{receipt.Id}\t{receipt.Order}\t{receipt.Transaction}\t{(receipt.IsConfirmed ? Confirmed : Open)}\n";

    private void Write(StoreAccount account)
    {
        string draft = _path + ".new";
        using (var file = files.Create(draft))
        {
            string balance = string.Create(CultureInfo.InvariantCulture, $"{Balance}\t{account.Cents}\n");
            file.Write(Encoding.UTF8.GetBytes(balance + string.Concat(account.Receipts.Select(Line))));
            file.Flush();
        }

        files.Move(draft, _path);
        files.Settle(folder);
    }
}
