using Engine;

namespace Game;

/// <summary>A stat in the list of all of them; the strongest of its kind stands on a ground of its own.</summary>
public sealed class CarStatsViewStatPanel : CarStatsViewMainPanel
{
    public required Image StatBack { get; init; }
    public required Sprite BaseSprite { get; init; }
    public required Sprite TopSprite { get; init; }

    public override void IsTop(bool istop)
    {
        base.IsTop(istop);
        StatBack.Sprite = istop ? TopSprite : BaseSprite;
    }
}
