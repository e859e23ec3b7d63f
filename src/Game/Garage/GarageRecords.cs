using Game;

namespace GameData;

/// <summary>A find for the garage, with up to three powers; a power that isn't there is called "none".</summary>
public class GarageItemData : IGameDataTypeString
{
    private static readonly Dictionary<string, Enums.GarageItemBonusType> BonusTypesMap = [];

    public string Id = "";
    public string SlotTypeString = "";
    public string Power1 = "";
    public float Value1;
    public string Power2 = "";
    public float Value2;
    public string Power3 = "";
    public float Value3;
    public Enums.GarageItemRarityType RarityType;
    public int LevelCap;
    public int IncomeBaseBonus;
    public int IncomeBonusMod;
    public int BaseXP;
    public string ID => Id;

    /// <summary>"fieldcar.speed" is FieldcarSpeed; an empty column is no power.</summary>
    public static Enums.GarageItemBonusType GetBonusType(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return Enums.GarageItemBonusType.None;
        if (BonusTypesMap.TryGetValue(text, out var known))
            return known;

        string name = string.Concat(
            text.Split('.', StringSplitOptions.RemoveEmptyEntries).Select(Extensions.FirstCharToUpper)
        );
        if (!Enum.TryParse(name, out Enums.GarageItemBonusType type))
            throw new FormatException($"Can't parse GarageItem BonusType {name} (gd id is {text})");
        return BonusTypesMap[text] = type;
    }

    public Enums.GarageItemSlotType GetSlotType() =>
        SlotTypeString switch
        {
            "man" => Enums.GarageItemSlotType.Man,
            "trailer" => Enums.GarageItemSlotType.Trailer,
            "lounge" => Enums.GarageItemSlotType.Lounge,
            "utility" => Enums.GarageItemSlotType.Utility,
            _ => throw new NotImplementedException($"The garage has no slot \"{SlotTypeString}\""),
        };
}

/// <summary>The experience one level of one rarity asks for. The id is the rarity, so ids repeat.</summary>
public class GarageItemsLevelingData : IGameDataTypeString
{
    public string Rarity = "";
    public int Level;
    public int LevelXP;
    public string ID => Rarity;
}

public class GarageLootboxData : IGameDataTypeString
{
    public string Id = "";
    public GarageLootboxItemData[] Items = [];
    public string ID => Id;
}

/// <summary>A count below 1 is the chance of one find, any other a whole number of them.</summary>
public class GarageLootboxItemData
{
    public Enums.GarageItemRarityType RarityType;
    public float Count;
}
