namespace Game;

/// <summary>A lost race is a moment, too: the truck smokes, and its driver tells how close it was.</summary>
public sealed partial class BattleRaceView
{
    private const float Close = 0.2f;
    private const float Distant = 0.6f;

    /// <summary>On the way home and a little longer.</summary>
    private const float DefeatSmokeTime = 3.5f;

    private void ShowDefeat()
    {
        PlayerCar.Animations.PlayBreakdownVFX(DefeatSmokeTime);
        RaceSounds.PlayDefeatSound();
        float left = BossCar.Fighter.HpShare;
        string words =
            left <= Close ? "defeat.close"
            : left <= Distant ? "defeat.middle"
            : "defeat.distant";
        _dialogEffectTxtPlayer?.Say(LocalizationController.Localize(words, RaceTexts.WholePercent(left)));
    }
}
