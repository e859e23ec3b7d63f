/*
 * Passes the race's calls about pit stop upgrades on to the upgrade view, so that the race needs
 * to know only this panel. Where the main screen shows the same facts, such as the level or the
 * running timer, both are updated in one call. Opening or closing the view also changes which
 * buttons of the main screen can be used.
 */
namespace Game;

/// <summary>The upgrades of the pit stop, which have a view of their own.</summary>
public sealed partial class BattleRacePanel
{
    public UpdateLvlItemGenerationView Generator => GeneratorUpdateLvlvView.GenerationView;

    public void InitGeneration(Action tryPurchase, int price, Action<bool> rewardCallBack, Action tryFastSkipUpgrade) =>
        GeneratorUpdateLvlvView.InitGenerationView(tryPurchase, price, rewardCallBack, tryFastSkipUpgrade);

    public void SetRarityUnlock(TruckBasicData.RarityUnlock rarityUnlock) => Generator.SetRarityUnlock(rarityUnlock);

    /// <summary>
    /// Both rows must exist, as their levels are read here; at the last level there is no next row
    /// to pass, and SetMaxLvl takes no rows.
    /// </summary>
    public void UpdateGenLvlData(TruckItemsGenData curr, TruckItemsGenData next)
    {
        Generator.UpdateGenLvlData(curr, next);
        PitStopLvl.Text = RaceTexts.Whole(curr.Level);
        UpgradeGeneratorBtn.SetCurrentNextTxt(curr.Level, next.Level);
    }

    public void SetupUgradeGenPriceTime(int price, float time) => Generator.SetPriceTime(price, time);

    public void SetupUgradeGenSetSkipTime(float time) => Generator.SetSkipTime(time);

    public void UpdateGenHardCost(int cost) => Generator.UpdateGenHardCost(cost);

    public void SetIneractableUpgradeGenBtn(bool interactable, string needLvl) =>
        Generator.SetIneractableUpgradeGenBtn(interactable, needLvl);

    public void SetMaxLvl() => Generator.SetMaxLvl();

    public void OnHardChanged(int hard) => Generator.OnHardChanged(hard);

    /// <summary>
    /// The button on the main screen shows the timer too, so that it can be followed while the view
    /// is closed.
    /// </summary>
    public void UpdateUpgradeGenTimer(long seconds, float time)
    {
        UpgradeGeneratorBtn.UpdateTimer(seconds, time);
        Generator.UpdateTimer(seconds, time);
    }

    public void EnableUpgradeGenBtn(bool isEnable) => Generator.EnableUpgradeGen(isEnable);

    public void SetActiveGeneratorUpdatePanel(bool value)
    {
        // Goes before ShowButtons, which reads through IsFree whether this panel is shown; in the
        // other order the buttons would follow the old state.
        GeneratorUpdateLvlvView.Panel.Show(value);
        ShowButtons();
    }
}
