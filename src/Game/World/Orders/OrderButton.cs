/*
 * A tab for one waiting client, with his portrait, an icon for his kind of order and a mark for
 * the chosen tab. NewOrdersPanel gives it an index and a callback, and a click reports that index
 * back.
 */
using Engine;

namespace Game;

/// <summary>A client who waits.</summary>
public sealed class OrderButton : Component
{
    public required Button Button { get; init; }
    public required Image ClientIcon { get; init; }
    public required Image RewardIcon { get; init; }

    /// <summary>His tab is in front.</summary>
    public required Node Chosen { get; init; }
    public int Index { get; set; }
    public Rect? RectTransform => Node as Rect;

    public Sprite? Sprite
    {
        get => ClientIcon.Sprite;
        set => ClientIcon.Sprite = value;
    }
    public Sprite? RewardSprite
    {
        get => RewardIcon.Sprite;
        set => RewardIcon.Sprite = value;
    }
    public bool Interactable
    {
        get => Button.Interactable;
        set => Button.Interactable = value;
    }

    /// <summary>
    /// Replaces the listener, so it can be called again. The index is read at the click, which lets
    /// Index be set before or after.
    /// </summary>
    public void SetCallback(Action<int> callback)
    {
        Button.SetOnlyListener(() => callback(Index));
    }
}
