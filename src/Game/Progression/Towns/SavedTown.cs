namespace Game;

/// <summary>Which town the saved game is in, for whoever changes that before the town starts.</summary>
public static class SavedTown
{
    public const string NumberKey = "CurrentPrestige";
    public const string IsMovePendingKey = "IsNextPrestigePending";

    /// <summary>A new game begins in this town. False: the saved one is in another.</summary>
    public static bool BeginIn(int town)
    {
        using var saves = new DataBaseController();
        return new DbValue<int>(saves, NumberKey, town).Value == town;
    }

    public static void MoveTo(int town)
    {
        using var saves = new DataBaseController();
        var saved = new DbValue<int>(saves, NumberKey, 1);
        if (saved.Value == town)
            return;
        saved.Save(town);
        new DbValue<bool>(saves, IsMovePendingKey).Save(true); // the start completes the move
    }

    /// <summary>Those of this town and of all before it.</summary>
    public static void SkipLessons(int town)
    {
        using var saves = new DataBaseController();
        Lessons.Finish(saves, Lessons.UpTo(town));
    }

    /// <summary>What waits for a player who has just come to this town.</summary>
    public static void SkipGift(int town)
    {
        using var saves = new DataBaseController();
        PrestigeGift.Skip(saves, town);
    }
}
