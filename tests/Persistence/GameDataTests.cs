using Content;
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Persistence;

/// <summary>The data files of the program, and newer ones in the cache folder.</summary>
public sealed class GameDataTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private Headless? _game;

    public void Dispose()
    {
        var faults = _game!.Lines.Where(line => line.Level >= LogLevel.Error).ToArray();
        _game?.Dispose();
        Directory.Delete(_folder, true);
        Assert.Empty(faults);
    }

    [Fact]
    public void EveryFeatureFindsItsTables()
    {
        Start();
        var data = GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName);
        var containers = typeof(GameDataBase)
            .Assembly.GetTypes()
            .Where(type =>
                type.IsAssignableTo(typeof(IPartialGameDataContainer)) && type is { IsClass: true, IsAbstract: false }
            )
            .Except([typeof(LocalizationDataContainer), typeof(HintsDataContainer)])
            .ToArray();
        Assert.Equal(24, containers.Length);
        foreach (var container in containers)
        {
            var filled = data.PrepareContainer(container, "");
            foreach (
                var field in container.GetFields(
                    System.Reflection.BindingFlags.Instance
                        | System.Reflection.BindingFlags.Public
                        | System.Reflection.BindingFlags.NonPublic
                )
            )
            {
                if (field.GetValue(filled) is System.Collections.IEnumerable records)
                    Assert.True(records.Cast<object>().Any(), container.Name + " finds nothing for " + field.Name);
            }
        }
        Assert.Equal(["LOAD GD gameData FROM RESOURCES"], Loads);
        Assert.NotEmpty(
            GameDataBase.Load<LoadGameData>(GameDataBase.LoadGameDataName).PrepareContainer<HintsDataContainer>().Hints
        );
    }

    [Fact]
    public void ANewerSetInTheCacheChangesAPrice()
    {
        Cache(number: 2, version: "1.0.0", price: 777);
        Start();
        Assert.Equal(777, PriceOfFirstField());
        Assert.Equal(["LOAD GD gameData FROM CACHE"], Loads);
    }

    [Theory]
    [InlineData(1, "1.0.0", "2.0.0")] // no newer than the program's own
    [InlineData(2, "1.10.3", "1.9.9")] // for a later program
    public void ASetThatIsNotMeantForThisProgramIsLeftAlone(int number, string lowest, string program)
    {
        Cache(number, lowest, 777);
        Start(program);
        Assert.NotEqual(777, PriceOfFirstField());
    }

    [Theory]
    [InlineData("gameData", 0)]
    [InlineData("gameData", 1000)]
    [InlineData("loadGameData", 1000)]
    public void ATornFileInTheCacheCostsOnlyItself(string name, int length)
    {
        Cache(number: 2, version: "1.0.0", price: 777);
        string path = Path.Combine(_folder, "Data", name + ".bytes");
        File.WriteAllBytes(path, File.ReadAllBytes(path)[..length]);
        Start();
        Assert.NotEqual(777, PriceOfFirstField());
        Assert.Equal(["LOAD GD gameData FROM RESOURCES"], Loads);
        Assert.Equal(
            length > 0 ? 1 : 0,
            _game!.Lines.RemoveAll(line =>
                line.Text.StartsWith("Cannot deserialize bytes to gamedata: ", StringComparison.Ordinal)
            )
        );
    }

    [Fact]
    public void ASetWithoutItsVersionIsNone()
    {
        Cache(number: 2, version: "1.0.0", price: 777);
        File.WriteAllBytes(Path.Combine(_folder, "Data", "loadGameData.bytes"), Nrbf.Write(new LoadGameData()));
        Start();
        Assert.NotEqual(777, PriceOfFirstField());
        Assert.Contains(_game!.Lines, line => line.Level == LogLevel.Warning && line.Text.Contains("tells no version"));
    }

    /// <summary>
    /// Whatever a file holds, there is a store or a line in the log, soon, and nothing of a foreign kind.
    /// </summary>
    [Fact]
    public void DamagedFilesNeverStopAStart()
    {
        Start();
        byte[] whole = Assets.Require<byte[]>("Data/loadGameData");
        var random = new Random(1);
        int read = 0;
        for (int i = 0; i < 500; i++)
        {
            byte[] damaged = [.. whole];
            for (int hits = random.Next(1, 6); hits > 0; hits--)
                damaged[random.Next(damaged.Length)] = (byte)(random.Next(3) == 0 ? 255 : random.Next(256));
            if (GameDataBase.LoadFromBytes<LoadGameData>(damaged) is not null)
                read++;
        }
        Assert.InRange(read, 1, 499);
        Assert.Equal(
            500 - read,
            _game!.Lines.RemoveAll(line =>
                line.Text.StartsWith("Cannot deserialize bytes to gamedata: ", StringComparison.Ordinal)
            )
        );
    }

    private IEnumerable<string> Loads =>
        _game!.Lines.Select(line => line.Text).Where(text => text.StartsWith("LOAD GD", StringComparison.Ordinal));

    private static double PriceOfFirstField() =>
        GameDataBase
            .Load<GameData.GameData>(GameDataBase.GameDataName)
            .PrepareContainer<FieldDataContainer>()
            .FieldData["BaseField1"]
            .BuildCost;

    /// <summary>A copy of the program's own data in which the first field has another price.</summary>
    private void Cache(int number, string version, float price)
    {
        Start();
        var load = GameDataBase.LoadFromResources<LoadGameData>(GameDataBase.LoadGameDataName);
        load.SupportedAppVersionData = new()
        {
            GameDataVersion = number,
            AndroidVersion = AppVersion.Parse(version),
            IOSVersion = AppVersion.Parse(version),
        };
        var game = GameDataBase.LoadFromResources<GameData.GameData>(GameDataBase.GameDataName);
        ((FieldData[])game.GetDataForType(typeof(FieldData), ""))[0].BuildCost = price;
        Directory.CreateDirectory(Path.Combine(_folder, "Data"));
        File.WriteAllBytes(Path.Combine(_folder, "Data", "loadGameData.bytes"), Nrbf.Write(load));
        File.WriteAllBytes(Path.Combine(_folder, "Data", "gameData.bytes"), Nrbf.Write(game));
    }

    private void Start(string version = "1.0.0")
    {
        _game?.Dispose();
        _game = new(All.Stage, new Device { Folder = _folder, Version = version });
    }
}
