/*
 * Lays out an object graph as a binary stream in one growing buffer. Write puts the header and the
 * library, then works through a queue: each object taken from it becomes a record or an array, and
 * PutValue queues the objects it refers to, leaving only their ids in place. So long chains of
 * objects cost no stack, and an object reached twice or in a circle is written once. Ids, known
 * classes and the queue hold for one graph and are reset by the next call, so a writer serves one
 * call at a time.
 */
using System.Buffers.Binary;
using System.Formats.Nrbf;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Game;

/// <summary>Writes graphs one after another with the same memory.</summary>
public sealed class NrbfWriter
{
    private const int Root = 1;
    private const int Library = 2;
    private const int NoHeader = -1;
    private const int MajorVersion = 1;
    private const int MinorVersion = 0;
    private const byte SingleDimension = 0;
    /// <summary>
    /// Goes by identity and not by Equals, so two equal objects stay two in the file.
    /// </summary>
    private readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// The id of the record that described a class in full; later records of that class point to it
    /// instead of repeating names and types.
    /// </summary>
    private readonly Dictionary<RecordShape, int> _known = [];
    private readonly Queue<(object Value, RecordShape Shape, int Id)> _waiting = [];
    private byte[] _bytes = new byte[4096];
    private int _length;
    private int _lastId;
    /// <summary>
    /// Counts down from NoHeader, so inline structs get -2, -3 and so on. They never meet the ids
    /// of queued objects and strings, which count up from 3.
    /// </summary>
    private int _lastInner;

    /// <summary>The span is valid until the next call.</summary>
    public ReadOnlySpan<byte> Write(object root)
    {
        // Reset at the start and not at the end, so a call that threw halfway leaves nothing
        // behind for this one.
        _length = 0;
        _lastId = Library;
        _lastInner = NoHeader;
        _ids.Clear();
        _known.Clear();
        _waiting.Clear();
        Put(SerializationRecordType.SerializedStreamHeader);
        PutInt(Root);
        PutInt(NoHeader);
        PutInt(MajorVersion);
        PutInt(MinorVersion);
        Put(SerializationRecordType.BinaryLibrary);
        PutInt(Library);
        PutText(RecordShape.Library);
        // Noted before the queue runs, so that a member pointing back to the root finds id 1 and
        // does not queue it again.
        _ids[root] = Root;
        _waiting.Enqueue((root, RecordShape.Of(root.GetType()), Root));
        while (_waiting.TryDequeue(out var next))
            PutObject(next.Value, next.Shape, next.Id);
        Put(SerializationRecordType.MessageEnd);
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
        if (_known.TryGetValue(shape, out int first))
        {
            Put(SerializationRecordType.ClassWithId);
            PutInt(id);
            PutInt(first);
        }
        else
        {
            _known[shape] = id;
            PutClass(shape, id);
        }
        // The values carry no names; they must come in the same order as the names that PutClass
        // wrote.
        foreach (var member in shape.Members)
            PutValue(member.Read(value), member.Shape);
    }

    /// <summary>
    /// The format wants all names first, then all forms, then the details of those forms that have
    /// any. Mixing them member by member would make the record unreadable. Only classes outside the
    /// system end with the library id.
    /// </summary>
    private void PutClass(RecordShape shape, int id)
    {
        Put(
            shape.IsSystem
                ? SerializationRecordType.SystemClassWithMembersAndTypes
                : SerializationRecordType.ClassWithMembersAndTypes
        );
        PutInt(id);
        PutText(shape.StoredName);
        PutInt(shape.Members.Length);
        foreach (var member in shape.Members)
            PutText(member.Name);
        foreach (var member in shape.Members)
            Put((byte)member.Shape.Form);
        foreach (var member in shape.Members)
            PutType(member.Shape);
        if (!shape.IsSystem)
            PutInt(Library);
    }

