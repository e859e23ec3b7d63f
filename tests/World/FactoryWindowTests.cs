/*
 * Drives the building windows through their holder alone, with no town behind them, and reads back
 * texts, buttons and positions. The constructor puts the holder on a bare canvas and gives it the
 * window template and the node that blocks the background. Add makes a window for an id, the
 * setters feed it, and the holder decides which one is open.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.World;

/// <summary>The building window keeps what it was told, in every language.</summary>
public sealed class FactoryWindowTests : GameTest
{
    private readonly FactoryWindowHolder _holder;

    public FactoryWindowTests()
    {
        var screen = new Rect("Windows");
        screen.Add(new Canvas { Order = 9 });
        _holder = screen.Add(
            new FactoryWindowHolder
            {
                FactoryWindowPrefab = Assets.Require<Template<FactoryWindow>>("Windows/Factory"),
                BgBlock = new Node("Behind"),
            }
        );
    }

    [Theory]
    [InlineData(24, "Level 25")]
    [InlineData(25, "Level 50")]
    [InlineData(49, "Level 50")]
    [InlineData(50, "Level 75")]
    public void TheGrowthBarLeadsToTheNextLook(int level, string next)
    {
        var window = Add("BaseField1");
        // The target is the next look beyond the given level: 24 leads to 25, but 25 already leads
        // to 50. Times are rounded to one decimal, so 15.87 shows as 15.9.
        window.SetHarvestValues(level, 40, 16, 15.87f, 0.5f);
        Assert.Equal(
            ("Level " + level, next, "16.0s", "15.9s"),
            (window.GrowthSpeedCurrent.Text, window.GrowthSpeedNext.Text, window.CurrGrow.Text, window.NextGrow.Text)
        );
    }

    [Fact]
    public void AnotherLanguageRewritesEverything()
    {
        var window = Add("BaseField1");
        window.SetIncomeValue(12345);
        window.SetQualityValues(18, 25, 940, 2, 1, 0.7f, 4, false);
        window.SetGrowthValue(4.2);
        // No setter is called after the switch, so the window has to keep its raw values and build
        // the texts from them again.
        LocalizationController.SetCurrentLanguage(CurrentLanguage.Russian);
        Assert.Equal(
            ("Пшеничное поле", "12.3k/мин", "Уровень 18", "x4", "4.2с"),
            (
                window.FactoryHeaderId.Text,
                window.IncomeValueText.Text,
                window.CurrentLvl.Text,
                window.CurrentMacroTotal.Text,
                window.ProductionSpeed.Text
            )
        );
    }

    [Fact]
    public void OneWindowIsOpenAtATime()
    {
        FactoryWindow field = Add("BaseField1"),
            stock = Add("OrderStock");
        Assert.Equal((true, false), (field.PurchaseDescHolder.Active, stock.PurchaseDescHolder.Active));
        _holder.OpenWindow("BaseField1");
        // Opening the second window closes the first, and the half second that follows gives both
        // time to settle before they are checked.
        _holder.OpenWindow("OrderStock");
        Game.Run(0.5);
        Assert.Equal((false, true, true), (field.Activated, stock.Activated, _holder.BgBlock!.Active));
        _holder.SetPurchased("OrderStock", true);
        Assert.Equal((true, false), (stock.InfoWindow.Active, stock.PurchaseWindow.Active));
        Game.Tap(stock.CloseButton!);
        Game.Run(0.5);
        Assert.Equal((false, false), (stock.Activated, _holder.BgBlock.Active));
        // Setting a state for an unknown id is an error, while merely asking for its window gives
        // null.
        Assert.Throws<KeyNotFoundException>(() => _holder.SetPurchased("BaseField9", true));
        Assert.Null(_holder.GetFactoryWindow("BaseField9"));
    }

    [Fact]
    public void TheButtonsStayWhereTheyAreWhenTheManagerJoins()
    {
        var window = Add("BaseField1");
        window.SetPurchased(true);
        _holder.OpenWindow("BaseField1");
        Game.Run(0.5);
        // Taken with the window open but before the manager shows; a shift of up to 0.1 still
        // counts as staying in place.
        float before = window.IncreaseQualityRect!.OnScreen.Y;

        window.ShowManager();
        Game.Frames(2);

        Assert.True(window.ManagerView.Node.ActiveInTree);
        Assert.Equal(before, window.IncreaseQualityRect.OnScreen.Y, 0.1f);
    }

    [Fact]
    public void AtTheTopThereIsNothingToPress()
    {
        var window = Add("BaseField1");
        window.SetHarvestGrowthMaxLvl(true);
        window.SetQualityValues(4000, 4000, 1, 1, 2, 1, 8, true);
        Assert.Equal(
            (false, true, 1f, false, true),
            (
                window.UpgradeGrowthMoneyButton.Node.Active,
                window.MaxLvlGrowth.Active,
                window.GrowProgress.Fill,
                window.UpgradeQualityMoneyButton.Node.Active,
                window.MaxLvlQuality.Active
            )
        );
        // Leaving the maximum brings the button back but does not touch the bar, which stays full.
        window.SetHarvestGrowthMaxLvl(false);
        Assert.Equal((true, 1f), (window.UpgradeGrowthMoneyButton.Node.Active, window.GrowProgress.Fill));
    }

    /// <summary>
    /// An id containing "Field" sets the second argument, and such a window shows the purchase
    /// description.
    /// </summary>
    private FactoryWindow Add(string id) => _holder.AddFactoryWindow(id, id.Contains("Field"), null, null, null, null);
}
