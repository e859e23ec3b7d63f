using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A handful of icons that fly in an arc from one place to another, where the goal hops at each arrival.
/// </summary>
public sealed class FlyingIcons : Component
{
    private const float Flight = 0.7f;
    private const float Apart = 0.04f;
    private const float Hop = 0.12f;
    private const float HopSeconds = 0.16f;
    private const float Spread = 170;
    private Action<FlyingIcons>? _onCompleted;
    private Tween? _hop;
    private int _flying;

    public required IReadOnlyList<Image> Icons { get; init; }
    public Rect? Start { get; set; }
    public Rect? End { get; set; }
    public Sprite? Icon { get; set; }

    public void SetOnCompleted(Action<FlyingIcons> callback) => _onCompleted = callback;

    public void Spawn()
    {
        Node.Active = true;
        _flying = Icons.Count;
        for (int i = 0; i < Icons.Count; i++)
            Send((Rect)Icons[i].Node, i);
    }

    /// <summary>
    /// First a little way out, then over to the goal. Both ends are looked up in every frame, since the window may
    /// change its size.
    /// </summary>
    private void Send(Rect icon, int number)
    {
        icon.Get<Image>()!.Sprite = Icon;
        float angle = number * 2.4f,
            far = Spread * MathF.Sqrt((number + 1f) / Icons.Count); // evenly spread, like seeds
        Vector3 aside = new(MathF.Cos(angle) * far, MathF.Sin(angle) * far, 0);
        Tween
            .To(this, static () => 0f, share => Stand(icon, aside, share), 1, Flight)
            .Eased(Ease.InOutSine)
            .After(Apart * number)
            .OnEnd(() => Arrive(icon));
    }

    private void Stand(Rect icon, Vector3 aside, float share)
    {
        if (!Start.Exists() || !End.Exists())
            return;
        icon.Active = true;
        Vector3 from = Pivots.Middle(Start),
            to = Pivots.Middle(End),
            over = from + aside * 2 * Node.World.Up().Length();
        icon.Position = Vector3.Lerp(Vector3.Lerp(from, over, share), Vector3.Lerp(over, to, share), share);
        icon.LocalScale = new(Math.Min(1, share * 6) * (1 - 0.35f * share));
    }

    private void Arrive(Rect icon)
    {
        icon.Active = false;
        if (End is { Gone: false } goal)
        {
            _hop?.Kill();
            _hop = Tween.Punch(
                goal,
                static () => Vector3.One, // not its present size: another flight may be making it hop
                value => goal.LocalScale = value,
                new Vector3(Hop),
                HopSeconds
            );
        }
        if (--_flying == 0)
            _onCompleted?.Invoke(this);
    }
}
