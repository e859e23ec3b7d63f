using Game;

namespace Bench;

/// <summary>What the player does in the Derby: he goes there, does it, and comes back to the town.</summary>
internal abstract class DerbyVisit(Player player) : Activity(player)
{
    protected const double Patience = 10;

    protected static BattleRacePanel Window => ViewHolder.GetView<BattleRacePanel>()!;
    protected CarRaceController Derby => (CarRaceController)Get<ICarRaceController>();
    protected int Bolts => Get<ITruckPartsResourceCurrency>().ResourceCurrencyAmount;

    /// <summary>Asked often: it must not take time.</summary>
    protected abstract bool IsWorthTheWay { get; }

    /// <summary>Nothing waits for him there.</summary>
    protected bool IsIdle => !Derby.IsBusy && !Derby.IsWinPanelOpen;

    public sealed override bool TryDo()
    {
        var lessons = Get<ITutorialController>();
        if (IsResting || lessons.IsTutorialInProgress || !lessons.IsTutorialFinished(TutorialStep.Derby))
            return false;
        if (!IsWorthTheWay || !Enter())
            return false;
        if (!Visit())
        {
            Log.Blame($"The Derby did not answer while he tried to {GetType().Name}.");
            Rest();
        }
        if (ViewHolder.CurrentPanel == Window)
            Player.Close(Window);
        return true;
    }

    /// <summary>False: something didn't answer.</summary>
    protected abstract bool Visit();

    /// <summary>Takes a part that adds to the truck's power, and recycles any other.</summary>
    protected bool Choose()
    {
        var choice = Window.SelectItemPanel;
        if (Window.NewItem is not { } part || !Finger.Until(() => choice.TweenHolderSimplePanel.Activated, Patience))
            return false;
        Player.Read(Window);
        bool takes = Derby.ComparePowerWithEquippedItem(part) > 0;
        Finger.Touch((takes ? choice.AcceptButton : choice.RejectButton).Node);
        if (takes)
            Log.Note("fitted a part");
        return Window.NewItem != part;
    }

    /// <summary>Sees a pit stop or a battle to its end, unless another window comes between.</summary>
    protected bool SeeThrough(double limit)
    {
        while (Finger.Until(() => !Derby.IsBusy || Window.NewItem is not null || IsCovered, limit))
        {
            if (!Derby.IsBusy || IsCovered)
                return true;
            if (!Choose())
                return false;
        }
        return false;
    }

    private static bool IsCovered => ViewHolder.CurrentPanel != Window;

    private bool Enter()
    {
        if (!IsCovered)
            return true;
        if (ViewHolder.GetView<OpenBattleRaceButton>() is not { } button || !Finger.Touch(button.Node))
            return false;
        Finger.Wait(0.5);
        return !IsCovered;
    }
}
