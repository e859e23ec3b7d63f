/*
 * Chooses which cane model stands for a progress and how large it is. SetStage drops small
 * changes, works out stage and size, and lets SetStageInt switch the models. The last accepted
 * progress and stage are remembered, and a large jump between two accepted values plays the
 * particles.
 */
using Engine;

namespace Game;

/// <summary>Cane: one model for every height, the stubble first.</summary>
public sealed class ResourceCanePoint : Component
{
    private const float Ripe = 0.998f;
    /// <summary>
    /// From -0.5 a first call with 0 passes the threshold of 0.02 but stays under the 0.6 that
    /// plays the particles.
    /// </summary>
    private float _progress = -0.5f;
    private int _stage = -1;

    public required Node[] Stages { get; init; }
    public Particles? TakeVFX { get; init; }

    public void SetStage(float progress)
    {
        float change = MathF.Abs(progress - _progress);
        bool ripens = progress >= Ripe && _progress < Ripe; // the last step counts, however small
        if (change <= 0.02f && !ripens)
            return;
        _progress = progress;
        if (change > 0.6f)
            PlayVFX();
        // Size grows within a stage: 0.17 is halfway through stage 1 and gives 0.5 + 0.5 * 0.16 /
        // 0.32 = 0.75.
        var (stage, size) = progress switch
        {
            <= 0.01f => (0, 1f),
            < 0.33f => (1, 0.5f + 0.5f * (progress - 0.01f) / 0.32f),
            < 0.66f => (2, 0.8f + 0.4f * (progress - 0.33f) / 0.33f),
            < Ripe => (3, 0.9f + 0.5f * (progress - 0.66f) / 0.34f),
            _ => (4, 1f),
        };
        foreach (var model in Stages)
            model.LocalScale = new(size);
        SetStageInt(stage);
    }

    public void PlayVFX() => TakeVFX?.Play();

    public void SetStageInt(int stage)
    {
        if (stage == _stage)
            return;
        _stage = stage;
        foreach (var (number, model) in Stages.Index())
            model.Active = number == stage;
    }
}
