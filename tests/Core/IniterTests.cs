/*
 * Runs an Initer over a handful of small controllers and compares the order in which they report.
 * Make wires the controllers and passes the test itself as the ILoad, so the starters, the last
 * one and SetLoadStatus all write to the same list, _told. In both tests controller 1 throws, and
 * TakeFault then takes its exception out of the log.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Core;

/// <summary>
/// All controllers start at once, or one in each frame while the loading screen is up. One that fails holds up nobody.
/// </summary>
public sealed class IniterTests : GameTest, ILoad
{
    private readonly List<string> _told = [];

    [Fact]
    public void WithoutALoadingScreenAllStartAtOnce()
    {
        Make(3, failing: 1).Init();
        // Here the load status comes before the first controller; behind the loading screen it
        // comes after the last one, just before the post step.
        Assert.Equal(["load True", "init 0", "init 2", "post"], _told);
        TakeFault();
    }

    [Fact]
    public void BehindTheLoadingScreenOneStartsInEachFrame()
    {
        LoadCanvas.ChangeToScene(0, () => false);
        var initer = Make(4, failing: 1);
        initer.Init();
        var progress = new List<float>();
        for (int i = 0; i < 4; i++)
        {
            // Read before the frame runs, so the first value shows that Init alone has already
            // brought progress to 1 of 4. The failing controller counts too, or the row could not
            // end at 1.
            progress.Add(initer.InitProgress);
            Assert.DoesNotContain("post", _told);
            Game.Frames();
        }
        Assert.Equal([0.25f, 0.5f, 0.75f, 1], progress);
        Assert.Equal(["init 0", "init 2", "init 3", "load True", "post"], _told);
        TakeFault();
    }

    public void SetLoadStatus(bool status) => _told.Add("load " + status);

    private void TakeFault()
    {
        var fault = Assert.Single(Game.Lines, line => line.Level == LogLevel.Exception);
        Assert.Equal("broken", fault.Exception!.Message);
        Game.Lines.Remove(fault);
    }

    private Initer Make(int count, int failing)
    {
        var holder = new ControllerHolder();
        var compositor = new Compositor(holder);
        for (int i = 0; i < count; i++)
            compositor.AddController(new Starter(i, i == failing, _told));
        compositor.AddController(new Last(_told));
        // Starter fills only the first of these collections and Last only the second; the other
        // four are made with nobody in them.
        compositor.AddControllerCollection<IInit>();
        compositor.AddControllerCollection<IPostInit>();
        compositor.AddControllerCollection<IPause>();
        compositor.AddControllerCollection<IDestroy>();
        compositor.AddControllerCollection<IExit>();
        compositor.AddControllerCollection<IFocus>();
        return new(holder, new Node("Root").Add(new Image()), this);
    }

    private sealed class Starter(int number, bool fails, List<string> told) : IInit
    {
        public void Init()
        {
            if (fails)
                throw new InvalidOperationException("broken");
            told.Add("init " + number);
        }
    }

    private sealed class Last(List<string> told) : IPostInit
    {
        public void PostInit() => told.Add("post");
    }
}
