/*
 * Lets the player pick a language: Init wires the click, which switches the localization and then
 * tells the one callback, while SetSelected redraws the button as choosable or as the present
 * language.
 */
using Engine;

namespace Game;

/// <summary>Chooses one language.</summary>
public sealed class LanguageButton : Component
{
    private Action<CurrentLanguage>? _onLangChanged;

    public required CurrentLanguage Language { get; init; }
    public required Button Button { get; init; }

    /// <summary>Marks the language that is spoken now.</summary>
    public required Image IsActiveImg { get; init; }
    public required Image BtnBackground { get; init; }
    public required Sprite NotPressedSprite { get; init; }
    public required Sprite IsPressedSprite { get; init; }
    public required Label CurLangText { get; init; }

    public void Init() =>
        Button.Clicked.Add(() =>
        {
            AudioController.CallTrigger("AnyButtonClick");
            // The language changes before the callback runs, so a callback that localizes text
            // already gets the new one.
            LocalizationController.SetCurrentLanguage(Language);
            _onLangChanged?.Invoke(Language);
        });

    /// <summary>
    /// Keeps one callback: a second call replaces the first.
    /// </summary>
    public void SetCallBack(Action<CurrentLanguage> callback) => _onLangChanged = callback;

    /// <summary>True: it can be chosen. The present language can't.</summary>
    public void SetSelected(bool value)
    {
        Button.Interactable = value;
        IsActiveImg.Node.Active = !value;
        BtnBackground.Sprite = value ? NotPressedSprite : IsPressedSprite;
    }
}
