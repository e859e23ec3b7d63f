/*
 * Streams samples into a 16-bit WAV file. The constructor reserves the header, Add appends
 * samples, and Dispose goes back to fill the header in, so the file is not playable before that.
 */
namespace Listen;

/// <summary>A sound on disk, written as it comes.</summary>
public sealed class WaveFile : IDisposable
{
    private const int Head = 44;
    private const int Rate = 44100;
    private readonly BinaryWriter _to;
    private readonly int _channels;

    public WaveFile(string file, int channels)
    {
        _to = new(File.Create(file));
        _channels = channels;
        _to.Write(new byte[Head]); // how long it is stands there at the end
    }

    public void Add(ReadOnlySpan<float> samples)
    {
        // Values beyond 1 either way are cut off, as they would overflow a short. With two
        // channels the caller must pass the samples alternating.
        foreach (float sample in samples)
            _to.Write((short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    public void Dispose()
    {
        int bytes = (int)_to.BaseStream.Length - Head;
        _to.Seek(0, SeekOrigin.Begin);
        _to.Write("RIFF"u8);
        // This size leaves out the 8 bytes of the RIFF mark and of the field itself.
        _to.Write(bytes + Head - 8);
        _to.Write("WAVEfmt "u8);
        _to.Write(16);
        _to.Write((short)1);
        _to.Write((short)_channels);
        _to.Write(Rate);
        _to.Write(Rate * 2 * _channels);
        _to.Write((short)(2 * _channels));
        _to.Write((short)16);
        _to.Write("data"u8);
        _to.Write(bytes);
        _to.Dispose();
    }
}
