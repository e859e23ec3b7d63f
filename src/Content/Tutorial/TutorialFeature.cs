using Engine;
using Game;

namespace Content;

/// <summary>The guides, their bubbles and the hand.</summary>
internal sealed class TutorialFeature : Feature
{
    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [
            ("Windows/Dialogue", typeof(Template<TutorialDialogueWindow>)),
            ("Windows/Pointer", typeof(Template<TutorialIndicatorsView>)),
        ];

    public override void Add()
    {
        TutorialWindows.Add();
    }
}
