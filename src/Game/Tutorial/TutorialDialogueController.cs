/*
 * Plays a list of bubbles through the dialogue window. ShowDialogue fills the queue and calls
 * Next, which then runs again on each tap or when Tick finds the bubble's time up. Past the last
 * bubble, EndDialogue sets DialogueIsFinished and closes the window if asked to. Tick must be
 * called every frame, as it also drives both kinds of fading.
 */
using Engine;

namespace Game;

/// <summary>Shows the bubbles of one dialogue, each until it is tapped or its time is up.</summary>
public sealed class TutorialDialogueController
{
    private const float Endless = 100000; // seconds

    private readonly TutorialDialogueWindow _dialogueWindow;
    private readonly BasicGameData.TutorialBasicData _tutorialData;
    private readonly List<TutorialBubbleData> _bubbleQueue = [];
    /// <summary>
    /// Next raises this before using it, so -1 makes the first bubble number 0.
    /// </summary>
    private int _dialogueId = -1;
    private GameTimestamp? _nextAutoScrollTime;
    private bool _closeOnEnd = true;
    private bool _fadeAll;
    private float _fadeTime;
    private float _fadeDuration;

    public TutorialDialogueController(
        TutorialDialogueWindow dialogueWindow,
        BasicGameData.TutorialBasicData tutorialData
    )
    {
        _dialogueWindow = dialogueWindow;
        _tutorialData = tutorialData;
        dialogueWindow.SetOnSelfClickedCallback(Next);
    }

    public bool DialogueIsFinished { get; set; }

    /// <summary>How many bubbles of this dialogue have been shown.</summary>
    public int DialogueId => _dialogueId + 1;

    /// <summary>Mind the name: true while the window is shown.</summary>
    public bool IsClosed => _dialogueWindow.Activated;

    /// <summary>
    /// An id without a readable number gives -1, so such a row sorts before subpart 0.
    /// </summary>
    public static TutorialDialogueData[] GetDialoguePart(IEnumerable<TutorialDialogueData> rows, int part) =>
        [.. rows.Where(row => row.StepPart == part).Order(new TutorialDialogueDataSubpartsComparer())];

    public void ShowDialogue(TutorialDialogueData[] rows, bool closeOnEnd)
    {
        DialogueIsFinished = false;
        _fadeAll = false;
        _closeOnEnd = closeOnEnd;
        _bubbleQueue.Clear();
        foreach (var row in rows)
            _bubbleQueue.Add(new(row.DialogueId, row.CharId, SecondsOf(row.Showtime)));
        _dialogueId = -1;
        _dialogueWindow.Activate();
        Next();
    }

    public void Next()
    {
        // With two bubbles, the third call finds index 2 and ends the dialogue.
        if (++_dialogueId >= _bubbleQueue.Count)
        {
            EndDialogue();
            return;
        }
        var bubble = _bubbleQueue[_dialogueId];
        _dialogueWindow.SetNext(bubble);
        // A negative time means that only a tap goes on.
        _nextAutoScrollTime = bubble.AutoScrollTime < 0 ? null : GameTime.Now.AddSeconds(bubble.AutoScrollTime);
    }

    public void Tick()
    {
        if (_fadeAll)
            Fade();
        if (_nextAutoScrollTime is null || DialogueIsFinished)
            return;
        if (GameTime.HasPassed(_nextAutoScrollTime))
            Next();
        _dialogueWindow.TickOpacity();
    }

    public void EndDialogue()
    {
        _nextAutoScrollTime = null;
        DialogueIsFinished = true;
        if (_closeOnEnd)
            CloseDialogue();
    }

    public void CloseDialogue()
    {
        _dialogueWindow.Close();
        _fadeAll = false;
    }

    public void ClearDialogue() => _dialogueWindow.ClearDialogue();

    public void SetToFadeAll()
    {
        // Fading starts from full opacity and ends by closing the window, whatever closeOnEnd was.
        _fadeAll = true;
        _fadeDuration = _dialogueWindow.TimeToFade;
        _fadeTime = _fadeDuration;
        _dialogueWindow.SetLastOpacity(0); // quick taps leave it half gone
    }

    private void Fade()
    {
        // Tested before the time is lowered, so the window closes on the frame after the time has
        // dropped below zero.
        if (_fadeTime < 0)
            CloseDialogue();
        _dialogueWindow.FadeAll(_fadeTime / _fadeDuration);
        _fadeTime -= Clock.Delta;
    }

    private float SecondsOf(string showtime) =>
        showtime switch
        {
            "fast" => _tutorialData.FastAutoscrollTimer,
            "slow" => _tutorialData.SlowAutoscrollTimer,
            "slow_inf" => Endless,
            _ => _tutorialData.RegularAutoscrollTimer,
        };
}
