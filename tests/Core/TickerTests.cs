/*
 * Feeds a Ticker with frames of chosen length and checks when its timed calls run and what it
 * tells of the network. The constructor wires a holder whose only controller is the Listener, so
 * the other collections are empty, and then calls Init. Wait is the one way time passes here: it
 * advances the game by a frame and then lets the ticker run what is due.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Core;

/// <summary>Timed calls keep their beat, and the loss of the network is told once.</summary>
public sealed class TickerTests : GameTest
{
    private readonly Listener _listener = new();
    private readonly Ticker _ticker;

    public TickerTests()
    {
        var holder = new ControllerHolder();
        var compositor = new Compositor(holder);
        compositor.AddController(_listener);
        compositor.AddControllerCollection<ITick>();
        compositor.AddControllerCollection<ILateTick>();
        compositor.AddControllerCollection<IFixedTick>();
        compositor.AddControllerCollection<IInternetUser>();
        compositor.AddControllerCollection<IUpdateSubscriber>();
        _ticker = new(holder, new Node("Root").Add(new Image()));
        _ticker.Init();
    }

    [Fact]
    public void MissedPeriodsAreMadeUpForInOneFrame()
    {
        int calls = 0;
        _ticker.Every(1, () => calls++);
        var counts = new List<int>();
        // The times add up to 0.5, 1.2, 6.05, 6.95 and 7.05, and the count is the whole seconds in
        // each. The beat is kept from the start and not from the last call: the third frame makes
        // five calls, and the last needs only 0.1 seconds for another.
        foreach (float wait in new[] { 0.5f, 0.7f, 4.85f, 0.9f, 0.1f })
        {
            Wait(wait);
            counts.Add(calls);
        }
        Assert.Equal([0, 1, 6, 6, 7], counts);
    }

    [Fact]
    public void TimedCallsComeWhenTheyAreDue()
    {
        var order = new List<string>();
        bool open = false;
        _ticker.OnceAfterTicks(0, () => order.Add("ticks 0"));
        _ticker.OnceAfterTicks(2, () => order.Add("ticks 2"));
        _ticker.OnceAfter(0, () => order.Add("at once"));
        _ticker.OnceAfter(3, () => order.Add("after 3"));
        _ticker.On(() => open, () => order.Add("open, once"), once: true);
        _ticker.On(() => open, () => order.Add("open"), once: false);
        // A call after n ticks runs in frame n + 1. This one runs in the second frame, and what it
        // adds with 0 ticks still runs in that same frame.
        _ticker.OnceAfterTicks(1, () => _ticker.OnceAfterTicks(0, () => order.Add("added on the way")));
        var paused = _ticker.Every(1, () => order.Add("every"));
        paused.Pause();
        // Adds up to 3.1 seconds, so "after 3" comes in the fifth frame and the fourth, at 2.9,
        // stays empty.
        foreach (float wait in new[] { 0.1f, 0.1f, 0.1f, 2.6f, 0.2f })
        {
            order.Add("|");
            Wait(wait);
        }
        open = true;
        // The time spent paused still counts: at 3.2 seconds three periods are made up for at
        // once.
        paused.Resume();
        Wait(0.1f);
        Wait(0.1f);
        Assert.Equal(
            [
                "|",
                "ticks 0",
                "at once",
                "|",
                "added on the way",
                "|",
                "ticks 2",
                "|",
                "|",
                "after 3",
                "open, once",
                "open",
                "every",
                "every",
                "every",
                "open",
            ],
            order
        );
    }

    [Fact]
    public void ADisposedCallIsOver()
    {
        int calls = 0;
        IUpdateCoroutine? call = null;
        call = _ticker.Every(
            1,
            () =>
            {
                calls++;
                call!.Dispose();
            }
        );
        // Five periods are due in this frame, but the first call disposes of itself and the other
        // four don't run.
        Wait(5);
        Assert.Equal((1, CoroutineState.DISPOSED), (calls, call.State));
        // Resuming reports its failure by returning false and logging an exception instead of
        // throwing it.
        Assert.False(call.Resume());
        Assert.Equal("Cannot resume coroutine when it is disposed", Game.Lines[^1].Exception!.Message);
        Game.Lines.RemoveAt(Game.Lines.Count - 1);
        Assert.Throws<ArgumentOutOfRangeException>(() => _ticker.Every(0, () => { }));
    }

    [Fact]
    public void ALostNetworkIsToldOnceAndSoIsItsReturn()
    {
        var network = (LocalNetwork)Game.Device.Network;
        Wait(3);
        network.Reach = Reach.None;
        // Several frames in the same state, so that a state told again would show up as a further
        // entry. The first true is the network as it was found at the start.
        for (int i = 0; i < 5; i++)
            Wait(1);
        network.Reach = Reach.Local;
        for (int i = 0; i < 3; i++)
            Wait(1);
        Assert.Equal([true, false, true], _listener.Told);
    }

    /// <summary>One frame that long.</summary>
    private void Wait(float seconds)
    {
        // The frame is given in unscaled time, which the scale stretches back: 3 seconds are a
        // frame of 0.1.
        Clock.Scale = 30;
        Game.Host.Frame(seconds / Clock.Scale);
        _ticker.TickCoroutines();
    }

    private sealed class Listener : IInternetUser
    {
        public List<bool> Told { get; } = [];

        public void OnNetworkStateChanged(bool available) => Told.Add(available);
    }
}
