/*
 * Checks the serializer behind saved values, Nrbf.Write and Nrbf.Read, against the types declared
 * here. Sample builds a graph with nulls, shared objects, sized enums and nested collections; one
 * test reads it back and compares, another pins the hash of its bytes. The remaining tests cover
 * dictionary entries without a record and decode the output with the platform's own NrbfDecoder,
 * so that the format holds for more than its own reader. The declared types are part of the
 * expected bytes, so changing a field or a value in Sample changes the pinned hash.
 */
using System.Formats.Nrbf;
using System.Security.Cryptography;
using Data.Snapshots;
using Game;
using Utilities;
using Xunit;

namespace Tests.Persistence;

/// <summary>
/// Stored as a byte, with a value above 127, so a reader that took the byte as signed would give
/// -56 for Large.
/// </summary>
public enum Size : byte
{
    Small,
    Large = 200,
}

/// <summary>
/// Sly leaves a gap after Cross, so a value stored by position (2) instead of by number (7) would
/// show.
/// </summary>
public enum Mood
{
    Calm,
    Cross,
    Sly = 7,
}

/// <summary>
/// The record in the file carries the name "Bare" and not the class's own, as the decoder test
/// checks at its end.
/// </summary>
[StoredAs("Bare")]
public class Renamed
{
    public short[]? Parts;
}

public struct Pair
{
    public int Left;
    public string? Right;
}

public class Item : BaseSnapshot<string>
{
    public int Number;
    public Mood Mood;
    public Size Size;
    public GameTimestamp? At;
    public Renamed? Other;
    public bool[] Flags = [];
    /// <summary>
    /// Only this field backs Hidden, so the value 0.1 survives a round trip only if private fields
    /// are written too.
    /// </summary>
    private double _hidden;
    public double Hidden
    {
        get => _hidden;
        set => _hidden = value;
    }
}

public class Everything
{
    public long Ticks;
    public double Money;
    public float Share;
    public byte Small;
    public string? Text;
    /// <summary>
    /// Sample leaves this unset, as it does NoList, so that null members are covered beside filled
    /// ones.
    /// </summary>
    public string? Nothing;
    public Pair Pair;
    public Mood[] Moods = [];
    public string?[] Texts = [];
    public Item?[] Items = [];
    public Item? Shared;
    public List<Pair> Pairs = [];
    public List<string>? NoList;
    public Dictionary<string, int> Counts = [];
    public Dictionary<int, float> Shares = [];
    public Dictionary<string, float> Empty = [];
    public BaseSnapshots<Item, string> List = new();
    public Everything? Inner;
}

public class NrbfTests
{
    /// <summary>
    /// Everything here feeds the pinned hash. The same item object stands in Items twice, in Shared
    /// and in List, which makes the writer refer back to one record instead of repeating it.
    /// </summary>
    private static Everything Sample()
    {
        var item = new Item
        {
            ID = "Käse",
            Number = -5,
            Mood = Mood.Sly,
            Size = Size.Large,
            At = new() { NetworkTime = 99, IsNetworkTimeSynced = true },
            Other = new() { Parts = [1, 2, 300] },
            Flags = [true, false],
            Hidden = 0.1,
        };
        return new()
        {
            Ticks = long.MinValue,
            Money = 1e300,
            Share = 0.5f,
            Small = 200,
            Text = new string('x', 300),
            Pair = new() { Left = 3, Right = "r" },
            Moods = [Mood.Cross, Mood.Calm],
            Texts = ["a", null, ""],
            Items = [item, null, item, new() { ID = "2" }],
            Shared = item,
            Pairs = [new() { Left = 1 }, new() { Left = 2, Right = "b" }],
            Counts = new() { ["one"] = 1, ["two"] = 2 },
            Shares = new() { [7] = 0.25f },
            List = new() { Snapshots = [item] },
            Inner = new(),
        };
    }

    [Fact]
    public void GraphsReadBackAsTheyWere()
    {
        var before = Sample();
        var after = Nrbf.Read<Everything>(Nrbf.Write(before));
        before.Items = [.. before.Items.Where(item => item is not null)]; // a list of records has no gaps
        Assert.Equivalent(before, after, strict: true);
        // Equal contents would not be enough: what was one object before must be one object after,
        // also across the nested list.
        Assert.Same(after.Shared, after.Items[0]);
        Assert.Same(after.Shared, after.List.Snapshots[0]);
        Assert.Equal(Nrbf.Write(before), Nrbf.Write(after));
    }

    /// <summary>One that is missing would keep the whole pass from starting.</summary>
    [Fact]
    public void MissionsWithoutARecordAreLeftOut()
    {
        var saved = new NewbiePassSnap
        {
            MissionsByDay =
            {
                [1] = null!,
                [2] = new() { Progress = 3 },
            },
        };
        var read = Nrbf.Read<NewbiePassSnap>(Nrbf.Write(saved));
        Assert.Equal((2, 3), (read.MissionsByDay.Single().Key, read.MissionsByDay.Single().Value.Progress));
    }

    /// <summary>
    /// Guards the exact bytes, which a round trip can't, since a writer and reader that changed
    /// together would still agree.
    /// </summary>
    [Fact]
    public void FilesStayAsTheyWereByteForByte() =>
        Assert.Equal(
            "87E2500271076AC1321097FD6293A47E103021D225FB750DD853778547EB5BF8",
            Convert.ToHexString(SHA256.HashData(Nrbf.Write(Sample())))
        );

    [Fact]
    public void EveryReaderOfTheFormatFindsNamesAndMembers()
    {
        var values = new Dictionary<string, BaseSnapshots<Item, string>?>
        {
            ["a"] = new()
            {
                Snapshots =
                [
                    new()
                    {
                        ID = "x",
                        Mood = Mood.Sly,
                        Other = new(),
                    },
                ],
            },
            ["b"] = null,
        };
        // The three extra bytes follow the end of the message, where the decoder stops, so data
        // appended to a file doesn't disturb it.
        var root = (ClassRecord)NrbfDecoder.Decode(new MemoryStream([.. Nrbf.Write(values), 1, 2, 3]));
        Assert.Equal("System.Collections.Generic.Dictionary`2", root.TypeName.GetGenericTypeDefinition().FullName);
        Assert.Equal(["Version", "Comparer", "HashSize", "KeyValuePairs"], root.MemberNames);
        var pairs = ((SZArrayRecord<SerializationRecord>)root.GetArrayRecord("KeyValuePairs")!)
            .GetArray()
            .Cast<ClassRecord>()
            .ToArray();
        Assert.Equal(["a", "b"], pairs.Select(pair => pair.GetString("key")));
        // The entry for "b" stays in the array with a null value; it isn't dropped on writing.
        Assert.Null(pairs[1].GetRawValue("value"));
        var list = pairs[0].GetClassRecord("value")!;
        Assert.Equal("Data.Snapshots.BaseSnapshots`2", list.TypeName.GetGenericTypeDefinition().FullName);
        Assert.Equal("Brindles", list.TypeName.AssemblyName!.Name);
        // An enum is stored as a record of its own with the number in value__, hence 7 for
        // Mood.Sly.
        var item = (ClassRecord)((SZArrayRecord<SerializationRecord>)list.GetArrayRecord("Snapshots")!).GetArray()[0]!;
        Assert.Equal(
            ("Tests.Persistence.Item", "x", 7, "Bare"),
            (
                item.TypeName.FullName,
                item.GetString("ID"),
                item.GetClassRecord("Mood")!.GetInt32("value__"),
                item.GetClassRecord("Other")!.TypeName.FullName
            )
        );
    }
}
