using Engine;

namespace Game;

/// <summary>
/// While a window that keeps the town in sight is open, the eye dips, so that what it framed stands above the window.
/// The rig stays where it is: bounds, zoom and whoever moves it notice nothing.
/// </summary>
public sealed class LookOverWindow : Component
{
    private const float Dip = 6; // degrees: the middle of the picture moves to a quarter from the top
    private const float Seconds = 0.45f;
    private const float LensSpeed = 3.5f;
    private float _share;
    private float _magnification = 1;
    private float _usualFov;

    protected override void OnFrame()
    {
        float wanted = IsWanted() ? 1 : 0;
        float lens = ViewHolder.CurrentPanel?.Magnification ?? 1;
        if (_share == wanted && _magnification == lens)
            return;
        Magnify(lens);
        _share = Maths.Towards(_share, wanted, Clock.RealDelta / Seconds);
        Node.LocalAngles = new(Dip * Ease.InOutSine(_share) / _magnification, 0, 0);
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

    private static bool IsWanted() => ViewHolder.CurrentPanel is PanelBase { KeepsTownInSight: true };
}
