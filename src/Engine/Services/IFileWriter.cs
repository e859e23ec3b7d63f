namespace Engine;

/// <summary>
/// Adds to the end of a file. Bytes that could not all be written don't count, and the next ones take their place.
/// </summary>
public interface IFileWriter : IDisposable
{
    void Write(ReadOnlySpan<byte> bytes);
    void Flush();
}
