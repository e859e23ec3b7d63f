/*
 * Works through the managers in one visit to their window. Next names the cheapest card that can
 * be promoted or whose switch is wanted, Visit opens it, and Promote and Switch press until
 * nothing is left to do for that manager. The loop in TryDo then asks Next again, as each
 * promotion changes the points and perhaps the choice. A failed Visit ends the loop, or the same
 * card would come up again and again.
 */
using System.Globalization;
using Game;

namespace Bench;

/// <summary>Hires and promotes whoever has the cards and points, the cheapest first, and tries the storage's switch.</summary>
internal sealed class PromoteManagers(Player player) : Activity(player)
{
    /// <summary>
    /// Added to the number of managers the task asks for, so his points aren't tied to exactly that
    /// many.
    /// </summary>
    private const int Substitutes = 2;

    /// <summary>Who has points for so many promotions needn't save them.</summary>
    private const int Plenty = 4;

    private ManagerView[]? _cards;
    private bool _hasTriedSwitch;

    public override Priority Priority => Priority.Collect;

    public override bool TryDo()
    {
        if (
            ViewHolder.GetView<ManagersWindow>() is not { } collection
            || !Get<ITutorialController>().IsTutorialFinished(TutorialStep.Managers)
        )
            return false;
        // Gathered once and kept. Next and IsWorthThePoints read it without a null check, so this
        // has to run before either of them.
        _cards ??= [.. collection.Node.AllBelow<ManagerView>().Where(card => card.Manager is not null)];
        var button = ViewHolder.GetView<OpenManagersWindowButton>()!.Node;
        // Next is asked before the press, so he doesn't open the window when there is nothing to
        // do.
        if (Next() is null || !Finger.Press(button))
            return false;
        Finger.Wait(0.5);
        Player.Read(collection);
        while (collection.Activated && Next() is { } card && Visit(collection, card))
            Finger.Wait(0.3);
        Player.Close(collection);
        return true;
    }

    private bool CanPromote(IManager manager) =>
        manager is { CanUpgrade: true, IsMaxLevel: false }
        && manager.UpgradeCoinCost <= Get<IManagerPointCurrency>().MangerPointBalance
        && IsWorthThePoints(manager);

    /// <summary>While a task asks for so many managers of a level, his points go to those who are nearest to it.</summary>
    private bool IsWorthThePoints(IManager manager)
    {
        // Points are rationed only during such a task. Hiring, from level 0, is exempt, and so is
        // a cost he can pay four times over: at a cost of 50 that takes 200 points.
        if (
            Player.Adviser.Task is not { Main: PlayerTaskFactory.TrainManagers } task
            || manager.Level == 0
            || manager.UpgradeCoinCost * Plenty <= Get<IManagerPointCurrency>().MangerPointBalance
        )
            return true;
        // For a target of 3, the first five by level and then by cards qualify. Distinct keeps a
        // manager who is shown on two cards from taking two places.
        var nearest = _cards!
            .Select(card => card.Manager!)
            .Distinct()
            .OrderByDescending(one => one.Level)
            .ThenByDescending(one => one.CardsCollected)
            .Take((int)task.Target + Substitutes);
        // Whoever has reached the level asked for gets no more points, even if he is among the
        // nearest.
        return manager.Level < int.Parse(task.TargetObject, CultureInfo.InvariantCulture) && nearest.Contains(manager);
    }

    /// <summary>
    /// Before the first try, one whose automation is already on is wanted too. Switch then turns it
    /// off, finds it still wanted because it is off, and turns it on again.
    /// </summary>
    private bool WantsSwitch(IManager manager) =>
        manager is IAutomatingManager { CanBeAutomated: true } automating
        && (!_hasTriedSwitch || !automating.IsAutomated);

    private ManagerView? Next() =>
        _cards!
            .Where(card => CanPromote(card.Manager!) || WantsSwitch(card.Manager!))
            .MinBy(card => card.Manager!.UpgradeCoinCost);

    private bool Visit(ManagersWindow collection, ManagerView card)
    {
        var manager = card.Manager!;
        var window = ViewHolder.GetView<ManagerWindow>()!;
        // The tabs' values serve as indexes into the carousel's sections, so their order must
        // match.
        int tab = (int)(manager is ISalesManager or IVipManager ? TabsType.Sales : TabsType.Farm);
        if (collection.Carousel.Index != tab)
        {
            Finger.Press(collection.Carousel.Sections[tab].Btn.Node);
            Finger.Wait(0.6);
        }
        if (!Finger.Reveal(card.Node) || !Finger.Press(card.Node) || !window.Activated)
            return Fail(collection, $"The card of {manager.ID} did not open his window.");
        Finger.Wait(0.3);
        Player.Read(window);
        // If a promotion fails, the switch isn't tried, but the window is closed in either case.
        bool isDone = Promote(window, manager) && Switch(window, manager);
        Player.Close(window);
        return isDone;
    }

    private bool Promote(ManagerWindow window, IManager manager)
    {
        while (CanPromote(manager))
        {
            int level = manager.Level;
            // One press must bring exactly one level; the loop above then checks cards and points
            // again.
            if (!Finger.Press(window.UpdateBtn.Node) || manager.Level != level + 1)
                return Fail(window, $"{manager.ID} had cards and points and was not promoted.");
            Log.Note(level == 0 ? "hired a manager" : "promoted a manager");
        }
        return true;
    }

    private bool Switch(ManagerWindow window, IManager manager)
    {
        while (WantsSwitch(manager))
        {
            var automating = (IAutomatingManager)manager;
            bool wasOn = automating.IsAutomated;
            _hasTriedSwitch = true;
            if (!Finger.Press(window.AutomatedToggleAnimated.Node) || automating.IsAutomated == wasOn)
                return Fail(window, "The switch of automation did not switch.");
            Log.Note("switched automation");
        }
        return true;
    }

    private bool Fail(PanelBase window, string fault)
    {
        Player.BlameUnlessDisturbed(window, fault);
        return false;
    }
}
