/*
 * Hangs part models on the truck's anchors, one copy for each anchor of the part's type. Init
 * records which child every anchor holds at the start; SetItem later destroys the recorded part
 * and records its replacement. Init does its work once, on whichever call comes first.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The race truck in the garage, with the parts that it wears in the Derby.</summary>
public sealed class GarageTruckView : Component
{
    /// <summary>
    /// The part on each anchor, at the same index as the anchor in Transforms; null where an anchor
    /// began without children.
    /// </summary>
    private readonly Dictionary<ItemType, Node?[]> _itemsMap = [];
    private bool _isInit;

    public required IReadOnlyList<TransformByType> Transforms { get; init; }
    public required MeshesHolderbyId MeshesHolderbyId { get; init; }

    protected override void OnCreated() => Init();

    public void Init()
    {
        if (_isInit)
            return;
        foreach (var (type, anchors) in Transforms)
            _itemsMap[type] = [.. anchors.Select(anchor => anchor.Children is [var first, ..] ? first : null)];
        _isInit = true;
    }

    public void SetItem(string itemId, ItemType itemType)
    {
        if (itemType is ItemType.Steer or ItemType.Engine)
            return;

        // SetItem may run before OnCreated, and the lookup in _itemsMap further down throws for a
        // type that hasn't been recorded.
        Init();
        if (MeshesHolderbyId.GetGameObject(itemId.ToLowerInvariant()) is not { } model)
        {
            Log.Error("No truck mesh with id: " + itemId);
            return;
        }
        if (Transforms.FirstOrDefault(one => one.ItemType == itemType) is not { Transforms: { Length: > 0 } anchors })
        {
            Log.Error($"No truck transforms on garage truck for {itemType}");
            return;
        }

        var attached = _itemsMap[itemType];
        for (int i = 0; i < anchors.Length; i++)
        {
            attached[i]?.Destroy();
            var part = model.Make(anchors[i]);
            // Clears whatever offset, turn or scale the model brought along, so the anchor alone
            // decides how the part sits.
            part.LocalPosition = Vector3.Zero;
            part.LocalRotation = Quaternion.Identity;
            part.LocalScale = Vector3.One;
            part.Active = true;
            attached[i] = part;
        }
    }
}

/// <summary>The anchors of one kind of part.</summary>
public sealed record TransformByType(ItemType ItemType, Node[] Transforms);
