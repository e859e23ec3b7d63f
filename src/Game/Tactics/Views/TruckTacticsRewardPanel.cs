/*
 * Fills the reveal with the cards of a pack and lights up the legendary one only when all have
 * grown. SetRewards remembers its view, and FinishReveal uses it up.
 */
namespace Game;

/// <summary>What a pack held.</summary>
public sealed class TruckTacticsRewardPanel : TruckTacticsRevealPanel<TruckTacticsItemUIView>
{
    private TruckTacticsItemUIView? _currentLegendaryItem;

    public static void EnableLegendaryEffect(TruckTacticsItemUIView view, bool isOn) =>
        view.Node.Get<TruckTacticsUIItemLegendaryEffect>()?.EnableEffect(isOn);

    /// <summary>An empty entry is a roll that failed.</summary>
    public void SetRewards(
        IReadOnlyList<TruckTactics?> cards,
        TruckTactics? legendary,
        double previousPower,
        double powerGain
    )
    {
        BeginRewards(previousPower, powerGain);
        _currentLegendaryItem = null;
        foreach (var card in cards.OfType<TruckTactics>())
        {
            var view = AddView(card);
            // A pooled view may still be lit from an earlier pack.
            EnableLegendaryEffect(view, false);
            // Without a legendary card nothing matches, as empty entries are already left out.
            if (card == legendary)
                _currentLegendaryItem = view;
        }
    }

    protected override void FinishReveal()
    {
        base.FinishReveal();
        if (_currentLegendaryItem is not null)
            EnableLegendaryEffect(_currentLegendaryItem, true);
        // Forgotten once lit, so that opening the same rewards again does not light it from here.
        _currentLegendaryItem = null;
    }
}
