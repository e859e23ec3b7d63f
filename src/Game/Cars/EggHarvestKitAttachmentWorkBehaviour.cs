/*
 * Fades pairs of glows in when harvesting starts and out when it ends. StartWork and EndWork pass
 * each group the same duration, and the group keeps its two running tweens so that a new fade can
 * stop the one before. Sparkles come on when the big glow's fade in ends and go off as soon as the
 * fade out begins.
 */
using Engine;

namespace Game;

/// <summary>Glows that come and go, and sparkle once they are there.</summary>
public sealed class EggHarvestKitAttachmentWorkBehaviour : Component, IAttachmentWorkBehaviour
{
    public required EggHarvestVFXGroup[] VFXGroups { get; init; }
    public float TweenDuration { get; init; } = 0.5f;

    public void StartWork()
    {
        foreach (var group in VFXGroups)
            group.EnableVFX(TweenDuration);
    }

    public void EndWork()
    {
        foreach (var group in VFXGroups)
            group.DisableVFX(TweenDuration);
    }
}

/// <summary>Two glows and their sparkles.</summary>
public sealed class EggHarvestVFXGroup(MeshView big, MeshView small, Node sparkles)
{
    private Tween? _bigTween;
    private Tween? _shortTween;

    public void EnableVFX(float seconds)
    {
        _bigTween = Fade(_bigTween, big, 0.4f, seconds).OnEnd(() => sparkles.Active = true);
        _shortTween = Fade(_shortTween, small, 0.3f, seconds);
    }

    public void DisableVFX(float seconds)
    {
        sparkles.Active = false;
        _bigTween = Fade(_bigTween, big, 0, seconds).OnEnd(() => big.Node.Active = false);
        _shortTween = Fade(_shortTween, small, 0, seconds).OnEnd(() => small.Node.Active = false);
    }

    private static Tween Fade(Tween? running, MeshView glow, float to, float seconds)
    {
        running?.Kill();
        // A finished fade out has switched the node off, so it must come back on before the alpha
        // can show.
        glow.Node.Active = true;
        return Tween.To(glow, () => glow.Get("_Alpha"), alpha => glow.Set("_Alpha", alpha), to, seconds);
    }
}
