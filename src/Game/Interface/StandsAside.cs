using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Where a window stands that leaves the town in sight: at the lower edge of an upright screen, at the right one of a
/// wide screen.
/// </summary>
public sealed class StandsAside : Component
{
    private const float FromTheEdge = 20;
    private const float ToTheSide = 60;
    private const float Wide = 1.25f; // times as wide as high: then there is more room beside a window than above it
    private static readonly Vector2 Bottom = new(0.5f, 0);
    private static readonly Vector2 BottomRight = new(1, 0);

    public static bool IsScreenWide => Screen.Width > Wide * Screen.Height;

    protected override void OnShown() => Place();

    protected override void OnFrame() => Place();

    private void Place()
    {
        var window = (Rect)Node;
        window.AnchorMin = window.AnchorMax = window.Pivot = IsScreenWide ? BottomRight : Bottom;
        window.Offset = new(IsScreenWide ? -ToTheSide : 0, FromTheEdge);
    }
}
