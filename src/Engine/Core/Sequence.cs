/*
 * Plays its parts by being a Tween itself, whose share times Seconds gives the time on the line.
 * Put keeps _parts sorted by start and stretches Seconds to the latest end. Then adds at that end,
 * while With uses _last, the start of the latest part or wait.
 */
namespace Engine;

/// <summary>Tweens, waits and calls on one time line. Time left over by one goes into the next.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(float Start, Tween Tween)> _parts = [];
    private float _last;

    /// <summary>
    /// Linear, because the share is read as time; any other easing would bend the timing of all
    /// parts.
    /// </summary>
    public Sequence(Entity? target = null)
        : base(target, 0, () => { }, _ => { }) => Eased(Engine.Ease.Linear);

    public Sequence Then(Tween tween) => Put(Seconds, tween);

    public Sequence Then(float wait)
    {
        // A wait counts as a part for With: after Then(2f) on a line of 3 seconds, With starts at
        // 3, not 5.
        _last = Seconds;
        Seconds += wait;
        return this;
    }

    public Sequence Then(Action call) => Put(Seconds, Call(null, 0, call));

    /// <summary>Starts together with the part added last.</summary>
    public Sequence With(Tween tween) => Put(_last, tween);

    /// <summary>A wait before everything that is there.</summary>
    public Sequence First(float wait)
    {
        for (int i = 0; i < _parts.Count; i++)
            _parts[i] = (_parts[i].Start + wait, _parts[i].Tween);
        _last += wait;
        Seconds += wait;
        return this;
    }

    /// <summary>Keeps it from starting until Play.</summary>
    public Sequence Hold()
    {
        _held = true;
        return this;
    }

    public void Play()
    {
        _held = false;
        _born = Clock.Frame;
    }

    private protected override void Apply(float share)
    {
        float at = share * Seconds;
        // A part may stop the sequence, and then the later ones are left alone.
        for (int i = 0; i < _parts.Count && Running; i++)
        {
            // The part gets the whole time since its own start, not the frame's delta.
            if (_parts[i].Tween.Running && at >= _parts[i].Start)
                _parts[i].Tween.Move(at - _parts[i].Start);
        }
    }

    private protected override void NextLap()
    {
        // Brings the parts to the lap's end before rewinding, so calls near the end aren't lost.
        Apply(1);
        foreach (var (_, tween) in _parts)
            tween.Rewind();
    }

    private Sequence Put(float start, Tween tween)
    {
        tween.Leave();
        int place = _parts.Count;
        // Goes behind parts with the same start, so those run in the order in which they were
        // added.
        while (place > 0 && _parts[place - 1].Start > start)
            place--;
        _parts.Insert(place, (start, tween));
        _last = start;
        Seconds = Math.Max(Seconds, start + tween.Length);
        return this;
    }
}
