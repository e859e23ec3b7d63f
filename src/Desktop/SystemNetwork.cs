using System.Net;
using System.Net.Sockets;
using Engine;

namespace Desktop;

/// <summary>Datagrams through the machine's own network.</summary>
public sealed class SystemNetwork : INetwork
{
    private const int LongestAnswer = 1500;

    /// <summary>Servers that tell the time. Where none of them can be reached, the game goes by this machine.</summary>
    public static readonly IReadOnlyList<string> NtpServers = ["0.pool.ntp.org", "1.pool.ntp.org", "2.pool.ntp.org"];

    private readonly Lock _changing = new();
    private CancellationTokenSource? _exchange;

    /// <summary>Whatever the game asks of the network has a stand-in on this machine, so there always is one.</summary>
    public Reach Reach => Reach.Local;

    public byte[]? Exchange(string server, int port, byte[] request, int milliseconds)
    {
        using var cut = new CancellationTokenSource();
        try
        {
            var addresses = Dns.GetHostAddresses(server);
            var address =
                Array.Find(addresses, one => one.AddressFamily == AddressFamily.InterNetwork)
                ?? Array.Find(addresses, one => one.AddressFamily == AddressFamily.InterNetworkV6);
            if (address is null)
            {
                Log.Warning("No valid ipAddress was received");
                return null;
            }
            lock (_changing)
                _exchange = cut; // a name that is still looked up can't be cut off
            return Exchange(new(address, port), request, milliseconds, cut.Token);
        }
        catch (OperationCanceledException) when (!cut.IsCancellationRequested)
        {
            return null;
        } // no answer in time
        catch (SocketException)
        {
            return null;
        }
        finally
        {
            lock (_changing)
                if (_exchange == cut)
                    _exchange = null;
        }
    }

    public void Cut()
    {
        lock (_changing)
            _exchange?.Cancel();
    }

    private static byte[] Exchange(IPEndPoint server, byte[] request, int milliseconds, CancellationToken cut)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cut);
        limit.CancelAfter(milliseconds);
        using var socket = new Socket(server.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        socket.Connect(server); // from now on it hears nobody else
        socket.SendAsync(request, limit.Token).AsTask().GetAwaiter().GetResult();
        var answer = new byte[LongestAnswer];
        int length = socket.ReceiveAsync(answer, limit.Token).AsTask().GetAwaiter().GetResult();
        return answer[..length];
    }
}
