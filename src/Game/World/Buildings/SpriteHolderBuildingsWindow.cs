using Engine;

namespace Game;

/// <summary>How a product is shown in the chain of buildings, before and after it can be made.</summary>
public sealed record BuildingsWindowSpriteByIdHolder(
    string ID,
    Sprite SpriteBigAvailable,
    Sprite SpriteBigUnavailable,
    Sprite SpriteSmall
);

/// <summary>The pictures of the buildings window, by product.</summary>
public sealed class SpriteHolderBuildingsWindow(IEnumerable<BuildingsWindowSpriteByIdHolder> sprites)
    : Catalogue<string, BuildingsWindowSpriteByIdHolder>(sprites, static holder => holder.ID)
{
    public IReadOnlyDictionary<string, BuildingsWindowSpriteByIdHolder> Sprites => Index;
}
