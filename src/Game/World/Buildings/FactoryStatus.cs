using Engine;

namespace Game;

/// <summary>The panel over a building that isn't bought yet: a lock, or a price with how near the player is to it.</summary>
public sealed class FactoryStatus : Component
{
    private const float HighlightAhead = 0.05f;
    public required Node LockedFactoryStatusPanel { get; init; }
    public required Node UnlockedFactoryStatusPanel { get; init; }
    public required Label PriceText { get; init; }
    public required Image GreenFill { get; init; }
    public required Image HighlightFill { get; init; }

    public void SetState(FactoryState state)
    {
        bool opens = state == FactoryState.Unlocked && LockedFactoryStatusPanel.Active;
        LockedFactoryStatusPanel.Active = state == FactoryState.Locked;
        UnlockedFactoryStatusPanel.Active = state == FactoryState.Unlocked;
        if (!opens) return;
        var price = UnlockedFactoryStatusPanel; // where the lock was
        price.LocalScale = new(0.5f);
        price.TweenScale(new(1), 0.45f).Eased(Ease.OutBack);
    }

    public void SetPrice(double price) => PriceText.Text = Enums.TMPSprite[Enums.TMPSpriteType.Soft0] + " " + Utils.ShortString(price);

    public void SetProgress(float progress)
    {
        GreenFill.Fill = Math.Min(progress, 1);
        HighlightFill.Fill = Math.Min(GreenFill.Fill + HighlightAhead, 1);
    }
}
