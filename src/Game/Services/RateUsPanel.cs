/*
 * Shows one of three contents in a single window: the question, the offer to rate or the offer to
 * write. Clicks and the closing of the window go to callbacks set by the owner, which in turn
 * picks the content through the Activate methods.
 */
using Engine;

namespace Game;

/// <summary>Asks whether the player likes the game, then offers a rating or a letter.</summary>
public sealed class RateUsPanel : PanelBase
{
    private Action<bool?>? _onAnswer;

    public required Node ReviewContent { get; init; }
    public required Node RateUsContent { get; init; }
    public required Node TellUsContent { get; init; }
    public required Button LikeButton { get; init; }
    public required Button DislikeButton { get; init; }
    public required Button RateUsButton { get; init; }
    public required Button TellUsButton { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        LikeButton.Clicked.Add(() => Answer(true));
        DislikeButton.Clicked.Add(() => Answer(false));
        // Closing reaches the same callback as yes and no, but with null. The field is read at
        // that moment, so SetReviewCallback may be called after Initialize.
        SetOnCloseCallBack(() => _onAnswer?.Invoke(null));
    }

    /// <summary>
    /// Left empty, so the back button does nothing here.
    /// </summary>
    public override void ProcessBackButtonPressed() { }

    public void ActivateDefaultContent() => ShowOnly(ReviewContent);

    public void ActivateAppropriateContent(bool reviewValue) => ShowOnly(reviewValue ? RateUsContent : TellUsContent);

    public void SetRateUsCallback(Action callback) => Bind(RateUsButton, callback);

    public void SetTellUsCallback(Action callback) => Bind(TellUsButton, callback);

    /// <summary>Hears yes or no, and nothing whenever the window closes.</summary>
    public void SetReviewCallback(Action<bool?> callback) => _onAnswer = callback;

    /// <summary>A window that is fading out can still be tapped, but has had its answer.</summary>
    private void Answer(bool likes)
    {
        if (!ViewHolder.Contains(this))
            return;
        AudioController.CallTrigger("AnyButtonClick");
        _onAnswer?.Invoke(likes);
    }

    private void Bind(Button button, Action callback)
    {
        // The callback runs before Close, because closing reports null to the owner, and that may
        // change the state the callback depends on.
        button.SetOnlyListener(() =>
        {
            if (!ViewHolder.Contains(this))
                return;
            callback();
            Close();
        });
    }

    /// <summary>
    /// Sets all three each time, so exactly one is active whatever was shown before.
    /// </summary>
    private void ShowOnly(Node content)
    {
        ReviewContent.Active = content == ReviewContent;
        RateUsContent.Active = content == RateUsContent;
        TellUsContent.Active = content == TellUsContent;
    }
}
