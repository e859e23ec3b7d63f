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

        if (!Finger.Sees(farewell.FinishPrestigeButton.Node))
        {
            Finger.Wait(0.5); // the last task's reward lies over it
            return true;
        }
        Finger.Wait(1);
        Player.Read(farewell);
        if (Finger.Sees(farewell.FinishPrestigeButton.Node)) // else the last client's box came in between
            Player.MoveBy(farewell.FinishPrestigeButton.Node);
        return true;
    }
}
