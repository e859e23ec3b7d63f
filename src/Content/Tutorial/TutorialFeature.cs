/*
 * Joins the guides' dialogue window and the pointing hand to the game: the window by its path and
 * layer, the hand by building it into the screen's pointer layer.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The guides, their bubbles and the hand.</summary>
internal sealed class TutorialFeature : Feature
{
    public override IEnumerable<MainWindow> Windows =>
        [MainWindow.Of<TutorialDialogueWindow>(DialogueWindow.Path, WindowLayer.Lesson)];

    /// <summary>
    /// Path and type must both match what DialogueWindow.Add registers, which is a template and not
    /// the window itself.
    /// </summary>
    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [(DialogueWindow.Path, typeof(Template<TutorialDialogueWindow>))];

    public override void Add()
    {
        DialogueWindow.Add();
        TutorialPointer.Add();
    }

    public override void BuildScreen(MainScreen screen)
    {
        screen.Lifted.Add(new TutorialLiftLayer());
        TutorialPointer.Build(screen.Pointer);
    }
}
