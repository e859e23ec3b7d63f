/*
 * Checks the game's tables for cars, drivers, managers and card boxes by handing conditions to
 * Must, along with the table, the row and a text that explains the rule. The code reads the tables
 * in _t and changes nothing in them. Must can return after a failed condition, so a missing row is
 * turned into an empty list, or the loop moves on to the next box. Managers flattens its tables
 * into one tuple shape so that Levels can apply the same rule to them. CardBoxes first tests a
 * box's shape, then its stages, then the managers it can give.
 */
namespace DataTool.Check;

public sealed partial class Rules
{
    private void Cars()
    {
        foreach (string car in new[] { "Field", "Delivery", "Station", "Water" })
        {
            // A missing row or missing LevelData becomes an empty list, so both checks below fail
            // with a readable text instead of a null reference.
            var parts = _t.MachineGearData.FirstOrDefault(row => row.EntityID == car)?.LevelData ?? [];
            Must(
                parts.Any(part => part is { Part: "Gear", Start: > 0, Upgrade: > 0 }),
                nameof(MachineGearData),
                car,
                "needs a part Gear that grows"
            );
            Must(
                parts.Any(part => part is { Part: "Hold", Start: >= 1, Upgrade: >= 1 }),
                nameof(MachineGearData),
                car,
                "needs a part Hold that starts at and grows by 1 or more, since fractions are cut off"
            );
        }
        // The four arrays share a base element type. The name in a report comes from the array's
        // runtime element type, so it can tell the tables apart, which nameof on the loop variable
        // could not. More than 10 means at least 11 grades, and the first may be free.
        foreach (
            var table in new DriverTrainingData[][]
            {
                _t.FieldDriverTrainingData,
                _t.DeliverDriverTrainingData,
                _t.StationDriverTrainingData,
                _t.WaterDriverTrainingData,
            }
        )
            Must(
                table.Length > 10
                    && CountsUp(table.Select(grade => grade.Number))
                    && table.Skip(1).All(grade => grade.Cost > 0),
                table.GetType().GetElementType()!.Name,
                "",
                "grades run from 1 to more than 10, each but the first with a price"
            );

        const string Tiers = nameof(ManagersTransportTiersData);
        // The smallest number of levels among the transport managers is the limit, so a level
        // asked for below exists for whichever of them is meant. With 20, 20, 15 and 20 levels,
        // top is 15. Min throws on an empty table.
        int top = _t.TransportationManagerData.Min(manager => manager.LevelData.Length);
        // Grades rise, so testing the first row is enough: if it starts above 10, no later row can
        // apply to grade 10 or below.
        Must(
            _t.ManagersTransportTiersData[0].UpgradeLevel > 10
                && Rises(_t.ManagersTransportTiersData.Select(row => (double)row.UpgradeLevel)),
            Tiers,
            "",
            "grades rise, and up to grade 10 nobody needs a manager"
        );
        foreach (var row in _t.ManagersTransportTiersData)
        {
            Must(
                Same(row.LevelData.Select(car => car.CarType), Enum.GetValues<CarType>()),
                Tiers,
                row.UpgradeLevel,
                "has one entry for each car type"
            );
            // The six columns are put in one array so that they share a range. 0 passes, as does
            // top itself; top + 1 fails.
            Must(
                row.LevelData.All(car =>
                    new[]
                    {
                        car.Prestige01,
                        car.Prestige02,
                        car.Prestige03,
                        car.Prestige04,
                        car.Prestige05,
                        car.Prestige06,
                    }.All(level => level >= 0 && level <= top)
                ),
                Tiers,
                row.UpgradeLevel,
                "asks for a manager level that doesn't exist"
            );
        }
        foreach (var car in Enum.GetValues<CarType>())
        {
            // A car type without a row gets an empty list, which fails the length test below.
            // Equal neighbouring prices pass, falling ones don't.
            var prices = _t.MachinesPurchasedData.FirstOrDefault(row => row.CarType == car)?.LevelData ?? [];
            Must(
                prices.Length > 1
                    && CountsUp(prices.Select(price => price.Number))
                    && NeverFalls(prices.Select(price => price.Cost)),
                nameof(MachinesPurchasedData),
                car,
                "numbers run from 1, and prices never fall"
            );
        }
        // The 24 places are shared by all rows together. Four rows of 6 entries fill them exactly,
        // so one more entry in any row fails unless another row gives one up.
        Must(
            _t.MachinesPurchasedData.Sum(row => row.LevelData.Length) <= 24,
            nameof(MachinesPurchasedData),
            "",
            "the hangar has 24 places"
        );
    }

