using Engine;

namespace Game;

/// <summary>Stands where a store would ask for stars, and says that nothing was sent.</summary>
public sealed class ReviewThanksPanel : PanelBase
{
    public required Button OkButton { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        OkButton.Clicked.Add(Close);
    }
}
