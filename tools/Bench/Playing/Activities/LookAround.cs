/*
 * Opens one window per round, the one whose button he has left alone the longest, reads it,
 * presses a few harmless things in it and closes it. TryDo keeps the rounds apart with _nextRound
 * and remembers in _visited when each kind of button had its turn. Fiddle picks at random among
 * the buttons that pass its filters, and the small predicates below name those that must not be
 * pressed or would show nothing.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>Now and then he opens whatever he hasn't seen for a while.</summary>
internal sealed class LookAround(Player player) : Activity(player)
{
    private const double LookRound = 75;
    private const int MostFiddles = 3;

    /// <summary>
    /// Keyed by the button's type, so two buttons of one type share a turn. A type without an entry
    /// counts as 0 and so comes before those visited later.
    /// </summary>
    private readonly Dictionary<Type, double> _visited = [];
    private double _nextRound;

    public override Priority Priority => Priority.Leisure;

    public override bool TryDo()
    {
        if (Log.Time < _nextRound)
            return false;
        // Set before the search, so a round that finds no button also waits its 75 seconds.
        _nextRound = Log.Time + LookRound;
        var buttons = Scenes
            .Shown<BaseButton>()
            .Where(button =>
                button is OpenPanelButton or OpenSettingsButton
                && button is { CanPress: true, ActualButton.Enabled: true }
                && Finger.Sees(button.Node)
            );
        if (buttons.MinBy(button => _visited.GetValueOrDefault(button.GetType())) is not { } open)
            return false;
        // Noted before the press, so a button that turns out to be covered goes to the back of the
        // queue and can't hold up the others.
        _visited[open.GetType()] = Log.Time;
        if (!Finger.Press(open.Node))
            return true; // something came over it
        Finger.Wait(0.7);
        if (ViewHolder.CurrentPanel is not { } window)
            Player.BlameUnlessDisturbed(null, $"\"{Finger.Name(open.Node)}\" opened nothing.");
        else
        {
            Player.Read(window);
            Fiddle(window);
            // One of the presses in Fiddle may have closed it already.
            if (window.Activated)
                Player.Close(window);
        }
        return true;
    }

    /// <summary>Until their lesson, what leads to managers leads nowhere.</summary>
    private bool WaitsForManagers(Button button) =>
        !Get<ITutorialController>().IsTutorialFinished(TutorialStep.Managers)
        && (
            button.Node.GetAbove<ManagerView>() is not null
            || button.Node.GetAbove<CarManagementBar>()?.OpenManagerBtn == button
        );

    /// <summary>He keeps his secret until his first card.</summary>
    private static bool IsUnknownVip(Button button) =>
        button.Node.GetAbove<ManagerView>()?.Manager is { Level: 0, CardsCollected: 0 } and IVipManager;

    /// <summary>With nothing chosen it changes nothing, and otherwise it costs finds.</summary>
    private static bool IsMerge(PanelBase window, Button button) =>
        window is GarageWindow garage && garage.UpgradePanel.UpgradeButton.Node == button.Node;

    /// <summary>
    /// The tab that is already open would use up one of his few presses and show nothing new.
    /// </summary>
    private static bool IsShownTab(PanelBase window, Button button) =>
        window.Node.AllBelow<ScrollCarouselAnim>(false).Any(tabs => tabs.Sections[tabs.Index].Btn.Node == button.Node);

    /// <summary>Presses a few things that cost nothing, just to see what they do.</summary>
    private void Fiddle(PanelBase window)
    {
        // Each press can close the window or bring another over it, so both are asked again before
        // the next one.
        for (int i = 0; i < MostFiddles && window.Activated && ViewHolder.CurrentPanel == window; i++)
        {
            // Gathered anew each time, since a press can switch tabs or disable buttons. What
            // costs money is left out, and so is an order that is already chosen; a button with no
            // OrderButton on it passes that test.
            Button[] free =
            [
                .. window
                    .Node.AllBelow<Button>(false)
                    .Where(button =>
                        button.Interactable
                        && button != window.CloseButton
                        && button.Node.Get<BaseMoneyButton>() is null
                        && button.Node.GetAbove<OpenADCampaignButton>() is null // all that it changes is a timer or a hint
                        && button.Node.Get<OrderButton>() is not { Chosen.Active: true }
                        && Player.WouldPress(button.Node)
                        && !IsShownTab(window, button)
                        && !IsUnknownVip(button)
                        && !IsMerge(window, button)
                        && !WaitsForManagers(button)
                        && Finger.Sees(button.Node)
                    ),
            ];
            if (free.Length == 0)
                return;
            var chosen = free[Dice.Int(0, free.Length)];
            Finger.Press(chosen.Node);
            Finger.Wait(0.5);
        }
    }
}
