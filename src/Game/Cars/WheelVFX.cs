/*
 * Switches one kind of effect on wheel by wheel and off for all wheels at once; Wheels, Effects
 * and the node's children belong together by index.
 */
using Engine;

namespace Game;

/// <summary>One kind of effect, for each wheel of a car.</summary>
public sealed class WheelVFX : Component
{
    private bool _isEmitting;

    public required AnimWheel[] Wheels { get; init; }
    public required WheelVFXObject[] Effects { get; init; }

    public void EmitVFX(int wheel)
    {
        _isEmitting = true;
        foreach (var particles in Effects[wheel].ParticleSystems)
        {
            // What already plays is left alone, so repeated calls don't start it anew.
            if (!particles.Playing)
                particles.Play();
        }
        foreach (var node in Effects[wheel].Objects)
            node.Active = true;
    }

    public void StopEmit()
    {
        // Spares the walk over all effects when nothing was emitted since the last stop.
        if (!_isEmitting)
            return;
        _isEmitting = false;
        foreach (var effect in Effects)
        {
            foreach (var particles in effect.ParticleSystems)
                particles.Stop();
            foreach (var node in effect.Objects)
                node.Active = false;
        }
    }

    protected override void OnCreated()
    {
        for (int i = 0; i < Effects.Length; i++)
            Node.Children[i].Position = Wheels[i].Holder.Position with { Y = Node.Position.Y };
    }
}
