/*
 * Covers the ordinary behaviour of saved values: how files are named, when defaults apply, what
 * Save keeps, how earlier file names are taken over, and what the exported bundle holds. Each test
 * gets a headless game over in-memory files. Bind makes a DbValue on a new DataBaseController;
 * controllers of one game see the same values, so a test that wants them from the disk runs a
 * frame and restarts the game as killed first. The game's version is itself saved as an int, so
 * sInt32.sa appears even where no test value is an int.
 */
using System.IO.Compression;
using Data.Snapshots;
using Engine;
using Game;
using Utilities;
using Xunit;

namespace Tests.Persistence;

/// <summary>
/// Its namespace is left out of the file name, so its values are expected in sWeather.sa.
/// </summary>
public enum Weather
{
    Dry,
    Wet,
}

/// <summary>Saved values on a device of their own, without the rest of the game.</summary>
public class SaveTests : IDisposable
{
    private static readonly string Folder = Path.Combine("/device", "SaveV3");
    private readonly LocalFiles _files = new();
    private readonly Headless _game;

    /// <summary>
    /// The version is stored without its dots, so 1.23.4 is read back as 1234 under the key
    /// "version".
    /// </summary>
    public SaveTests() =>
        _game = new(
            static () => Scenes.Define(0, "Saves", static () => { }),
            new()
            {
                Folder = "/device",
                Version = "1.23.4",
                Files = _files,
            }
        );

