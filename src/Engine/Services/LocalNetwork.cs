/*
 * Answers in place of a time server: Exchange gives null when Reach is None, otherwise what Script
 * returns, and builds its own 48-byte reply only when no Script is set.
 */
namespace Engine;

/// <summary>Answers time requests itself, from the device clock plus Ahead.</summary>
public sealed class LocalNetwork : INetwork
{
    public Reach Reach { get; set; } = Reach.Local;
    public TimeSpan Ahead { get; set; }
    public Func<string, byte[], byte[]?>? Script { get; set; }

    public void Cut() { }

    public byte[]? Exchange(string server, int port, byte[] request, int milliseconds)
    {
        if (Reach == Reach.None)
            return null;
        if (Script is not null)
            return Script(server, request);
        var answer = new byte[48];
        answer[0] = 0x24; // a server's, version 4
        // NTP counts seconds from 1900. The first write keeps the whole seconds, the second the
        // fraction in units of 1/2^32, so half a second becomes 2147483648.
        double seconds = (Device.Current.Clock.Utc + Ahead - new DateTime(1900, 1, 1)).TotalSeconds;
        System.Buffers.Binary.BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(40), (uint)seconds);
        System.Buffers.Binary.BinaryPrimitives.WriteUInt32BigEndian(
            answer.AsSpan(44),
            (uint)((seconds - Math.Floor(seconds)) * 4294967296)
        );
        return answer;
    }
}
