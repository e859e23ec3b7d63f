/*
 * Checks that a fresh start leaves the global income factor at 1.
 */
using Game;
using Xunit;

namespace Tests.Garage;

public sealed class GarageStartTests : StartTest
{
    [Fact]
    public void AnEmptyGarageChangesNoIncome()
    {
        Assert.Equal(1, Start().Require<IGarageController>().GetGlobalIncomeBonus());
    }
}