    private void PutArray(Array array, RecordShape element, int id)
    {
        switch (element.Form)
        {
            case BinaryType.Primitive:
                Put(SerializationRecordType.ArraySinglePrimitive);
                PutInt(id);
                PutInt(array.Length);
                PutType(element);
                // The items go out as one block, 12 bytes for an int[3]. They are copied as they
                // lie in memory, which on little-endian machines is the order of the format.
                int size = Buffer.ByteLength(array);
                MemoryMarshal
                    .CreateReadOnlySpan(ref MemoryMarshal.GetArrayDataReference(array), size)
                    .CopyTo(Take(size));
                return;
            case BinaryType.String:
                Put(SerializationRecordType.ArraySingleString);
                PutInt(id);
                PutInt(array.Length);
                break;
            default:
                Put(SerializationRecordType.BinaryArray);
                PutInt(id);
                Put(SingleDimension);
                // The number of dimensions, after which the format expects one length for each.
                PutInt(1);
                PutInt(array.Length);
                Put((byte)element.Form);
                PutType(element);
                break;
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

    /// <summary>What the form alone doesn't tell.</summary>
    private void PutType(RecordShape shape)
    {
        switch (shape.Form)
        {
            case BinaryType.Primitive:
                Put((byte)shape.Primitive);
                break;
            case BinaryType.PrimitiveArray:
                Put((byte)shape.Element!.Primitive);
                break;
            case BinaryType.SystemClass:
                PutText(shape.StoredName);
                break;
            case BinaryType.Class:
                PutText(shape.StoredName);
                PutInt(Library);
                break;
        }
    }

    /// <summary>
    /// Primitives stand bare, because the class or array has already told their type. Strings and
    /// structs are written in place, and any other object becomes a reference to a record that
    /// follows later.
    /// </summary>
    private void PutValue(object? value, RecordShape shape)
    {
        if (value is null)
            Put(SerializationRecordType.ObjectNull);
        else if (shape.Form == BinaryType.Primitive)
            PutPrimitive(value);
        else if (value is string text)
        {
            // A string gets a new id each time and is not looked up in _ids, so equal texts are
            // written again.
            Put(SerializationRecordType.BinaryObjectString);
            PutInt(++_lastId);
            PutText(text);
        }
        else if (shape.Type.IsValueType)
            PutRecord(value, shape, --_lastInner);
        else
        {
            // The reader accepts only a record named as the declared type, so an object of a
            // derived class could be written but not read back.
            if (value.GetType() != shape.Type)
                throw new NotSupportedException(
                    "A field of " + shape.Name + " cannot keep a " + value.GetType().FullName
                );
            if (!_ids.TryGetValue(value, out int id))
            {
                _ids[value] = id = ++_lastId;
                _waiting.Enqueue((value, shape, id));
            }
            Put(SerializationRecordType.MemberReference);
            PutInt(id);
        }
    }

    /// <summary>
    /// Must cover the same types as PrimitiveType: one that is listed only there gets a shape and
    /// then fails here.
    /// </summary>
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

    private void PutNumber<T>(T value)
        where T : unmanaged => MemoryMarshal.Write(Take(Unsafe.SizeOf<T>()), value);

    /// <summary>
    /// The length counts UTF-8 bytes, not characters. It goes ahead in groups of 7 bits, the lowest
    /// first, with the top bit set while more follow: 300 becomes the bytes 172 and 2, and an empty
    /// text is a single 0.
    /// </summary>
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

    private void Put(SerializationRecordType record) => Put((byte)record);

    private void Put(byte value) => Take(1)[0] = value;

    private void PutInt(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    /// <summary>
    /// Fill the span before the next call, which may move the buffer and leave the span on the old
    /// one. It can still hold bytes of an earlier graph, so the caller must overwrite all of it.
    /// </summary>
    private Span<byte> Take(int size)
    {
        // Doubles, or grows further if that is too little: with 4,000 of 4,096 bytes used, 200
        // more give 8,192 and 10,000 more give 14,000.
        if (_length + size > _bytes.Length)
            Array.Resize(ref _bytes, Math.Max(_bytes.Length * 2, _length + size));
        _length += size;
        return _bytes.AsSpan(_length - size, size);
    }
}
