using Engine;

namespace Game;

/// <summary>A piece of the Derby's road.</summary>
public sealed class TrackTile : Component;
