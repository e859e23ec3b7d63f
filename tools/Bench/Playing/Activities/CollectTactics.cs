/*
 * Looks after the truck's tactics during a visit to the Derby. Visit opens packs, then upgrades,
 * then equips, and a step that fails ends the row. Best is worked out anew at each use, so cards
 * that are new or upgraded count when the truck is filled. A false result means that something
 * didn't answer, which DerbyVisit blames, but another panel in front excuses it.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>Opens the packs that he can have, upgrades what he can, and puts his best cards into the truck.</summary>
internal sealed class CollectTactics(Player player) : DerbyVisit(player)
{
    private const int MostPacksInAVisit = 8;
    private const double SecondsBetweenVisits = 120;
    private double _nextVisit;

    public override Priority Priority => Priority.Collect;

    /// <summary>
    /// This is asked often. The time comes first, so that between two visits nothing else is looked
    /// up.
    /// </summary>
    protected override bool IsWorthTheWay =>
        Log.Time >= _nextVisit
        && IsIdle
        && Get<ITutorialController>().IsTutorialFinished(TutorialStep.Tactic)
        && (Tactics.ExternalIndicationPending || Best().Any(card => !card.IsUsed));

    private static TruckTacticsPanel Panel => ViewHolder.GetView<TruckTacticsPanel>()!;
    private TruckTacticsController Tactics => (TruckTacticsController)Get<ITruckTactics>();

    protected override bool Visit()
    {
        // Set before anything can fail, so that a failed visit isn't repeated at once either.
        _nextVisit = Log.Time + SecondsBetweenVisits;
        if (!Tap(Window.TruckTacticsOpenSection.OpenButton))
            return ViewHolder.CurrentPanel != Window; // another window came between
        Player.Read(Panel);
        // ToArray fixes the cards before the first is set, because Equip changes IsUsed, which the
        // filter reads. All stops at the first card that can't be set.
        bool isDone = OpenPacks() && UpgradeAll() && Best().Where(card => !card.IsUsed).ToArray().All(Equip);
        if (ViewHolder.CurrentPanel != Panel)
            return true;
        Player.Close(Panel);
        return isDone;
    }

    /// <summary>The truck has no use for a card's speed.</summary>
    private IEnumerable<TruckTactics> Best() =>
        Tactics
            .Inventory.Where(card => card.PerkType != BattleEffecType.Speed)
            .OrderByDescending(card => card.GetPerkValue())
            .Take(Panel.TopSelectedTactics.Count);

    private bool OpenPacks()
    {
        // Having nothing to open is no failure, so the visit goes on.
        if (!Tactics.CanShowGetTacticsIndication())
            return true;
        var packs = Panel.GetMorePanel;
        if (!Tap(Panel.GetMoreButton))
            return false;
        Player.Read(Panel);

        BaseButton[] buttons = [packs.GetRewardPackButton, packs.GetLargePackButton, packs.GetSmallPackButton];
        // The buttons are asked anew in each round, in the order reward, large, small, as a pack
        // may use up what the next one needs. He stops when none can be pressed, or after eight
        // packs.
        for (int i = 0; i < MostPacksInAVisit; i++)
        {
            if (
                buttons.FirstOrDefault(button =>
                    button.Node.Active && button.CanPress && Player.WouldPress(button.Node)
                )
                is not { } pack
            )
                break;
            if (!Tap(pack) || !Accept(packs.RewardPanel))
                return false;
            Log.Note("opened a pack of tactics");
        }
        return Tap(packs.CloseButton);
    }

    private bool UpgradeAll()
    {
        if (!Panel.UpgradeAllButton.Interactable)
            return true;
        if (!Tap(Panel.UpgradeAllButton) || !Accept(Panel.UpgradePanel))
            return false;
        Log.Note("upgraded tactics");
        return true;
    }

    private bool Equip(TruckTactics card)
    {
        var cell = Panel.CellOf(card)!;
        if (!Finger.Reveal(cell.Node))
            return false;
        Finger.Wait(1); // the list glides on
        // Revealed a second time, since the gliding list may have carried the cell away.
        if (!Finger.Reveal(cell.Node) || !Tap(cell) || !Tap(Panel.SelectedTacticsPanel.EquipButton))
            return false;
        // The first slot whose card isn't among the best gives way: with A, B and C as the best
        // and A, X and C in the slots, X goes. One must exist, because Best is no longer than the
        // row of slots and this card has no slot yet.
        if (Panel.SwapPanel.IsInSwapState)
            Tap(Panel.TopSelectedTactics.First(slot => !Best().Contains(slot.CurrentTactics)));
        if (card.IsUsed)
            Log.Note("set a tactic");
        // The card itself says whether it worked, not the taps.
        return card.IsUsed;
    }

    /// <summary>
    /// Waits up to 20 seconds, twice Patience, until the rewards are all opened, and only then
    /// reads and accepts.
    /// </summary>
    private bool Accept<TView>(TruckTacticsRevealPanel<TView> reveal)
        where TView : TruckTacticsItemUIView
    {
        if (!Finger.Until(() => reveal.IsActivated && !reveal.IsOpeningRewards, 2 * Patience))
            return false;
        Player.Read(Panel);
        return Tap(reveal.AcceptButton);
    }

    /// <summary>
    /// False when the widget isn't seen within two seconds or the touch fails. The half second
    /// afterwards gives the panel time to answer.
    /// </summary>
    private bool Tap(Entity widget)
    {
        if (!Finger.Until(() => Finger.Sees(widget.Node), 2) || !Finger.Touch(widget.Node))
            return false;
        Finger.Wait(0.5);
        return true;
    }
}
