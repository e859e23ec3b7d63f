using Game;

namespace Bench;

/// <summary>Turns bolts into parts: by autoloot once he has it, else several in one stop, else one by one.</summary>
internal sealed class SpendBolts(Player player) : DerbyVisit(player)
{
    private const int WorthSpending = 5;

    /// <summary>Seconds after which he stops autoloot and looks after his town again.</summary>
    private const double LongestRun = 60;
    private const double LastBoltsAfter = 300;
    private double _lastVisit;

    public override Priority Priority => Priority.Collect;

    protected override bool IsWorthTheWay =>
        !Derby.IsWinPanelOpen
        && (
            Window.NewItem is not null
            || IsIdle && Bolts >= (Log.Time > _lastVisit + LastBoltsAfter ? 1 : WorthSpending)
        );

    protected override bool Visit()
    {
        _lastVisit = Log.Time;
        if (!Derby.IsBusy)
        {
            var button =
                Window.AutoLootBtn.Btn.Interactable ? Window.AutoLootBtn.Btn
                : Window.MultyLootBtn.Btn.Interactable ? Window.MultyLootBtn.Btn
                : Window.StartMiningBtn;
            Finger.Touch(button.Node);
            if (!Derby.IsBusy)
                return false;
            Log.Note(Window.AutoLootBtn.IsOn ? "ran autoloot" : "made a pit stop");
        }
        while (Window.AutoLootBtn.IsOn && ViewHolder.CurrentPanel == Window)
        {
            Finger.Wait(0.5);
            if (Window.NewItem is not null && !Choose())
                return false;
            if (Log.Time > _lastVisit + LongestRun)
                Finger.Touch(Window.AutoLootBtn.Node);
        }
        return SeeThrough(Patience);
    }
}
