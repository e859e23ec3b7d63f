/*
 * Shows the rows and either finishes at once or polls the dialogue in each tick until it is over.
 */
namespace Game;

/// <summary>Lets the guides talk.</summary>
public sealed class StartDialogueCommand(
    Action finished,
    TutorialDialogueController dialogue,
    TutorialDialogueData[] rows,
    bool clearOnStart,
    bool closeOnEnd,
    bool setToFade,
    bool waitUntilFinished
) : CommandBase(finished)
{
    public override void StartCommand()
    {
        // Clearing has to come before the new rows are shown, or it would take them away too.
        if (clearOnStart)
            dialogue.ClearDialogue();
        dialogue.ShowDialogue(rows, closeOnEnd);
        if (!waitUntilFinished)
            Finish();
    }

    public override void Tick()
    {
        if (!dialogue.DialogueIsFinished)
            return;
        // The fade belongs to the waiting path, as it is set off only here, after the last row.
        if (setToFade)
            dialogue.SetToFadeAll();
        Finish();
    }
}
