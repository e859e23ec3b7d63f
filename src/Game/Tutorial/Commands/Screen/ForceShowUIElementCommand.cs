using Engine;

namespace Game;

/// <summary>Lifts an element out of the hidden HUD, or puts it back.</summary>
public sealed class ForceShowUIElementCommand(
    Action finished,
    Rect? element,
    TutorialLiftLayer layer,
    bool resetToOriginal,
    bool originalActive = true
) : CommandBase(finished)
{
    public override void StartCommand()
    {
        if (resetToOriginal)
            layer.PutBack(originalActive);
        else if (element.Exists())
            layer.Lift(element);
        Finish();
    }
}
