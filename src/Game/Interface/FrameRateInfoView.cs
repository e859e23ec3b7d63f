/*
 * Keeps a ring of whole frame rates, one per frame, and rewrites the label each frame with their
 * minimum, average and maximum.
 */
using Engine;

namespace Game;

/// <summary>The frame rate over the last 30 frames.</summary>
public sealed class FrameRateInfoView : Component
{
    private readonly int[] _fpsAccumulator = new int[30];
    private int _arrayIndex;
    private double _last;

    public required Label FpsText { get; init; }

    /// <summary>
    /// Starts the ring at the nominal rate, so that empty slots don't pull the minimum to 0.
    /// </summary>
    protected override void OnStarted() => Array.Fill(_fpsAccumulator, (int)(1 / Clock.Step));

    protected override void OnFrame()
    {
        double now = Clock.Now;
        // A gap of 0.02 seconds gives 50. If the clock hasn't moved, 0 is stored instead of
        // dividing by zero.
        _fpsAccumulator[_arrayIndex] = now > _last ? (int)(1 / (now - _last)) : 0;
        _last = now;
        _arrayIndex = (_arrayIndex + 1) % _fpsAccumulator.Length;
        int min = int.MaxValue,
            max = 0,
            sum = 0;
        foreach (int one in _fpsAccumulator)
        {
            min = Math.Min(min, one);
            max = Math.Max(max, one);
            sum += one;
        }
        FpsText.Text = $"FPS: \nMin: {min}\nAvg: {sum / _fpsAccumulator.Length}\nMax: {max}";
    }
}
