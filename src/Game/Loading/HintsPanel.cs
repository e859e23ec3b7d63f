/*
 * Holds the key of the current hint and writes its translated text to a label. UpdateHint changes
 * the key and may play a punch on the background, while UpdateCurrentHintLoc translates the same
 * key again, so the hint follows a change of language.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shows one hint, in the player's language.</summary>
public sealed class HintsPanel : Component
{
    private string _currentHintLocId = "";
    private Tween? _hintChangeTween;

    public required Rect HintBg { get; init; }
    public required Label HintText { get; init; }
    public float HintTweenDuration { get; init; } = 0.4f;
    public Vector3 HintTweenPunchAddition { get; init; } = new(0.07f);

    public void UpdateCurrentHintLoc()
    {
        if (_currentHintLocId != "")
            HintText.Text = LocalizationController.Localize(_currentHintLocId);
    }

    public void UpdateHint(string hintLocId, bool instant)
    {
        _currentHintLocId = hintLocId;
        UpdateCurrentHintLoc();
        _hintChangeTween?.Kill();
        // A punch that is killed halfway leaves the scale where it was, so it goes back to 1
        // before the next one starts from it.
        HintBg.LocalScale = Vector3.One;
        if (!instant)
            _hintChangeTween = Tween.Punch(
                HintBg,
                () => HintBg.LocalScale,
                scale => HintBg.LocalScale = scale,
                HintTweenPunchAddition,
                HintTweenDuration
            );
    }

    protected override void OnCreated()
    {
        LocalizationController.LocalizeOnDataLoaded(UpdateCurrentHintLoc);
        Pivots.Centre(HintBg); // it grows from its middle
    }

    /// <summary>
    /// The tween writes to the background's scale, so it must not outlast this component.
    /// </summary>
    protected override void OnDestroyed() => _hintChangeTween?.Kill();
}
