using Raylib_cs;

namespace Desktop;

/// <summary>Where many things are and how they look, for vertices that name their thing by its number.</summary>
internal sealed unsafe class InstanceTexture
{
    public const int Most = Row * Rows;

    /// <summary>Of textures: lighting has those before it.</summary>
    public const int Slot = 7;
    private const int Row = 32; // things; the shaders know it, too
    private const int Rows = 128;
    private const int Texels = 5; // a thing
    private readonly Instance[] _sent = new Instance[Most];
    private readonly uint _texture = Rlgl.LoadTexture(
        null,
        Row * Texels,
        Rows,
        PixelFormat.UncompressedR32G32B32A32,
        1
    );

    /// <summary>Sends of each row only the part that differs from the last time.</summary>
    public void Upload(ReadOnlySpan<Instance> instances)
    {
        for (int start = 0; start < instances.Length; start += Row)
        {
            int from = start,
                to = Math.Min(start + Row, instances.Length);
            while (from < to && instances[from].Equals(_sent[from]))
                from++;
            while (to > from && instances[to - 1].Equals(_sent[to - 1]))
                to--;
            if (from < to)
                Send(instances[from..to], from);
        }
    }

    public void Bind()
    {
        Rlgl.ActiveTextureSlot(Slot);
        Rlgl.EnableTexture(_texture);
        Rlgl.ActiveTextureSlot(0);
    }

    private void Send(ReadOnlySpan<Instance> things, int place)
    {
        things.CopyTo(_sent.AsSpan(place));
        fixed (Instance* first = things)
            Rlgl.UpdateTexture(
                _texture,
                place % Row * Texels,
                place / Row,
                things.Length * Texels,
                1,
                PixelFormat.UncompressedR32G32B32A32,
                first
            );
        Uploads.Count(things.Length * sizeof(Instance));
    }
}
