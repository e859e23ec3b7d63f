/*
 * Gives the entry point nearest to a position, by squared distance, or null if InPoints is empty.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A tool that goods fly into.</summary>
public sealed class HarvestKitAttachmentView : BaseAttachmentView
{
    public required Node[] InPoints { get; init; }

    public Node? GetClosestInPoint(Vector3 to) => InPoints.MinBy(point => Vector3.DistanceSquared(point.Position, to));
}
