/*
 * Writes a time into a label, with optional text and a sprite before it, and builds the string
 * only when something in it changed. SetTime hides the label at zero or less and otherwise passes
 * on to SetText. SetText compares each call with the last through two memories: _shown for the
 * second and the language, _form for the other arguments.
 */
using Engine;

namespace Game;

/// <summary>Time that is left, with a clock before it if wanted. It may be set in every frame.</summary>
public sealed class SimpleTimer : Component
{
    private ShownSeconds _shown;
    private (string? Before, bool ShowsSeconds, TimeFormatter.TimeType Unit) _form;

    public required Label TimeText { get; init; }
    public bool UseSprite { get; init; }
    public Enums.TMPSpriteType SpriteType { get; init; }
    public bool LongText { get; init; }

    /// <summary>Hides the text when no time is left.</summary>
    public void SetTime(long current, string? additionalText, bool showSeconds, TimeFormatter.TimeType timeType)
    {
        TimeText.Node.Active = current > 0;
        if (current > 0)
            SetText(current, additionalText, showSeconds, timeType);
    }

    public void SetText(long current, string? additionalText, bool showSeconds, TimeFormatter.TimeType timeType)
    {
        var form = (additionalText, showSeconds, timeType);
        // Changes must be asked first because it also records the new second. Behind the form test
        // it could be skipped, and an old second would stay on record.
        if (!_shown.Changes(current) && form == _form)
            return;
        _form = form;
        string before = string.IsNullOrEmpty(additionalText) ? "" : additionalText + " ";
        if (UseSprite)
            before += Enums.TMPSprite[SpriteType] + "  ";
        TimeText.Text =
            before
            + (
                LongText
                    ? TimeFormatter.CreateLongTimeText(current, timeType, showSeconds, -1)
                    : TimeFormatter.CreateTimeText(current, timeType, showSeconds, -1, true)
            );
    }
}
