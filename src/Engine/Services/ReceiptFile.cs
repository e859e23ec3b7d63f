using System.Text;

namespace Engine;

/// <summary>A purchase that the store remembers: until it is confirmed, or for good if it can be made only once.</summary>
internal sealed record Receipt(string Id, string Order, string Transaction, bool IsConfirmed);

/// <summary>The local store's receipts, one a line. It waits for the disk, so call it on a worker.</summary>
internal sealed class ReceiptFile(IFiles files, string folder)
{
    private const string Confirmed = "confirmed";
    private const string Open = "open";

    private static readonly Lock OneAtATime = new();

    private readonly string _path = Path.Combine(folder, LocalStore.ReceiptsName);

    /// <summary>A damaged line is left out, and costs none of the others.</summary>
    public Receipt[] Read()
    {
        try
        {
            lock (OneAtATime)
                return
                [
                    .. Encoding.UTF8.GetString(files.Read(_path) ?? []).Split('\n').Select(Parse).OfType<Receipt>(),
                ];
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Notice("The receipts can't be read: " + fault.Message);
            return [];
        }
    }

    /// <summary>The receipts after the change; none if the disk refused it.</summary>
    public Receipt[]? Change(Func<Receipt[], IEnumerable<Receipt>> change)
    {
        try
        {
            lock (OneAtATime)
            {
                string[] lines = Encoding.UTF8.GetString(files.Read(_path) ?? []).Split('\n');
                Receipt[] changed = [.. change([.. lines.Select(Parse).OfType<Receipt>()])];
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

    private static Receipt? Parse(string line) =>
        line.Split('\t') is [var id, var order, var transaction, var state and (Confirmed or Open)]
            ? new(id, order, transaction, state == Confirmed)
            : null;

    private static string Line(Receipt receipt) =>
        $"{receipt.Id}\t{receipt.Order}\t{receipt.Transaction}\t{(receipt.IsConfirmed ? Confirmed : Open)}\n";

    private void Write(Receipt[] receipts)
    {
        string draft = _path + ".new";
        using (var file = files.Create(draft))
        {
            file.Write(Encoding.UTF8.GetBytes(string.Concat(receipts.Select(Line))));
            file.Flush();
        }

        files.Move(draft, _path);
        files.Settle(folder);
    }
}
