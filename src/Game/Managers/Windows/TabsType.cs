namespace Game;

/// <summary>The tabs of the collection; their numbers are their places in its carousel.</summary>
public enum TabsType
{
    Farm,
    Sales,
    Shop,
    Legendary,
}

/// <summary>The groups of the farm's tab. Their names are part of text keys.</summary>
public enum ManagersByTypeEntity
{
    Farm,
    Machines,
    Workshop,
    Storage,
}
