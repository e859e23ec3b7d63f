namespace Data.Snapshots;

/// <summary>
/// A lesson that is finished, or the one under way. Its id is the name of the <see cref="Game.TutorialStep"/>.
/// </summary>
public class TutorialSnapshot : BaseSnapshot<string>
{
    public bool IsFinished;
    public bool IsActive;
    public string RelatedData = "";

    public string StepId => ID;
}
