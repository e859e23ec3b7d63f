/*
 * Runs the game's time synchronisation over real UDP sockets on the loopback address. Each test
 * starts a headless game whose network sends its questions to the port of _server, whatever port
 * the game asks for. Serve answers one question in the way named by the test, while Wait runs
 * frames until the game reports the end of the synchronisation. The game and the server socket
 * belong to the test object, which disposes of both.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Desktop;
using Engine;
using Game;
using Xunit;

namespace Tests.Persistence;

/// <summary>The real network against a time server on this machine that behaves as it is told.</summary>
public sealed class TimeServerTests : IDisposable
{
    private static readonly DateTime Answered = new(2031, 5, 4, 3, 2, 1, DateTimeKind.Utc);
    /// <summary>
    /// Port 0 lets the system pick a free one. Field initialisers run before the constructor, so
    /// the port is known when Start reads it.
    /// </summary>
    private readonly UdpClient _server = new(new IPEndPoint(IPAddress.Loopback, 0));
    private Headless _game;
    private bool _isOver;

    public TimeServerTests() => _game = Start("127.0.0.1");

    public void Dispose()
    {
        _game.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData("right", true)]
    [InlineData("late", false)]
    [InlineData("silent", false)]
    [InlineData("for another", false)]
    [InlineData("a question", false)]
    [InlineData("short", false)]
    [InlineData("empty", false)]
    public void OnlyARightAnswerInTimeCounts(string how, bool counts)
    {
        // Serve blocks until a question comes, so it needs a thread of its own while this one runs
        // the frames.
        var serving = Task.Run(() => Serve(how));
        GameTime.TrySyncTime(3, () => _isOver = true);
        Wait(() => _isOver);
        Assert.True(GameTime.TimeSynced); // without a server the game goes by this machine
        GameTime.Cache();
        var now = new DateTime(GameTime.Now.NetworkTime, DateTimeKind.Utc);
        // Answered lies years away from the machine's time when these differ, so five seconds of
        // tolerance still tell which clock was taken.
        Assert.Equal(counts ? Answered : DateTime.UtcNow, now, TimeSpan.FromSeconds(5));
        Assert.Contains(_game.Lines, line => line.Text.StartsWith("Time synchronized to", StringComparison.Ordinal));
        // Waits for the server to finish and rethrows an assertion that failed inside Serve, which
        // would otherwise go unnoticed.
        Assert.True(serving.Wait(5000));
    }

    /// <summary>A firewall may swallow all questions, and there are more servers than the wait has room for.</summary>
    [Fact]
    public void SilenceForTheWholeWaitIsNoMissingNetwork()
    {
        // At a second for each server, two of them need 2 seconds, but the wait allows 1.5.
        // Nothing reads from the socket, so both stay unanswered.
        _game.Dispose();
        _game = Start("127.0.0.1", "localhost");
        GameTime.TrySyncTime(1.5f, () => _isOver = true);
        Wait(() => _isOver);
        Assert.True(GameTime.TimeSynced);
        GameTime.Cache();
        Assert.Equal(DateTime.UtcNow, new(GameTime.Now.NetworkTime), TimeSpan.FromSeconds(5));
    }

    [Fact]
    public void AnExchangeThatIsCutOffEndsAtOnce()
    {
        var network = new SystemNetwork();
        var exchange = Task.Run(() =>
            network.Exchange("127.0.0.1", ((IPEndPoint)_server.Client.LocalEndPoint!).Port, new byte[48], 60_000)
        );
        var from = new IPEndPoint(IPAddress.Any, 0);
        // Once the question has arrived, the exchange is surely under way and Cut has something to
        // end. Its own limit of 60 seconds is far beyond the 5 that the test waits.
        _server.Receive(ref from);
        network.Cut();
        Assert.IsAssignableFrom<OperationCanceledException>(
            Assert.Throws<AggregateException>(() => exchange.Wait(5000)).InnerException
        );
    }

    private Headless Start(params string[] servers) =>
        new(
            () => Scenes.Define(0, "Empty", () => { }),
            new Device
            {
                Workers = true,
                Network = new Redirected(((IPEndPoint)_server.Client.LocalEndPoint!).Port),
                NtpServers = servers,
                Clock = new SystemClock(),
            }
        );

    private void Serve(string how)
    {
        var from = new IPEndPoint(IPAddress.Any, 0);
        byte[] request = _server.Receive(ref from);
        Assert.Equal([0x23, .. new byte[47]], request);
        if (how == "silent")
            return;
        if (how == "late")
            Thread.Sleep(2000); // a second is what each server gets
        byte[] answer = new byte[how == "short" ? 20 : 48];
        // The low three bits hold the NTP mode: 3 for a client's question, 4 for a server's
        // answer.
        answer[0] = how == "a question" ? (byte)0x23 : (byte)0x24;
        // An answer repeats the question's transmit time from byte 24 on. The question has zeros
        // there, so a 1 belongs to some other question.
        if (how == "for another")
            answer[24] = 1;
        // Bytes 40 to 43 hold whole seconds since 1900, here 4,144,618,921, which still fits in a
        // uint. A short answer of 20 bytes has no such place, and slicing it would throw.
        if (how is not ("short" or "empty"))
            BinaryPrimitives.WriteUInt32BigEndian(
                answer.AsSpan(40),
                (uint)(Answered - new DateTime(1900, 1, 1)).TotalSeconds
            );
        _server.Send(answer, from);
    }

    private void Wait(Func<bool> condition)
    {
        // Measured by the machine's clock, because the game's own time is what the tests change.
        var limit = DateTime.UtcNow.AddSeconds(10);
        while (!condition())
        {
            Assert.True(DateTime.UtcNow < limit);
            _game.Host.Frame();
            Thread.Sleep(5);
        }
    }

    /// <summary>Time servers listen on a port that only the system may open.</summary>
    private sealed class Redirected(int port) : INetwork
    {
        private readonly SystemNetwork _network = new();
        public Reach Reach => _network.Reach;

        public byte[]? Exchange(string server, int _, byte[] request, int milliseconds) =>
            _network.Exchange(server, port, request, milliseconds);

        public void Cut() => _network.Cut();
    }
}
