/*
 * Swaps the tab's sprites and tweens its width between rest and current. SetActiveBtn stores the
 * state in _active, and the later steps read it from there: the background follows at once, the
 * name only when the width tween ends. SetEnabled sets the button and icon and redraws the
 * background from the same field, so the two calls may come in either order.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The tab of one section. The current one may grow, and then shows its name.</summary>
public sealed class ShopNavButton : Component
{
    private const float GrowSeconds = 0.25f;

    private int _index;
    private bool _active;
    private Tween? _tween;

    public required Button Btn { get; init; }
    public required Image BgImage { get; init; }
    public required Image IconImage { get; init; }
    public required Sprite OnSprite { get; init; }
    public required Sprite OffSprite { get; init; }
    public Sprite? ReadyIconSprite { get; init; }
    public Sprite? LockedIconSprite { get; init; }

    /// <summary>The section's name.</summary>
    public required Node DescGO { get; init; }
    public required Node Indication { get; init; }

    /// <summary>X at rest, y while it is the current one.</summary>
    public Vector2 Width { get; init; } = new(0, 1);
    public bool IsEnabled { get; set; }

    public void SetIndex(int index) => _index = index;

    /// <summary>
    /// The index is read at the click, not here, so SetIndex may come before or after this call.
    /// </summary>
    public void SetBtnCallback(Action<int> callback) => Btn.Clicked.Add(() => callback(_index));

    public void SetEnabled(bool enabled)
    {
        Btn.Interactable = enabled;
        // The icon changes only where both sprites are given; otherwise it keeps the one it has.
        if (ReadyIconSprite is not null && LockedIconSprite is not null)
            IconImage.Sprite = enabled ? ReadyIconSprite : LockedIconSprite;
        IsEnabled = enabled;
        ShowBackground();
    }

    public void EnableIndication(bool enabled) => Indication.Active = enabled;

    public void SetActiveBtn(bool active)
    {
        _active = active;
        ShowBackground();
        // A tab that shrinks loses its name at once; one that grows gets it from the end of the
        // tween.
        if (!active)
            DescGO.Active = false;
        ChangeState(active ? Width.Y : Width.X);
    }

    public void ChangeState(float width)
    {
        var rect = (Rect)Node;
        // The running tween is stopped first, so that two never pull the width in different
        // directions.
        _tween?.Kill();
        _tween = Tween
            .To(this, () => rect.Width, value => rect.Width = value, width, GrowSeconds)
            .OnEnd(ActivateOfferNameLabel);
    }

    public void ActivateOfferNameLabel() => DescGO.Active = _active;

    protected override void OnDestroyed() => _tween?.Kill();

    private void ShowBackground() => BgImage.Sprite = _active ? OnSprite : OffSprite;
}
