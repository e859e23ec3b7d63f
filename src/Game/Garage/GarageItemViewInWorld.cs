/*
 * Shows or hides a find's node and passes animation time to and from its optional animation;
 * without one, progress reads 0 with a false result and a reset does nothing.
 */
using Engine;

namespace Game;

/// <summary>A find as it stands in the garage.</summary>
public sealed class GarageItemViewInWorld : Component
{
    public GarageCharacterAnimations? CharacterAnimation { get; init; }

    public void EnableItem(bool enabled) => Node.Active = enabled;

    public bool TryGetAnimationProgress(out float progress)
    {
        progress = CharacterAnimation?.GetAnimationTime() ?? 0;
        return CharacterAnimation is not null;
    }

    public void ResetAnimation(float animTime) => CharacterAnimation?.Play(animTime);
}
