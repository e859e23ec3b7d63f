using Game;

namespace Bench;

/// <summary>Upgrades the pit stop whenever its dot says that he can, and may watch one video to shorten the wait.</summary>
internal sealed class UpgradePitStop(Player player) : DerbyVisit(player)
{
    public override Priority Priority => Priority.Collect;

    protected override bool IsWorthTheWay => IsIdle && Window.Generator.IndicationBtn.Active;

    protected override bool Visit()
    {
        var view = Window.Generator;
        if (!Finger.Press(Window.UpgradeGeneratorBtn.Node) || !Finger.Press(view.UpgradeLvlButton.Node))
            return false;
        Log.Note("upgraded the pit stop");
        Player.Read(Window);
        if (Player.TakesVideoOffers)
            Finger.Touch(view.RewardAdButton.Node);
        Finger.Until(() => !ViewHolder.AdActive, 2 * Patience);
        return Finger.Press(Window.GeneratorUpdateLvlvView.CloseButton.Node);
    }
}
