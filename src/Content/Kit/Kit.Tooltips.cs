using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Explanations that open at a tap, and the lines of what a box may hold.</summary>
public static partial class Kit
{
    private static readonly Clip Unfold = new(
        "Unfold",
        0.18f,
        static (node, share) => node.LocalScale = new(0.7f + 0.3f * Ease.OutBack(share))
    );

    /// <summary>A round question mark; a tap opens a bubble above it, towards the side where there is room.</summary>
    public static TooltipButton Hint(Rect at, string key, float width = 560, float height = 150)
    {
        var button = IconButton(at, Paint.Lilac, "Icons/question", 10);
        // the bubble's place begins at the button's middle and turns over there near the right border
        var place = new Rect("Hint", at)
        {
            AnchorMin = Top,
            AnchorMax = Top,
            Pivot = Vector2.Zero,
            Offset = new(0, 26),
            Extra = new(width, height),
        };
        var bubble = new Rect("Bubble", place)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.One,
            Pivot = Vector2.Zero,
            Extra = Vector2.Zero,
            Offset = new(-70, 0),
        };
        Surface(bubble, "Plum");
        Icon(Box("Tail", bubble, BottomLeft, 46, -26, 48, 34), "Kit/TailDown", Colours.PlumRim);
        var text = Fill("Text", bubble, 44, 44, 16, 16);
        Text(text, TextStyle.Body, Colours.PlumRim, key);
        return place.Add(
            new TooltipButton
            {
                ActualButton = button,
                Animation = bubble.Add(new ClipPlayer { Default = Unfold }),
                TooltipContent = text,
            }
        );
    }

    /// <summary>A currency with its count, 150 x 170.</summary>
    public static TooltipCurrency TooltipCurrency(Rect at)
    {
        var icon = Tile(Box("Tile", at, Top, 0, 0, 124, 124), "Icons/coins");
        return at.Add(
            new TooltipCurrency
            {
                CurrencyIcon = icon,
                ChanceText = Text(Box("Count", at, Bottom, 0, 0, 150, 46), TextStyle.Heading, "", Align.Middle),
            }
        );
    }

    /// <summary>Something special, with a button that leads to more; 172 high.</summary>
    public static TooltipReward TooltipReward(Rect at)
    {
        var ground = Surface(at, "Row");
        var icon = Tile(Box("Tile", at, Left, 22, 3, 124, 124), "Icons/cards");
        return at.Add(
            new TooltipReward
            {
                RewardIcon = icon,
                RewardDescBgIcon = ground,
                RewardTitleText = Text(Band("Title", at, 18, 50, 170, 130), TextStyle.Heading),
                RewardDescriptionText = Text(Band("Text", at, 70, 84, 170, 130), TextStyle.Small),
                ToInfoButton = IconButton(Box("Info", at, Right, -22, 3, 92, 92), Paint.Lilac, "Icons/info", 10),
            }
        );
    }
}
