/*
 * Holds the part in each slot, adds the parts up to the player's values and rolls new ones. A roll
 * goes from RollKind, which picks rarity and stars, through UpdateItemPowerData, which draws the
 * level and loads its rows, to BuildItem, which adds effects, name and picture. SetNewItem puts a
 * part on, saves it and recomputes _playerData, which ratings and comparisons read. Loading must
 * come before the first sum, and the rating factors must be set before a part is built, because
 * each part takes them in when it is made.
 */
using Engine;

namespace Game;

/// <summary>The parts on the truck, what they add up to, and how a new one is rolled.</summary>
public sealed partial class CarRaceController
{
    /// <summary>
    /// Points of a hundred added to the next roll: after three poorest parts in a row, a roll of 58
    /// counts as 61.
    /// </summary>
    private const float RiseRarityStep = 1;
    private const int TutorialItemLevel = 1;
    private static readonly ItemType[] Slots = Enum.GetValues<ItemType>();
    private static readonly BattleEffecType[] Effects = Enum.GetValues<BattleEffecType>();

    /// <summary>
    /// Every slot has its key from the start, so lookups need no check for a missing key; null
    /// stands for an empty slot.
    /// </summary>
    private readonly Dictionary<ItemType, Item?> _items = Slots.ToDictionary(slot => slot, _ => (Item?)null);
    private DbValue<ItemsDataSnapshot?> _itemsSnapshot = null!;
    private SpriteHolderbyId _partPictures = null!;
    private PlayerValues? _playerData;
    /// <summary>
    /// The rows of the level in ItemLvl. Both are replaced together in UpdateItemPowerData and must
    /// stay a pair.
    /// </summary>
    private TruckItemPowerData[] _itemsPowerDatas = [];

    /// <summary>The pity bonus: it grows with every poorest part in a row, from town to town, and is never saved.</summary>
    private static float RarityMod { get; set; }

    /// <summary>
    /// Drawn anew for each rolled part, so it tells the level of the latest roll, not that of a
    /// part on the truck.
    /// </summary>
    public int ItemLvl { get; private set; }

    public bool HasItemOfType(ItemType type) => _items[type] is not null;

    public Item? GetItemBytype(ItemType type) => _items[type];

    public List<Item?> GetSettesItems() => [.. Slots.Select(GetItemBytype)];

    public double GetPlayerPowerRating() => _playerData?.BattleRate ?? 0;

    /// <summary>By how much the truck's power would change, as the choice at the pit stop shows it.</summary>
    public double ComparePowerWithEquippedItem(Item item) =>
        _playerData?.ChangeWith(item, _items[item.Type]) ?? item.BattleRate;

    public void SetNewItem(Item item)
    {
        // The old part is simply replaced; its worth is paid out elsewhere, through RecycleItem.
        _items[item.Type] = item;
        SaveItem(item);
        UpdatePlayerValues(); // first: a choice that stands open is compared with the new truck
        _window?.UpdateItemHolder(item);
    }

    /// <summary>
    /// Passes no callback, unlike OnItemSelected, whose OnItemMounted carries the pit stop on.
    /// </summary>
    public void SetDetail(string name, ItemType type) => _scene?.SetDetail(name, type, null, true);

    public string GetName(ItemType type, ItemRarity rarity, int starsCount)
    {
        // An upper bound that is itself not drawn: common parts get picture 1 to 4, rare ones 1 to
        // 3, the others 1.
        int count = rarity switch
        {
            ItemRarity.Common => 5,
            ItemRarity.Rare => 4,
            _ => 2,
        };
        // Ascendant borrows the Tempered pictures, so an Ascendant trunk is named
        // Trunk_tempered_1. The name therefore can't tell the rarity, which the item carries
        // separately.
        var look = rarity == ItemRarity.Ascendant ? ItemRarity.Tempered : rarity;
        return $"{type}_{look.ToString().ToLowerInvariant()}_{Id(Dice.Int(1, count))}";
    }

