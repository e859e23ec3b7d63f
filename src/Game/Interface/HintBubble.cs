using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The one small bubble of the main screen: the name of a button under a resting pointer, or a word about what was
/// clicked.
/// </summary>
public sealed class HintBubble : Component
{
    private const double RestsFor = 0.35; // seconds, as all times here
    private const double ReadingTime = 4;
    private const float WidestText = 520;
    private const float Gap = 18;
    private const float SideShare = 0.33f; // of the screen's width: farther out than this a button stands at its edge
    private static readonly Vector2 Padding = new(56, 30);

    private ButtonHint? _over;
    private ButtonHint? _pressed;
    private Rect? _about;
    private double _restsSince;
    private double _hidesAt;

    public required Rect Bubble { get; init; }
    public required Label Text { get; init; }

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        Bubble.Active = false;
    }

    /// <summary>Says something about a thing on the screen until it has been read, or until the next click.</summary>
    public void Explain(Rect about, string key) =>
        Show(about, LocalizationController.Localize(key), Clock.RealNow + ReadingTime);

    /// <summary>Tells what a button is called or does, for as long as the pointer rests there.</summary>
    public void Introduce(ButtonHint hint) => Show((Rect)hint.Node, hint.Says, double.PositiveInfinity);

    protected override void OnFrame()
    {
        var over = Input.Over?.GetAbove<ButtonHint>();
        if (over != _over)
        {
            _over = over;
            _restsSince = Clock.RealNow;
            if (double.IsInfinity(_hidesAt))
                Hide();
        }
        if (Input.Pressed)
        {
            Hide();
            _pressed = over;
            _restsSince = double.PositiveInfinity; // whoever clicks knows its name
        }
        if (Input.Released && over is { IsLocked: true } && over == _pressed)
            Explain((Rect)over.Node, over.Locked);
        else if (over is { Name: not "" } && !Bubble.Active && Clock.RealNow - _restsSince > RestsFor)
            Introduce(over);
        if (Bubble.Active && (Clock.RealNow > _hidesAt || !_about.Exists() || !_about.ActiveInTree))
            Hide();
    }

    private void Hide() => Bubble.Active = false;

    private void Show(Rect about, string text, double until)
    {
        _about = about;
        _hidesAt = until;
        Text.Text = text;
        Bubble.Width = Math.Min(Text.PreferredWidth + 1, WidestText) + Padding.X;
        Bubble.Height = Text.PreferredHeight + Padding.Y;
        Bubble.Offset = Beside(about);
        Bubble.Active = true;
    }

    /// <summary>Towards the middle from a button at the edge, above all others.</summary>
    private Vector2 Beside(Rect about)
    {
        var screen = (Rect)Node;
        var (low, high) = Corners(about);
        var middle = (low + high) / 2;
        if (about.Get<ButtonHint>()?.Companion is { ActiveInTree: true } companion)
        {
            var (lowest, highest) = Corners(companion);
            low = Vector2.Min(low, lowest);
            high = Vector2.Max(high, highest);
        }
        Vector2 half = Bubble.Size / 2,
            room = screen.Size / 2 - half - new Vector2(Gap);
        var at =
            middle.X < -SideShare * screen.Width ? middle with { X = high.X + Gap + half.X }
            : middle.X > SideShare * screen.Width ? middle with { X = low.X - Gap - half.X }
            : middle with { Y = high.Y + Gap + half.Y };
        return Vector2.Clamp(at, -room, room);

        (Vector2 Low, Vector2 High) Corners(Rect of)
        {
            var area = of.OnScreen;
            return (Local(area.X, area.Y), Local(area.X + area.Width, area.Y + area.Height));
        }

        Vector2 Local(float x, float y)
        {
            var local = screen.ToLocal(new(x, y, 0));
            return new(local.X, local.Y);
        }
    }
}
