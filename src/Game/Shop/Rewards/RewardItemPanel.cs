/*
 * Offers subclasses a count text, 3 as "x3", and a Localize to override.
 */
using Engine;

namespace Game;

/// <summary>One reward of an offer.</summary>
public class RewardItemPanel : Component
{
    public required Label CountText { get; init; }

    public virtual void Localize() { }

    protected void ShowCount(int count) => CountText.Text = $"x{count}";
}
