using Engine;

namespace Game;

/// <summary>
/// Things by id. The index is made when it is first asked for; an id that stands there twice is a fault.
/// </summary>
public abstract class Catalogue<TKey, TRecord>(IEnumerable<TRecord> records, Func<TRecord, TKey> key)
    where TKey : notnull
{
    private readonly TRecord[] _records = [.. records];
    private IReadOnlyDictionary<TKey, TRecord>? _index;

    protected int Count => _records.Length;
    protected IReadOnlyDictionary<TKey, TRecord> Index => _index ??= _records.ToDictionary(key);
}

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
