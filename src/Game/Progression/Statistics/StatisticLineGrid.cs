/*
 * Turns one slot's data into what the player sees of a station: a locked face, a face that offers
 * the building, or a face with its figures. Init or BlockedInit comes first; from then on
 * UpdateData replaces the kept data and redraws pictures and texts. The marks for highest and
 * lowest income are set apart, by UpdateHaightLowest, so a call to UpdateData alone leaves them as
 * they were.
 */
using Engine;
using static Game.LocalizationController;

namespace Game;

/// <summary>Shows a station's slot: what it earns, that it can be built, or what has to come first.</summary>
public sealed class StatisticLineGrid : Component
{
    private StatisticGridData? _data;

    public required Label Header { get; init; }
    public required Label UnlockDesc { get; init; }
    public required Label IncomeTxt { get; init; }
    public required Label ProductionSpeedTxt { get; init; }
    public required Image GridImage { get; init; }
    public required Image HeadersImage { get; init; }
    public required Image ProductionItemImage { get; init; }
    public required Node LockedImg { get; init; }
    public required Node HightIncome { get; init; }
    public required Node LowestIncome { get; init; }
    public required Node CanPurchase { get; init; }
    public required Node Locked { get; init; }
    public required Node Opened { get; init; }
    public required Button MoveToBtn { get; init; }

    public void Init(StatisticGridData? data, Sprite? secondaryHeader, Action<string> action)
    {
        // Reads _data at the click, not the data passed in, so a slot that unlocks after Init
        // starts to respond without a new handler.
        MoveToBtn.Clicked.Add(() =>
        {
            if (_data is { IsUnlock: true })
                action(_data.Id);
        });
        HeadersImage.Sprite = secondaryHeader ?? HeadersImage.Sprite;
        UpdateData(data);
    }

    public void BlockedInit(Sprite? spriteGradeHeader)
    {
        HeadersImage.Sprite = spriteGradeHeader ?? HeadersImage.Sprite;
        UpdateData(null);
        UpdateHaightLowest(null);
    }

    public void UpdateData(StatisticGridData? data)
    {
        _data = data;
        // Just one of the three faces is on. A slot unlocked but not bought gives CanPurchase; a
        // null, blocked or still locked one gives Locked.
        bool isOpen = data is { IsBlocked: false, IsUnlock: true };
        Locked.Active = !isOpen;
        CanPurchase.Active = isOpen && !data!.IsPurchsed;
        Opened.Active = isOpen && data!.IsPurchsed;
        GridImage.Sprite = data is { IsBlocked: false } ? data.FactorySprite : null;
        GridImage.Grey = !Opened.Active;
        LockedImg.Active = GridImage.Sprite is null;
        ProductionItemImage.Sprite = data?.ResOutItemSprite;
        UpdateTexts();
    }

    public void UpdateHaightLowest(StatisticGridData? data)
    {
        HightIncome.Active = data is { IsHight: true };
        // Highest wins: a slot flagged both ways shows only that mark.
        LowestIncome.Active = data is { IsLower: true, IsHight: false };
    }

    protected override void OnCreated() => LocalizeOnDataLoaded(UpdateTexts);

    /// <summary>
    /// Has to cope with an empty slot, since it is registered with localization before Init has
    /// given any data.
    /// </summary>
    private void UpdateTexts()
    {
        Header.Text = _data is null or { HeaderLocId: StatisticGridData.Unknown }
            ? StatisticGridData.Unknown
            : Localize(_data.HeaderLocId);
        UnlockDesc.Text = _data switch
        {
            { IsBlocked: true } => Localize("stats.line.unlocks", Localize("prestige.name." + _data.OpenPrestige)),
            { IsUnlock: false } => Localize("stats.line.head.build", Localize(_data.PrevBuildingId)),
            _ => _data?.UnlockLocId ?? StatisticGridData.Unknown,
        };
        // An empty slot leaves both figures as they are; its Opened face is off.
        if (_data is null)
            return;

        IncomeTxt.Text =
            Enums.TMPSprite[Enums.TMPSpriteType.Soft0]
            + Utils.ShortString(_data.Income)
            + StatsWindow.Per("longminutes");
        ProductionSpeedTxt.Text = Localize("timing.sec", Utils.ShortString(_data.ProductionSpeed));
    }
}