    private void Managers()
    {
        // The expected ids are derived from BuildingIds, so BaseField1 needs BaseField1.Manager. A
        // new building therefore needs a manager row too.
        Must(
            Same(
                _t.ManufacturerManagerData.Select(manager => manager.ManagerID),
                BuildingIds.Select(id => id + ".Manager")
            ),
            nameof(ManufacturerManagerData),
            "",
            "there is one manager for each building, named after it"
        );
        Must(
            Same(
                _t.TransportationManagerData.Select(manager => manager.ManagerID),
                ["Field.Manager", "Delivery.Manager", "Station.Manager", "Water.Manager"]
            ),
            nameof(TransportationManagerData),
            "",
            "there are Field, Delivery, Station and Water"
        );
        // The list pattern matches only an array of exactly one element, so a second row fails as
        // well as a wrong id.
        Must(
            _t.StorageManagerData is [{ ManagerID: "Storage.Manager" }],
            nameof(StorageManagerData),
            "",
            "there is one row, Storage.Manager"
        );
        foreach (var manager in _t.ManufacturerManagerData)
            Levels(
                nameof(ManufacturerManagerData),
                manager.ManagerID,
                manager.LevelData.Select(level => (level.Level, level.CardCost, level.CoinCost))
            );
        Must(
            _t.ManufacturerManagerData.First(manager => manager.ManagerID == "BaseField1.Manager").LevelData[0]
                is { CardCost: 1, CoinCost: 0 },
            nameof(ManufacturerManagerData),
            "BaseField1.Manager",
            "level 1 costs one card and no points, since his lesson gives no more"
        );
        foreach (var manager in _t.TransportationManagerData)
        {
            // This table calls its costs CostCard and CostCoin, where the others have CardCost and
            // CoinCost. Levels sees only positions, so cards must come before points; swapped,
            // they would still compile and the wrong one could be 0.
            Levels(
                nameof(TransportationManagerData),
                manager.ManagerID,
                manager.LevelData.Select(level => (level.Level, level.CostCard, level.CostCoin))
            );
            Must(
                manager.LevelData.All(level => level.IncomeMod > 0),
                nameof(TransportationManagerData),
                manager.ManagerID,
                "without IncomeMod the cars would earn nothing"
            );
        }
        foreach (var manager in _t.StorageManagerData)
        {
            Levels(
                nameof(StorageManagerData),
                manager.ManagerID,
                manager.LevelData.Select(level => (level.Level, level.CardCost, level.CoinCost))
            );
            Must(
                manager.LevelData.All(level =>
                    level
                        is {
                            OrderSize: > 0,
                            OrderCooldownSeconds: > 0,
                            IncomeModifier: > 0,
                            ResourcePalletsAffected: >= 1 and <= 4
                        }
                ),
                nameof(StorageManagerData),
                manager.ManagerID,
                "every level needs the size, pause and income of its orders and a pallet from 1 to 4"
            );
        }
        foreach (var manager in _t.SalesManagerData)
        {
            Levels(
                nameof(SalesManagerData),
                manager.ManagerID,
                manager.LevelData.Select(level => (level.Level, level.CardCost, level.CoinCost))
            );
            // Only the part before the first dot counts, and its case matters. Orders relies on
            // this prefix when it looks for managers whose id starts with Time.
            Must(
                manager.ManagerID.Split('.')[0] is "Time" or "Product" or "Coins" or "Truckparts",
                nameof(SalesManagerData),
                manager.ManagerID,
                "begins with his effect: Time, Product, Coins or Truckparts"
            );
            Must(
                manager.AccessTier <= LastCity,
                nameof(SalesManagerData),
                manager.ManagerID,
                "comes in a city that doesn't exist"
            );
        }
        foreach (var manager in _t.VipManagerData)
        {
            Levels(
                nameof(VipManagerData),
                manager.ManagerID,
                manager.LevelData.Select(level => (level.Level, level.CardCost, level.CoinCost))
            );
            // Reads as "if Hard, then 60 on all levels"; managers of other types pass whatever
            // their Effect2 is.
            Must(
                manager.type != VipManagerType.Hard || manager.LevelData.All(level => level.Effect2 == 60),
                nameof(VipManagerData),
                manager.ManagerID,
                "Effect2 must be 60, as his text says once an hour"
            );
        }
        // The first building manager's number of levels is the ceiling for the whole loop below,
        // Storage.Manager included.
        int top = _t.ManufacturerManagerData[0].LevelData.Length;
        foreach (string id in BuildingIds.Append("Storage").Select(id => id + ".Manager"))
        {
            // Without a row the list is empty. The length test then reports it, while the check of
            // levels passes on an empty list, so the same gap isn't reported twice.
            var cities = _t.ManagerTierData.FirstOrDefault(row => row.ManagerID == id)?.LevelData ?? [];
            Must(
                CountsUp(cities.Select(city => city.Tier)) && cities.Length == LastCity,
                nameof(ManagerTierData),
                id,
                "has one entry for each city"
            );
            // The three comparisons form one chain, 1 <= Level1Tier <= Level2Tier <= top, so
            // Level1Tier needs no upper test of its own. With top 20, the pair 5 and 20 passes, 5
            // and 21 or 6 and 5 fail.
            Must(
                cities.All(city =>
                    city.Level1Tier >= 1 && city.Level2Tier >= city.Level1Tier && city.Level2Tier <= top
                ),
                nameof(ManagerTierData),
                id,
                "both levels exist and aren't 0, which would open all growth without a manager"
            );
        }
    }

