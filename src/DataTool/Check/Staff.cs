/*
 * Checks cars with their drivers, then managers and the card boxes that hold managers. Cars goes
 * through gear, training, purchase and manager-tier tables; Managers first fixes which managers
 * exist, then their levels, then what the cities ask of them, and last what the boxes can give.
 * Ids tie it together: a building's manager is the building id plus ".Manager", and the boxes are
 * compared with the same manager tables. Conditions go to Must, but some Min, First and index
 * reads throw when their rows are absent.
 */
using Game;

static partial class Test
{
    public static void Cars(Tables t)
    {
        foreach (string id in new[] { "Field", "Delivery", "Station", "Water" })
        {
            // A missing row becomes an empty list, so it fails the test below instead of throwing.
            var g = t.MachineGearData.FirstOrDefault(m => m.EntityID == id)?.LevelData ?? [];
            Must(g.Any(p => p.Part == "Gear" && p.Start > 0 && p.Upgrade > 0) && g.Any(p => p.Part == "Hold" && p.Start >= 1 && p.Upgrade >= 1), "MachineGearData " + id + ": parts Gear and Hold; Hold starts at 1 or more and grows by 1 or more, fractions are cut off");
        }
        // The four tables have row types of their own, so their grade numbers are pulled out first
        // and one test serves them all.
        int[][] grades = [[.. t.FieldDriverTrainingData.Select(r => r.Number)], [.. t.DeliverDriverTrainingData.Select(r => r.Number)], [.. t.StationDriverTrainingData.Select(r => r.Number)], [.. t.WaterDriverTrainingData.Select(r => r.Number)]];
        Must(grades.All(g => Counts(g) && g.Length > 10), "training tables: grades from 1 without gaps, more than 10");
        // The first row is left out because grade 1 is where a driver starts and may cost 0.
        Must(t.FieldDriverTrainingData.Skip(1).All(r => r.FieldCost > 0) && t.DeliverDriverTrainingData.Skip(1).All(r => r.DelCost > 0) && t.StationDriverTrainingData.Skip(1).All(r => r.StationCost > 0) && t.WaterDriverTrainingData.Skip(1).All(r => r.WaterCost > 0), "training tables: every grade above 1 has a price");
        // Goes by the enum, so a new car type fails until it has its prices and its entry in each
        // manager tier.
        foreach (var c in Enum.GetValues<CarType>())
        {
            var rows = t.MachinesPurchasedData.FirstOrDefault(m => m.CarType == c)?.LevelData ?? [];
            // Equal neighbouring prices pass, a lower one fails: 0, 300, 300 is allowed, 0, 300,
            // 200 is not.
            Must(rows.Length > 1 && Counts(rows.Select(r => r.Number)) && NeverFalls(rows.Select(r => r.Cost)), "MachinesPurchasedData " + c + ": rows from 1 without gaps, prices not falling; free cars count as bought");
            Must(t.ManagersTransportTiersData.All(r => r.LevelData.Count(l => l.CarType == c) == 1), "ManagersTransportTiersData: one entry for each car type, " + c);
        }
        // The manager with the fewest levels sets the limit, so that each car's manager can reach
        // what is asked. With levels of 10, 10, 12 and 10, a tier may ask for 0 to 10.
        int top = t.TransportationManagerData.Min(m => m.LevelData.Length);
        Must(t.ManagersTransportTiersData.SelectMany(r => r.LevelData).All(l => new[] { l.Prestige01, l.Prestige02, l.Prestige03, l.Prestige04, l.Prestige05, l.Prestige06 }.All(x => x >= 0 && x <= top)), "ManagersTransportTiersData: asks for a manager level that does not exist");
        // Equal grades fail too, and the first must be 11 or more.
        Must(Rises(t.ManagersTransportTiersData.Select(r => (double)r.UpgradeLevel)) && t.ManagersTransportTiersData[0].UpgradeLevel > 10, "ManagersTransportTiersData: grades rise; up to grade 10 nobody needs a manager");
    }

