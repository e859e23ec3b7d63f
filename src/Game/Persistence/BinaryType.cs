namespace Game;

/// <summary>How a record announces the type of a member. The numbers stand in the files.</summary>
internal enum BinaryType : byte
{
    Primitive,
    String,
    Object,
    SystemClass,
    Class,
    ObjectArray,
    StringArray,
    PrimitiveArray,
}
