using System.Text.RegularExpressions;
using Engine;

namespace Game;

/// <summary>Things by id. The index is made when it is first asked for; what is added later is not in it.</summary>
public abstract class Catalogue<TKey, TRecord>(IEnumerable<TRecord> records, Func<TRecord, TKey> key) where TKey : notnull
{
    private IReadOnlyDictionary<TKey, TRecord>? _index;

    protected List<TRecord> Records { get; } = [.. records];
    protected IReadOnlyDictionary<TKey, TRecord> Index => _index ??= Records.ToDictionary(key);
}

public record SpriteByIdHolder(string ID, Sprite Sprite);

/// <summary>A set of pictures by id.</summary>
public sealed partial class SpriteHolderbyId(IEnumerable<SpriteByIdHolder> sprites) : Catalogue<string, SpriteByIdHolder>(sprites, static holder => holder.ID)
{
    [GeneratedRegex("Equip_icon_([a-z]+)_([a-z]+)(\\d?)_?([a-z]*)")]
    private static partial Regex EquipmentName { get; }

    /// <summary>Cut out of the names of pictures that are added.</summary>
    public string RemoveNamePart { get; init; } = "";
    public bool SetLowerName { get; init; }

    public IReadOnlyDictionary<string, SpriteByIdHolder> Sprites => Index;

    public Sprite? GetSprite(string id) => Index.GetValueOrDefault(id)?.Sprite;

    /// <summary>Under its own name.</summary>
    public void AddSprite(Sprite sprite)
    {
        string part = RemoveNamePart.Trim(), id = part.Length == 0 ? sprite.Name : sprite.Name.Replace(part, "", StringComparison.Ordinal);
        AddSprite(SetLowerName ? id.ToLowerInvariant() : id, sprite);
    }

    public void AddSprite(string id, Sprite sprite) => Records.Add(new(id, sprite));

    public void AddSprites(IEnumerable<Sprite> addedSprites)
    {
        foreach (var sprite in addedSprites.DistinctBy(static sprite => sprite.Name)) AddSprite(sprite);
    }

    /// <summary>"Equip_icon_part_set2" becomes "part_set_2".</summary>
    public void RenameSprite()
    {
        for (int i = 0; i < Records.Count; i++)
        {
            string id = EquipmentName.Replace(Records[i].ID, "$1_$2_$3$4").ToLowerInvariant();
            if (id.Length > 0 && char.IsAsciiDigit(id[^1])) id = id.Replace(id[^1..], "_" + id[^1], StringComparison.Ordinal);
            Records[i] = Records[i] with { ID = id };
        }
    }

    public void Clear() => Records.Clear();
}
