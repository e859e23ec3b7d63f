using Engine;

namespace Game;

public record SpriteByIdHolder(string ID, Sprite Sprite);

/// <summary>A set of pictures by id.</summary>
public sealed class SpriteHolderbyId(IEnumerable<SpriteByIdHolder> sprites)
    : Catalogue<string, SpriteByIdHolder>(sprites, static holder => holder.ID)
{
    public IReadOnlyDictionary<string, SpriteByIdHolder> Sprites => Index;

    public Sprite? GetSprite(string id) => Index.GetValueOrDefault(id)?.Sprite;
}

/// <summary>A city's picture, and those of what is made there.</summary>
public sealed record SpriteByIdHolderPrestige(string ID, Sprite Sprite, IReadOnlyList<Sprite> ProductionSprites)
    : SpriteByIdHolder(ID, Sprite);

/// <summary>The pictures of all cities.</summary>
public sealed class SpriteHolderbyIdPrestige(IEnumerable<SpriteByIdHolderPrestige> cities)
    : Catalogue<string, SpriteByIdHolderPrestige>(cities, static holder => holder.ID)
{
    public IReadOnlyDictionary<string, SpriteByIdHolderPrestige> Sprites => Index;
}
