using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Game;

/// <summary>Writes graphs one after another with the same memory.</summary>
public sealed class NrbfWriter
{
    private const int Library = 2;
    private readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<RecordShape, int> _known = [];
    private readonly Queue<(object Value, RecordShape Shape, int Id)> _waiting = [];
    private byte[] _bytes = new byte[4096];
    private int _length;
    private int _lastId;
    private int _lastInner;

    /// <summary>The span is valid until the next call.</summary>
    public ReadOnlySpan<byte> Write(object root)
    {
        _length = 0;
        _lastId = Library;
        _lastInner = -1;
        _ids.Clear();
        _known.Clear();
        _waiting.Clear();
        Put(0);
        foreach (int number in (ReadOnlySpan<int>)[1, -1, 1, 0])
            PutInt(number);
        Put(12);
        PutInt(Library);
        PutText(RecordShape.Library);
        _ids[root] = 1;
        _waiting.Enqueue((root, RecordShape.Of(root.GetType()), 1));
        while (_waiting.TryDequeue(out var next))
            PutObject(next.Value, next.Shape, next.Id);
        Put(11);
        return _bytes.AsSpan(0, _length);
    }

    private void PutObject(object value, RecordShape shape, int id)
    {
        if (shape.Element is { } element)
            PutArray((Array)value, element, id);
        else
            PutRecord(value, shape, id);
    }

    private void PutRecord(object value, RecordShape shape, int id)
    {
        PutHead(shape, id);
        shape.Writer.Write(value, this);
    }

    /// <summary>Before the members of a record that lies within another.</summary>
    internal void PutInnerHead(RecordShape shape) => PutHead(shape, --_lastInner);

    private void PutHead(RecordShape shape, int id)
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
            foreach (var member in shape.Members)
                PutText(member.Name);
            foreach (var member in shape.Members)
                Put(member.Shape.Form);
            foreach (var member in shape.Members)
                PutForm(member.Shape);
            if (!shape.IsSystem)
                PutInt(Library);
        }
    }

    private void PutArray(Array array, RecordShape element, int id)
    {
        bool primitive = element.Code != 0,
            texts = element.Type == typeof(string);
        Put(
            primitive ? (byte)15
            : texts ? (byte)17
            : (byte)7
        );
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
        if (array is object?[] records) // gone through without garbage
        {
            foreach (object? record in records)
                PutValue(record, element);
        }
        else
        {
            foreach (object? value in array)
                PutValue(value, element);
        }
    }

    private void PutForm(RecordShape shape)
    {
        if (shape.Form is 0 or 7)
            Put(shape.Form == 0 ? shape.Code : shape.Element!.Code);
        if (shape.Form is 3 or 4)
            PutText(shape.StoredName);
        if (shape.Form == 4)
            PutInt(Library);
    }

    internal void PutValue(object? value, RecordShape shape)
    {
        if (value is null)
            Put(10);
        else if (shape.Code != 0)
            PutPrimitive(value);
        else if (value is string text)
        {
            Put(6);
            PutInt(++_lastId);
            PutText(text);
        }
        else if (shape.Type.IsValueType)
            PutRecord(value, shape, --_lastInner);
        else
        {
            if (value.GetType() != shape.Type)
                throw new NotSupportedException(
                    "A field of " + shape.Name + " cannot keep a " + value.GetType().FullName
                );
            if (!_ids.TryGetValue(value, out int id))
            {
                _ids[value] = id = ++_lastId;
                _waiting.Enqueue((value, shape, id));
            }
            Put(9);
            PutInt(id);
        }
    }

    internal void PutNumber<T>(T value)
        where T : unmanaged => MemoryMarshal.Write(Take(Unsafe.SizeOf<T>()), value);

    private void PutPrimitive(object value)
    {
        switch (value)
        {
            case bool flag:
                PutNumber(flag);
                break;
            case int number:
                PutNumber(number);
                break;
            case float number:
                PutNumber(number);
                break;
            case double number:
                PutNumber(number);
                break;
            case long number:
                PutNumber(number);
                break;
            case short number:
                PutNumber(number);
                break;
            case byte number:
                PutNumber(number);
                break;
            default:
                throw new NotSupportedException(value.GetType().FullName);
        }
    }

    private void PutText(string text)
    {
        int size = Encoding.UTF8.GetByteCount(text);
        for (uint left = (uint)size; ; left >>= 7)
        {
            Put((byte)(left < 128 ? left : left | 128));
            if (left < 128)
                break;
        }
        Encoding.UTF8.GetBytes(text, Take(size));
    }

    private void Put(byte value) => Take(1)[0] = value;

    private void PutInt(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    private Span<byte> Take(int size)
    {
        if (_length + size > _bytes.Length)
            Array.Resize(ref _bytes, Math.Max(_bytes.Length * 2, _length + size));
        _length += size;
        return _bytes.AsSpan(_length - size, size);
    }
}
