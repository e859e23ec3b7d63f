using Engine;

namespace Game;

/// <summary>
/// The panel over a building that isn't bought yet: a lock, or a price with how near the player is to it.
/// </summary>
public sealed class FactoryStatus : Component
{
    private const float HighlightAhead = 0.05f;
    public required Node LockedFactoryStatusPanel { get; init; }
    public required Node UnlockedFactoryStatusPanel { get; init; }
    public required Label PriceText { get; init; }

    /// <summary>The same price, on the ground that it has as soon as the player can pay.</summary>
    public required Label PayablePriceText { get; init; }
    public required Image GreenFill { get; init; }
    public required Image HighlightFill { get; init; }

    /// <summary>Shown in place of the price with its bar as soon as the player can pay.</summary>
    public required Node Payable { get; init; }
    public required Node Bar { get; init; }

    public void SetState(FactoryState state)
    {
        bool opens = state == FactoryState.Unlocked && LockedFactoryStatusPanel.Active;
        LockedFactoryStatusPanel.Active = state == FactoryState.Locked;
        UnlockedFactoryStatusPanel.Active = state == FactoryState.Unlocked;
        if (opens)
            Swell(0.5f); // out of where the lock was
    }

    public void SetPrice(double price)
    {
        PriceText.Text = Enums.TMPSprite[Enums.TMPSpriteType.Soft0] + " " + Utils.ShortString(price);
        PayablePriceText.Text = PriceText.Text;
    }

    public void SetProgress(float progress)
    {
        GreenFill.Fill = Math.Min(progress, 1);
        HighlightFill.Fill = Math.Min(GreenFill.Fill + HighlightAhead, 1);
        bool payable = progress >= 1;
        if (Payable.Active == payable)
            return;
        Payable.Active = payable;
        Bar.Active = !payable;
        if (payable)
            Swell(1.2f);
    }

    private void Swell(float from)
    {
        UnlockedFactoryStatusPanel.LocalScale = new(from);
        UnlockedFactoryStatusPanel.TweenScale(new(1), 0.45f).Eased(Ease.OutBack);
    }
}