    /// <summary>
    /// Holds the rule that manager tables have in common; what is special to one table stays in
    /// Managers. The sequence is walked up to three times, so callers must pass one that can be
    /// repeated, as a Select over an array can. Points may be 0, but cards may not.
    /// </summary>
    private void Levels(string table, string id, IEnumerable<(int Level, int Cards, int Points)> levels) =>
        Must(
            levels.Count() >= 3
                && CountsUp(levels.Select(level => level.Level))
                && levels.All(level => level is { Cards: >= 1, Points: >= 0 }),
            table,
            id,
            "three levels or more from 1, each for a card or more"
        );

    private void CardBoxes()
    {
        const string Table = nameof(LootboxData),
            Contents = nameof(LootboxContentsData);
        Must(
            Same(_t.LootboxData.Select(box => box.LootboxID), Enum.GetValues<LootboxesType>()),
            Table,
            "",
            "there are FreeLootbox, PremiumLootbox and SalesLootbox"
        );
        foreach (var box in _t.LootboxData)
        {
            // The steps below index the stages and take the smallest key, which throws on an empty
            // stage. A box that isn't whole is therefore reported once and then skipped.
            bool whole =
                box.LootChancePerStage.Count == 3
                && box.LootChancePerStage.All(stage => stage.Count > 0)
                && box.ManagerChancePerStage.Count == 3
                && box.ManagerChancePerStage.All(stage => stage.Count > 0);
            Must(whole, Table, box.ID, "has three stages, none of them empty");
            if (!whole)
                continue;
            // Range(0, 2) gives the indexes 0 and 1, that is stages 1 and 2, and one good stage is
            // enough. Its only key must be managerCard, and the smallest card count it can draw
            // must reach MinCardsCount: with a promise of 3, counts 3, 4 and 5 pass, but 2 and 5
            // fail.
            Must(
                Enumerable
                    .Range(0, 2)
                    .Any(stage =>
                        box.LootChancePerStage[stage].Keys.SequenceEqual(["managerCard"])
                        && box.ManagerChancePerStage[stage].Keys.Min() >= box.MinCardsCount
                    ),
                Table,
                box.ID,
                "stage 1 or 2 gives nothing but cards, as many as promised, or the third could be empty"
            );
            Must(
                box.LootChancePerStage.SelectMany(stage => stage.Keys)
                    .All(what => what is "managerCard" or "soft" or "managercoins" or "hard"),
                Table,
                box.ID,
                "holds something unknown"
            );
            // Without a row there is no pool to test, so the absence is reported and the remaining
            // checks are skipped for this box.
            var contents = _t.LootboxContentsData.FirstOrDefault(row => row.LootboxID == box.ID);
            Must(contents is not null, Contents, box.ID, "has no row");
            if (contents is null)
                continue;
            // The lower limit grows with WeightMod: at 5 a weight of 100 passes and 99 fails.
            // Raising WeightMod alone can therefore break a pool that was valid before.
            Must(
                contents.Pool.All(card => IsManager(card.PossibleContent) && card.Weight >= 20 * contents.WeightMod),
                Contents,
                box.ID,
                "names managers that exist, with weights of 20 x WeightMod or more, or they would fall below 0"
            );
            // Their windows list whom they hold.
            if (box.LootboxID == LootboxesType.FreeLootbox)
                Must(
                    Same(contents.Pool.Select(card => card.PossibleContent), WorkManagers),
                    Contents,
                    box.ID,
                    "holds all managers of buildings, cars and storage"
                );
            // PremiumLootbox matches neither this case nor the one above, so its pool has to pass
            // only the general check of ids and weights.
            if (box.LootboxID == LootboxesType.SalesLootbox)
                Must(
                    Same(
                        contents.Pool.Select(card => card.PossibleContent),
                        _t.SalesManagerData.Select(manager => manager.ManagerID)
                    ),
                    Contents,
                    box.ID,
                    "holds all sales managers"
                );
        }
    }
}
