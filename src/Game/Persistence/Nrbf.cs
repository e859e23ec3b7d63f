using System.Formats.Nrbf;

namespace Game;

/// <summary>
/// Object graphs in the binary form of save and game-data files. Records are plain classes; their fields are their
/// members.
/// </summary>
public static class Nrbf
{
    /// <summary>The name under which files know a type.</summary>
    public static string NameOf(Type type) => RecordShape.Of(type).Name;

    public static byte[] Write(object root) => new NrbfWriter().Write(root).ToArray();

    /// <summary>The program lacks a part of itself; nothing is wrong with what it reads.</summary>
    public static bool IsOurFault(Exception wrong) =>
        wrong is FileNotFoundException or FileLoadException or BadImageFormatException or TypeLoadException;

    /// <summary>
    /// Only types that T's own fields lead to are ever created. Whatever is wrong with the bytes, <see
    /// cref="InvalidDataException"/> tells it.
    /// </summary>
    public static T Read<T>(byte[] bytes)
        where T : class
    {
        try
        {
            using var stream = new MemoryStream(bytes, writable: false);
            return (T)new NrbfReader(bytes.Length).Make(NrbfDecoder.Decode(stream), RecordShape.Of(typeof(T)))!;
        }
        catch (Exception wrong) when (!IsOurFault(wrong))
        {
            throw new InvalidDataException("No " + NameOf(typeof(T)) + ": " + wrong.Message, wrong);
        }
    }
}
