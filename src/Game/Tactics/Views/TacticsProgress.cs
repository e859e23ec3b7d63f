namespace Game;

/// <summary>How full the bars of the tactics are.</summary>
internal static class TacticsProgress
{
    /// <summary>The share of the bar that is filled; where nothing is needed, it is full.</summary>
    public static float Share(int count, int target) => target <= 0 ? 1 : Math.Clamp((float)count / target, 0, 1);

    /// <summary>How much there is of the duplicates that the card's next level takes.</summary>
    public static float Share(TruckTactics card) => Share(card.Count - 1, card.GetCountForLevelUp() - 1);
}
