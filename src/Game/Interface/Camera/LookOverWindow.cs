using Engine;

namespace Game;

/// <summary>
/// Turns the eye while a window that keeps the town in sight is open, so that what it framed stands above the window,
/// or beside it on a wide screen. The rig stays where it is: bounds, zoom and whoever moves it notice nothing.
/// </summary>
public sealed class LookOverWindow : Component
{
    private const float Dip = 6; // degrees: the middle of the picture moves to a quarter from the top
    private const float Turn = 8.5f; // degrees: it moves to the middle of what a window at the side leaves free
    private const float Seconds = 0.45f;
    private const float LensSpeed = 3.5f;
    private float _share;
    private bool _isBeside;
    private float _magnification = 1;
    private float _usualFov;

    /// <summary>What opens over this one, such as a manager's page, leaves the town where it is.</summary>
    private static PanelBase? Framing => ViewHolder.FarPanel;

    protected override void OnFrame()
    {
        float wanted = Framing is { KeepsTownInSight: true } ? 1 : 0;
        float lens = Framing?.Magnification ?? 1;
        if (_share == wanted && _magnification == lens && (wanted == 0 || _isBeside == StandsAside.IsScreenWide))
            return;
        if (wanted == 1)
            _isBeside = StandsAside.IsScreenWide;
        Magnify(lens);
        _share = Maths.Towards(_share, wanted, Clock.RealDelta / Seconds);
        float way = Ease.InOutSine(_share) / _magnification;
        Node.LocalAngles = _isBeside ? new(0, Turn * way, 0) : new(Dip * way, 0, 0);
    }

    private void Magnify(float lens)
    {
        if (_magnification == lens || Node.Get<Camera>() is not { } camera)
            return;
        if (_magnification == 1)
            _usualFov = camera.Fov;
        _magnification = Maths.Towards(_magnification, lens, _magnification * LensSpeed * Clock.RealDelta);
        camera.Fov = _usualFov / _magnification;
    }
}
