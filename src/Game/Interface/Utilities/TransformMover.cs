using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lifts a part of the interface in front of another, and puts it back.</summary>
public sealed class TransformMover(Node? transformToPlace)
{
    private readonly Node? _initParent = transformToPlace?.Parent;
    private readonly int _initIndex = transformToPlace?.Index ?? 0;
    private Vector3? _position;
    private Vector2? _offset;

    public void MoveInfront(Node? transform)
    {
        if (!transformToPlace.Exists() || !transform.Exists())
            return;
        var place = transformToPlace.Position;
        _position = place;
        _offset = (transformToPlace as Rect)?.Offset;
        transformToPlace.Put(transform.Parent);
        transformToPlace.Index = transform.Index + 1;
        transformToPlace.Position = place;
    }

    /// <summary>Puts it back to where it stood when it was lifted last.</summary>
    public void MoveBack()
    {
        if (!transformToPlace.Exists() || !_initParent.Exists())
            return;
        _position ??= transformToPlace.Position;
        transformToPlace.Put(_initParent);
        transformToPlace.Index = _initIndex;
        if (transformToPlace is Rect rect && _offset is { } offset)
            rect.Offset = offset; // from its anchors, since the screen may have another size by now
        else
            transformToPlace.Position = _position.Value;
    }
}
