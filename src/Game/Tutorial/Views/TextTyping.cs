using Engine;

namespace Game;

/// <summary>Three dots of a bubble that change places in turn: somebody has more to say.</summary>
public sealed class TextTyping : Component
{
    private float _timer;
    private int _index = 2;

    public required Node[] Dots { get; init; }

    /// <summary>Seconds from one move to the next.</summary>
    public float TimeRate { get; init; } = 1;

    protected override void OnCreated() => _timer = TimeRate;

    protected override void OnFixed()
    {
        if ((_timer -= Clock.Step) > 0)
            return;
        Dots[_index].Index = 0;
        _index = _index == 0 ? Dots.Length - 1 : _index - 1;
        _timer = TimeRate;
    }
}
