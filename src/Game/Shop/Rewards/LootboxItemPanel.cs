/*
 * Shows a box reward for either kind of box. The Initialize for LootboxData sets count, icon and
 * localized name; the one for GarageLootboxData sets the count, exposes the data through its
 * property and leaves name and icon alone.
 */
using Engine;

namespace Game;

/// <summary>A box among an offer's rewards. A tap tells what it may hold.</summary>
public sealed class LootboxItemPanel : RewardItemPanel
{
    private LootboxData? _lootboxData;

    public Label? NameText { get; init; }
    public Image? Icon { get; init; }
    public required Button TooltipButton { get; init; }
    public required Button SelfButton { get; init; }
    public GarageLootboxData? GarageLootboxData { get; private set; }

    public void Initialize(int count, LootboxData lootboxData, SpriteHolderbyId? shopIcons)
    {
        ShowCount(count);
        _lootboxData = lootboxData;
        // Without shopIcons the icon keeps its sprite.
        if (shopIcons is not null)
            Icon?.Sprite = shopIcons.GetSprite(lootboxData.ID);
        Localize();
    }

    public void Initialize(int count, GarageLootboxData garageLootboxData)
    {
        ShowCount(count);
        GarageLootboxData = garageLootboxData;
        // Keeps a later Localize from writing the name of a box shown before.
        _lootboxData = null;
    }

    public void SetTooltipsCallbacks(Action? callback)
    {
        TooltipButton.SetOnlyListener(callback);
        SelfButton.SetOnlyListener(callback);
    }

    public override void Localize()
    {
        if (_lootboxData is not null)
            NameText?.Text = LocalizationController.Localize(_lootboxData.ID + ".name");
    }
}
