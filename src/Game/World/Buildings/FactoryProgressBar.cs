/*
 * Runs a bar for work done in ResCount parts. PlayWorkProgressAnimation sets the time still to
 * fill, OnFrame advances it and fills the image, and at the end the callback says whether the part
 * counts as done. Complete resets and hides the bar after the last part. Nothing here shows the
 * node again, so whoever starts the work must do that.
 */
using Engine;

namespace Game;

/// <summary>A small bar over a building that has no clips for its work.</summary>
public sealed class FactoryProgressBar : Component
{
    private int _resLeft;
    private int _animPartIndex;
    private Func<bool>? _onProgressEnd;
    private float _timerLength;
    private float _currentTime;
    private bool _isRunning;

    public required Image Fill { get; init; }

    /// <summary>Parts of one piece of work.</summary>
    public int ResCount { get; init; } = 1;

    protected override void OnCreated() => Node.Active = false;

    public void PlayWorkProgressAnimation(
        float progress,
        float length,
        Func<bool>? onAnimEndCallback,
        int animPartIndex
    )
    {
        _onProgressEnd = onAnimEndCallback;
        _animPartIndex = animPartIndex;
        _isRunning = true;
        _resLeft = ResCount - animPartIndex;
        // With a length of 12, 4 parts and index 1, 12 - 3 * 1 = 9 remain; a progress of 0.5 then
        // starts the clock at 4.5.
        _timerLength = length - length / ResCount * animPartIndex;
        _currentTime = _timerLength * progress;
    }

    public float GetWorkAninmationProgress(out int animPartIndex)
    {
        animPartIndex = _animPartIndex;
        // A share of the remaining stretch, not of the whole work, so it can be handed back to
        // PlayWorkProgressAnimation with the same index to resume. It needs a length set by that
        // method first.
        return _currentTime / _timerLength;
    }

    public void UpdateProgress(float progress) => Fill.Fill = progress;

    protected override void OnFrame()
    {
        if (!_isRunning)
            return;
        _currentTime += Clock.Delta;
        if (_currentTime < _timerLength)
        {
            Fill.Fill = _currentTime / _timerLength;
            return;
        }
        _currentTime = _timerLength;
        var asked = _onProgressEnd;
        bool yes = asked is null || asked();
        // The callback may itself call PlayWorkProgressAnimation, which puts the clock back below
        // the new length. Going on would fill the bar and count off a part of the run that has
        // just begun.
        if (_currentTime < _timerLength)
            return; // the answer has started the next part
        Fill.Fill = 1;
        // After a no the bar stays full and running, so the callback is asked again on the next
        // frame.
        if (!yes)
            return;
        _resLeft--;
        _animPartIndex++;
        if (_resLeft <= 0)
            Complete();
    }

    private void Complete()
    {
        _onProgressEnd = null;
        _isRunning = false;
        _animPartIndex = 0;
        Fill.Fill = 0;
        Node.Active = false;
    }
}
