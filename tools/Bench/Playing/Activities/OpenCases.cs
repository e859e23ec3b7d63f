using Game;

namespace Bench;

/// <summary>Opens the special delivery's cases: all that cost nothing, and the others when he has crystals to spare.</summary>
internal sealed class OpenCases(Player player) : Activity(player)
{
    /// <summary>He pays for a case when he has so many times its price.</summary>
    private const int Wealth = 20;

    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        if (IsResting || ViewHolder.GetView<OpenSpecialDeliveryButton>() is not { Node.ActiveInTree: true } open)
            return false;

        var window = ViewHolder.GetView<SpecialDeliveryWindow>()!;
        bool canUpgrade = window.UpgradeButton.Node.Active;
        var button = canUpgrade ? window.UpgradeButton.Node : window.CaseViews.FirstOrDefault(IsWanted)?.PriceButton;
        if (button is null || !Finger.Press(open.Node))
            return false;

        Finger.Wait(0.5);
        if (ViewHolder.CurrentPanel != window)
            return true;

        Player.Read(window);
        Finger.Press(button);
        Finger.Wait(0.3);
        Finger.Until(() => !ViewHolder.AdActive, 30);
        if (!button.Active || canUpgrade)
            Log.Note(canUpgrade ? "raised the delivery's level" : "opened a delivered case");
        else
            Rest(); // there may be no video just now
        return true; // the reward and the window are closed like anything else that lies before the town
    }

    private bool IsWanted(SpecialDeliveryCaseView view) =>
        view.CaseOffer is { IsUsed: false } offer
        && Player.WouldPress(view.PriceButton!)
        && offer.Price * Wealth <= Get<IHardCurrency>().HardCurrBalance;
}
