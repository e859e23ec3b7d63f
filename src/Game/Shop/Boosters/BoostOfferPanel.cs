using Engine;

namespace Game;

/// <summary>
/// Where a booster or the investor's money is taken or refused. Whoever opens it sets both answers first.
/// </summary>
public sealed class BoostOfferPanel : PanelBase
{
    private BoosterOffersType _type;
    private bool _isUseful = true;

    public required RewardAdButton AdButton { get; init; }
    public required InvestorBoostOfferView Investor { get; init; }
    public required IReadOnlyList<PanelsByBoostertype> BoosterPanels { get; init; }
    public required Image ColorHeader { get; init; }

    /// <summary>How far above the middle it stands: for others than members, the club's banner needs room below.</summary>
    public required (float Member, float Other) YPosParams { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        foreach (var page in BoosterPanels)
            page.Panel.Active = false;
    }

    public void Init(IReadOnlyList<(BoosterOffersType Type, float Duration)> durations) =>
        LocalizationController.LocalizeOnDataLoaded(() =>
        {
            foreach (var (type, duration) in durations)
                Describe(type, LocalizationController.Localize($"description.{type}", DurationText(duration)));
        });

    public void Activate(BoosterOffersType type)
    {
        SetUseful(_type, true);
        _type = type;
        ColorHeader.Sprite = Page(type).HeaderSprite;
        foreach (var page in BoosterPanels)
            page.Panel.Active = page.Type == type;
        Activate();
    }

    /// <summary>A booster that would bring nothing now says why, and takes neither ticket nor video.</summary>
    public void SetUseful(BoosterOffersType type, bool isUseful)
    {
        if (type != _type || isUseful == _isUseful)
            return;
        _isUseful = isUseful;
        AdButton.Interactable = isUseful;
        Page(type).Obstacle.SetActiveOptimize(!isUseful);
        Page(type).SecondaryDesc?.Node.Active = isUseful;
    }

    /// <summary>The callback is told whether it was earned: by a video, a ticket or the club.</summary>
    public void SetAcceptAction(Action<BoosterOffersType, bool> accept, AdInfo adInfo) =>
        AdButton.SetWatchAdListener(adInfo, result => accept(_type, result != AdWatchResult.NotWatched));

    public void SetRejectAction(Action<BoosterOffersType> reject) => CloseButton!.SetOnlyListener(() => reject(_type));

    public void SetRewardDescription(BoosterOffersType boost, int scrapPower)
    {
        if (boost == BoosterOffersType.TruckBoost)
            Describe(boost, $"x{scrapPower}");
    }

    /// <summary>How much faster the cars become, or how much of the barn is filled.</summary>
    public void SetStrength(BoosterOffersType boost, float power) =>
        Page(boost).Strength?.Text = boost switch
        {
            BoosterOffersType.AllSpeedBoost => "x" + power.ToString("0.#", Device.Current.Numbers),
            BoosterOffersType.UploadBoost => $"+{MathF.Round(100 * power)}%",
            _ => "",
        };

    public void IsVipPurchase(bool isVip) => ((Rect)Node).Offset = new(0, isVip ? YPosParams.Member : YPosParams.Other);

    private static string DurationText(float seconds) =>
        seconds > 0
            ? TimeFormatter.CreateLongTimeText((long)MathF.Round(seconds), TimeFormatter.TimeType.Minutes, true, -1)
            : "";

    private PanelsByBoostertype Page(BoosterOffersType type) => BoosterPanels.First(page => page.Type == type);

    private void Describe(BoosterOffersType type, string? text) => Page(type).SecondaryDesc?.Text = text ?? "";
}
