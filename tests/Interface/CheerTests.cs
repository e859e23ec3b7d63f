/*
 * Checks when factory and hangar windows celebrate. The constructor collects the names of played
 * sounds in _heard, and the tests count "Reward" in it while they change levels or car counts on
 * windows put up by the gallery. The list is never cleared, so a single entry at the end proves
 * that later changes stayed silent.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Interface;

/// <summary>Big moments are heard and seen once, and only by whoever looks.</summary>
public sealed class CheerTests : ScreenTest
{
    private readonly List<string> _heard = [];

    public CheerTests() => AudioController.Called.Add(_heard.Add);

    [Fact]
    public void ALevelThatMultipliesTheIncomeIsCelebrated()
    {
        Gallery.Put("Windows/Factory", Front, Front);
        var window = Game.Get<FactoryWindow>();
        // The first values only set the level to compare with. Going from 4 to 8 celebrates,
        // staying at 8 doesn't, and 16 comes after the window was closed and stays silent.
        Reach(level: 24, total: 4);
        Assert.DoesNotContain("Reward", _heard);
        Reach(level: 25, total: 8);
        Game.Frames(5);
        Assert.Single(_heard, "Reward");
        Assert.NotEqual(1, window.NextMacroPlace.LocalScale.X);
        Reach(level: 26, total: 8);
        Game.Run(1);
        Assert.Single(_heard, "Reward");
        Assert.Equal(1, window.NextMacroPlace.LocalScale.X, 3);
        window.Close();
        Game.Run(1);
        Reach(level: 50, total: 16);
        Assert.Single(_heard, "Reward");

        void Reach(int level, float total) => window.SetQualityValues(level, 50, 900, 2, 2, 0.5f, total, false);
    }

    /// <summary>The first factory brings its off-roader.</summary>
    [Fact]
    public void AFirstCarThatCameAsAPresentIsCelebratedAtTheNextLook()
    {
        Gallery.Put("Windows/Hangar", Front, Front);
        var bar = Front.AllBelow<CarManagementBar>().Last();
        bar.SetCount(0);
        var window = Front.AllBelow<CarManagementPanel>().Single().Node;
        // The count rises from 0 to 1 while the window is hidden, so the celebration must be kept
        // until the window is active again.
        window.Active = false;
        bar.SetCount(1);
        Assert.DoesNotContain("Reward", _heard);

        window.Active = true;
        Game.Frames(2);

        Assert.Single(_heard, "Reward");
        Check("it jumps", bar.FirstCar.Playing);
    }

    [Fact]
    public void OnlyTheFirstCarOfItsKindIsCelebrated()
    {
        Gallery.Put("Windows/Hangar/First", Front, Front);
        var bar = Front.AllBelow<CarManagementBar>().Last();
        // Putting up this picture already celebrates the first car, before the test sets a count.
        Assert.Single(_heard, "Reward");
        Check("it jumps", bar.FirstCar.Playing);
        bar.SetCount(2);
        Assert.Single(_heard, "Reward");
    }
}
