/*
 * Builds the rows of the statistics window and refreshes their figures. BuildLines is called from
 * Init: Place turns the buildings of the current town into lines and station slots, then the data
 * rows add closed lines and fill the slots of missing stations. UpdateLines later changes those
 * same objects in _lines, and Refresh hands them to the window. A line's Factory is its field, and
 * GridDatas holds its stations by grade.
 */
using Engine;

namespace Game;

// One production line for each kind of goods that the town makes, and a closed one for each that a later town will.
public sealed partial class StatisticController
{
    public const string SpritesPath = "Statistic/StatisticSprites";

    /// <summary>The first grade that a station makes.</summary>
    private const int FirstSlotGrade = 2;

    /// <summary>
    /// Serves two checks: Place admits buildings by their type of goods, while BuildLines admits
    /// data rows by id, so a station whose id isn't listed gets no held place.
    /// </summary>
    private static readonly Dictionary<string, ResourceType> ResTypeByFactoryId = new()
    {
        ["BaseField1"] = ResourceType.ResType1,
        ["BaseField2"] = ResourceType.ResType2,
        ["BaseField3"] = ResourceType.ResType3,
        ["BaseField4"] = ResourceType.ResType4,
        ["BaseLowStation1"] = ResourceType.ResType1,
        ["BaseLowStation2"] = ResourceType.ResType2,
        ["BaseLowStation3"] = ResourceType.ResType3,
    };

    private readonly List<StatisticLineData> _lines = [];

    private void BuildLines(StatsWindow window)
    {
        var sprites = Assets.Require<SpriteHolderbyId>(SpritesPath).Sprites;
        int town = Get<IPrestige>().CurrentPrestige;
        // Must come before the data rows, since LineOf then tells whether the town already has a
        // line for the goods.
        foreach (var building in _factories.GetCurrentProductionLinesInPrestige())
            Place(building, town, sprites);

        foreach (var row in _gameData.ProductionBuildingsData)
        {
            if (!ResTypeByFactoryId.TryGetValue(row.ID_factory, out var type))
                continue;

            // Two of the four cases need work: a field without a line becomes a closed line, and a
            // station with a line gets its place held. A field that has its line is done, and a
            // station without one has nowhere to go.
            bool isField = row.ID_factory.StartsWith("BaseField", StringComparison.Ordinal);
            var line = LineOf(type);
            if (isField && line is null)
                window.AddBlockedLine(
                    row.Prestige,
                    sprites[$"{type}.Header"].Sprite,
                    sprites[$"{type}.HeaderSecondary"].Sprite
                );
            else if (!isField && line is not null)
                HoldPlace(line, row, town);
        }
        window.Init(_lines, MoveToBuilding);
        window.InitUpdateLine();
    }

    private StatisticLineData? LineOf(ResourceType type) =>
        _lines.Find(line => line.Factory!.Resource.ResourceType == type);

    private void Place(BaseFactory building, int town, IReadOnlyDictionary<string, SpriteByIdHolder> sprites)
    {
        var type = building.Resource.ResourceType;
        if (!ResTypeByFactoryId.ContainsValue(type))
            return;

        var row = _gameData.ProductionBuildingsData[building.ID];
        var looks = Get<IBundleController>().GetResourceDataHolder(type);
        // The first building of its goods opens the line and is treated as its field from then on,
        // so the field must be listed before its stations.
        if (LineOf(type) is null)
        {
            _lines.Add(
                new()
                {
                    ID = building.ID,
                    Factory = building,
                    HeaderSprite = sprites[$"{type}.Header"].Sprite,
                    SecondaryHeader = sprites[$"{type}.HeaderSecondary"].Sprite,
                    ProductionSprite = sprites[building.ID].Sprite,
                    ProductionItemSprite = looks?.GetData(1)?.ResSprite,
                    IsBlocked = town < row.Prestige,
                    IsLocked = true,
                    OpenPrestige = row.Prestige,
                    PrevBuildingId = row.Prev,
                }
            );
        }
        // Grade 2 gives slot 0 and grade 3 slot 1; grade 1 gives -1 and ends here.
        int slot = building.Resource.Grade - FirstSlotGrade;
        if (slot is < 0 or >= StatisticLineData.Slots)
            return;

        LineOf(type)!.GridDatas[slot] = new()
        {
            Factory = building,
            Id = building.ID,
            HeaderLocId = building.ID,
            FactorySprite = sprites[building.ID].Sprite,
            ResOutItemSprite = looks?.GetData(building.Resource.Grade)?.ResSprite,
            IsBlocked = town < row.Prestige,
            OpenPrestige = row.Prestige,
            PrevBuildingId = row.Prev,
        };
    }

    /// <summary>Fills the place of a station that the line doesn't have in this town.</summary>
    private static void HoldPlace(StatisticLineData line, ProductionBuildings row, int town)
    {
        // Takes the first slot that is empty or already has this id. In the second case the
        // assignment below keeps the real station; if all slots are taken by others, the index is
        // -1 and nothing is added.
        int slot = Array.FindIndex(line.GridDatas, grid => grid is null || grid.Id == row.ID_factory);
        if (slot >= 0)
            line.GridDatas[slot] ??= new()
            {
                IsBlocked = town < row.Prestige,
                OpenPrestige = row.Prestige,
                PrevBuildingId = row.Prev,
            };
    }

    private void UpdateLines()
    {
        // Only bought buildings compete. With none, both results are null and no mark is set; with
        // just one, it is marked as highest and lowest alike.
        BaseFactory[] bought =
        [
            .. _factories.GetCurrentProductionLinesInPrestige().Where(building => building.IsPurchased),
        ];
        var highest = bought.MaxBy(_factories.GetActualIncomeWithMods); // of equals the first
        var lowest = bought.MinBy(_factories.GetActualIncomeWithMods);
        foreach (var line in _lines)
        {
            var field = line.Factory!;
            line.IsLocked = !field.IsPurchased && !field.IsUnlocked && !IsBought(line.PrevBuildingId);
            line.IsPurchsed = field.IsPurchased;
            line.Income = _factories.GetActualIncomeWithMods(field);
            line.ProductionSpeed = _factories.GetCurrentSpeed(field);
            line.GrowSpeed = _factories.GetFieldGrowthTime(field);
            line.IsHight = field == highest;
            line.IsLower = field == lowest;
            foreach (var grid in line.GridDatas)
            {
                // Held places have no Factory and keep the values they were built with.
                if (grid?.Factory is not { } station)
                    continue;

                grid.IsUnlock = station.IsPurchased || IsBought(grid.PrevBuildingId);
                grid.IsPurchsed = station.IsPurchased;
                grid.Income = _factories.GetActualIncomeWithMods(station);
                grid.ProductionSpeed = _factories.GetCurrentSpeed(station);
                grid.IsHight = station == highest;
                grid.IsLower = station == lowest;
            }
        }
    }

    private bool IsBought(string id) => _factories.GetFactoryByID(id) is { IsPurchased: true };
}
