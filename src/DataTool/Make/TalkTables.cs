namespace DataTool;

/// <summary>Who says how much in which lesson.</summary>
internal static class TalkTables
{
    private static readonly Dictionary<char, string> Speakers = new()
    {
        ['j'] = "jack",
        ['J'] = "jill",
        ['i'] = "investor",
        ['g'] = "garage",
    };

    /// <summary>
    /// The speakers of each part, a letter for a bubble. Jack tells of fields and cars, Jill of orders, tasks and
    /// money.
    /// </summary>
    private static readonly (string Lesson, string Parts)[] Lessons =
    [
        ("IntroNew", "jJj Jj jJ jj Jj jJJ"),
        ("Fields", "jj j"),
        ("Water", "jJ j"),
        ("Stock", "JJ iii iJ Jj"),
        ("Secfield", "jj Jj j"),
        ("Station", "jJ jj j"),
        ("Order", "JJ"),
        ("Reward", "J J"),
        ("Ads", "JJ J"),
        ("Managers", "JJj J"),
        ("GlobalMap", "Jj"),
        ("SecondMap", "jJ jJ jj Jj"),
        ("Derbygate", "Jj J"),
        ("Derby", "gjg"),
        ("Garage", "gg"),
        ("ThirdMap", "jJ jj Jj"),
        ("Tactic", "gg"),
        ("GlobalDrop", "Jj jJ"),
    ];

    public static void Fill(Tables t) =>
        t.TutorialDialogueData = [
            .. from lesson in Lessons
            from part in lesson.Parts.Split(' ').Index()
            from bubble in part.Item.Index()
            select new TutorialDialogueData
            {
                DialogueId = $"{lesson.Lesson}.{part.Index + 1}.{bubble.Index + 1}",
                CharId = Speakers[bubble.Item],
                Showtime = "slow",
            },
        ];
}
