/*
 * Switches an offer's stage between three groups of nodes. Each Set method goes through ShowOnly,
 * which hides all three groups before it shows one; SetClaimed also changes the index icon.
 */
using Engine;

namespace Game;

/// <summary>The three looks of one stage of an offer: waiting, ready, claimed.</summary>
public sealed class RewardsTiers
{
    public IReadOnlyList<Node>? RequirementItems { get; init; }
    public IReadOnlyList<Node>? CanClaimItems { get; init; }
    public IReadOnlyList<Node>? ClaimedItems { get; init; }
    public required Image IndexIcon { get; init; }
    public required Sprite ClaimedIcon { get; init; }

    public static void EnableColl(IReadOnlyList<Node>? items, bool enable)
    {
        // A group that was not given counts as empty.
        foreach (var item in items ?? [])
            item.Active = enable;
    }

    public void SetBase() => ShowOnly(RequirementItems);

    public void SetCanClaim() => ShowOnly(CanClaimItems);

    public void SetClaimed()
    {
        ShowOnly(ClaimedItems);
        IndexIcon.Sprite = ClaimedIcon;
    }

    private void ShowOnly(IReadOnlyList<Node>? shown)
    {
        EnableColl(RequirementItems, false);
        EnableColl(CanClaimItems, false);
        EnableColl(ClaimedItems, false);
        // Comes last, so a node shared by two groups ends up shown.
        EnableColl(shown, true);
    }
}
