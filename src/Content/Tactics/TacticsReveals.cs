/*
 * Builds the full-screen reveals of cards, and the dimming layer that the info popups use too.
 * Pack and Upgrades share one layout from Build and differ in title, card template and the
 * component that takes the parts. Each call makes new nodes, hidden until the layer is activated.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Cards on a darkened screen: those of a pack, and those that were upgraded.</summary>
internal static class TacticsReveals
{
    private const float Width = 940;

    /// <summary>
    /// Carries the pieces from Build to its two callers, since their panel classes differ though
    /// the layout is the same.
    /// </summary>
    private sealed record Parts(Rect Root, Button Self, Button Accept, TacticsCardSpread Spread, Label Power);

    public static TruckTacticsRewardPanel Pack(Rect parent)
    {
        var parts = Build(parent, "Pack", "pack.title.tactics");
        return parts.Root.Add(
            new TruckTacticsRewardPanel
            {
                SelfButton = parts.Self,
                AcceptButton = parts.Accept,
                RewardsHolder = parts.Spread,
                CardTemplate = new(TacticsCard.Revealed),
                PowerText = parts.Power,
            }
        );
    }

    public static TruckTacticsUpgradePanel Upgrades(Rect parent)
    {
        var parts = Build(parent, "Upgrades", "upgraded.tactics");
        return parts.Root.Add(
            new TruckTacticsUpgradePanel
            {
                SelfButton = parts.Self,
                AcceptButton = parts.Accept,
                RewardsHolder = parts.Spread,
                CardTemplate = new(TacticsCard.Upgraded),
                PowerText = parts.Power,
            }
        );
    }

    /// <summary>A hidden layer over a window that darkens the whole screen, however wide, and takes its taps.</summary>
    public static Rect Layer(string name, Rect parent, float darkness)
    {
        // Negative insets push the dimmer 3000 past each edge, while the layer itself keeps the
        // parent's size, so whatever is centred in it stays centred on the window.
        const float beyond = -3000;
        var layer = Kit.Fill(name, parent);
        layer.Active = false;
        Kit.Surface(Kit.Fill("Dimmer", layer, beyond, beyond, beyond, beyond), "Plate", Colours.Night, darkness);
        return layer;
    }

    private static Parts Build(Rect parent, string name, string titleKey)
    {
        var root = Layer(name, parent, darkness: 1);
        Kit.Icon(
            Kit.Box("Light", root, Kit.Middle, 0, 60, 1700, 1700),
            "Kit/Halo",
            Colours.Of(Topic.Garage).Face,
            0.7f
        );
        // The column has no height of its own; its Flow fits itself to the rows, so the group
        // stays about the middle as the spread grows.
        var column = Kit.Box("Column", root, Kit.Middle, 0, 0, Width, 0);
        column.Add(
            new Flow
            {
                Gap = new(18),
                Align = Align.Middle,
                Fits = true,
            }
        );
        Kit.Text(Row("Title", Width, 90), TextStyle.Reward, titleKey);
        // Height starts at 0 because the number of cards is not known yet; the TacticsCardSpread
        // put on this row gets the grid that holds them.
        var place = Row("Spread", Width, 0);
        var grid = Kit.Box("Cards", place, Kit.Middle, 0, -8, Width, 0)
            .Add(
                new Flow
                {
                    Cell = TacticsCard.Size,
                    Gap = new(22, 16),
                    Align = Align.Middle,
                }
            );
        var power = Kit.Counter(Row("Power", 480, 84), "Icons/power");
        // The counter's background must not catch taps, so that they reach the button on the whole
        // layer.
        power.Node.Parent!.Get<Image>()!.Catches = false;
        var accept = Kit.Button(Row("Accept", 420, 120), Paint.Green, "accept.tactics");
        return new(root, root.Add(new Button()), accept, place.Add(new TacticsCardSpread { Grid = grid }), power);

        Rect Row(string row, float width, float height) => Kit.Box(row, column, Kit.Middle, 0, 0, width, height);
    }
}
