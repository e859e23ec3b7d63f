using Game;

namespace Bench;

/// <summary>Taps the manager with the crystals when they sparkle over him.</summary>
internal sealed class TakeVipPresent(Player player) : Activity(player)
{
    private const double LookAgainAfter = 300;
    private double _nextLook;

    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        var figure = ViewHolder
            .GetView<ManagersViewHolder>()
            ?.VipManagersViewsMap.GetValueOrDefault(VipManagerType.Hard);
        if (figure is not { Effect.Active: true } || Log.Time < _nextLook)
            return false;
        _nextLook = Log.Time + LookAgainAfter; // he is small, and not found at every zoom
        if (!Finger.TapInTown(figure.Node))
            return true;
        if (Finger.Until(() => !figure.Effect.Active, 1))
            Log.Note("took a manager's present");
        else
            Log.Blame("The manager with the crystals was tapped and gave nothing.");
        return true;
    }
}
