/*
 * Puts four states of the delivery window into the gallery. Each entry goes through Open, which
 * reads the game's tables and then feeds a real window step by step: sprites and info panel first,
 * then the cards of chances, the figures of the level, and last the cases from the sample store.
 */
using Engine;
using Game;

namespace Content;

/// <summary>The special delivery in the gallery, filled from the real tables.</summary>
internal static class DeliverySamples
{
    public static void Add()
    {
        Gallery.Add("Windows/Delivery", (screen, _) => Open(screen, level: 3, opened: 2));
        Gallery.Add("Windows/DeliveryReady", (screen, _) => Open(screen, level: 1, opened: 6));
        Gallery.Add(
            "Windows/DeliveryChances",
            (screen, _) => Open(screen, level: 3, opened: 0).SetInfoPanelActive(true)
        );
        Gallery.Add(
            "Windows/DeliveryChancesLast",
            (screen, _) => Open(screen, level: 20, opened: 0).SetInfoPanelActive(true)
        );
    }

    private static SpecialDeliveryWindow Open(Rect screen, int level, int opened)
    {
        var data = GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<SpecialDeliveryDataContainer>();
        var chances = SpecialDeliveryController.MapChances(data.SpecialDeliveryPoolData);
        // The level picks its row directly, so a sample may only name a level that the table has.
        var row = data.SpecialDeliveryLevelData[level];
        var window = MainWindow.Open<SpecialDeliveryWindow>(DeliveryWindow.Path, screen);
        HardMoneyButton.OnHardCurrencyChanged(1000);
        window.InitWindow(Assets.Require<SpriteHolderbyId>(SpecialDeliveryController.SpritesPath));
        // A level without an entry in the chances yields the default value here instead of an
        // exception.
        window.InitInfoPanel(() => level, chances.GetValueOrDefault, chances.Count);
        foreach (var entry in data.SpecialDeliveryPoolData)
            window.AddInfoCard(entry);
        window.UpdateSoftInfoCards(128_400);
        window.UpdateLevel(level);
        window.UpdateOpenCasesCount(opened, row.MaxOpen);
        window.SetNextLevelRewardInfo(row.RewardType, row.RewardValue);
        window.UpdateTimer(49_330);
        var offers = SampleStore.Open().Catalogue.Offers.Where(offer => offer.AmountType == PurchaseAmountType.Case);
        foreach (var (index, offer) in offers.Index())
        {
            var sample = new SpecialDeliveryCaseOffer(offer.ItemID, offer.PriceType, (int)offer.Price);
            // The last cases count as used: with six views and two opened these are indexes 4 and
            // 5; with six opened it is all of them, with none opened no case.
            sample.SetIsUsed(index >= window.CaseViews.Count - opened);
            window.AddCaseView(sample, _ => false);
        }

        return window;
    }
}