    public TruckItemPowerData[] GetItemVariant(ref int mod)
    {
        // Goes in as an offset to the player's level and comes back as the level used: level 12
        // with 3 gives 15, or the last row's level if that is lower.
        mod = Math.Min(PlayerLevel + mod, _data.TruckItemPowerData.Last().Level);
        return _data.TruckItemPowerData[Id(mod)].TruckItemPowerDatas;
    }

    /// <summary>A part for any slot, by the chances of the pit stop as it stands.</summary>
    public Item CreateItem() => CreateNewItem(Slots[Dice.Int(0, Slots.Length)]);

    public Item CreateNewItem(ItemType slot)
    {
        var kind = RollKind();
        // Only a common part with one star feeds the bonus; any other result sets it back to 0.
        RarityMod = kind is { Rarity: ItemRarity.Common, Stars: 1 } ? RarityMod + RiseRarityStep : 0;
        // Must run before the next two steps: it loads the rows that are searched and draws the
        // ItemLvl that the part gets.
        UpdateItemPowerData();
        // Throws if the level has no row for this kind, so each level's table needs every kind
        // that can be rolled.
        var power = _itemsPowerDatas.First(row => row.Rarity == kind.Rarity && row.Stars == kind.Stars);
        return BuildItem(slot, power, ItemLvl);
    }

    private static List<BattleEffecType> GenerateEffects(bool two)
    {
        List<BattleEffecType> effects = [GetRandomEffect()];
        // Draws again until the second effect differs from the first, which ends only because
        // there are several effects to draw from.
        while (two && effects.Count < 2)
        {
            var second = GetRandomEffect();
            if (second != effects[0])
                effects.Add(second);
        }
        return effects;
    }

    private static BattleEffecType GetRandomEffect() => Effects[Dice.Int(0, Effects.Length)];

    private TruckItemGenData RollKind()
    {
        // The bonus pushes the roll towards the later rows, so their order decides what it
        // favours. The cap keeps the roll within the sum of the chances.
        float roll = Math.Min(Dice.Float(0, PerCent) + RarityMod, PerCent);
        float sum = 0;
        foreach (var row in _itemsGenDataCurrent)
        {
            sum += row.Chance;
            // With chances of 60, 30 and 10, a roll of 58 takes the first row; with a bonus of 3
            // it is 61, passes 60 and takes the second.
            if (roll <= sum)
                return row;
        }
        throw new InvalidOperationException($"The chances of pit stop {GeneratorLevel} add up to {sum} only");
    }

    private void UpdateItemPowerData()
    {
        // Both limits of the row can be drawn, hence the + 1: 5 and 7 give 5, 6 or 7. LevelRow
        // goes by _playerLvlStr, which must be up to date.
        ItemLvl = Dice.Int(LevelRow.MinItemLvl, LevelRow.MaxItemLvl + 1);
        _itemsPowerDatas = _data.TruckItemPowerData[Id(ItemLvl)].TruckItemPowerDatas;
    }

    /// <summary>
    /// Leaves the pity bonus and ItemLvl alone. Equal minimum and maximum fix both values, and each
    /// pair adds up to 28; the effect and the picture are still drawn by chance.
    /// </summary>
    private Item CreateTutorialItem(ItemType slot)
    {
        var (hp, damage) = slot switch
        {
            ItemType.Wheels => (18, 10),
            ItemType.Trunk => (16, 12),
            _ => (20, 8),
        };
        var power = new TruckItemPowerData
        {
            Rarity = ItemRarity.Common,
            Stars = 1,
            HPmin = hp,
            HPmax = hp,
            DMGmin = damage,
            DMGmax = damage,
        };
        return BuildItem(slot, power, TutorialItemLevel);
    }

    private Item BuildItem(ItemType slot, TruckItemPowerData power, int level)
    {
        // Epic parts alone get two effects; other rarities, even Ascendant, get one.
        var effects = GenerateEffects(two: power.Rarity == ItemRarity.Epic);
        string name = GetName(slot, power.Rarity, power.Stars);
        var stats = new ItemData(name, power, effects);
        return new(slot, stats, power.Stars, GetSprite(name), HpMod, DamageMod, power.Rarity, Id(level));
    }

