using Engine;
using Game;

namespace Content;

/// <summary>What offers are made of.</summary>
public static partial class Kit
{
    /// <summary>
    /// A price in money; give it its offer by SetOfferId. A clock turns on it until the store has answered: in the
    /// gallery, SampleStore.Open does that.
    /// </summary>
    public static RealMoneyButton RealPrice(Rect at)
    {
        var button = Button(at, Paint.Yellow);
        var loading = Box("Loading", button.Face!.Node, Middle, 0, 4, 64, 64);
        Icon(loading, "Icons/clockYellow");
        loading.Add(new Turning());
        return at.Add(new RealMoneyButton { MoneyText = button.Caption, LoadingIcon = loading });
    }

    /// <summary>The wait for a gift, hidden until its view shows it.</summary>
    public static Countdown Countdown(Rect at, string sign = "<sprite=0>")
    {
        at.Active = false;
        var text = Value(at);
        text.Icons = "timer";
        return at.Add(new Countdown { Text = text, Sign = sign + " " });
    }

    /// <summary>Time that runs out, with room for a few words before it.</summary>
    public static SimpleTimer Deadline(Rect at) => at.Add(new SimpleTimer { TimeText = Value(at) });

    /// <summary>A coloured card with rays, on which an offer shows its one large picture.</summary>
    public static Rect Showcase(Rect at, Rarity rarity, System.Numerics.Vector2 side, float x = 0, float y = 0)
    {
        Surface(at, "Card" + rarity);
        var inside = Fill("Light", at, 10, 10, 6, 12);
        inside.Add(new Mask());
        Icon(
            new Rect("Rays", inside)
            {
                AnchorMin = side,
                AnchorMax = side,
                Offset = new(x, y),
                Extra = new(900),
            },
            "Kit/Rays",
            0xFFFFFF,
            0.3f
        );
        Icon(
            new Rect("Halo", inside)
            {
                AnchorMin = side,
                AnchorMax = side,
                Offset = new(x, y),
                Extra = new(520),
            },
            "Kit/Halo",
            0xFFFFFF,
            0.55f
        );
        return at;
    }

    /// <summary>A reward on paper, about 160 x 176. Its count goes into the label.</summary>
    public static Label RewardTile(Rect at, string sprite)
    {
        Surface(at, "Tile");
        float side = Math.Min(at.Width, at.Height - 44) - 8;
        Icon(Box("Icon", at, Top, 0, -6, side, side), sprite);
        return Amount(Box("Amount", at, Bottom, 0, 6, at.Width - 8, 50), TextStyle.Number);
    }

    /// <summary>What the shop asks for the same goods one by one, and above it the words that say so.</summary>
    public static Label OldPrice(Rect at)
    {
        Text(Box("Where", at, TopRight, 0, 44, 260, 44), TextStyle.Small, "offer.apart", Align.Right);
        var price = Text(at, TextStyle.Heading, "", Align.Right);
        price.Colour = Colour.Hex(Colours.Note);
        return price;
    }
}
