namespace Game;

/// <summary>
/// Things by id. The index is made when it is first asked for; an id that stands there twice is a fault.
/// </summary>
public abstract class Catalogue<TKey, TRecord>(IEnumerable<TRecord> records, Func<TRecord, TKey> key)
    where TKey : notnull
{
    private readonly TRecord[] _records = [.. records];
    private IReadOnlyDictionary<TKey, TRecord>? _index;

    protected int Count => _records.Length;
    protected IReadOnlyDictionary<TKey, TRecord> Index => _index ??= _records.ToDictionary(key);
}
