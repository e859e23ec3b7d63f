/*
 * Fades boards in the town out where they would lie beneath the main screen's buttons. HudAreas
 * gathers the graphics of each button once at the start and every few frames turns those in view
 * into one screen rectangle per button. FadesUnderHud projects its board's faces to the screen
 * each frame, asks IsUnderOne about them and moves its group's alpha towards 0 or 1.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Where the buttons and counters of the main screen lie, for what hangs over things in the town.</summary>
public sealed class HudAreas : Component
{
    private const int Pause = 6; // frames; buttons seldom come and go
    private readonly List<(Vector2 Low, Vector2 High)> _areas = [];
    /// <summary>
    /// One inner array per button or progress bar. Filled once, so widgets added to the groups
    /// later are not covered.
    /// </summary>
    private Graphic[][] _widgets = [];

    public required IReadOnlyList<Node> Groups { get; init; }

    protected override void OnCreated() => ViewHolder.AddView(this);

    /// <summary>Finds all buttons with their names and times, which hang over their edges.</summary>
    protected override void OnStarted() =>
        _widgets = [
            .. Groups
                .SelectMany(group => group.AllBelow<Component>())
                .Where(one => one is Button or PlayerTasksProgressBar)
                .Select(one => one.Node.AllBelow<Graphic>().ToArray()),
        ];

    protected override void OnFrame()
    {
        if (Clock.Frame % Pause != 0)
            return;
        _areas.Clear();
        foreach (var widget in _widgets)
        {
            // Starts inside out, so the first visible part sets both corners. If none is visible,
            // low stays above high and the widget is left out below.
            Vector2 low = new(float.PositiveInfinity),
                high = new(float.NegativeInfinity);
            foreach (var part in widget)
            {
                if (!IsSeen(part))
                    continue;
                var area = ((Rect)part.Node).OnScreen;
                low = Vector2.Min(low, new(area.X, area.Y));
                high = Vector2.Max(high, new(area.X + area.Width, area.Y + area.Height));
            }
            if (low.X < high.X)
                _areas.Add((low, high));
        }
    }

    /// <summary>
    /// Takes screen corners, low being the smaller in both axes. Rectangles that only share an edge
    /// don't count as overlapping.
    /// </summary>
    public bool IsUnderOne(Vector2 low, Vector2 high)
    {
        foreach (var area in _areas)
        {
            if (low.X < area.High.X && low.Y < area.High.Y && high.X > area.Low.X && high.Y > area.Low.Y)
                return true;
        }
        return false;
    }

    /// <summary>
    /// An image without a sprite or a label without text would widen the area with nothing to see.
    /// </summary>
    private static bool IsSeen(Graphic part) =>
        part.Exists() && part.Node.ActiveInTree && part is (Image { Sprite: not null } or Label { Text.Length: > 0 });
}

/// <summary>Lets a board in the town fade away before the main screen's buttons cut it.</summary>
public sealed class FadesUnderHud : Component
{
    private const float Seconds = 0.15f;
    private HudAreas? _hud;
    /// <summary>
    /// Makes the first step after being shown a full one, so the board appears at its right alpha
    /// instead of fading from an old one.
    /// </summary>
    private bool _isNew;

    public required Group Group { get; init; }

    /// <summary>What can be seen of the board; some of it may be hidden.</summary>
    public required IReadOnlyList<Rect> Faces { get; init; }

    protected override void OnStarted() => _hud = ViewHolder.GetView<HudAreas>();

    protected override void OnShown() => _isNew = true;

    protected override void OnLate()
    {
        if (!_hud.Exists() || Camera.Main is not { } camera)
            return;
        float wanted = IsUnder(_hud, camera) ? 0 : 1,
            step = _isNew ? 1 : Clock.Delta / Seconds;
        _isNew = false;
        // Moves at most one step towards the goal: from 1 towards 0 with a step of 0.1 the range
        // is 0.9 to 1.1, which gives 0.9.
        Group.Alpha = Math.Clamp(wanted, Group.Alpha - step, Group.Alpha + step);
    }

    private bool IsUnder(HudAreas hud, Camera camera)
    {
        for (int i = 0; i < Faces.Count; i++)
        {
            var face = Faces[i];
            if (!face.ActiveInTree)
                continue;
            // The lower corner relative to the pivot: a width of 200 with a pivot of 0.5 starts at
            // -100.
            var low = -face.Pivot * face.Size;
            Vector3 a = camera.ToScreen(face.ToWorld(new(low, 0))),
                b = camera.ToScreen(face.ToWorld(new(low + face.Size, 0)));
            Vector2 first = new(a.X, a.Y),
                second = new(b.X, b.Y);
            // Projection may swap the corners, so they are sorted again for IsUnderOne.
            if (hud.IsUnderOne(Vector2.Min(first, second), Vector2.Max(first, second)))
                return true;
        }
        return false;
    }
}
