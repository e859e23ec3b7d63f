using Engine;

namespace Game;

/// <summary>The portrait of somebody who speaks.</summary>
public sealed class TutorialCharView : Component
{
    public required string CharId { get; init; }
    public required Group CanvasGroup { get; init; }
}
