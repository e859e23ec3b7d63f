/*
 * Builds a dictionary from the holders once, at construction, and looks sprites up in it by id.
 */
using Engine;

namespace Game;

public sealed record SpriteByIdHolder(string ID, Sprite Sprite);

/// <summary>A set of pictures by id.</summary>
public sealed class SpriteHolderbyId(IEnumerable<SpriteByIdHolder> sprites)
{
    /// <summary>
    /// ToDictionary throws if two holders share an id. An unknown id gives null in GetSprite.
    /// </summary>
    public IReadOnlyDictionary<string, SpriteByIdHolder> Sprites { get; } = sprites.ToDictionary(holder => holder.ID);
    public Sprite? GetSprite(string id) => Sprites.GetValueOrDefault(id)?.Sprite;
}
