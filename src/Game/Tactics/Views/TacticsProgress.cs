namespace Game;

/// <summary>How full the bars of the tactics are.</summary>
internal static class TacticsProgress
{
    /// <summary>Where nothing is needed, the bar is full.</summary>
    public static float Share(int count, int target) => target <= 0 ? 1 : Math.Clamp((float)count / target, 0, 1);

    /// <summary>Of the duplicates that its next level takes.</summary>
    public static float Share(TruckTactics card) => Share(card.Count - 1, card.GetCountForLevelUp() - 1);
}
