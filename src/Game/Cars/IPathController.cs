namespace Game;

/// <summary>A place that cars drive to.</summary>
public interface IPathZone
{
    PathNode[] PathNodes { get; }
    string? PathZoneId { get; }
}

/// <summary>Owns such places.</summary>
public interface IPathZoneHolder
{
    IPathZone[] GetAllPathZones();
}

/// <summary>Finds routes along the road graph.</summary>
public interface IPathController
{
    IPathZone? GetZoneById(string? id);

    /// <summary>Shared by all cars that ask for the same way: only to be read.</summary>
    NodePath? GetPath(BaseCar car, IPathZone from, IPathZone to);

    /// <summary>The caller's own.</summary>
    NodePath? GetPath(PathNode from, PathNode to);
}
