using System.Numerics;
using Engine;

namespace Game;

/// <summary>Where the buttons and counters of the main screen lie, for what hangs over things in the town.</summary>
public sealed class HudAreas : Component
{
    private const float Depth = 0.025f; // of the screen's height: so far under an edge nothing is left to see
    private const int Pause = 6; // frames; buttons seldom come and go
    private readonly List<Area> _areas = [];
    private Rect[] _widgets = [];

    public required IReadOnlyList<Node> Groups { get; init; }

    protected override void OnCreated() => ViewHolder.AddView(this);

    protected override void OnStarted() =>
        _widgets = [.. Groups.SelectMany(group => group.AllBelow<Button>()).Select(button => (Rect)button.Node)];

    protected override void OnFrame()
    {
        if (Clock.Frame % Pause != 0)
            return;
        _areas.Clear();
        foreach (var widget in _widgets)
        {
            if (widget.Exists() && widget.ActiveInTree)
                _areas.Add(widget.OnScreen);
        }
    }

    /// <summary>1 beside all of them, 0 where it would slide under one.</summary>
    public float ShareBeside(Vector2 low, Vector2 high)
    {
        float deepest = 0;
        foreach (var area in _areas)
        {
            float across = Math.Min(high.X - area.X, area.X + area.Width - low.X),
                up = Math.Min(high.Y - area.Y, area.Y + area.Height - low.Y);
            deepest = Math.Max(deepest, Math.Min(across, up));
        }
        return 1 - Math.Min(deepest / (Depth * Screen.Height), 1);
    }
}

/// <summary>Lets a board in the town fade before the main screen's buttons cut it.</summary>
public sealed class FadesUnderHud : Component
{
    private HudAreas? _hud;

    public required Group Group { get; init; }

    protected override void OnStarted() => _hud = ViewHolder.GetView<HudAreas>();

    protected override void OnLate()
    {
        if (!_hud.Exists() || Camera.Main is not { } camera)
            return;
        var board = (Rect)Node;
        var half = new Vector3(board.Size / 2, 0);
        Vector3 a = camera.ToScreen(board.ToWorld(-half)),
            b = camera.ToScreen(board.ToWorld(half));
        Vector2 first = new(a.X, a.Y),
            second = new(b.X, b.Y);
        Group.Alpha = _hud.ShareBeside(Vector2.Min(first, second), Vector2.Max(first, second));
    }
}
