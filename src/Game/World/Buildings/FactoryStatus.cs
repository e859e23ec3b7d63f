using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The panel over a building that isn't bought yet: a lock, or a price with how near the player is to it.
/// </summary>
public sealed class FactoryStatus : Component
{
    private const float HighlightAhead = 0.05f;
    private const float ReadingTime = 2.2f;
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

    /// <summary>A bubble that tells why it is locked, and its text.</summary>
    public required Node Reason { get; init; }
    public required Label ReasonText { get; init; }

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

    /// <summary>The lock rattles, and a bubble names what must be built first.</summary>
    public void Refuse(string? missingKey)
    {
        if (missingKey is not null)
            Tell(LocalizationController.Localize("plot.first", LocalizationController.Localize(missingKey)));
        var locked = LockedFactoryStatusPanel;
        Tween.KillAll(locked);
        locked.LocalAngles = Vector3.Zero;
        Tween
            .Punch(locked, () => locked.LocalAngles, value => locked.LocalAngles = value, new Vector3(0, 0, 14), 0.4f)
            .Eased(static share => 3 * share);
    }

    private void Tell(string reason)
    {
        ReasonText.Text = reason;
        Tween.KillAll(Reason);
        Reason.Active = true;
        Reason.LocalScale = new(0.6f);
        new Sequence(Reason)
            .Then(Reason.TweenScale(Vector3.One, 0.25f).Eased(Ease.OutBack))
            .Then(ReadingTime)
            .Then(() => Reason.Active = false);
    }

    private void Swell(float from)
    {
        UnlockedFactoryStatusPanel.LocalScale = new(from);
        UnlockedFactoryStatusPanel.TweenScale(new(1), 0.45f).Eased(Ease.OutBack);
    }
}
