/*
 * Puts one bonus at a time to use and checks that the game value it is meant for changes by the
 * right amount. A table pairs each bonus kind with a function that reads the value and one that
 * derives the expected value from the reading without the bonus. For each row the test reads, puts
 * a find from FindWithOneOf in use, reads again and takes the find out. All rows share one running
 * shop, so a reader must give the same result twice if nothing but the bonus changes.
 */
using Content;
using Engine;
using Game;
using Xunit;
using static Game.Enums;
using static Game.Enums.GarageItemBonusType;

namespace Tests.Garage;

/// <summary>Every kind of bonus, from a find in use to the number that it is meant to change.</summary>
public sealed class GarageReadersTests : ShopTest
{
    public GarageReadersTests()
        : base(static () => All.AddTaught(5)) => ClearScreen();

    private GarageController Garage => (GarageController)Get<IGarageController>();
    private CarsController Cars => (CarsController)Get<ICarsController>();

    [Fact]
    public void EachBonusArrivesAtItsReader()
    {
        ((StorageController)Get<IStorageController>()).AddProductPackMax("OrderStock");
        Game.Run(3);
        (GarageItemBonusType Bonus, Func<double> Reader, Func<double, double> Expected)[] cases =
        [
            (GlobalIncome, () => Get<IFactoryIncome>().GetAllMods, was => was * 1.01),
            (FieldcarIncome, () => Cars.GetIncomeByType(CarType.Pickup, 1), was => was * 2),
            (FieldcarSpeed, () => Cars.GetSpeed(CarType.Pickup, 1), was => was + 1),
            (FieldcarLoad, () => Cars.GetTrunkCapacity(CarType.Pickup, 1), was => was + 1),
            (WatercarIncome, () => Cars.GetIncomeByType(CarType.WaterCar, 1), was => was * 2),
            (WatercarSpeed, () => Cars.GetSpeed(CarType.WaterCar, 1), was => was + 1),
            (WatercarLoad, () => Cars.GetTrunkCapacity(CarType.WaterCar, 1), was => was + 1),
            (DeliverycarIncome, () => Cars.GetIncomeByType(CarType.Truck, 1), was => was * 2),
            (DeliverycarSpeed, () => Cars.GetSpeed(CarType.Truck, 1), was => was + 1),
            (DeliverycarLoad, () => Cars.GetTrunkCapacity(CarType.Truck, 1), was => was + 1),
            (StationcarIncome, () => Cars.GetIncomeByType(CarType.Jeep, 1), was => was * 2),
            (StationcarSpeed, () => Cars.GetSpeed(CarType.Jeep, 1), was => was + 1),
            (StationcarLoad, () => Cars.GetTrunkCapacity(CarType.Jeep, 1), was => was + 1),
            (T1Income, () => Field(1).IncomeBonuses(Garage), was => was * 2),
            (T2Income, () => Field(2).IncomeBonuses(Garage), was => was * 2),
            (T3Income, () => Field(3).IncomeBonuses(Garage), was => was * 2),
            (T4Income, () => Field(4).IncomeBonuses(Garage), was => was * 2),
            (BaseField1Growth, () => Growth(1), was => was - 1),
            (BaseField2Growth, () => Growth(2), was => was - 1),
            (BaseField3Growth, () => Growth(3), was => was - 1),
            (BaseField4Growth, () => Growth(4), was => was - 1),
            (OrderSoft, () => Order(OrderType.DefaultOrder).SoftCurrencyReward, was => was * 2),
            (OrderLead, () => Order(OrderType.DefaultOrder).ManagerPointsReward, was => was + 1),
            (GarageItemBonusType.OrderTruck, () => Order(OrderType.GarageOrder).ManagerPointsReward, was => was + 1),
            (AdsIncome, () => Get<IADCampaign>().GetAdModMulty, was => was * 2),
            (InvestorIncome, () => Get<IInvestorReward>().GetMeanInvestorReward(), was => was * 2),
            (OfflineIncome, PaidForAnHourAway, was => was * 2),
        ];
        // Keeps the table complete: a new member of the enum without a row fails here, and so does
        // a kind listed twice.
        Assert.Equal(Enum.GetValues<GarageItemBonusType>().Except([None]), cases.Select(one => one.Bonus).Order());
        Assert.All(
            cases,
            one =>
            {
                double without = one.Reader();
                Assert.NotEqual(0, without); // twice nothing would prove nothing
                // The strength is always 1. For most incomes that means 100 percent more, hence
                // twice the value; for speeds, loads and manager points it is one more, for growth
                // one less.
                var find = FindWithOneOf(one.Bonus);
                Garage.SetGarageItemInUse(find, true);
                double with = one.Reader();
                // Taken out before the next row, or its reading without a bonus would already
                // contain this one.
                Garage.SetGarageItemInUse(find, false);
                // Compared as a ratio, so that the same tolerance suits a speed of a few units and
                // a payment of thousands.
                Assert.Equal(1, with / one.Expected(without), 0.0001);
            }
        );
    }

    /// <summary>Made here, since no find of the tables has one bonus alone, and some bonuses are on none.</summary>
    private static GarageItem FindWithOneOf(GarageItemBonusType type)
    {
        // Global income has a class of its own, and its 1 is one percent: the table expects was *
        // 1.01, not twice the value.
        BaseGarageItemBonus bonus =
            type == GlobalIncome ? new GlobalIncomeGarageItemBonus(1, 0) : new PowerGarageItemBonus(type, 1, "");
        return new("common_trailer01", GarageItemRarityType.common, GarageItemSlotType.Trailer, [bonus], 1, 0, [0]);
    }

    /// <summary>
    /// The numbers 1 to 4 complete the factory ids; an id that is not found would surface as a null
    /// in the reader.
    /// </summary>
    private BaseFactory Field(int number) => Buildings.GetFactoryByID("BaseField" + number)!;

    private double Growth(int field) => ((FieldController)Get<IFieldController>()).GetGrowthTime(Field(field));

    private BaseOrder Order(OrderType type)
    {
        var generator = new OrderGenerator(Controllers);
        generator.SetGameData(
            GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName).PrepareContainer<OrdersDataContainer>()
        );
        // The same seed before each generation makes both readings draw the same orders, so that a
        // difference in reward can only come from the bonus. It has to be set after the generator
        // has its data and right before the draw.
        Dice.Seed(1);
        return generator.GenerateManualOrders().Cast<BaseOrder>().First(order => order.Type == type);
    }

    /// <summary>
    /// Saves, moves the device clock on by a little over an hour and lets the welcome reward
    /// propose its payment, as after a pause. The reward is paid when the panel closes, so the
    /// wallet is read just before and just after that, and income earned earlier stays out of the
    /// result.
    /// </summary>
    private double PaidForAnHourAway()
    {
        Get<IGameSaver>().SaveAll();
        DeviceClock.Advance(3600 + 30);
        GameTime.Cache();
        Get<IWelcomeReward>().Propose(resumeFromPause: true);
        double before = Wallet.SoftAmount;
        Assert.IsType<WelcomeDialogPanel>(ViewHolder.CurrentPanel).CloseInstant();
        return Wallet.SoftAmount - before;
    }
}
