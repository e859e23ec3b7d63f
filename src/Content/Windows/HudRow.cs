using Engine;
using Game;

namespace Content;

/// <summary>The rows and columns of the main screen.</summary>
public enum HudArea
{
    /// <summary>Along the lower edge, with names.</summary>
    Below,

    /// <summary>Upper left.</summary>
    ToBuy,

    /// <summary>Upper right; it stays during the Derby.</summary>
    ForVideos,

    /// <summary>Lower left.</summary>
    Ways,

    /// <summary>Lower right.</summary>
    AfterWork,
}

/// <summary>A round button of the main screen as it is drawn, for the view that its feature puts on it.</summary>
public sealed record RoundParts(Rect At, Button Button, Node Dot, Image Icon, Label Time);

/// <summary>A round button: where it stands, counted from the left or the top, its icon, and its view. One without a view is only seen in the gallery.</summary>
public sealed record HudRow(HudArea Area, int Place, string Icon, Topic Topic, Func<RoundParts, Component>? View = null)
{
    /// <summary>Of its node.</summary>
    public string Name { get; init; } = Icon;

    /// <summary>What it is called while the pointer rests on it, where no name stands below: the key of that text.</summary>
    public string Title { get; init; } = "";

    /// <summary>The key of what it answers while it is locked.</summary>
    public string Locked { get; init; } = "";

    /// <summary>It is hidden until its controller shows it.</summary>
    public bool StartsHidden { get; init; }

    /// <summary>Set for a side button that the boosters' holder prepares.</summary>
    public BoosterOffersType? Booster { get; init; }

    /// <summary>Set for a side button that the offers' holder prepares.</summary>
    public PurchaseAmountType? Offer { get; init; }
}
