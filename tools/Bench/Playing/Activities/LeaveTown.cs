using Game;

namespace Bench;

/// <summary>Reads the farewell and hands over the keys, whether he or a lesson has bought the next town.</summary>
internal sealed class LeaveTown(Player player) : Activity(player)
{
    public override Priority Priority => Priority.Prompt;

    public override bool TryDo()
    {
        if (ViewHolder.CurrentPanel is not FinishPrestigePanel farewell)
            return false;

        Finger.Wait(1);
        if (!Finger.Sees(farewell.FinishPrestigeButton.Node))
            return true; // the last task's reward lies over it, or the last client's box

        Player.Read(farewell);
        Player.MoveBy(farewell.FinishPrestigeButton.Node);
        return true;
    }
}
