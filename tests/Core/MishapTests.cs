/*
 * Plays one town through a row of mishaps, one after another in the same game, so each starts from
 * what the one before left behind. After each, Answers proves that the town can still be reached
 * and used, and the loop checks that the yard and the coins are still there. At the end half of
 * the save files are swapped for older ones that Saves read at the start, and the town must answer
 * once more.
 */
using Engine;
using Game;
using Xunit;

namespace Tests.Core;

/// <summary>Whatever happens to the machine, the town is still there afterwards and answers.</summary>
public sealed class MishapTests : TownTest
{
    private const string Yard = "BaseField2";
    private const string NotSaved = "ERROR ON SAVE: ";
    private static readonly AppEvent[] GoneAndBack =
    [
        AppEvent.FocusLost,
        AppEvent.Paused,
        AppEvent.Resumed,
        AppEvent.FocusGained,
    ];

    /// <summary>
    /// The window sizes and frame counts of the resizing are drawn from Dice, so the seed makes
    /// them the same in each run.
    /// </summary>
    public MishapTests() => Dice.Seed(7);

    private LocalFiles Files => (LocalFiles)Game.Device.Files;
    private LocalClock Clock => (LocalClock)Game.Device.Clock;
    private LocalNetwork Network => (LocalNetwork)Game.Device.Network;

    [Fact]
    public void PlayGoesOn()
    {
        ReachTown();
        // Must come before the coins and the yard are bought in, so that these files differ from
        // the later state they are mixed with.
        var before = Saves();
        Wallet.AddSoft(10000);
        Buildings.PurchaseFactory(Yard);
        Game.Frames();
        var mishaps = new (string Name, Action Happens)[]
        {
            ("the clock is set back by a day", () => Clock.Utc -= TimeSpan.FromDays(1)),
            (
                "the clock is set forward by a year, without a network",
                () =>
                {
                    // Without a network the game can't get the time from outside while the clock
                    // jumps. The reach is put back afterwards, or the next mishap would start
                    // offline.
                    Network.Reach = Reach.None;
                    Clock.Utc += TimeSpan.FromDays(365);
                    Game.Run(70); // it asks for the time once a minute
                    Network.Reach = Reach.Local;
                }
            ),
            (
                "the network goes while the town loads",
                () =>
                {
                    Game.Restart();
                    Game.Frames(5);
                    // Five frames after the restart, so that loading has begun when the network
                    // goes.
                    Network.Reach = Reach.None;
                    Game.Run(10);
                    Network.Reach = Reach.Local;
                }
            ),
            (
                "the computer sleeps for 8 hours",
                () =>
                {
                    // The clock moves first and the events follow, so the game hears that it lost
                    // focus only after the 8 hours have gone by.
                    Clock.Advance(TimeSpan.FromHours(8).TotalSeconds);
                    foreach (var told in GoneAndBack)
                        Game.Host.Tell(told);
                }
            ),
            (
                "the window is resized 50 times",
                () =>
                {
                    for (int i = 0; i < 50; i++)
                    {
                        Game.Host.Resize(Dice.Int(100, 3000), Dice.Int(100, 3000));
                        Game.Frames(Dice.Int(0, 3));
                    }
                    Game.Host.Resize(720, 1280);
                }
            ),
            (
                "the folder can't be written to for a while",
                () =>
                {
                    // Every change to a file now fails. The coin is added while that lasts; the
                    // second run of 3 seconds gives the game time to save again before it is
                    // killed.
                    Files.Changing = static _ => throw new UnauthorizedAccessException("Read only");
                    Wallet.AddSoft(1);
                    Game.Run(3);
                    Files.Changing = null;
                    Game.Run(3);
                    Game.Restart(killed: true);
                }
            ),
        };
        foreach (var (name, happens) in mishaps)
        {
            // Taken before the mishap: income may add to it, but nothing may take away. The coin
            // added in the read-only mishap is not part of it.
            double coins = Wallet.SoftAmount;
            happens();
            Answers(name);
            Assert.True(Buildings.GetFactoryByID(Yard)!.IsPurchased, $"When {name}, the yard is lost");
            Assert.True(Wallet.SoftAmount >= coins, $"When {name}, {coins - Wallet.SoftAmount} coins are lost");
        }

        Game.Restart();
        Game.Frames();
        // Takes files 0, 2, 4 and so on. Each is closed before the next one, and all before the
        // restart. That restart is a killed one because a plain one would bring the files up to
        // date again.
        foreach (var (path, bytes) in before.Where((_, i) => i % 2 == 0))
        {
            using var file = Files.Create(path);
            file.Write(bytes);
        }
        Game.Restart(killed: true);
        Answers("half of the saves are those of another game");
        Game.Lines.RemoveAll(IsNotSaved);
    }

    /// <summary>The town comes back, its first field opens, and nobody complained.</summary>
    private void Answers(string mishap)
    {
        try
        {
            Game.Run(1);
            ReachTown();
            Game.Run(1);
            // A panel that opened by itself would be in the way of the field's window.
            ViewHolder.CurrentPanel?.CloseInstant();
            Buildings.OnFactoryClicked("BaseField1");
            Game.Run(1);
            Game.Tap(Buildings.GetFactoryWindow("BaseField1")!.CloseButton!);
            Game.Run(1);
        }
        catch (Exception failure) when (failure is TimeoutException or InvalidOperationException)
        {
            // Turns a timeout or a missing step into a failure that names the mishap; other
            // exceptions pass through as they are.
            Assert.Fail($"When {mishap}: {failure.Message}");
        }
        Assert.Null(ViewHolder.CurrentPanel);
        Assert.DoesNotContain(Game.Lines, line => line.Level >= LogLevel.Error && !IsNotSaved(line));
    }

    private (string Path, byte[] Bytes)[] Saves()
    {
        Game.Restart(); // which brings the files up to date
        Game.Frames();
        string folder = Path.Combine(Game.Device.Folder, "SaveV3");
        (string, byte[])[] saves =
        [
            .. Files.List(folder).Select(name => Path.Combine(folder, name)).Select(path => (path, Files.Read(path)!)),
        ];
        // With no files the swap at the end would do nothing and still pass.
        Assert.NotEmpty(saves);
        ReachTown();
        return saves;
    }

    /// <summary>The player is told, and that is all right here.</summary>
    private static bool IsNotSaved(LogLine line) => line.Text.StartsWith(NotSaved, StringComparison.Ordinal);
}
