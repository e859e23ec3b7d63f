/*
 * Builds the race screen's view of the equipped cards inside a place whose size the caller
 * chooses. An unlocked block with three card slots and a locked block with a text fill the same
 * place, and TruckTacticsOpenSection receives both. The unlocked one is active at first.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The three equipped cards on the race screen. It is one button, and fits the place that it is given.</summary>
internal static class TacticsSection
{
    private const float Margin = 14;

    public static TruckTacticsOpenSection Build(Rect at)
    {
        var open = Kit.Fill("Unlocked", at);
        // This image takes the taps for the button, as the face above it is set not to catch them.
        // The face can then sink while the tapped area stays put.
        open.Add(new Image());
        var body = Kit.Fill("Face", open);
        Kit.Surface(body, "Tab" + Topic.Garage).Catches = false;
        var name = Kit.Box("Name", body, Kit.Top, 0, 38, at.Width - 4 * Margin, 44);
        Kit.Text(name, TextStyle.Body, Colours.PlumRim, "title.tactics");
        float step = (at.Width - Margin) / TacticsWindow.Slots;
        // The tighter of width and height decides the scale. A place of 440 by 190 gives a step of
        // 142, leaving 128 by 153.6 for a card.
        float scale = Math.Min((step - Margin) / TacticsCard.Size.X, (at.Height - 2.6f * Margin) / TacticsCard.Size.Y);
        var button = Kit.Sinking(open.Add(new Button()), body);
        open.Add(new OpenTruckTacticsPanelButton());

        var locked = Kit.Fill("Locked", at);
        Kit.Surface(locked, "Trough");
        Kit.Icon(Kit.Box("Lock", locked, Kit.Left, 12, 0, 84, 84), "Icons/lock");
        locked.Active = false;
        return at.Add(
            new TruckTacticsOpenSection
            {
                EquippedItems = [.. Enumerable.Range(0, TacticsWindow.Slots).Select(Slot)],
                UnlockedBlock = open,
                LockedBlock = locked,
                Indication = Kit.Dot(body),
                LockedDesc = Kit.Text(Kit.Fill("Text", locked, 104, 16, 6, 6), TextStyle.Body),
                OpenButton = button,
            }
        );

        TruckTacticsItemUIView Slot(int number)
        {
            // Centres the row: with three slots the offsets are minus one step, zero and one step.
            float x = (number - (TacticsWindow.Slots - 1) / 2f) * step;
            var place = Kit.Box("Slot", body, Kit.Middle, x, 4, step, at.Height);
            var card = TacticsCard.In(place, scale, isPressed: false, showsCopies: false);
            card.Node.Add(new Image()); // a lesson points at it; the tap goes on to the button
            return card;
        }
    }
}
