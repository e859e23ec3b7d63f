/*
 * Holds the content and the behaviour of tooltips. The two data classes are filled by a caller and
 * handed to SetData of TooltipCurrency or TooltipReward, which copy them into images and labels.
 * TooltipReward also keeps its data, because its texts may be written later than its pictures.
 * TooltipButton is independent of these: it opens a bubble on a click, mirrors it near the
 * screen's right border and closes it on a touch.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A currency that a box may hold. A negative count is not told.</summary>
public sealed class TooltipCurrencyData(Sprite? currencySprite, int count)
{
    public Sprite? CurrencySprite { get; set; } = currencySprite;
    public int Count { get; set; } = count;
}

/// <summary>Something special that a box may hold.</summary>
public sealed class TooltipRewardData(Sprite? rewardIconSprite, Sprite? rewardDescBgSprite, string rewardTitleLocId, string rewardDescLocId, object[]? rewardDescParams = null, Action? toInfoAction = null)
{
    public Sprite? RewardIconSprite { get; set; } = rewardIconSprite;
    public Sprite? RewardDescBgSprite { get; set; } = rewardDescBgSprite;
    public string RewardTitleLocId { get; set; } = rewardTitleLocId;
    public string RewardDescLocId { get; set; } = rewardDescLocId;
    public object[]? RewardDescParams { get; set; } = rewardDescParams;
    public Action? ToInfoAction { get; set; } = toInfoAction;
}

public sealed class TooltipCurrency : Component
{
    public required Image CurrencyIcon { get; init; }
    public required Label ChanceText { get; init; }

    public void SetData(TooltipCurrencyData? data)
    {
        // Null changes nothing, so the former currency stays in view.
        if (data is null) return;
        CurrencyIcon.Sprite = data.CurrencySprite;
        // Zero is a known count and reads "x0"; only below zero does "???" appear.
        ChanceText.Text = data.Count < 0 ? "???" : "x" + data.Count;
    }
}

public sealed class TooltipReward : Component
{
    private TooltipRewardData? _data;
    private bool _isFollowing;

    public required Image RewardIcon { get; init; }
    public required Image RewardDescBgIcon { get; init; }
    public required Label RewardTitleText { get; init; }
    public required Label RewardDescriptionText { get; init; }
    public required Button ToInfoButton { get; init; }

    public void SetData(TooltipRewardData? data)
    {
        // Stored before anything is written, since Write reads the field and not the argument.
        _data = data;
        if (data is not null) (RewardIcon.Sprite, RewardDescBgIcon.Sprite) = (data.RewardIconSprite, data.RewardDescBgSprite);
        if (data?.ToInfoAction is { } action)
        {
            // Cleared first, so that repeated calls don't stack actions and one click runs only
            // the latest.
            ToInfoButton.Clicked.Clear();
            ToInfoButton.Clicked.Add(action);
        }
        // The first call registers Write; later calls run it directly, so it is registered just
        // once.
        if (_isFollowing) Write();
        else LocalizationController.LocalizeOnDataLoaded(Write); // once is enough, it writes what is set by then
        _isFollowing = true;
    }

    private void Write()
    {
        // The registered callback can outlive the component or find the data set to null.
        if (_data is null || Gone) return;
        RewardTitleText.Text = LocalizationController.Localize(_data.RewardTitleLocId);
        RewardDescriptionText.Text = LocalizationController.Localize(_data.RewardDescLocId, _data.RewardDescParams);
    }
}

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
        // The cast requires this component to sit on a Rect node.
        _rect = (Rect)Node;
        ActualButton?.Clicked.Add(() => SetActive(true));
        SetActive(false);
    }

    public void SetActive(bool value)
    {
        var bubble = Animation.Node;
        // Nothing to change, so a second click on an open bubble neither measures again nor
        // restarts the clip.
        if (bubble.Active == value) return;
        if (value && AdjustRectAtRuntime)
        {
            // A mirror left from the last opening would distort the measurement, so the scale is
            // reset before the place is read.
            _rect.LocalScale = Vector3.One;
            // On a screen 1000 wide the limit is 950: a place at 900 with width 60 ends at 960 and
            // is mirrored, one with width 50 is not.
            var place = _rect.OnScreen;
            // near the right border it opens to the left, its text the right way round
            TooltipContent.LocalScale = _rect.LocalScale = place.X + place.Width > Screen.Width - Border ? new(-1, 1, 1) : Vector3.One;
        }
        bubble.Active = value;
        if (value) Animation.Play();
    }

    protected override void OnFrame()
    {
        // Touches don't count while the opening clip plays, so the tap that opened the bubble
        // can't close it at once.
        if (Animation.Node.Active && !Animation.Playing && Input.Touches.Count > 0) SetActive(false);
    }
}
