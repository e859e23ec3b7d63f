/*
 * Holds the parts of one dialogue bubble, which have to be given at creation and can't be swapped
 * afterwards.
 */
using Engine;

namespace Game;

public sealed class DialogueBubble : Component
{
    public required Image CharIcon { get; init; }
    public required Label BubleText { get; init; }

    /// <summary>Only the newest bubble shows it.</summary>
    public required TextTyping Typing { get; init; }
    public required bool IsLeft { get; init; }
}