    public static void Managers(Tables t)
    {
        string[] buildings = [.. t.FieldData.Select(f => f.FieldId), .. t.StationData.Select(s => s.StationId)];
        Must(Same(t.ManufacturerManagerData.Select(m => m.ManagerID), buildings.Select(b => b + ".Manager")), "ManufacturerManagerData: one manager for each building, named after it");
        Must(Same(t.TransportationManagerData.Select(m => m.ManagerID), ["Field.Manager", "Delivery.Manager", "Station.Manager", "Water.Manager"]), "TransportationManagerData: Field, Delivery, Station, Water");
        Must(t.StorageManagerData is [{ ManagerID: "Storage.Manager" }], "StorageManagerData: one row, Storage.Manager");
        // The level tables name their costs differently (CardCost here, CostCard there), so
        // callers pass plain tuples. Fewer than three levels, a level without a card or negative
        // points fail.
        void Levels(string id, IEnumerable<(int level, int cards, int points)> rows) => Must(Counts(rows.Select(r => r.level)) && rows.Count() >= 3 && rows.All(r => r.cards >= 1 && r.points >= 0), id + ": levels from 1 without gaps, each costs a card or more");
        foreach (var m in t.ManufacturerManagerData) Levels(m.ManagerID, m.LevelData.Select(l => (l.Level, l.CardCost, l.CoinCost)));
        foreach (var m in t.TransportationManagerData) { Levels(m.ManagerID, m.LevelData.Select(l => (l.Level, l.CostCard, l.CostCoin))); Must(m.LevelData.All(l => l.IncomeMod > 0), m.ManagerID + ": IncomeMod missing, the cars would earn nothing"); }
        // A level that leaves one of these fields at 0 fails, even when the other levels are
        // filled.
        foreach (var m in t.StorageManagerData) { Levels(m.ManagerID, m.LevelData.Select(l => (l.Level, l.CardCost, l.CoinCost))); Must(m.LevelData.All(l => l.OrderSize > 0 && l.OrderCooldownSeconds > 0 && l.IncomeModifier > 0 && l.ResourcePalletsAffected is >= 1 and <= 4), m.ManagerID + ": every level needs order size, pause, income and a pallet from 1 to 4"); }
        // The text before the first dot decides the effect, so it can't be renamed freely.
        // AccessTier may go up to the number of rows less one: 6 with seven rows, as the first is
        // no city.
        foreach (var m in t.SalesManagerData) { Levels(m.ManagerID, m.LevelData.Select(l => (l.Level, l.CardCost, l.CoinCost))); Must(OneOf(m.ManagerID.Split('.')[0], "Time Product Coins Truckparts") && m.AccessTier <= t.PrestigeData.Length - 1, m.ManagerID + ": its first word is its effect: Time, Product, Coins or Truckparts; its city exists"); }
        // Only the Hard type is held to 60; other VIP managers may use Effect2 as they like.
        foreach (var m in t.VipManagerData) { Levels(m.ManagerID, m.LevelData.Select(l => (l.Level, l.CardCost, l.CoinCost))); Must(m.type != VipManagerType.Hard || m.LevelData.All(l => l.Effect2 == 60), m.ManagerID + ": Effect2 60, the text says once an hour"); }
        Must(t.ManufacturerManagerData.First(m => m.ManagerID == "BaseField1.Manager").LevelData[0] is { CardCost: 1, CoinCost: 0 }, "BaseField1.Manager: level 1 costs one card and no points, the lesson gives no more");
        // Storage is added to the building ids so that Storage.Manager goes through the same test.
        foreach (string id in buildings.Append("Storage").Select(b => b + ".Manager"))
        {
            // top is the level count of the first building manager, and it serves as the limit for
            // all ids in this loop.
            var rows = t.ManagerTierData.FirstOrDefault(m => m.ManagerID == id)?.LevelData ?? []; int top = t.ManufacturerManagerData[0].LevelData.Length;
            Must(Counts(rows.Select(r => r.Tier)) && rows.Length == t.PrestigeData.Length - 1, "ManagerTierData " + id + ": one entry for each city");
            // The second level may equal the first but not be lower: 2 and 2 passes, 3 and 2
            // fails.
            Must(rows.All(r => r.Level1Tier >= 1 && r.Level2Tier >= r.Level1Tier && r.Level2Tier <= top), "ManagerTierData " + id + ": both levels exist and are not 0, which would open all growth without a manager");
        }
        var q = t.BasicGameData[0].ManagerQuest;
        Must(new[] { q.StorageManagerReq, q.FieldManagerReq, q.WaterManagerReq, q.DeliveryManagerReq, q.StationManagerReq }.All(x => x > 0), "ManagerQuest: every count above 0");

        // The managers of buildings, cars and storage together; below they must match the contents
        // of FreeLootbox.
        string[] rare = [.. t.ManufacturerManagerData.Select(m => m.ManagerID), .. t.TransportationManagerData.Select(m => m.ManagerID), .. t.StorageManagerData.Select(m => m.ManagerID)];
        Must(Same(t.LootboxData.Select(l => l.LootboxID), Enum.GetValues<LootboxesType>()), "LootboxData: FreeLootbox, PremiumLootbox, SalesLootbox");
        foreach (var l in t.LootboxData)
        {
            // The tests that follow read stages by index and take the smallest key of a stage,
            // which needs three stages that are not empty.
            Must(l.LootChancePerStage.Count == 3 && l.ManagerChancePerStage.Count == 3 && l.LootChancePerStage.All(s => s.Count > 0) && l.ManagerChancePerStage.All(s => s.Count > 0), l.LootboxID + ": three stages, none empty");
            // Looks at the first two stages only. One of them must hold managerCard and nothing
            // else, so that its draw is sure to be cards, and its smallest card count must reach
            // MinCardsCount: with 3 promised, counts of 3 and 5 pass, 2 and 5 fail.
            Must(Enumerable.Range(0, 2).Any(s => l.LootChancePerStage[s].Keys.SequenceEqual(["managerCard"]) && l.ManagerChancePerStage[s].Keys.Min() >= l.MinCardsCount), l.LootboxID + ": stage 1 or 2 always gives cards, as many as promised, or the third turns empty");
            Must(l.LootChancePerStage.SelectMany(s => s.Keys).All(k => OneOf(k, "managerCard soft managercoins hard")), l.LootboxID + ": unknown content");
            var pool = t.LootboxContentsData.FirstOrDefault(c => c.LootboxID == l.LootboxID.ToString());
            // The least weight grows with WeightMod: at 2 each manager needs 40 or more. A box
            // without contents fails here as well.
            Must(pool != null && pool.Pool.All(p => ManagerIds(t).Contains(p.PossibleContent) && p.Weight >= 20 * pool.WeightMod), l.LootboxID + ": contents with known managers, weight at least 20 x WeightMod, or a weight falls below 0");
            // PremiumLootbox is left out, so its mix of managers is free. The null test keeps a
            // missing pool from throwing here, since the line above has already tested for it.
            if (pool != null && l.LootboxID != LootboxesType.PremiumLootbox) Must(Same(pool.Pool.Select(p => p.PossibleContent), l.LootboxID == LootboxesType.FreeLootbox ? rare : t.SalesManagerData.Select(m => m.ManagerID)), l.LootboxID + ": its window lists " + (l.LootboxID == LootboxesType.FreeLootbox ? "the building, car and storage managers" : "the sales managers"));
        }
    }
}
