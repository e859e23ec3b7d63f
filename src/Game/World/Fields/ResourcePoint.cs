/*
 * Turns a progress into the height, shader values and visibility of one crop mesh, skips changes
 * of 0.001 or less, and plays the particles when the progress drops by more than 0.8 to almost
 * nothing.
 */
using Engine;

namespace Game;

/// <summary>A piece of crop that rises with its progress, ripens and sways. Cut, it falls.</summary>
public sealed class ResourcePoint : Component
{
    private float _progress = -1;

    public required MeshView Crop { get; init; }
    public Particles? TakeVFX { get; init; }

    public void SetStage(float progress)
    {
        float change = MathF.Abs(progress - _progress);
        if (change <= 0.001f)
            return;
        _progress = progress;
        Crop.Node.LocalScale = Crop.Node.LocalScale with { Y = Math.Max(progress, 0.01f) };
        Crop.Set("_progress", progress);
        // No sway up to 0.15, then evenly more until 1: 0.575 gives 0.425 / 0.85 = 0.5.
        Crop.Set("_amp_mult", progress < 0.15f ? 0 : (progress - 0.15f) / 0.85f);
        if (change > 0.8f && progress < 0.1f)
            PlayTakeVFX();
        Crop.Enabled = progress >= 0.01f;
    }

    public void PlayTakeVFX() => TakeVFX?.Play();
}
