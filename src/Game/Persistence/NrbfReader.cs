/*
 * Builds objects from the decoded records of one file, led by the RecordShape of the type the
 * caller expects and not by the types the file names. Make sends a record to MakeRecord or
 * MakeArray, which call Make again for members and items; the two Fill methods do so for
 * dictionaries and lists. Classes and arrays are noted by record id as soon as they exist, so
 * shared and circular references end at one object. These notes, the depth and the item budget
 * belong to one file, so each file needs its own reader.
 */
using System.Collections;
using System.Formats.Nrbf;

namespace Game;

/// <summary>Builds the objects of one file from its records.</summary>
internal sealed class NrbfReader(int fileLength)
{
    /// <summary>
    /// Ends the recursion before the stack overflows, which no catch could turn into an error. A
    /// list takes two levels, itself and its _items, so at most 32 lists can lie within one
    /// another.
    /// </summary>
    private const int Deepest = 64;
    private const int SpareItems = 65_536;
    private readonly Dictionary<SerializationRecordId, object> _made = [];
    private int _depth;
    private int _items = fileLength + SpareItems; // a few bytes can claim an array of billions

    /// <summary>
    /// Null is right only for reference types. A bare value must have exactly the type of the
    /// shape: a stored int is refused where a long is expected.
    /// </summary>
    public object? Make(object? stored, RecordShape shape)
    {
        if (stored is null && !shape.Type.IsValueType)
            return null;
        if (stored is not SerializationRecord record)
            return stored?.GetType() == shape.Type ? stored : throw Wrong(stored?.GetType().FullName, shape);
        if (shape.Type == typeof(string) && record is PrimitiveTypeRecord<string> text)
            return text.Value;
        // Structs and enums are built anew each time and not noted by id. They cannot hold
        // themselves without a reference in between, so they count no depth of their own.
        if (shape.Type.IsValueType)
            return MakeRecord(record, shape);
        if (!_made.TryGetValue(record.Id, out object? made))
        {
            if (++_depth > Deepest)
                throw new InvalidDataException("Records lie too deep within one another");
            made = shape.Element is { } element ? MakeArray(record, element) : MakeRecord(record, shape);
            _depth--;
        }
        return made is GameTimestamp { IsDate: false } ? null : made; // whoever asked for its day would fail
    }

    private object MakeRecord(SerializationRecord stored, RecordShape shape)
    {
        if (stored is not ClassRecord record || !shape.IsNamed(record.TypeName))
            throw Wrong(stored.TypeName.FullName, shape);
        if (shape.Type.IsEnum)
            return Enum.ToObject(shape.Type, record.GetRawValue("value__")!);
        object made = Activator.CreateInstance(shape.Type, nonPublic: true)!;
        // Noted before its members are read, because one of them may lead back to this object and
        // would otherwise start it again.
        if (!shape.Type.IsValueType)
            _made[record.Id] = made;
        if (made is IDictionary pairs)
            Fill(pairs, record, shape);
        else if (made is IList list)
            Fill(list, record, shape);
        else
            foreach (var member in shape.Members)
            {
                // A member that the file lacks stays as the constructor set it. One that comes out
                // as null gets the constructor's value back, only without its gaps.
                if (
                    record.HasMember(member.Name)
                    && (Make(record.GetRawValue(member.Name), member.Shape) ?? member.Read(made)) is { } value
                )
                    member.Write!(made, WithoutGaps(value));
            }
        return made;
    }

    /// <summary>
    /// Whoever restores a list of records counts on each of them. A damaged file may lack some, or the whole list: then
    /// the one with which the record begins stays.
    /// </summary>
    private static object WithoutGaps(object value)
    {
        if (value is IDictionary pairs)
        {
            foreach (object key in pairs.Keys.Cast<object>().Where(key => pairs[key] is null).ToArray())
                pairs.Remove(key);
        }
        // Arrays of strings and of value types stay as they are; of the rest, [a, null, b] becomes
        // [a, b].
        if (value is not object?[] items || value is string[] || !items.Contains(null))
            return value;
        object?[] kept = Array.FindAll(items, static item => item is not null);
        // Made with the element type of the old array, since a field of a record array type would
        // refuse the plain object array in kept.
        var whole = Array.CreateInstance(value.GetType().GetElementType()!, kept.Length);
        kept.CopyTo(whole, 0);
        return whole;
    }

    private void Fill(IDictionary pairs, ClassRecord record, RecordShape shape)
    {
        // A dictionary without stored pairs stays empty.
        if (!record.HasMember("KeyValuePairs") || record.GetRawValue("KeyValuePairs") is not { } stored)
            return;
        var pair = shape.Members[^1].Shape.Element!;
        foreach (var one in Items<SerializationRecord>(stored))
        {
            if (one is not ClassRecord entry || !pair.IsNamed(entry.TypeName))
                throw Wrong(one?.TypeName.FullName, pair);
            // A key that is null or comes twice makes Add throw, which ends the whole read.
            pairs.Add(
                Make(entry.GetRawValue("key"), pair.Members[0].Shape)!,
                Make(entry.GetRawValue("value"), pair.Members[1].Shape)
            );
        }
    }

    private void Fill(IList list, ClassRecord record, RecordShape shape)
    {
        var items = (Array)Make(record.GetRawValue("_items"), shape.Members[0].Shape)!;
        int count = record.GetInt32("_size");
        // The stored array may have spare room at its end: of 4 items with a _size of 3, the first
        // 3 are added.
        if (count < 0 || count > items.Length)
            throw new InvalidDataException("A list claims " + count + " of " + items.Length + " items");
        for (int i = 0; i < count; i++)
            list.Add(items.GetValue(i));
    }

    private Array MakeArray(SerializationRecord record, RecordShape element)
    {
        if (element.Form is BinaryType.Primitive or BinaryType.String)
        {
            if (record is not ArrayRecord array || !element.IsNamed(array.TypeName.GetElementType()))
                throw Wrong(record.TypeName.FullName, element);
            // Must come before GetArray, which sets aside the memory that the array claims.
            Count(array);
            return (Array)(_made[record.Id] = array.GetArray(element.Type.MakeArrayType()));
        }
        var stored = Items<SerializationRecord>(record);
        var made = Array.CreateInstance(element.Type, stored.Length);
        _made[record.Id] = made;
        for (int i = 0; i < stored.Length; i++)
        {
            if (stored[i] is { } one)
                made.SetValue(Make(one, element), i);
        }
        return made;
    }

    private T?[] Items<T>(object stored)
    {
        if (stored is not SZArrayRecord<T> array)
            throw new InvalidDataException("No array of records");
        Count(array);
        return array.GetArray();
    }

    /// <summary>
    /// Takes the length off a budget that the file's arrays share: a file of 1,000 bytes may hold
    /// 66,536 items in total.
    /// </summary>
    private void Count(ArrayRecord array)
    {
        if (array.Rank != 1 || (_items -= array.Lengths[0]) < 0)
            throw new InvalidDataException("An array claims more than the file can hold");
    }

    private static InvalidDataException Wrong(string? found, RecordShape shape) =>
        new("Found " + (found ?? "nothing") + " in place of " + shape.Name);
}
