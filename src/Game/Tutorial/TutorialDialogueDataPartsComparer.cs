namespace Game;

/// <summary>The order of the parts within one lesson.</summary>
public sealed class TutorialDialogueDataPartsComparer : IComparer<TutorialDialogueData>
{
    public int Compare(TutorialDialogueData? x, TutorialDialogueData? y) => Nullable.Compare(x?.StepPart, y?.StepPart);
}
