using System.Numerics;
using Engine;

namespace Game;

/// <summary>One thing that is said, with the speaker's portrait beside it.</summary>
public sealed class DialogueBubble : Component
{
    private TutorialCharView? _currentCharIconObject;
    private string? _locId;
    private bool _isInit;

    /// <summary>Everything but the text and the portrait.</summary>
    public required Group[] Surfaces { get; init; }

    /// <summary>The portrait's frame and the bubble's tail, which points at it.</summary>
    public required Node CharIconHolder { get; init; }

    /// <summary>What the portrait fills.</summary>
    public required Rect CharIcon { get; init; }
    public required Label BubleText { get; init; }
    public required TextTyping Typing { get; init; }
    public required bool IsLeft { get; init; }
    public int MaxTextLength { get; init; } = BubbleLayout.DefaultWidth;
    public string? CharId { get; private set; }

    public void SetAnchorPosition(Vector2 position) => ((Rect)Node).Offset = position;

    public void EnableTyping(bool isShown) => Typing.Node.Active = isShown;

    public void HideBubble() => Node.Active = false;

    public void SetSprite(TutorialCharView? portrait, string charId)
    {
        CharId = charId;
        EnableTyping(true);
        CharIconHolder.Active = portrait is not null;
        _currentCharIconObject?.Node.Active = false;
        _currentCharIconObject = portrait;
        if (portrait is null)
            return;
        portrait.Node.Put(CharIcon, Keep.Nothing);
        portrait.Node.LocalScale = new(IsLeft ? 1 : -1, 1, 1);
        portrait.Node.Active = true;
    }

    /// <summary>From now on the text follows the language.</summary>
    public void Init() =>
        LocalizationController.LocalizeOnDataLoaded(() =>
        {
            _isInit = true;
            SetText(_locId);
        });

    public void SetText(string? textId)
    {
        if (textId is null || Gone)
            return;
        _locId = textId;
        if (!_isInit)
            Init();
        else if (LocalizationController.Localize(textId) is { } text)
            BubleText.Text = BubbleLayout.Break(text, MaxTextLength);
    }

    /// <summary>The bubble is whole at one half. With <paramref name="conseq"/> its text only comes after that.</summary>
    public void SetOpacity(float opacity, bool conseq)
    {
        float alpha = Math.Clamp(2 * opacity, 0, 1);
        foreach (var surface in Surfaces)
            surface.Alpha = alpha;
        _currentCharIconObject?.CanvasGroup.Alpha = alpha;
        BubleText.Colour = BubleText.Colour with { A = conseq ? Math.Clamp(2 * (opacity - 0.5f), 0, 1) : alpha };
    }
}
