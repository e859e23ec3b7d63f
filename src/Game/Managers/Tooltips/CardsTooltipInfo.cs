using Engine;

namespace Game;

/// <summary>All that one line of a box can give, four in a row.</summary>
public abstract class CardsTooltipInfo : BaseTooltipPanel
{
    public const int RowWidth = 4;

    public required Image HeaderBg { get; init; }
    public required Label HeaderText { get; init; }
    public required Node Cards { get; init; }

    /// <summary>Makes the card of a picture in a frame; without a picture, an empty place.</summary>
    public required Func<Sprite?, Sprite, Template<Node>> Card { get; init; }

    public virtual void Init(TooltipSprites look, IReadOnlyList<Sprite?> cardSprites, string headerLocId, Action? close)
    {
        HeaderBg.Sprite = look.Card;
        HeaderText.Rim = look.Rim;
        foreach (var sprite in cardSprites)
            Card(sprite, look.Card).Make(Cards);
        Follow(HeaderText, headerLocId);
        SetCloseButtonCallback(close);
    }
}

/// <summary>Lists managers' cards; its last row is filled up with empty places.</summary>
public sealed class ManagersTooltipInfo : CardsTooltipInfo
{
    public override void Init(
        TooltipSprites look,
        IReadOnlyList<Sprite?> cardSprites,
        string headerLocId,
        Action? close
    )
    {
        int missing = (RowWidth - cardSprites.Count % RowWidth) % RowWidth;
        base.Init(look, [.. cardSprites, .. new Sprite?[missing]], headerLocId, close);
    }
}

public sealed class GarageItemsTooltipInfo : CardsTooltipInfo;
