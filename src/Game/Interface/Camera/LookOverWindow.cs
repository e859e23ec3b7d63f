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
    private float _share;

    protected override void OnFrame()
    {
        float wanted = IsWanted() ? 1 : 0;
        if (_share == wanted)
            return;
        _share = Maths.Towards(_share, wanted, Clock.RealDelta / Seconds);
        Node.LocalAngles = new(Dip * Ease.InOutSine(_share), 0, 0);
    }

    private static bool IsWanted() => ViewHolder.CurrentPanel is PanelBase { KeepsTownInSight: true };
}
