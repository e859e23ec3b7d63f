/*
 * Holds a building's upgrade button down for a set time and counts the levels gained, while the
 * pointer's state reaches the game only once in several frames. One field and one feed serve all
 * the presses, so each count is a difference from the level before it.
 */
using System.Numerics;
using Desktop;
using Engine;
using Game;
using Xunit;

namespace Tests.Desktop;

/// <summary>A building's upgrade is pressed while the pointer is read only once a picture.</summary>
public sealed class SlowPictureTests() : TownTest(town: 1)
{
    [Fact]
    public void AShortPressBuysOnceAndAHoldRepeats()
    {
        ReachTown();
        Wallet.AddSoft(1e12);
        Buildings.OnFactoryClicked("BaseField1");
        Game.Run(1);
        var field = Buildings.GetFactoryByID("BaseField1")!;
        var button = Game.Get<FactoryWindowHolder>().GetFactoryWindow(field.ID)!.IncreaseQualityRect!.OnScreen;
        var at = new Vector2(button.X + button.Width / 2, button.Y + button.Height / 2);
        var feed = new PointerFeed(Game.Host);
        foreach (int framesAPicture in new[] { 1, 2, 3, 4, 5, 8 })
        {
            Assert.Equal(1, LevelsBoughtIn(0.19, framesAPicture));
            Assert.InRange(LevelsBoughtIn(0.6, framesAPicture), 2, 4);
        }

        int LevelsBoughtIn(double seconds, int framesAPicture)
        {
            int before = field.CurrentLevel;
            feed.Run(at, down: true, frames: 10); // it began at the very end of a picture that took long
            // Time is counted after the opening ten frames: at 8 frames a picture the state is
            // told at frames 8, 16 and 24.
            for (int frame = framesAPicture; frame < 30; frame += framesAPicture)
                feed.Run(at, down: frame * Host.FrameTime < seconds, framesAPicture);
            return field.CurrentLevel - before;
        }
    }
}
