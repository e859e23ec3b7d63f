using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Core;

/// <summary>Whatever happens to the machine, the town is still there afterwards and answers.</summary>
public sealed class MishapTests : IDisposable
{
    private const string Yard = "BaseField2", NotSaved = "ERROR ON SAVE: ";
    private static readonly AppEvent[] GoneAndBack = [AppEvent.FocusLost, AppEvent.Paused, AppEvent.Resumed, AppEvent.FocusGained];
    private readonly LocalFiles _files = new();
    private readonly Headless _game;

    public MishapTests()
    {
        _game = new(() => All.AddIn(1), new Device { Files = _files });
        Dice.Seed(7);
    }

    public void Dispose() => _game.Dispose();

    private LocalClock Clock => (LocalClock)_game.Device.Clock;
    private LocalNetwork Network => (LocalNetwork)_game.Device.Network;
    private ISoftCurrency Wallet => Get<ISoftCurrency>();

    [Fact]
    public void PlayGoesOn()
    {
        ReachTown();
        var before = Saves();
        Wallet.AddSoft(10000);
        Get<IFactoryController>().PurchaseFactory(Yard);
        _game.Frames();
        var mishaps = new (string Name, Action Happens)[]
        {
            ("the clock is set back by a day", () => Clock.Utc -= TimeSpan.FromDays(1)),
            ("the clock is set forward by a year, without a network", () =>
            {
                Network.Reach = Reach.None;
                Clock.Utc += TimeSpan.FromDays(365);
                _game.Run(70); // it asks for the time once a minute
                Network.Reach = Reach.Local;
            }),
            ("the network goes while the town loads", () =>
            {
                _game.Restart();
                _game.Frames(5);
                Network.Reach = Reach.None;
                _game.Run(10);
                Network.Reach = Reach.Local;
            }),
            ("the computer sleeps for 8 hours", () =>
            {
                Clock.Advance(TimeSpan.FromHours(8).TotalSeconds);
                foreach (var told in GoneAndBack) _game.Host.Tell(told);
            }),
            ("the window is resized 50 times", () =>
            {
                for (int i = 0; i < 50; i++)
                {
                    _game.Host.Resize(Dice.Int(100, 3000), Dice.Int(100, 3000));
                    _game.Frames(Dice.Int(0, 3));
                }
                _game.Host.Resize(720, 1280);
            }),
            ("the folder can't be written to for a while", () =>
            {
                _files.Changing = static _ => throw new UnauthorizedAccessException("Read only");
                Wallet.AddSoft(1);
                _game.Run(3);
                _files.Changing = null;
                _game.Run(3);
                _game.Restart(killed: true);
            }),
        };
        foreach (var (name, happens) in mishaps)
        {
            double coins = Wallet.SoftAmount;
            happens();
            Answers(name);
            Assert.True(Get<IFactoryController>().GetFactoryByID(Yard)!.IsPurchased, $"When {name}, the yard is lost");
            Assert.True(Wallet.SoftAmount >= coins, $"When {name}, {coins - Wallet.SoftAmount} coins are lost");
        }

        _game.Restart();
        _game.Frames();
        foreach (var (path, bytes) in before.Where((_, i) => i % 2 == 0))
        {
            using var file = _files.Create(path);
            file.Write(bytes);
        }
        _game.Restart(killed: true);
        Answers("half of the saves are those of another game");
    }

    /// <summary>The town comes back, its first field opens, and nobody complained.</summary>
    private void Answers(string mishap)
    {
        try
        {
            _game.Run(1);
            ReachTown();
            _game.Run(1);
            ViewHolder.CurrentPanel?.CloseInstant();
            var buildings = Get<IFactoryController>();
            buildings.OnFactoryClicked("BaseField1");
            _game.Run(1);
            _game.Tap(buildings.GetFactoryWindow("BaseField1")!.CloseButton!);
            _game.Run(1);
        }
        catch (Exception failure) when (failure is TimeoutException or InvalidOperationException)
        {
            Assert.Fail($"When {mishap}: {failure.Message}");
        }
        Assert.Null(ViewHolder.CurrentPanel);
        Assert.DoesNotContain(_game.Lines, line => line.Level >= LogLevel.Error && !line.Text.StartsWith(NotSaved, StringComparison.Ordinal));
    }

    private (string Path, byte[] Bytes)[] Saves()
    {
        _game.Restart(); // which brings the files up to date
        _game.Frames();
        string folder = Path.Combine(_game.Device.Folder, "SaveV3");
        (string, byte[])[] saves = [.. _files.List(folder).Select(name => Path.Combine(folder, name)).Select(path => (path, _files.Read(path)!))];
        Assert.NotEmpty(saves);
        ReachTown();
        return saves;
    }

    private void ReachTown() => _game.Until(() => Scenes.Active.Number == 1 && Scenes.Shown<LoadCanvas>().Length == 0 && Scenes.Shown<CompositionRoot>().Length > 0);
    private T Get<T>() where T : class => _game.Get<CompositionRoot>().Controllers.GetController<T>()!;
}
