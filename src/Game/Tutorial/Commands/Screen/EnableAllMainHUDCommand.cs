namespace Game;

/// <summary>Hides or shows the buttons round the town, and the counters if it is told about them.</summary>
public sealed class EnableAllMainHUDCommand(
    Action finished,
    PanelHolder panelHolder,
    bool enable,
    bool? incomeView = null
) : CommandBase(finished)
{
    public override void StartCommand()
    {
        panelHolder.EnableAllHUD(enable);
        if (incomeView is { } isShown)
            panelHolder.EnableIncomeView(isShown);
        Finish();
    }
}