    public void Dispose()
    {
        _game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Leaves out journals and copies, whose names don't end in ".sa".
    /// </summary>
    private string[] Names => [.. _files.List(Folder).Where(name => name.EndsWith(".sa", StringComparison.Ordinal))];

    /// <summary>
    /// Not a plain read: binding stores the given value if the key has none yet, so the order of
    /// calls in a test matters.
    /// </summary>
    private static DbValue<T> Bind<T>(string key, T? value = default) => new(new DataBaseController(), key, value);

    private void Put(string name, byte[] content)
    {
        using var file = _files.Create(Path.Combine(Folder, name));
        file.Write(content);
    }

    /// <summary>
    /// The outer type loses its namespace, while type arguments keep theirs with the dots removed:
    /// System.String becomes SystemString. These names are looked up on the players' devices, so a
    /// change to the rule would leave existing files unread.
    /// </summary>
    [Theory]
    [InlineData("System.Boolean", "sBoolean.sa", "sBoo873922939.sa")]
    [InlineData("Controllers.NewbiePassController+EventState", "sNewbiePassController+EventState.sa", null)]
    [InlineData(
        "Data.Snapshots.BaseSnapshots`2[Data.Snapshots.FieldSnapshot,System.String]",
        "sBaseSnapshots`2[DataSnapshotsFieldSnapshot,SystemString].sa",
        null
    )]
    [InlineData(
        "System.Collections.Generic.Dictionary`2[System.String,System.Int32]",
        "sDictionary`2[SystemString,SystemInt32].sa",
        null
    )]
    [InlineData("ItemDataSnapshot", "sItemDataSnapshot.sa", null)]
    public void FilesAreNamedAfterTheirType(string type, string file, string? earlier)
    {
        Assert.Equal(file, SaveNames.FileOf(type));
        if (earlier is not null)
            Assert.Equal(earlier, SaveNames.EarlierFileOf(type));
        Assert.Equal(371857150, SaveNames.Hash(""));
    }

    [Fact]
    public void ADefaultIsStoredOnceAndTheStoredValueWins()
    {
        Assert.True(Bind("on", true).Value);
        Assert.True(Bind("on", false).Value);
        // Reset stores the type's own default, false, and doesn't remove the key. The true offered
        // on the next line therefore comes too late.
        Bind("on", true).Reset();
        Assert.False(Bind("on", true).Value);
        Assert.Null(Bind<BaseSnapshots<Item, string>>("list").Value);
        // The line before has already stored null for this key, and a stored null wins over a
        // later default as well.
        Assert.Null(Bind("list", new BaseSnapshots<Item, string>()).Value);
    }

    [Fact]
    public void OnlyWhatIsSavedIsKept()
    {
        var db = new DataBaseController();
        var number = new DbValue<int>(db, "a", 1);
        var other = new DbValue<int>(db, "b", 2);
        var record = new DbValue<Item>(db, "record", new());
        // Only sets the value in this DbValue. The save of "b" writes the same file, yet "a" is
        // still 1 there.
        number.Value = 5;
        other.Save(6);
        record.Value.Number = 7;
        new DbValue<Item>(db, "another").Save(); // carries the record, which the file's dictionary holds
        Assert.Equal((1, 6, 7), (Bind<int>("a").Value, Bind<int>("b").Value, Bind<Item>("record").Value.Number));
    }

    [Fact]
    public void AnotherProcessReadsAllKindsOfValues()
    {
        var db = new DataBaseController();
        new DbValue<Weather>(db, "weather").Save(Weather.Wet);
        new DbValue<GameTimestamp>(db, "at").Save(new() { NetworkTime = 99 });
        new DbValue<Dictionary<string, int>>(db, "counts").Save(new() { ["one"] = 1 });
        new DbValue<BaseSnapshots<Item, string>>(db, "items").Save(new() { Snapshots = [new() { ID = "x" }] });
        // One frame hands the saves to the disk. After the kill, what is read below can only come
        // from there.
        _game.Frames();
        _game.Restart(killed: true);
        new DataBaseController().Dispose();
        Assert.Equal(Weather.Wet, Bind<Weather>("weather").Value);
        Assert.Equal(99, Bind<GameTimestamp>("at").Value.NetworkTime);
        Assert.Equal(1, Bind<Dictionary<string, int>>("counts").Value["one"]);
        Assert.Equal("x", Bind<BaseSnapshots<Item, string>>("items").Value.Snapshots.Single().ID);
        Assert.Equal(1234, Bind<int>("version").Value);
        // Compares order and completeness, so an unexpected extra file fails too.
        Assert.Equal(
            [
                "sBaseSnapshots`2[TestsPersistenceItem,SystemString].sa",
                "sDictionary`2[SystemString,SystemInt32].sa",
                "sGameTimestamp.sa",
                "sInt32.sa",
                "sWeather.sa",
            ],
            Names
        );
    }

    [Fact]
    public void AFileUnderItsEarlierNameTakesThePlaceOfTheNewOne()
    {
        // This value is meant to vanish: the file under the earlier name replaces the new one as a
        // whole, and the two aren't merged.
        Bind<bool>("new").Save(true);
        new DataBaseController().Dispose();
        Put("sBoo873922939.sa", Nrbf.Write(new Dictionary<string, bool> { ["old"] = true }));
        _game.Restart();
        Assert.True(Bind<bool>("old").Value);
        Assert.False(Bind<bool>("new").Value);
        // After one frame the takeover must be on the disk, with the value under the new name and
        // the earlier file gone, or it would win again at each start.
        _game.Frames();
        _game.Restart(killed: true);
        Assert.True(Bind<bool>("old").Value);
        Assert.DoesNotContain("sBoo873922939.sa", Names);
    }

    [Fact]
    public void OnceSealedOnlyWhatWasSavedBeforeIsKept()
    {
        var db = new DataBaseController();
        var coins = new DbValue<int>(db, "coins");
        coins.Save(7);
        // From here on saves are ignored, so the 8 below never reaches the disk.
        db.Seal();
        coins.Save(8);
        _game.Frames();
        _game.Restart(killed: true);
        Assert.Equal(7, Bind<int>("coins").Value);
    }

    [Theory]
    [InlineData(AppEvent.Paused)]
    [InlineData(AppEvent.Quit)]
    public void WhenTheGameStandsStillTheFilesHoldEverything(AppEvent what)
    {
        var coins = new DbValue<int>(new DataBaseController(), "coins");
        _game.Run(1);
        coins.Save(7);
        _game.Frames();
        // Shows that a journal exists before the event, since its absence afterwards would
        // otherwise prove nothing.
        Assert.Contains(_files.List(Folder), name => name.StartsWith("journal", StringComparison.Ordinal));
        _game.Host.Tell(what);
        _game.Frames();
        // Reads the file itself, because a controller would also find the value in memory or in a
        // journal.
        Assert.Equal(7, Nrbf.Read<Dictionary<string, int>>(_files.Read(Path.Combine(Folder, "sInt32.sa"))!)["coins"]);
        Assert.DoesNotContain(_files.List(Folder), name => name.StartsWith("journal", StringComparison.Ordinal));
    }

    [Fact]
    public void APreparedBundleKeepsItsValuesAndLeavesTheDiskForLater()
    {
        var db = new DataBaseController();
        var coins = new DbValue<int>(db, "coins");
        coins.Save(7);
        var zip = db.PrepareSaveZip();
        // Preparing must not write anything; the folder is still empty although a value was saved.
        Assert.Empty(_files.List(Folder));

        coins.Save(8);
        db.Flush();
        // The zip is built only now, after 8 was saved and flushed, but holds the 7 from when it
        // was prepared.
        using var body = new BinaryReader(new GZipStream(new MemoryStream(zip()), CompressionMode.Decompress));
        body.ReadString();
        Assert.Equal("sInt32.sa", body.ReadString());
        Assert.Equal(7, Nrbf.Read<Dictionary<string, int>>(body.ReadBytes(body.ReadInt32()))["coins"]);
    }

    [Fact]
    public void TheBundleHoldsTheVersionAndEveryFile()
    {
        // Not a readable save file. The bundle takes it as it is, byte for byte.
        Put("sOther.sa", [1, 2, 3]);
        var db = new DataBaseController();
        new DbValue<bool>(db, "on").Value = true;
        using var body = new BinaryReader(
            new GZipStream(new MemoryStream(db.GetSaveZippedBytes()), CompressionMode.Decompress)
        );
        Assert.Equal("1.23.4", body.ReadString());
        var found = new Dictionary<string, byte[]>();
        // The layout is a name, a length and the content, over and over after the version. The
        // index is evaluated before the right side, so the name is read first.
        for (int i = 0; i < 3; i++)
            found[body.ReadString()] = body.ReadBytes(body.ReadInt32());
        // Reading past the third entry must hit the end, which shows that the bundle holds no
        // fourth one.
        Assert.Throws<EndOfStreamException>(() => body.ReadByte());
        Assert.Equal(["sBoolean.sa", "sInt32.sa", "sOther.sa"], found.Keys.Order());
        Assert.Equal([1, 2, 3], found["sOther.sa"]);
        Assert.Equal(1234, Nrbf.Read<Dictionary<string, int>>(found["sInt32.sa"])["version"]);
    }
}
