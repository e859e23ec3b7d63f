/*
 * Stores pairs as items in one private list and finds a key by walking that list from the front:
 * Place does the search, and Find, the indexers, ContainsKey and Remove build on it. Pairs and
 * bare keys with values are wrapped or passed on to Add(object), which turns them into items. The
 * item class is a type parameter, so a caller may bring a subclass with more fields; the form with
 * two parameters fixes it to the plain item and hides the item indexer behind one for bare values.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace CustomCollections;

public class SerializableDictionaryItem<TKey, TValue>
{
    public TKey Key = default!;
    public TValue Value = default!;

    /// <summary>
    /// The new() constraint on TItem needs this one, since the dictionary makes items itself in
    /// Add.
    /// </summary>
    public SerializableDictionaryItem() { }

    public SerializableDictionaryItem(TKey key, TValue value)
    {
        Key = key;
        Value = value;
    }
}

/// <summary>
/// A dictionary for a handful of entries that is stored as a plain list. Adding never checks for the key: of two
/// entries with one key the first is found.
/// </summary>
public class SerializableDictionary<TItem, TKey, TValue> : IDictionary<TKey, TValue>
    where TItem : SerializableDictionaryItem<TKey, TValue>, new()
{
    private readonly List<TItem> _list = [];

    public int Count => _list.Count;
    public bool IsReadOnly => false;
    /// <summary>
    /// A new list on each call, so changing it leaves the dictionary alone. A key that was added
    /// twice is in it twice.
    /// </summary>
    public ICollection<TKey> Keys => _list.ConvertAll(item => item.Key);

    /// <summary>The items themselves, not a copy.</summary>
    public List<TItem> Values => _list;

    public TItem this[TKey key]
    {
        get => Find(key) ?? throw new KeyNotFoundException(key?.ToString());
        set
        {
            // An item that is replaced keeps its place in the list; an unknown key goes to the
            // end. The item's own Key isn't compared with the key given here, yet later searches
            // go by the item's.
            int place = Place(key);
            if (place < 0)
                _list.Add(value);
            else
                _list[place] = value;
        }
    }

    public TItem At(int i) => _list[i];

    public void Clear() => _list.Clear();

    public bool ContainsKey(TKey key) => Place(key) >= 0;

    public bool Contains(KeyValuePair<TKey, TValue> item) =>
        Find(item.Key) is { } found && Equals(found.Value, item.Value);

    /// <summary>Takes an item, a map with the entries "Key" and "Value", or a pair; ignores everything else.</summary>
    public void Add(object? value)
    {
        switch (value)
        {
            case TItem item:
                _list.Add(item);
                break;
            case IDictionary<string, object> map:
                // The casts unbox without converting: a boxed long for an int key throws
                // InvalidCastException.
                _list.Add(new() { Key = (TKey)map["Key"], Value = (TValue)map["Value"] });
                break;
            case KeyValuePair<TKey, TValue> pair:
                _list.Add(new() { Key = pair.Key, Value = pair.Value });
                break;
        }
    }

    public bool Remove(TKey key)
    {
        // Takes out the first match only. After adding a=1 and a=2, one Remove("a") returns true
        // and leaves a=2 to be found.
        int place = Place(key);
        if (place >= 0)
            _list.RemoveAt(place);
        return place >= 0;
    }

    public bool Remove(KeyValuePair<TKey, TValue> item) => Remove(item.Key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        var found = Find(key);
        value = found is null ? default : found.Value;
        // Decided by the item, not by its value: a stored null gives true.
        return found is not null;
    }

    /// <summary>
    /// A foreach over the class gives items, not pairs, and fails if the list is changed during the
    /// loop.
    /// </summary>
    public IEnumerator<TItem> GetEnumerator() => _list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    TValue IDictionary<TKey, TValue>.this[TKey key]
    {
        get => throw new NotImplementedException();
        set => throw new NotImplementedException();
    }
    ICollection<TValue> IDictionary<TKey, TValue>.Values => throw new NotImplementedException();

    void IDictionary<TKey, TValue>.Add(TKey key, TValue value) => Add(new TItem { Key = key, Value = value });

    void ICollection<KeyValuePair<TKey, TValue>>.Add(KeyValuePair<TKey, TValue> item) =>
        Add(new TItem { Key = item.Key, Value = item.Value });

    void ICollection<KeyValuePair<TKey, TValue>>.CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) =>
        throw new NotImplementedException();

    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() =>
        throw new NotImplementedException();

    protected TItem? Find(TKey key) => Place(key) is >= 0 and var place ? _list[place] : null;

    /// <summary>
    /// Gives the first match or -1. The default comparer accepts null, so a null key can be stored
    /// and found.
    /// </summary>
    private int Place(TKey key) => _list.FindIndex(item => EqualityComparer<TKey>.Default.Equals(item.Key, key));
}

/// <summary>The form in use: read and written by value.</summary>
public class SerializableDictionary<TKey, TValue>
    : SerializableDictionary<SerializableDictionaryItem<TKey, TValue>, TKey, TValue>
{
    public new TValue this[TKey key]
    {
        get => base[key].Value;
        set
        {
            // Writes into the item that is already there, so whoever holds that item sees the new
            // value.
            if (Find(key) is { } found)
                found.Value = value;
            else
                Add(new SerializableDictionaryItem<TKey, TValue>(key, value));
        }
    }
}
