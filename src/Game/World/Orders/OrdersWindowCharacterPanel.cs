/*
 * Shows one of a few fixed states as three texts. Each public setter picks a set of localization
 * keys, and the keys are kept rather than the finished texts, so that the same state can be
 * written again when the localization controller calls back.
 */
using Engine;

namespace Game;

/// <summary>Somebody who says how things stand while there is nothing to choose.</summary>
public sealed class OrdersWindowCharacterPanel : Component
{
    /// <summary>
    /// Its strings are null until a state is chosen, although their type doesn't say so; Write
    /// relies on that.
    /// </summary>
    private (string Bubble, string Header, string Body) _keys;
    public required Label BubbleText { get; init; }
    public required Label HeaderText { get; init; }
    public required Label BodyText { get; init; }

    public void SetEmptyStateTexts() => Set("order.empty.head", "order.empty.head", "order.empty.body");

    public void SetOrderCooldownStateTexts() => Set("status.order2.description.SnO", "", "");

    public void SetOrderInProgressStateTexts() => Set("status.order3.SnO", "order.inwork.head", "order.inwork.body");

    /// <summary>The client has paid, and nobody else is served until his money is taken.</summary>
    public void SetOrderCompletedStateTexts() => Set("order.paid.bubble", "order.paid.head", "order.paid.body");

    protected override void OnCreated() => LocalizationController.LocalizeOnDataLoaded(Write);

    private void Set(string bubble, string header, string body)
    {
        // The bubble key alone stands for the whole state. A new state that shared its bubble with
        // another would be skipped when set right after it, so each needs its own.
        if (_keys.Bubble == bubble)
            return;
        _keys = (bubble, header, body);
        Write();
    }

    private void Write()
    {
        // The localization callback may come before any state is set, and then there is nothing to
        // translate.
        if (_keys.Bubble is null)
            return;
        BubbleText.Text = LocalizationController.Localize(_keys.Bubble);
        HeaderText.Text = LocalizationController.Localize(_keys.Header);
        BodyText.Text = LocalizationController.Localize(_keys.Body);
    }
}
