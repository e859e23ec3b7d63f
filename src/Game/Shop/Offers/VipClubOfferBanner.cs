using Engine;

namespace Game;

/// <summary>A word about the club, beside a window that offers a video.</summary>
public sealed class VipClubOfferBanner : PanelBase
{
    private long _secondsLeft;

    public required Button Button { get; init; }
    public required Node BaseGo { get; init; }
    public required Node SaleGo { get; init; }
    public required SimpleTimer Timer { get; init; }

    public void SetBannerCallback(Action action) => Button.Clicked.Add(action);

    /// <summary>The key is meant for the window that it accompanies.</summary>
    public override void ProcessBackButtonPressed()
    {
        Close();
        if (ViewHolder.CurrentPanel != this)
            ViewHolder.CurrentPanel?.ProcessBackButtonPressed();
    }

    public void EnableSale(bool isEnable)
    {
        SaleGo.Active = isEnable;
        BaseGo.Active = !isEnable;
    }

    /// <summary>May be called in every frame, also while the banner is closed.</summary>
    public void SetTime(long seconds)
    {
        _secondsLeft = seconds;
        if (Activated)
            Timer.SetTime(seconds, null, true, TimeFormatter.TimeType.Hours);
    }

    protected override void OnShown() => SetTime(_secondsLeft);
}
