namespace Game;

/// <summary>The numbers, named as the runtime calls their types, under which files know them.</summary>
internal enum PrimitiveType : byte
{
    None,
    Boolean = 1,
    Byte = 2,
    Double = 6,
    Int16 = 7,
    Int32 = 8,
    Int64 = 9,
    Single = 11,
}
