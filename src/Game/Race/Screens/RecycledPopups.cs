using Engine;

namespace Game;

/// <summary>
/// What a recycled part brought, floating up beside the truck. It covers nothing and takes no taps: autoloot recycles
/// faster than the large rewards can be shown, and must stay stoppable.
/// </summary>
public sealed class RecycledPopups : Component
{
    public required Label Experience { get; init; }
    public required Label Coins { get; init; }

    /// <summary>What each amount stands on.</summary>
    public required Node ExperienceHolder { get; init; }
    public required Node CoinsHolder { get; init; }
    public required ClipPlayer Motion { get; init; }

    /// <summary>An amount of 0 is left out.</summary>
    public void Show(int experience, double coins)
    {
        Experience.Text = "+" + RaceTexts.Whole(experience);
        ExperienceHolder.Active = experience > 0;
        Coins.Text = "+" + Utils.ShortString(coins);
        CoinsHolder.Active = coins > 0;
        Motion.Stop();
        Motion.Play();
    }
}
