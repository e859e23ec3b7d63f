using Engine;

namespace Game;

/// <summary>Plays a highlight and swallows taps meanwhile. One that is missing or hidden would never end, and is skipped.</summary>
public sealed class EnableTutorialUIEffectCommand(
    Action finished,
    TutorialUIAnimation? animation,
    TutorialTapPanel tapPanel
) : CommandBase(finished)
{
    public override void StartCommand()
    {
        tapPanel.ToggleVisible(true);
        if (animation.Exists() && animation.Node.ActiveInTree)
            animation.StartAnimation();
    }

    public override void Tick()
    {
        if (animation is { IsPlaying: true })
            return;
        tapPanel.ToggleVisible(false);
        Finish();
    }
}
