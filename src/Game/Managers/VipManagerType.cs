/*
 * Names the kinds of VIP manager, in an order that matters because VipManager.IsGiver tests
 * CardWorkshop to Module as a range.
 */
namespace Game;

public enum VipManagerType : byte
{
    Hard,
    PrestigeMedals,
    Offline,
    MaterialOrder,
    IncomeOrder,
    IncomePositions,
    Fields,
    CardWorkshop,
    CardSales,
    CardTrees,
    Module,
    OrderStorage,
    IncomeAndMedals,
    IncomeAndSpeed,
    MedalOrderStorage,
    MedalExp,
    IncomePark,
}
