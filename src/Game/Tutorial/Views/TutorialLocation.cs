namespace Game;

/// <summary>A named place of the road graph.</summary>
public sealed record TutorialLocation(string Name, PathNode Node);
