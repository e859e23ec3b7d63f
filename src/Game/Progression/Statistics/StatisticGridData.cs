using Engine;

namespace Game;

/// <summary>A station's slot in a production line. One without a building only holds the place of a later town's.</summary>
public sealed class StatisticGridData
{
    /// <summary>Stands for whatever isn't known yet. It is no key.</summary>
    public const string Unknown = "???";

    public BaseFactory? Factory { get; init; }
    public string Id { get; init; } = "";
    public string HeaderLocId { get; init; } = Unknown;
    public string UnlockLocId { get; init; } = Unknown;
    public Sprite? FactorySprite { get; init; }
    public Sprite? ResOutItemSprite { get; init; }

    /// <summary>It belongs to a later town.</summary>
    public bool IsBlocked { get; init; }
    public int OpenPrestige { get; init; }
    public string PrevBuildingId { get; init; } = "";

    /// <summary>The building before it is bought.</summary>
    public bool IsUnlock { get; set; }
    public bool IsPurchsed { get; set; }
    public double Income { get; set; }
    public float ProductionSpeed { get; set; }
    public bool IsHight { get; set; }
    public bool IsLower { get; set; }

    public (double Income, float ProductionSpeed, bool IsHight, bool IsLower) GetValues() =>
        (Income, ProductionSpeed, IsHight, IsLower);
}
