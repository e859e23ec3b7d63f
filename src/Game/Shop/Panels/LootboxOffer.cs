/*
 * Shows a box with its tooltip text and, for a box with a wait, either the countdown or the video
 * button. SetName stores the data and builds the text; it runs again on each showing and once the
 * localization is loaded. SetEndTime only stores the end, and Updatew must be called to turn it
 * into seconds for UpdateTime.
 */
using Engine;

namespace Game;

/// <summary>A box of managers' cards: for crystals, or now and then for a video.</summary>
public sealed class LootboxOffer : StackableOffer
{
    private GameTimestamp? _endTime;

    public required Countdown TimerPanel { get; init; }
    public required Label TooltipCardsText { get; init; }
    public required Button ToolTipButton { get; init; }
    public required Button SelfButton { get; init; }
    public required RewardAdButton AdButton { get; init; }
    public required Button FreeButton { get; init; }
    public required HardMoneyButton HardButton { get; init; }
    public LootboxData? LootboxData { get; private set; }

    /// <summary>A box that can't promises none.</summary>
    public Func<bool> CanHoldCards { private get; set; } = static () => true;
    public override string UseButtonTextPattern => UseButtonTextPatternImpl;

    public void SetEndTime(GameTimestamp? endTime) => _endTime = endTime;

    /// <summary>
    /// Null data changes nothing, so OnShown may call this before a box has been given.
    /// </summary>
    public void SetName(LootboxData? data)
    {
        if (data is null)
            return;

        LootboxData = data;
        SetName(LocalizationController.Localize(data.ID + ".name"));
        // An ID such as "SalesBox" takes the purple text and sprite 1, others the blue text and
        // sprite 0; case counts.
        bool isSales = data.ID.Contains("Sales", StringComparison.Ordinal);
        // Asked anew on every build, so the promise of cards can vanish while the panel lives.
        string cards = CanHoldCards()
            ? LocalizationController.Localize(
                isSales ? "desc.lootbox.purple" : "desc.lootbox.blue",
                data.MinCardsCount,
                data.MaxCardsCount,
                isSales ? "<sprite=1>" : "<sprite=0>"
            ) + "\n"
            : "";
        string currencies = LocalizationController.Localize(
            "desc.lootbox.currency",
            Enums.TMPSprite[Enums.TMPSpriteType.Soft0],
            Enums.TMPSprite[Enums.TMPSpriteType.LeadToken0]
        );
        TooltipCardsText.Text = $"{LocalizationController.Localize("contents.lootbox")}\n{cards}{currencies}";
    }

    /// <summary>
    /// At 0 or below the video button replaces the countdown, and clearing _endTime stops Updatew
    /// from polling.
    /// </summary>
    public void UpdateTime(long seconds)
    {
        TimerPanel.Node.Active = seconds > 0;
        AdButton.Node.Active = seconds <= 0;
        if (seconds > 0)
            TimerPanel.Set(seconds);
        else
            _endTime = null;
    }

    public void Updatew()
    {
        if (_endTime is not null)
            UpdateTime(GameTime.SecondsUntil(_endTime));
    }

    public void SetTooltipButtonsCallback(Action? callback)
    {
        ToolTipButton.SetOnlyListener(callback);
        SelfButton.SetOnlyListener(callback);
    }

    protected override void OnShown() => SetName(LootboxData);

    protected override void OnCreated()
    {
        LocalizationController.LocalizeOnDataLoaded(() => SetName(LootboxData));
        TimerPanel.Node.Active = false;
    }
}
