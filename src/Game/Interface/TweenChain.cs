using Engine;

namespace Game;

/// <summary>
/// Plays animations strictly one after another. Calls that would come in the same moment are kept apart.
/// </summary>
public sealed class TweenChain
{
    private const double SameMoment = 0.01;
    private const float Apart = 0.1f;
    private readonly Queue<Sequence> _sequenceQueue = new();
    private double _currentSequenceStart = double.NegativeInfinity;

    public bool IsRunning() => _sequenceQueue.Count > 0;

    public void AddAndPlay(Tween tween) => AddSequenceAndPlay(new Sequence().Hold().Then(tween));

    /// <summary>The sequence must be held, so that it can wait for its turn.</summary>
    public void AddSequenceAndPlay(Sequence sequence)
    {
        if (Add(sequence))
            sequence.Play();
    }

    public void AddAndPlay(Action callback)
    {
        if (Add(new Sequence().Hold().Then(callback)))
            StartNext();
    }

    public void Destroy()
    {
        foreach (var sequence in _sequenceQueue)
            sequence.Kill();
        _sequenceQueue.Clear();
    }

    private bool Add(Sequence next)
    {
        _sequenceQueue.Enqueue(next);
        next.OnEnd(OnComplete);
        return _sequenceQueue.Count == 1;
    }

    private void OnComplete()
    {
        _sequenceQueue.Dequeue();
        if (_sequenceQueue.Count > 0)
            StartNext();
    }

    private void StartNext()
    {
        var head = _sequenceQueue.Peek();
        if (Clock.Now - _currentSequenceStart < SameMoment)
            head.First(Apart);
        _currentSequenceStart = Clock.Now;
        head.Play();
    }
}
