using System.Buffers.Binary;
using System.Collections;
using System.Formats.Nrbf;
using System.Runtime.InteropServices;
using System.Text;

namespace Game;

/// <summary>Object graphs in the binary form of save and game-data files. Records are plain classes; their fields are their members.</summary>
public static class Nrbf
{
    /// <summary>The name under which files know a type.</summary>
    public static string NameOf(Type type) => Shape.Of(type).Name;

    public static byte[] Write(object root) => new NrbfWriter().Write(root).ToArray();

    /// <summary>The program lacks a part of itself; nothing is wrong with what it reads.</summary>
    public static bool IsOurFault(Exception wrong) => wrong is FileNotFoundException or FileLoadException or BadImageFormatException or TypeLoadException;

    /// <summary>Only types that T's own fields lead to are ever created. Whatever is wrong with the bytes, <see cref="InvalidDataException"/> tells it.</summary>
    public static T Read<T>(byte[] bytes) where T : class
    {
        try
        {
            using var stream = new MemoryStream(bytes, writable: false);
            return (T)new NrbfReader(bytes.Length).Make(NrbfDecoder.Decode(stream), Shape.Of(typeof(T)))!;
        }
        catch (Exception wrong) when (!IsOurFault(wrong))
        {
            throw new InvalidDataException("No " + NameOf(typeof(T)) + ": " + wrong.Message, wrong);
        }
    }
}

/// <summary>Writes graphs one after another with the same memory.</summary>
public sealed class NrbfWriter
{
    private const int Library = 2;
    private readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Shape, int> _known = [];
    private readonly Queue<(object Value, Shape Shape, int Id)> _waiting = [];
    private byte[] _bytes = new byte[4096];
    private int _length, _lastId, _lastInner;

    /// <summary>The span is valid until the next call.</summary>
    public ReadOnlySpan<byte> Write(object root)
    {
        (_length, _lastId, _lastInner) = (0, Library, -1);
        _ids.Clear();
        _known.Clear();
        _waiting.Clear();
        Put(0);
        foreach (int number in (ReadOnlySpan<int>)[1, -1, 1, 0]) PutInt(number);
        Put(12);
        PutInt(Library);
        PutText(Shape.Library);
        _ids[root] = 1;
        _waiting.Enqueue((root, Shape.Of(root.GetType()), 1));
        while (_waiting.TryDequeue(out var next)) PutObject(next.Value, next.Shape, next.Id);
        Put(11);
        return _bytes.AsSpan(0, _length);
    }

    private void PutObject(object value, Shape shape, int id)
    {
        if (shape.Element is { } element) PutArray((Array)value, element, id);
        else PutRecord(value, shape, id);
    }

    private void PutRecord(object value, Shape shape, int id)
    {
        if (_known.TryGetValue(shape, out int first))
        {
            Put(1);
            PutInt(id);
            PutInt(first);
        }
        else
        {
            _known[shape] = id;
            Put(shape.IsSystem ? (byte)4 : (byte)5);
            PutInt(id);
            PutText(shape.StoredName);
            PutInt(shape.Members.Length);
            foreach (var member in shape.Members) PutText(member.Name);
            foreach (var member in shape.Members) Put(member.Shape.Form);
            foreach (var member in shape.Members) PutForm(member.Shape);
            if (!shape.IsSystem) PutInt(Library);
        }
        foreach (var member in shape.Members) PutValue(member.Read(value), member.Shape);
    }

    private void PutArray(Array array, Shape element, int id)
    {
        bool primitive = element.Code != 0, texts = element.Type == typeof(string);
        Put(primitive ? (byte)15 : texts ? (byte)17 : (byte)7);
        PutInt(id);
        if (!primitive && !texts)
        {
            Put(0);
            PutInt(1);
        }
        PutInt(array.Length);
        if (primitive)
        {
            Put(element.Code);
            int size = array.Length * element.Size;
            MemoryMarshal.CreateReadOnlySpan(ref MemoryMarshal.GetArrayDataReference(array), size).CopyTo(Take(size));
            return;
        }
        if (!texts)
        {
            Put(element.Form);
            PutForm(element);
        }
        foreach (object? value in array) PutValue(value, element);
    }

    private void PutForm(Shape shape)
    {
        if (shape.Form is 0 or 7) Put(shape.Form == 0 ? shape.Code : shape.Element!.Code);
        if (shape.Form is 3 or 4) PutText(shape.StoredName);
        if (shape.Form == 4) PutInt(Library);
    }

    private void PutValue(object? value, Shape shape)
    {
        if (value is null) Put(10);
        else if (shape.Code != 0) PutPrimitive(value);
        else if (value is string text)
        {
            Put(6);
            PutInt(++_lastId);
            PutText(text);
        }
        else if (shape.Type.IsValueType) PutRecord(value, shape, --_lastInner);
        else
        {
            if (value.GetType() != shape.Type) throw new NotSupportedException("A field of " + shape.Name + " cannot keep a " + value.GetType().FullName);
            if (!_ids.TryGetValue(value, out int id))
            {
                _ids[value] = id = ++_lastId;
                _waiting.Enqueue((value, shape, id));
            }
            Put(9);
            PutInt(id);
        }
    }

