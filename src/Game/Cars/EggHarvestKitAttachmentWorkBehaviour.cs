using Engine;

namespace Game;

/// <summary>A glow that comes and goes, and sparkles once it is there.</summary>
public sealed class EggHarvestKitAttachmentWorkBehaviour : Component, IAttachmentWorkBehaviour
{
    private const float Seconds = 0.5f;
    private Tween? _bigTween;
    private Tween? _shortTween;

    public required MeshView Big { get; init; }
    public required MeshView Short { get; init; }
    public required Node Sparkles { get; init; }

    public void StartWork()
    {
        _bigTween = Fade(_bigTween, Big, 0.4f).OnEnd(() => Sparkles.Active = true);
        _shortTween = Fade(_shortTween, Short, 0.3f);
    }

    public void EndWork()
    {
        Sparkles.Active = false;
        _bigTween = Fade(_bigTween, Big, 0).OnEnd(() => Big.Node.Active = false);
        _shortTween = Fade(_shortTween, Short, 0).OnEnd(() => Short.Node.Active = false);
    }

    private static Tween Fade(Tween? running, MeshView glow, float to)
    {
        running?.Kill();
        glow.Node.Active = true;
        return Tween.To(glow, () => glow.Get("_Alpha"), alpha => glow.Set("_Alpha", alpha), to, Seconds);
    }
}
