using Game;

namespace Bench;

/// <summary>Closes the windows and rewards that came by themselves, if no other activity wants them.</summary>
internal sealed class CloseWindows(Player player) : Activity(player)
{
    public override Priority Priority => Priority.TidyUp;

    public override bool TryDo()
    {
        if (ViewHolder.GetView<RewardEffectContainer>() is { Showing: true } reward)
        {
            Finger.Touch(reward.BlackBackground.Node);
            Finger.Wait(0.5);
            return true;
        }
        if (ViewHolder.CurrentPanel is not { } window)
            return false;
        Finger.Wait(1);
        Player.Close(window);
        return true;
    }
}
