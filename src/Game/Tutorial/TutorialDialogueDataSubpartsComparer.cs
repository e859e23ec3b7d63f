namespace Game;

/// <summary>The order of the bubbles within one part.</summary>
public sealed class TutorialDialogueDataSubpartsComparer : IComparer<TutorialDialogueData>
{
    public int Compare(TutorialDialogueData? x, TutorialDialogueData? y) =>
        Nullable.Compare(x?.StepSubPart, y?.StepSubPart);
}
