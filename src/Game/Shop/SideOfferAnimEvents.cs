using Engine;

namespace Game;

/// <summary>Lies on the part of a side button that slides, and tells the button when a slide is over.</summary>
public sealed class SideOfferAnimEvents : Component
{
    public SideOfferBtnBase? SideOfferButton { get; set; }

    public void OnStartAnimFinished() => SideOfferButton?.OnSlidIn();

    public void OnEndAnimFinished() => SideOfferButton?.OnSlidOut();
}
