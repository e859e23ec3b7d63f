using Engine;

namespace Game;

/// <summary>Particles that start and stop together.</summary>
public sealed class VFXRoot : Component
{
    private Tween? _stopping;
    private Tween? _hiding;

    public required IReadOnlyList<Particles> Systems { get; init; }

    /// <summary>Shown, and not just waiting for its last grains to fade.</summary>
    public bool IsOn => Node.Active && _hiding is not { Running: true };

    /// <summary>
    /// Starts all particles, and calls off a stop or a hiding that an earlier showing has left waiting.
    /// </summary>
    public void Play()
    {
        _stopping?.Kill();
        _hiding?.Kill();
        Node.Active = true;
        foreach (var system in Systems)
            system.Play();
    }

    public void Stop()
    {
        foreach (var system in Systems)
            system.Stop();
    }

    public void StopAfter(float time) => _stopping = Tween.Call(this, time, Stop);

    public void HideAfter(float time)
    {
        _hiding?.Kill();
        _hiding = Tween.Call(this, time, () => Node.Active = false);
    }
}
