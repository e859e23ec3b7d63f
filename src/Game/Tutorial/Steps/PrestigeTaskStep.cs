namespace Game;

/// <summary>Shows the window of the next town, and that the way there is still locked.</summary>
public sealed class PrestigeTaskStep : ScriptedStep
{
    public PrestigeTaskStep(StepContext context)
        : base(context, TutorialStep.PrestigeTask)
    {
        var window = ViewHolder.GetView<PrestigeWindow>()!;

        PointAtButton(ViewHolder.GetView<OpenPrestigeButton>()?.ActualButton);
        ShowTapPanel();
        Do(() => window.SetIsLockedByPurchaseTask(true));
        WaitUntilOpened(window);
        WaitTicks(1);
        Highlight(window.LockedButton.GetBelow<TutorialUIAnimation>());
        Do(() => window.SetIsLockedByPurchaseTask(false));
        PointAtCloseButton(window);
        HideTapPanel();
    }
}
