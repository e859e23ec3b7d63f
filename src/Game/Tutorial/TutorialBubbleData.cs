namespace Game;

/// <summary>A bubble that waits for its turn. With a negative time it stays until it is tapped.</summary>
public sealed record TutorialBubbleData(string TextId, string CharSpriteID, float AutoScrollTime);
