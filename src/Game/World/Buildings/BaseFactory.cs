using Engine;

namespace Game;

public enum FactoryState
{
    Locked,
    Unlocked,
    Purchased,
    Default,
}

/// <summary>
/// A production building, a field or a station: what the player owns of it. Who changes its levels stands in the
/// registry of buildings.
/// </summary>
public abstract class BaseFactory : IPathZone
{
    private readonly BaseFactoryView _view;

    protected BaseFactory(string id, BaseFactoryView view)
    {
        ID = id;
        _view = view;
        view.ID = id;
    }

    /// <summary>A unit left the building.</summary>
    public event Action<ResourceData>? ResourceTaken;
    public event Action<ResourceData>? ResourceProduced;

    public string ID { get; set; }
    public BaseFactoryView View => _view;
    public bool IsPurchased { get; set; }

    /// <summary>Free to buy; what is bought stays so.</summary>
    public bool IsUnlocked { get; set; }
    public double Price { get; private set; }

    /// <summary>What the quality tiers reached so far make of the income.</summary>
    public float CurrentMacroModTotal { get; set; } = 1;
    public int CurrentMacroLevel { get; private set; }
    public int CurrentLevel { get; private set; }
    public int CurrentGrowthLevel { get; set; }
    public IStationManager? Manager { get; private set; }

    public virtual PathNode[] PathNodes => _view.PathNodes;
    public virtual string? PathZoneId => ID;
    public virtual string ResourceID => Resource.ResId;

    /// <summary>What it makes.</summary>
    public abstract ResourceData Resource { get; }

    public void SetPrice(double price)
    {
        Price = price;
        _view.SetPrice(price);
    }

    public void SetLevel(int level) => CurrentLevel = level;

    public void SetMacroLevel(int macroLevel) => CurrentMacroLevel = macroLevel;

    public void SetPurchased(bool isPurchased) => IsPurchased = isPurchased;

    /// <summary>What its manager and the garage make of its income.</summary>
    public double IncomeBonuses(IGarageController? garage) =>
        (Manager?.LevelModifier ?? 1) * (1 + (garage?.GetIncomeBonus(Resource) ?? 0));

    public void SetManager(IStationManager manager) => Manager = manager;

    public void OnResourceTaken() => ResourceTaken.Tell(Resource);

    public void OnResourceProduced() => ResourceProduced.Tell(Resource);
}
