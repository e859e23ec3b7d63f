/*
 * Pairs what is kept about a storage, such as whether it is bought and its price, with the view
 * that stands in the scene. Both are path zones: by default the storage borrows its path nodes
 * from the view, but answers with its own id.
 */
using System.Numerics;
using Engine;

namespace Game;

public enum StorageWorkType { UnloadStarted, LoadStarted }

/// <summary>A storage with one pallet for each kind of goods.</summary>
public abstract class BaseStorage(string storageId) : IPathZone
{
    public string StorageId => storageId;
    public bool IsPurchased { get; set; }
    public double Price { get; set; }
    public abstract BaseStorageView View { get; }
    public virtual PathNode[] PathNodes => View.PathNodes;
    public virtual string? PathZoneId => StorageId;
    public abstract IPathZone? BackZone { get; }
}

public abstract class BaseStorageView : Component, IPathZone
{
    public required string Id { get; init; }
    public required PathNode[] PathNodes { get; init; }
    public required Vector3 CameraPos { get; init; }
    public virtual string? PathZoneId => Id;

    public virtual void SetFactoryState(FactoryState state) { }
}