    private void PutPrimitive(object value)
    {
        switch (value)
        {
            case bool flag: Put(flag ? (byte)1 : (byte)0); break;
            case int number: PutInt(number); break;
            case float number: BinaryPrimitives.WriteSingleLittleEndian(Take(4), number); break;
            case double number: BinaryPrimitives.WriteDoubleLittleEndian(Take(8), number); break;
            case long number: BinaryPrimitives.WriteInt64LittleEndian(Take(8), number); break;
            case short number: BinaryPrimitives.WriteInt16LittleEndian(Take(2), number); break;
            case byte number: Put(number); break;
            default: throw new NotSupportedException(value.GetType().FullName);
        }
    }

    private void PutText(string text)
    {
        int size = Encoding.UTF8.GetByteCount(text);
        for (uint left = (uint)size; ; left >>= 7)
        {
            Put((byte)(left < 128 ? left : left | 128));
            if (left < 128) break;
        }
        Encoding.UTF8.GetBytes(text, Take(size));
    }

    private void Put(byte value) => Take(1)[0] = value;
    private void PutInt(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    private Span<byte> Take(int size)
    {
        if (_length + size > _bytes.Length) Array.Resize(ref _bytes, Math.Max(_bytes.Length * 2, _length + size));
        _length += size;
        return _bytes.AsSpan(_length - size, size);
    }
}

/// <summary>Builds the objects of one file from its records.</summary>
internal sealed class NrbfReader(int fileLength)
{
    private const int Deepest = 64, SpareItems = 65_536;
    private readonly Dictionary<SerializationRecordId, object> _made = [];
    private int _depth, _items = fileLength + SpareItems; // a few bytes can claim an array of billions

    public object? Make(object? stored, Shape shape)
    {
        if (stored is null && !shape.Type.IsValueType) return null;
        if (stored is not SerializationRecord record) return stored?.GetType() == shape.Type ? stored : throw Wrong(stored?.GetType().FullName, shape);
        if (shape.Type == typeof(string) && record is PrimitiveTypeRecord<string> text) return text.Value;
        if (shape.Type.IsValueType) return MakeRecord(record, shape);
        if (_made.TryGetValue(record.Id, out object? made)) return made;
        if (++_depth > Deepest) throw new InvalidDataException("Records lie too deep within one another");
        made = shape.Element is { } element ? MakeArray(record, element) : MakeRecord(record, shape);
        _depth--;
        return made;
    }

    private object MakeRecord(SerializationRecord stored, Shape shape)
    {
        if (stored is not ClassRecord record || !shape.IsNamed(record.TypeName)) throw Wrong(stored.TypeName.FullName, shape);
        if (shape.Type.IsEnum) return Enum.ToObject(shape.Type, record.GetRawValue("value__")!);
        object made = Activator.CreateInstance(shape.Type, nonPublic: true)!;
        if (!shape.Type.IsValueType) _made[record.Id] = made;
        if (made is IDictionary pairs) Fill(pairs, record, shape);
        else if (made is IList list) Fill(list, record, shape);
        else foreach (var member in shape.Members) if (record.HasMember(member.Name)) member.Write(made, Make(record.GetRawValue(member.Name), member.Shape));
        return made;
    }

    private void Fill(IDictionary pairs, ClassRecord record, Shape shape)
    {
        if (!record.HasMember("KeyValuePairs") || record.GetRawValue("KeyValuePairs") is not { } stored) return;
        var pair = shape.Members[^1].Shape.Element!;
        foreach (var one in Items<SerializationRecord>(stored))
        {
            if (one is not ClassRecord entry || !pair.IsNamed(entry.TypeName)) throw Wrong(one?.TypeName.FullName, pair);
            pairs.Add(Make(entry.GetRawValue("key"), pair.Members[0].Shape)!, Make(entry.GetRawValue("value"), pair.Members[1].Shape));
        }
    }

    private void Fill(IList list, ClassRecord record, Shape shape)
    {
        var items = (Array)Make(record.GetRawValue("_items"), shape.Members[0].Shape)!;
        int count = record.GetInt32("_size");
        if (count < 0 || count > items.Length) throw new InvalidDataException("A list claims " + count + " of " + items.Length + " items");
        for (int i = 0; i < count; i++) list.Add(items.GetValue(i));
    }

    private Array MakeArray(SerializationRecord record, Shape element)
    {
        if (element.Code != 0 || element.Type == typeof(string))
        {
            if (record is not ArrayRecord array || !element.IsNamed(array.TypeName.GetElementType())) throw Wrong(record.TypeName.FullName, element);
            Count(array);
            return (Array)(_made[record.Id] = array.GetArray(element.Type.MakeArrayType()));
        }
        var stored = Items<SerializationRecord>(record);
        var made = Array.CreateInstance(element.Type, stored.Length);
        _made[record.Id] = made;
        for (int i = 0; i < stored.Length; i++) if (stored[i] is { } one) made.SetValue(Make(one, element), i);
        return made;
    }

    private T?[] Items<T>(object stored)
    {
        if (stored is not SZArrayRecord<T> array) throw new InvalidDataException("No array of records");
        Count(array);
        return array.GetArray();
    }

    private void Count(ArrayRecord array)
    {
        if (array.Rank != 1 || (_items -= array.Lengths[0]) < 0) throw new InvalidDataException("An array claims more than the file can hold");
    }

    private static InvalidDataException Wrong(string? found, Shape shape) => new("Found " + (found ?? "nothing") + " in place of " + shape.Name);
}
