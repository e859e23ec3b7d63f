using Engine;

namespace Game;

/// <summary>Asks once whether the player means to keep the plainly worse of two parts.</summary>
public sealed class ConfirmChoosePanel : Component
{
    public required TweenHolderSimplePanel Panel { get; init; }
    public required Button ThinkButton { get; init; }

    /// <summary>Does what he had chosen after all.</summary>
    public required Button InsistButton { get; init; }

    public void SetThinkCallBack(Action callback) => ThinkButton.Clicked.Add(callback);
}
