/*
 * Lays out the scene in the constructor: talk, a tap on the campaign button with ads switched off,
 * then talk again. The switch is static, so the step keeps its old value and puts it back either
 * after the tap or when the indicators are destroyed, whichever comes first.
 */
namespace Game;

/// <summary>The campaign is started once, without a video.</summary>
public sealed class AdsCampaignStep : ScriptedStep
{
    private readonly OpenADCampaignButton? _button = ViewHolder.GetView<OpenADCampaignButton>();
    /// <summary>
    /// Read when the step is built, before SwitchAdsOff can change it.
    /// </summary>
    private readonly bool _wereAdsEnabled = AdController.AdsEnabled;

    public AdsCampaignStep(StepContext context)
        : base(context, TutorialStep.Ads)
    {
        HideHud();
        Say(1);
        ShowHud();
        Do(SwitchAdsOff);
        // The button is touched only when the lambda runs, so building the step without one
        // doesn't throw.
        PointAt(_button?.Rect, () => _button!.OnClick(), FromTopRight);
        Do(RestoreAds);
        MarkCompleted();
        HideHud();
        Say(2);
        ShowHud();
    }

    /// <summary>The switch outlives the scene, which may be loaded anew while the hand waits.</summary>
    private void SwitchAdsOff()
    {
        Context.Indicators.Destroyed.Add(RestoreSwitch);
        AdController.AdsEnabled = false;
        RebindButton();
    }

    private void RestoreAds()
    {
        // Taken off first, or a later unload would write the old value over whatever the switch
        // holds by then.
        Context.Indicators.Destroyed.Remove(RestoreSwitch);
        RestoreSwitch();
        RebindButton();
    }

    private void RestoreSwitch() => AdController.AdsEnabled = _wereAdsEnabled;

    private void RebindButton()
    {
        // Called after each change of the switch, so that the button's action and text match it.
        _button?.UpdateFunctions();
        _button?.UpdateText();
    }
}
