/*
 * Plays a whole lesson within one call of TryDo. The outer loop goes from command to command, and
 * the inner one calls Answer until the command changes, the hand is gone or the time is up. Answer
 * does one thing at a time, by what is in front: a reward, the hand, a dialogue, or else a wait of
 * one frame. Each of these ways waits at least once, so that the game goes on between two looks.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>Reads what the guides say and taps what the hand shows. What goes wrong is told by step and command.</summary>
internal sealed class FollowLesson(Player player) : Activity(player)
{
    private const double LongestCommand = 60; // seconds
    private const double Reading = 2;
    private const double Glance = 0.5;
    private const double Hold = 3;

    private readonly List<Node> _under = [];

    public override Priority Priority => Priority.Lesson;

    public override bool TryDo()
    {
        var tutorial = (TutorialController)Get<ITutorialController>();
        if (tutorial.CurrentStep is not StepBase step)
            return false;
        var hand = ViewHolder.GetView<TutorialIndicatorsView>()!;
        while (step.CurrentCommand is { } command && !hand.Gone)
        {
            // The limit begins anew with each command, so a step with three commands may last up
            // to three minutes without blame.
            for (double end = Log.Time + LongestCommand; step.CurrentCommand == command && !hand.Gone; )
            {
                if (Log.Time > end)
                {
                    Log.Blame($"{step} lasts for more than a minute.");
                    step.Skip(); // or he would play no further
                    return true;
                }
                Answer(step, hand);
            }
        }
        Log.Note("finished the lesson " + step.StepType);
        return true;
    }

    private void Answer(StepBase step, TutorialIndicatorsView hand)
    {
        // Comes first, because a reward may lie over the hand or the dialogue.
        if (ViewHolder.GetView<RewardEffectContainer>() is { Showing: true } reward)
        {
            Finger.Touch(reward.BlackBackground.Node);
            Finger.Wait(Glance);
        }
        else if (hand.Root.ActiveInTree)
            TapHand(step, hand);
        else if (ViewHolder.CurrentPanel is TutorialDialogueWindow dialogue && Finger.Sees(dialogue.SkipButton.Node))
        {
            Finger.Wait(Reading + Player.Habit.Hesitation);
            Player.Read(dialogue);
            Player.Ponder(step);
            Finger.Touch(dialogue.SkipButton.Node);
        }
        else
            Finger.Wait(Host.FrameTime);
    }

    private void TapHand(StepBase step, TutorialIndicatorsView hand)
    {
        Finger.Wait(Glance);
        // The hand may have gone or a reward may have come during the glance. Nothing is tapped
        // then, and the next Answer looks afresh.
        if (!hand.Root.ActiveInTree || ViewHolder.GetView<RewardEffectContainer>() is { Showing: true })
            return;
        // A bad target is blamed but still tapped, so that the lesson can go on. A hand without a
        // target isn't checked.
        if (hand.Target is { } target && FaultOf(target, hand) is { } fault)
            Log.Blame($"{step} points at \"{Finger.Name(target)}\", which is {fault}.");
        Player.Ponder(step);
        if (!Finger.Touch(hand.Root, step.CurrentCommand is AutoTapCommand ? Hold : 0))
            Log.Blame($"{step}: the hand can't be tapped.");
    }

    /// <summary>
    /// Returns what is wrong with the target, or null if nothing is. The place is looked at only
    /// when the target is shown, and what covers it only when it is on the screen.
    /// </summary>
    private string? FaultOf(Rect target, TutorialIndicatorsView hand)
    {
        if (!target.ActiveInTree)
            return "hidden";
        var area = target.OnScreen;
        // One unit of overhang is allowed on each side: on a screen 720 wide, a right edge at 721
        // passes and one at 722 doesn't.
        if (
            area.X < -1
            || area.Y < -1
            || area.X + area.Width > Screen.Width + 1
            || area.Y + area.Height > Screen.Height + 1
        )
            return "off the screen";
        // Only the middle of the target is tested. The lesson's shield, hand and dialogue are
        // passed over, as they don't count as covering it.
        Ui.Under(new(area.X + area.Width / 2, area.Y + area.Height / 2), _under);
        var front = _under.Find(node =>
            node != hand.Shield
            && node.GetAbove<TutorialIndicatorsView>() is null
            && node.GetAbove<TutorialDialogueWindow>() is null
        );
        // The first node left must belong to the target's tree. If none is left, front is null and
        // the target counts as covered, without a name.
        return target.Tree().Contains(front) ? null : "covered by " + front?.Name;
    }
}
