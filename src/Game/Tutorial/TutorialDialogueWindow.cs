using Engine;

namespace Game;

/// <summary>Talk of the guides: bubbles over one another, the newest below. A tap anywhere goes on.</summary>
public sealed class TutorialDialogueWindow : Component
{
    public required Node DialogueHolder { get; init; }
    public required Template<DialogueBubble> Left { get; init; }
    public required Template<DialogueBubble> Right { get; init; }
    public required Button SkipButton { get; init; }
}
