/*
 * Keeps the points and indexes of one piece of a model in two buffers on the graphics card, and
 * ties them to a buffer of copies so that one call can draw many.
 */
using Raylib_cs;

namespace Desktop;

internal sealed unsafe class Part
{
    private readonly uint _points;
    private readonly uint _order;
    public int Count { get; }

    public Part(Point[] points, ushort[] order)
    {
        // Counts indexes, three for each triangle, not points.
        Count = order.Length;
        fixed (Point* first = points)
            _points = Rlgl.LoadVertexBuffer(first, points.Length * sizeof(Point), false);
        fixed (ushort* first = order)
            _order = Rlgl.LoadVertexBufferElement(first, order.Length * 2, false);
    }

    /// <summary>
    /// Arrays made by Join aren't kept here, so whoever called it has to release them.
    /// </summary>
    public void Unload()
    {
        Rlgl.UnloadVertexBuffer(_points);
        Rlgl.UnloadVertexBuffer(_order);
    }

    public uint Join(uint copies) => Join(_points, _order, copies);

    public static uint Join(uint points, uint order, uint copies)
    {
        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        // Each Take refers to the buffer enabled at that moment, so points come before their four
        // calls and copies before theirs. The offsets must match the fields of Point: 12 + 12 + 4
        // bytes put the last one at 28.
        Rlgl.EnableVertexBuffer(points);
        Take(0, 3, 0x1406, sizeof(Point), 0);
        Take(2, 3, 0x1406, sizeof(Point), 12);
        Take(3, 4, 0x1401, sizeof(Point), 24);
        Take(1, 2, 0x1406, sizeof(Point), 28);
        Rlgl.EnableVertexBuffer(copies);
        for (uint i = 0; i < 5; i++)
        {
            Take(4 + i, 4, 0x1406, sizeof(Copy), (int)i * 16);
            // Moves on once per copy instead of once per point; the five rows fill places 4 to 8.
            Rlgl.SetVertexAttributeDivisor(4 + i, 1);
        }
        // The array remembers the index buffer only if it is enabled before the array is disabled.
        Rlgl.EnableVertexBufferElement(order);
        Rlgl.DisableVertexArray();
        return array;

        static void Take(uint place, int numbers, int type, int stride, int offset)
        {
            Rlgl.SetVertexAttribute(place, numbers, type, type == 0x1401, stride, offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }
}
