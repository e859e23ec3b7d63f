/*
 * Shows the doubled ticket offers in one of two states, which SetFrenzyState tells apart by header
 * and timer. The owner feeds SetTimer with the seconds left; they are kept while the window is
 * closed and drawn by OnShown. InFrenzyBeginsState remembers the state, so that LocalizeTexts can
 * apply it again and the owner can tell on closing which of the two was seen.
 */
using Engine;

namespace Game;

/// <summary>The doubled packs of tickets: once with a timer when the frenzy begins, and once as its last chance.</summary>
public sealed class AdsFrenzyPopupWindow : PanelBase
{
    private const string BeginsHeaderLocId = "ADScoupon.frenzy.start";
    private const string EndsHeaderLocId = "ADScoupon.frenzy.finish";
    private const string TimerSign = "<size=115%><sprite=0></size> ";

    private long _secondsUntilEnd;
    private ShownSeconds _shownTime;

    public required FixedOffersShopGridOffer AdsX2GridOffer { get; init; }
    public required Label HeaderText { get; init; }
    public required Label TimerText { get; init; }
    public required Node TimerGO { get; init; }
    public bool InFrenzyBeginsState { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        LocalizationController.LocalizeOnDataLoaded(LocalizeTexts);
    }

    /// <summary>
    /// Fills the grid's next offer; one of another type than AdCouponOfferX2 is left unfilled.
    /// </summary>
    public void AddSkipAdOffer(string id, int count) =>
        (AdsX2GridOffer.GetNextOffer() as AdCouponOfferX2)?.Fill(id, count);

    public void SetFrenzyState(bool frenzyBegins)
    {
        InFrenzyBeginsState = frenzyBegins;
        TimerGO.Active = frenzyBegins;
        HeaderText.Text = LocalizationController.Localize(frenzyBegins ? BeginsHeaderLocId : EndsHeaderLocId) ?? "";
    }

    /// <summary>May be called in every frame, also while the window is closed.</summary>
    public void SetTimer(long secondsUntilEnd)
    {
        _secondsUntilEnd = Math.Max(0, secondsUntilEnd);
        // The value is stored above even when nothing is drawn, so OnShown finds the latest one.
        if (!Activated || !_shownTime.Changes(_secondsUntilEnd))
            return;
        TimerText.Text =
            TimerSign + TimeFormatter.CreateTimeText(_secondsUntilEnd, TimeFormatter.TimeType.Hours, false, -1, true);
    }

    public void LocalizeTexts()
    {
        SetTimer(_secondsUntilEnd);
        SetFrenzyState(InFrenzyBeginsState);
    }

    protected override void OnShown() => SetTimer(_secondsUntilEnd);
}