    /// <summary>
    /// Takes name, rarity, stars and level from the save, so nothing is rolled again, but uses the
    /// present rating factors.
    /// </summary>
    private Item Rebuild(ItemDataSnapshot saved) =>
        new(
            saved.Type,
            saved.ToItemData(),
            saved.Stars,
            GetSprite(saved.Name ?? ""),
            HpMod,
            DamageMod,
            saved.Rarity,
            saved.Level ?? ""
        );

    /// <summary>
    /// Pictures are looked up in lower case, while names begin with the slot's capital:
    /// Wheels_common_3 becomes wheels_common_3.
    /// </summary>
    private Sprite? GetSprite(string name) => _partPictures.GetSprite(name.ToLowerInvariant());

    private void SaveItem(Item item)
    {
        // Nothing is saved before the first part is put on, so the snapshot starts here.
        var saved = _itemsSnapshot.Value ?? new();
        saved.SaveOneItem(item.GetSnapshot());
        _itemsSnapshot.Save(saved);
    }

    private void TryLoadItems()
    {
        foreach (var slot in Slots)
        {
            if (_itemsSnapshot.Value?.GetItemDataByType(slot) is { } saved)
                _items[slot] = Rebuild(saved);
        }
    }

    private void InitItemsViewInToPlayerCar()
    {
        // OfType drops the nulls of empty slots.
        foreach (var item in _items.Values.OfType<Item>())
        {
            SetDetail(item.Name, item.Type);
            _garage.SetGarageTruckItem(item.Name, item.Type);
        }
    }

    private void UpdatePlayerValues()
    {
        // Computed even during a battle, so comparisons use the new values at once while the
        // display waits.
        _playerData = GetItemsSum();
        ShowPlayerValues();
    }

    private PlayerValues GetItemsSum()
    {
        // Starting from an empty total lets a truck without parts give a valid sum.
        var sum = _items.Values.OfType<Item>().Aggregate(new ItemData("Total"), (total, item) => total + item.Data);
        var bare = _data.PlayerBaseData;
        return new(sum + TacticsBonus(), bare.BaseHP, bare.BaseDmg, HpMod, DamageMod);
    }

    /// <summary>New values would refill the truck and its health bar, so they wait for the end of a battle.</summary>
    private void ShowPlayerValues()
    {
        if (_inBattle || _playerData is null)
            return;
        _window?.SetPlayerData(_playerData);
        _scene?.SetPlayerData(_playerData);
    }

    /// <summary>
    /// Shaped like a part so that the same addition takes it in.
    /// </summary>
    private ItemData TacticsBonus() =>
        new("TruckTactics")
        {
            ClearHP = _tactics.GetHpBonus(),
            ClearDamage = _tactics.GetDamageBonus(),
            Steal = _tactics.GetPerkValue(BattleEffecType.Steal),
            Stun = _tactics.GetPerkValue(BattleEffecType.Stun),
            Dodge = _tactics.GetPerkValue(BattleEffecType.Dodge),
            Crit = _tactics.GetPerkValue(BattleEffecType.Crit),
            Combo = _tactics.GetPerkValue(BattleEffecType.Combo),
            Burn = _tactics.GetPerkValue(BattleEffecType.Burn),
            Regen = _tactics.GetPerkValue(BattleEffecType.Regen),
            AntiSteal = _tactics.GetAntiPerkValue(BattleEffecType.Steal),
            AntiStun = _tactics.GetAntiPerkValue(BattleEffecType.Stun),
            AntiDodge = _tactics.GetAntiPerkValue(BattleEffecType.Dodge),
            AntiCrit = _tactics.GetAntiPerkValue(BattleEffecType.Crit),
            AntiCombo = _tactics.GetAntiPerkValue(BattleEffecType.Combo),
            AntiBurn = _tactics.GetAntiPerkValue(BattleEffecType.Burn),
            AntiRegen = _tactics.GetAntiPerkValue(BattleEffecType.Regen),
        };
}
