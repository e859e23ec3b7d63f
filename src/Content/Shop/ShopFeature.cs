using Engine;
using Game;

namespace Content;

/// <summary>The shop and its own offers.</summary>
internal sealed class ShopFeature : Feature
{
    public override IEnumerable<HudRow> Buttons =>
        [new(HudArea.Below, 5, "shop", Topic.Shop), new(HudArea.ToBuy, 4, "PremiumLootbox", Topic.Shop)];

    public override IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [("Windows/Shop", typeof(Template<ShopWindow>))];

    public override void Add()
    {
        ShopWindows.Add();
    }
}
