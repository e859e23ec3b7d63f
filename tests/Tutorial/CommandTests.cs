/*
 * Measures after how many ticks a tutorial command reports its end. TicksUntilFinished starts a
 * command, moves the game on frame by frame and counts until the command calls Finished, which
 * raises the shared _finished counter. The camera glide is given a recorder in place of a camera,
 * so its last position can be read.
 */
using Game;
using Xunit;

namespace Tests.Tutorial;

public sealed class CommandTests : GameTest
{
    private int _finished;

    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 3)]
    public void AWaitOfTicksEndsOneLater(int count, int expected) =>
        Assert.Equal(expected, TicksUntilFinished(new WaitUntilTicksCommand(Finished, count)));

    [Fact]
    public void AWaitNeverEndsInItsStart()
    {
        Assert.Equal(1, TicksUntilFinished(new WaitUntilConditionsCommand(Finished, () => true)));
        Assert.Equal(1, TicksUntilFinished(new WaitUntilSecondsCommand(Finished, 0)));
    }

    /// <summary>
    /// A glide of 0.05 seconds jumps to its target in the start, with no tick. A needless one ends
    /// there too, but leaves the share at 0.
    /// </summary>
    [Theory]
    [InlineData(0.05f, false, 0, 1)]
    [InlineData(1, true, 0, 0)]
    [InlineData(0.45f, false, 14, 1)]
    public void AGlideEndsOnItsTargetUnlessItIsNotNeeded(float seconds, bool isNeedless, int ticks, float share)
    {
        var lerp = new RecordedLerp();
        Assert.Equal(
            ticks,
            TicksUntilFinished(new CameraLerpCommand(Finished, seconds, t => t * t, () => isNeedless, lerp))
        );
        Assert.Equal(share, lerp.Share);
    }

    /// <summary>
    /// At 0.4 a quarter of the way from 0.2 to 1 is done, so -200 rises by 25 to -175. At 0.1, half
    /// way to the first key, the zoom is half of -200.
    /// </summary>
    [Theory]
    [InlineData(0.1f, -100)]
    [InlineData(0.4f, -175)]
    [InlineData(1, -100)]
    public void TheFlightsZoomFollowsItsKeys(float t, float zoom) =>
        Assert.Equal(
            zoom,
            new CameraMovePointsView { BezierCurve = null, Zooms = [new(-200, 0.2f), new(-100, 1)] }.SampleZoom(t),
            0.01f
        );

    private void Finished() => _finished++;

    private int TicksUntilFinished(ICommand command)
    {
        _finished = 0;
        int ticks = 0;
        // The command starts in the loop's head, so one that ends at once counts 0 ticks; one that
        // never ends stops at 100.
        for (command.StartCommand(); _finished == 0 && ticks < 100; ticks++)
        {
            Game.Frames();
            command.Tick();
        }
        return ticks;
    }

    private sealed class RecordedLerp : ICameraLerp
    {
        public float Share { get; private set; }

        public void Init() { }

        /// <summary>
        /// The share is clamped, so overshooting the target still reads as 1.
        /// </summary>
        public void Lerp(float t) => Share = Math.Clamp(t, 0, 1);
    }
}
