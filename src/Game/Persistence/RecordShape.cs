/*
 * Describes how a type is laid out in files: its names, the form in which its values are stored,
 * and its members with the means to read and set them. Of gives the one shape of a type; names and
 * form are worked out at once, members when first asked for. The writer takes names, forms and
 * values from here, while the reader checks names with IsNamed and sets fields through
 * Member.Write, so both follow one description. Lists and dictionaries get a fixed layout in place
 * of their real fields.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;

namespace Game;

/// <summary>The name under which files know a type that is called otherwise here.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum)]
public sealed class StoredAsAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>How files see a type: its names and its members. Found by reflection, once per type.</summary>
internal sealed class RecordShape
{
    /// <summary>
    /// Written into files, but left out of the comparison in IsNamed.
    /// </summary>
    public const string Library = "Brindles, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
    private const string SystemLibrary = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    private static readonly ConcurrentDictionary<Type, RecordShape> All = [];
    private readonly Lazy<Member[]> _members;
    /// <summary>
    /// The spelling that matched last, libraries included, so that a thousand records of one class
    /// need the long comparison only once.
    /// </summary>
    private string? _accepted;

    private RecordShape(Type type)
    {
        Type = type;
        Element = type.IsSZArray ? Of(type.GetElementType()!) : null;
        // Parsing throws for a primitive that PrimitiveType does not list, such as char, so a type
        // with such a field fails once its members are asked for.
        Primitive = type.IsPrimitive ? Enum.Parse<PrimitiveType>(type.Name) : PrimitiveType.None;
        Name = Named(type, stored: false);
        StoredName = Named(type, stored: true);
        // Type arguments do not count, but array elements do: a list of the game's records belongs
        // to the system, an array of them does not.
        IsSystem = (Element?.Type ?? type).Assembly == typeof(object).Assembly;
        // The order matters, since string and the primitives belong to the system too and must be
        // caught before IsSystem. An int[] is a PrimitiveArray, while int[][] falls through to
        // SystemClass, because its element is itself an array.
        Form =
            type == typeof(string) ? BinaryType.String
            : type.IsPrimitive ? BinaryType.Primitive
            : Element?.Form == BinaryType.String ? BinaryType.StringArray
            : Element?.Form == BinaryType.Primitive ? BinaryType.PrimitiveArray
            : IsSystem ? BinaryType.SystemClass
            : BinaryType.Class;
        _members = new(() => MembersOf(type)); // a record may hold its own kind
    }

    public Type Type { get; }

    /// <summary>Of an array.</summary>
    public RecordShape? Element { get; }

    public PrimitiveType Primitive { get; }
    public BinaryType Form { get; }
    public bool IsSystem { get; }
    public string Name { get; }

    /// <summary>The same with the libraries of its type arguments.</summary>
    public string StoredName { get; }
    public Member[] Members => _members.Value;

    /// <summary>
    /// Two threads may both build a shape, but GetOrAdd hands both the one stored first. The writer
    /// relies on this, as it looks shapes up by identity.
    /// </summary>
    public static RecordShape Of(Type type) =>
        All.TryGetValue(type, out var known) ? known : All.GetOrAdd(type, new RecordShape(type));

    /// <summary>
    /// Libraries are ignored, so a list of int matches whichever library and version the file gives
    /// for int.
    /// </summary>
    public bool IsNamed(TypeName name)
    {
        if (name.FullName == _accepted)
            return true;
        if (Named(name) != Name)
            return false;
        _accepted = name.FullName;
        return true;
    }

    private static string Named(Type type, bool stored)
    {
        if (type.IsSZArray)
            return Named(type.GetElementType()!, stored) + "[]";
        // The given name replaces the whole name, type arguments included, for writing as well as
        // for reading.
        if (type.GetCustomAttribute<StoredAsAttribute>() is { } other)
            return other.Name;
        if (!type.IsConstructedGenericType)
            return type.FullName!;
        // For a list of int the stored name ends in [[System.Int32, mscorlib, ...]] and the plain
        // one in [System.Int32].
        var arguments = type.GetGenericArguments()
            .Select(one =>
                stored
                    ? "["
                        + Named(one, stored)
                        + ", "
                        + (one.Assembly == typeof(object).Assembly ? SystemLibrary : Library)
                        + "]"
                    : Named(one, stored)
            );
        return type.GetGenericTypeDefinition().FullName + "[" + string.Join(',', arguments) + "]";
    }

    /// <summary>
    /// The FullName of a generic type brings the libraries of its arguments along, so the name is
    /// put together from its parts, in the same pattern as the plain name of a Type.
    /// </summary>
    private static string Named(TypeName name)
    {
        if (name.IsSZArray)
            return Named(name.GetElementType()) + "[]";
        return name.IsConstructedGenericType
            ? name.GetGenericTypeDefinition().FullName
                + "["
                + string.Join(',', name.GetGenericArguments().Select(Named))
                + "]"
            : name.FullName;
    }

    /// <summary>
    /// Fields are found in files by name: after a field is renamed, files with the former name no
    /// longer fill it.
    /// </summary>
    private static Member[] MembersOf(Type type)
    {
        if (type.IsConstructedGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return OfDictionary(type);
        if (type.IsConstructedGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return OfList(type);
        var fields = new List<Member>();
        // Climbs through the base classes, because reflection gives private fields only on the
        // class that declares them. Inserting at 0 puts the fields of a base before those of the
        // classes derived from it.
        for (
            var from = type;
            from is not null && from != typeof(object) && from != typeof(ValueType) && from != typeof(Enum);
            from = from.BaseType
        )
        {
            fields.InsertRange(
                0,
                from.GetFields(
                        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                    )
                    .Where(field => !field.IsDefined(typeof(NonSerializedAttribute)))
                    .Select(field => new Member(field.Name, Of(field.FieldType), field.GetValue, field.SetValue))
            );
        }
        return [.. fields];
    }

    /// <summary>
    /// KeyValuePairs must stay last, where the reader looks for the shape of a pair. The comparer
    /// written is the default one of the key type, whichever the dictionary uses.
    /// </summary>
    private static Member[] OfDictionary(Type type)
    {
        var arguments = type.GetGenericArguments();
        var pair = typeof(KeyValuePair<,>).MakeGenericType(arguments);
        object comparer = typeof(EqualityComparer<>)
            .MakeGenericType(arguments[0])
            .GetProperty("Default")!
            .GetValue(null)!;
        return
        [
            new("Version", Of(typeof(int)), static _ => 0),
            new("Comparer", Of(comparer.GetType()), _ => comparer),
            new("HashSize", Of(typeof(int)), static pairs => ((ICollection)pairs).Count),
            new("KeyValuePairs", Of(pair.MakeArrayType()), pairs => Copy((ICollection)pairs, pair)),
        ];
    }

    /// <summary>
    /// The reader takes the shape of _items by position, so it must stay first. The copy is exactly
    /// as long as the list, so _size equals its length.
    /// </summary>
    private static Member[] OfList(Type type)
    {
        var item = type.GetGenericArguments()[0];
        return
        [
            new("_items", Of(item.MakeArrayType()), list => Copy((ICollection)list, item)),
            new("_size", Of(typeof(int)), static list => ((ICollection)list).Count),
            new("_version", Of(typeof(int)), static _ => 0),
        ];
    }

    /// <summary>
    /// The array needs the exact item type, because PutValue refuses a value whose type differs
    /// from that of its member.
    /// </summary>
    private static Array Copy(ICollection items, Type item)
    {
        var copy = Array.CreateInstance(item, items.Count);
        items.CopyTo(copy, 0);
        return copy;
    }

    /// <summary>Without <paramref name="Write"/> it is worked out.</summary>
    internal sealed record Member(
        string Name,
        RecordShape Shape,
        Func<object, object?> Read,
        Action<object, object?>? Write = null
    );
}
