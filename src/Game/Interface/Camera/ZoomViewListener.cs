/*
 * Static state ties the listeners together: a list of those alive and the last zoom announced.
 * NotifyZoomChanged stores the zoom before passing it on, and a listener created later applies the
 * stored one at once instead of waiting for the next change.
 */
using Engine;

namespace Game;

/// <summary>Shows its node only between two zooms, both included.</summary>
public sealed class ZoomViewListener : Component
{
    private static readonly List<ZoomViewListener> Listeners = [];
    private static float LastZoom = -140;

    /// <summary>
    /// Hands over a reset that brings both statics back to their starting values.
    /// </summary>
    static ZoomViewListener() =>
        Host.Fresh(() =>
        {
            Listeners.Clear();
            LastZoom = -140;
        });

    public float Min { get; init; }
    public float Max { get; init; }

    public static void NotifyZoomChanged(float currentZoom)
    {
        LastZoom = currentZoom;
        for (int i = 0; i < Listeners.Count; i++)
            Listeners[i].OnZoomChanged(currentZoom);
    }

    public void OnZoomChanged(float currentZoom) => this.SetActiveOptimize(Min <= currentZoom && currentZoom <= Max);

    protected override void OnCreated()
    {
        Listeners.Add(this);
        OnZoomChanged(LastZoom);
    }

    protected override void OnDestroyed() => Listeners.Remove(this);
}
