namespace Game;

/// <summary>Swallows all taps until the condition holds, which it may do at once.</summary>
public sealed class EnableTutorialTapPanelCommandUntilCondition(
    Action finished,
    TutorialTapPanel tapPanel,
    Func<bool>? endCondition
) : CommandBase(finished)
{
    public override void StartCommand()
    {
        tapPanel.ToggleVisible(true);
        Tick();
    }

    public override void Tick()
    {
        if (endCondition?.Invoke() == false)
            return;
        tapPanel.ToggleVisible(false);
        Finish();
    }
}
