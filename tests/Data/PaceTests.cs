using DataTool;
using DataTool.Play;
using Xunit;

namespace Tests.Data;

public sealed class PaceTests
{
    /// <summary>
    /// A sensible player who watches no advertisement. Whoever changes numbers sees here first that they drag or rush.
    /// </summary>
    [Fact]
    public void TheFirstCityTakesAboutAnHourAndAHalf()
    {
        var game = new Session(Tables.Make(["key\tplace\ten\tru\tde\tfr\tes\tpt"]), seed: 1);
        game.City = new(game, 1);
        game.Soft = game.City.Row.StartingSoftCurrency;
        var player = new Player(game, Style.Taps);
        player.Enter();
        game.Clock.Run(stop: () => player.Moves || player.Played > 3 * 3600);
        Assert.InRange(player.Played / 60, 60, 100);
        Assert.InRange(game.LongestGap, 0, 120);
    }
}
