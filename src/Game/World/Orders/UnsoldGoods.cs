namespace Game;

/// <summary>
/// What of the order stock can still be sold: the truck at the dock hasn't loaded yet all that its client was promised.
/// </summary>
internal readonly record struct UnsoldGoods(BaseStorage Stock, IOrder? AtDock)
{
    /// <summary>For fewer units nobody comes, unless there is nothing else.</summary>
    private const int FewestUnits = 4;
    private static readonly ResourceType[] Types = Enum.GetValues<ResourceType>();

    /// <summary>Of what there is most; of two types with as many units the first one.</summary>
    public ResourceType Fullest => Types.MaxBy(Rank);

    /// <summary>Whoever comes while the first unit is unloaded could only ask for that one.</summary>
    public bool AreWorthComing => IsAnyEnough || !Stock.IsBeingFilled;

    public bool IsAnyEnough
    {
        get
        {
            foreach (var type in Types)
            {
                if (IsEnough(type))
                    return true;
            }
            return false;
        }
    }

    public bool IsEnough(ResourceType type) => Count(type) >= FewestUnits;

    /// <summary>At least half of it lies there; the rest may come while the truck is loaded.</summary>
    public bool CanServe(IOrder order) => 2 * Count(order.ResourceType) >= order.ResourceCount;

    /// <summary>How many the next client may ask for. Where all are promised, he waits for new ones.</summary>
    public int CountToOffer(ResourceType type) => Count(type) is > 0 and var left ? left : Stock.ResourceCount(type);

    private int Count(ResourceType type)
    {
        int units = Stock.ResourceCount(type);
        return AtDock is { State: OrderState.Accepted } order && order.ResourceType == type
            ? Math.Max(0, units - (order.ResourceCount - order.ResourceCollected))
            : units;
    }

    private (int, int) Rank(ResourceType type) => (Count(type), Stock.ResourceCount(type));
}
