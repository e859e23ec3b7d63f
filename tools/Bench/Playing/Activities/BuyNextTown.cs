/*
 * Opens the town window by its button, touches the build button there, and takes a pending move as
 * the proof that the town was bought.
 */
using Game;

namespace Bench;

/// <summary>Buys the next town as soon as its button has its dot.</summary>
internal sealed class BuyNextTown(Player player) : Activity(player)
{
    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        var towns = Get<IPrestige>();
        // The touch stands last, so that nothing is pressed unless all the rest holds.
        if (
            Player.StaysInTown
            || ViewHolder.GetView<OpenPrestigeButton>() is not { } open
            || !(open.Indication!.Active || towns.IsNextPrestigePending)
            || !Finger.Touch(open.Node)
        )
            return false;

        Finger.Wait(0.7);
        // Another panel or none came up. The touch has been made, so this still counts as done.
        if (ViewHolder.CurrentPanel is not PrestigeWindow window)
            return true;

        Player.Read(window);
        Finger.Touch(window.BuildButton.Node);
        if (!towns.IsNextPrestigePending)
            Log.Blame("The next town can be paid and was not bought.");
        return true;
    }
}
