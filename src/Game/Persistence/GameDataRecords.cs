/*
 * Defines record types for the game data tables and the small list types their cells use. Records
 * show their key through ID, which repeats one of their own fields, so changing that field changes
 * the key. PrepareContainer clones only the arrays, so containers share these record objects, and
 * a change to one shows in all of them.
 */
using System.Globalization;
using Game;

namespace GameData;

/// <summary>What the data set is: its number, and the lowest program version that can play with it.</summary>
public class SupportedAppVersionData : IGameDataTypeInt
{
    /// <summary>
    /// CheckLoadingType takes the cache only if its number is strictly greater: 12 against a
    /// built-in 12 keeps the built-in data.
    /// </summary>
    public int GameDataVersion;
    public AppVersion AndroidVersion;
    public AppVersion IOSVersion;
    public int ID => GameDataVersion;
}

public class ABTestData : IGameDataTypeString
{
    public string Version = "";
    public int A1;
    public string ID => Version;
}

public class TierListData : IGameDataTypeString
{
    public string Id = "";
    public int RequiredPrestige;
    public string RequiredBuildingId = "";
    public int RequiredBuildingLevel;
    public string ID => Id;
}

public class RangeArray
{
    public double[] Intervals = [];

    public RangeArray() { }

    public RangeArray(params double[] intervals) => Intervals = intervals;
}

/// <summary>A list that a table writes into one cell, its parts separated by strokes.</summary>
public class ObjectArray<T>
{
    /// <summary>
    /// Counts from 0, unlike the levels of EntityLevelsData.
    /// </summary>
    public T[] Array = [];
    public T this[int index]
    {
        get => Array[index];
        set => Array[index] = value;
    }

    /// <summary>
    /// As double, "1/2.5" gives 1 and 2.5. An empty source still gives one part: an empty text for
    /// string, a FormatException for numbers.
    /// </summary>
    public static ObjectArray<T> Parse(string source) =>
        new() { Array = System.Array.ConvertAll(source.Split('/'), Cell) };

    /// <summary>
    /// The string case keeps the arms without a common type, so each is boxed as it is; with
    /// numbers alone all would become double and the cast to int would fail. Only numbers are
    /// trimmed.
    /// </summary>
    private static T Cell(string text) =>
        (T)
            (object)(
                default(T) switch
                {
                    null when typeof(T) == typeof(string) => text,
                    float => float.Parse(text.Trim(), CultureInfo.InvariantCulture),
                    double => double.Parse(text.Trim(), CultureInfo.InvariantCulture),
                    int => int.Parse(text.Trim(), CultureInfo.InvariantCulture),
                    _ => throw new NotSupportedException("A cell cannot list " + typeof(T).Name),
                }
            );
}

/// <summary>A record with one element for each level; levels count from 1.</summary>
public class EntityLevelsData<T> : IGameDataTypeString, IEnumerable<T>
{
    public string EntityID = "";
    public T[] LevelData = [];

    public EntityLevelsData() { }

    public EntityLevelsData(string id, T[] levelData)
    {
        EntityID = id;
        LevelData = levelData;
    }

    public string ID => EntityID;
    public int LevelsCount => LevelData.Length;
    public T this[int level] => Level(level);

    /// <summary>
    /// Level 1 is element 0, and LevelsCount is the last valid level; 0 or anything above throws.
    /// </summary>
    public T Level(int index) => LevelData[index - 1];

    /// <summary>
    /// Tests equality, so a level beyond the last gives false.
    /// </summary>
    public bool IsMaxLevel(int level) => level == LevelsCount;

    public IEnumerator<T> GetEnumerator()
    {
        foreach (var level in LevelData)
            yield return level;
    }

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
}
