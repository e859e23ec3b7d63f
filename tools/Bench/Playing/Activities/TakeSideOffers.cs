using Game;

namespace Bench;

/// <summary>Takes the investor's money and every booster that waits at the side.</summary>
internal sealed class TakeSideOffers(Player player) : Activity(player)
{
    private const double LongestVideo = 40;

    /// <summary>An offer that has just run out takes no press, and is gone after so long.</summary>
    private const double SlidingOut = 2;

    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        if (!Player.TakesVideoOffers)
            return false;
        foreach (var (type, button) in ViewHolder.GetView<PanelHolder>()!.BoostersButtons!.Offers)
        {
            if (!button.WaitSticker!.ActiveInTree || !Finger.Sees(button.Node))
                continue;
            Finger.Wait(0.5); // it takes no press while it slides
            if (button.Node.ActiveInTree && !button.IsEnterAnimInProgress && Finger.Press(button.Node))
                Take(type, button);
            return true;
        }
        return false;
    }

    private void Take(BoosterOffersType type, SideOfferBtnBase button)
    {
        var window = ViewHolder.GetView<BoostOfferPanel>()!;
        Finger.Wait(0.5);
        if (ViewHolder.CurrentPanel is null && Finger.Sees(button.Node) && !button.IsEnterAnimInProgress)
        {
            Finger.Touch(button.Node); // after the Derby it slides in anew, and took no press just then
            Finger.Wait(0.5);
        }
        if (!ViewHolder.Contains(window))
        {
            if (!Finger.Until(() => !button.Node.ActiveInTree || button.IsEnterAnimInProgress, SlidingOut))
                Player.BlameUnlessDisturbed(null, $"The button of {type} was pressed and no window opened.");
            return;
        }
        Player.Read(window);
        if (!window.AdButton.Interactable)
            Finger.Press(window.CloseButton!.Node); // the barn filled up meanwhile
        else if (Finger.Press(window.AdButton.Node) && Finger.Until(() => !window.Activated, LongestVideo))
            Log.Note("took " + type);
        else
            Log.Blame($"The offer of {type} could not be taken.");
    }
}
