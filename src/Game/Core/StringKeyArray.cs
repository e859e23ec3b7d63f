/*
 * Indexes an array of records once, in the constructor, by the interface that T implements. Text
 * ids are keyed by ID and by place in the array, number ids by the number and by its invariant
 * text. Enumeration goes over the copied array instead, duplicates included.
 */
using System.Collections;

namespace Game;

/// <summary>
/// A table of the game data: records by id, by place or number, and in their own order. Of two records with the same id
/// text the later one counts.
/// </summary>
public class StringKeyArray<T> : IEnumerable<T>
{
    private readonly T[] _array;
    private readonly Dictionary<string, T> _dictionary;
    private readonly Dictionary<int, T> _indexDictionary;

    public StringKeyArray(T[] source)
    {
        // A shallow copy: the order is fixed from here on, but the records are shared with the
        // caller.
        _array = (T[])source.Clone();
        _dictionary = new(source.Length);
        _indexDictionary = new(source.Length);
        bool texts = typeof(IGameDataTypeString).IsAssignableFrom(typeof(T));
        // With neither interface only enumeration gives anything, and Length is 0.
        if (!texts && !typeof(IGameDataTypeInt).IsAssignableFrom(typeof(T)))
            return;
        foreach (var (place, record) in source.Index())
        {
            if (texts)
            {
                _dictionary[((IGameDataTypeString)record!).ID] = record;
                _indexDictionary[place] = record;
                continue;
            }
            int number = ((IGameDataTypeInt)record!).ID;
            // Add, unlike the indexer above, throws if a number comes twice.
            _dictionary.Add(number.ToString(System.Globalization.CultureInfo.InvariantCulture), record);
            _indexDictionary.Add(number, record);
        }
    }

    /// <summary>
    /// Counts different ids: for a, a, b it is 2, though places run to 2 and a foreach gives three.
    /// </summary>
    public int Length => _dictionary.Count;
    public T this[string id] => _dictionary[id];
    public T this[int index] => _indexDictionary[index];
    public IEnumerable<string> Keys => _dictionary.Keys;
    public List<T> Values => [.. _dictionary.Values];

    public bool ContainsKey(string key) => _dictionary.ContainsKey(key);

    public bool ContainsIndex(int index) => _indexDictionary.ContainsKey(index);

    public virtual IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)_array).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
