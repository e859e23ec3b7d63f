using System.Numerics;
using Engine;

namespace Game;

/// <summary>A button with a bubble of explanation: its first child. Any touch hides it again.</summary>
public sealed class TooltipButton : Component
{
    private const float Border = 50;
    private Rect _rect = null!;

    public Button? ActualButton { get; init; }

    /// <summary>Plays when the bubble opens; lies on the bubble.</summary>
    public required ClipPlayer Animation { get; init; }
    public required Rect TooltipContent { get; init; }
    public bool AdjustRectAtRuntime { get; init; } = true;

    protected override void OnCreated()
    {
        _rect = (Rect)Node;
        ActualButton?.Clicked.Add(() => SetActive(true));
        SetActive(false);
    }

    public void SetActive(bool value)
    {
        var bubble = Animation.Node;
        if (bubble.Active == value)
            return;
        if (value && AdjustRectAtRuntime)
        {
            _rect.LocalScale = Vector3.One;
            var place = _rect.OnScreen;
            // near the right border it opens to the left, its text the right way round
            TooltipContent.LocalScale = _rect.LocalScale =
                place.X + place.Width > Screen.Width - Border ? new(-1, 1, 1) : Vector3.One;
        }
        bubble.Active = value;
        if (value)
            Animation.Play();
    }

    protected override void OnFrame()
    {
        if (Animation.Node.Active && !Animation.Playing && Input.Touches.Count > 0)
            SetActive(false);
    }
}
