using Raylib_cs;

namespace Desktop;

/// <summary>Sends to buffers on the graphics card, and counts how much.</summary>
internal static unsafe class Uploads
{
    /// <summary>Since the program began.</summary>
    public static long Bytes { get; private set; }

    public static void Vertices<T>(uint buffer, ReadOnlySpan<T> data, int place = 0)
        where T : unmanaged
    {
        fixed (T* first = data)
            Rlgl.UpdateVertexBuffer(buffer, first, data.Length * sizeof(T), place * sizeof(T));
        Count(data.Length * sizeof(T));
    }

    /// <summary>The vertex array that the indices belong to must be enabled.</summary>
    public static void Indices(uint buffer, ReadOnlySpan<ushort> data, int place)
    {
        fixed (ushort* first = data)
            Rlgl.UpdateVertexBufferElements(buffer, first, data.Length * sizeof(ushort), place * sizeof(ushort));
        Count(data.Length * sizeof(ushort));
    }

    /// <summary>What the drawing library sends by itself.</summary>
    public static void Count(int bytes) => Bytes += bytes;
}
