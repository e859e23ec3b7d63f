using System.Diagnostics;
using System.Reflection;
using Engine;

namespace Game;

public interface IGameDataStorage
{
    IPartialGameDataContainer PrepareContainer(Type containerType, string cityName);
    object GetDataForType(Type type, string cityName);
}

/// <summary>
/// A file of game data: one array for each kind of record. Features never see it; they get containers filled from it.
/// </summary>
public abstract class GameDataBase : IGameDataStorage
{
    public const string GameDataName = "gameData";
    public const string LoadGameDataName = "loadGameData";
    public const string LocalizationDataName = "localizationData";

    // Where this run takes its data from: -1 not decided yet, 0 what is built in, 1 the cache folder.
    private static int LoadedType = -1;

    [NonSerialized]
    private readonly Dictionary<Type, FieldInfo> _supportedTypes = [];

    static GameDataBase() => Host.Fresh(() => LoadedType = -1);

    protected GameDataBase()
    {
        foreach (
            var field in GetType()
                .GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
        )
            _supportedTypes[field.FieldType.GetElementType() ?? field.FieldType] = field;
    }

    /// <summary>
    /// From the cache folder when this run decided for it and the file can be read, else what is built in.
    /// </summary>
    public static T Load<T>(string name)
        where T : GameDataBase, new()
    {
        if (LoadedType < 0)
            CheckLoadingType();
        if (LoadedType == 1 && ReadCache(name) is { } bytes && LoadFromBytes<T>(bytes) is { } cached)
        {
            Log.Notice("LOAD GD " + name + " FROM CACHE");
            return cached;
        }
        Log.Notice("LOAD GD " + name + " FROM RESOURCES");
        return LoadFromResources<T>(name);
    }

    public static T LoadFromResources<T>(string name)
        where T : GameDataBase, new()
    {
        try
        {
            return Nrbf.Read<T>(Assets.Load<byte[]>("Data/" + name) ?? throw new FileNotFoundException(name));
        }
        catch (Exception wrong) when (wrong is IOException or InvalidDataException)
        {
            Log.Exception(new IOException("Cannot read GD file", wrong));
            return new();
        }
    }

    public static T? LoadFromBytes<T>(byte[] bytes)
        where T : GameDataBase
    {
        try
        {
            return Nrbf.Read<T>(bytes);
        }
        catch (InvalidDataException wrong)
        {
            Log.Error("Cannot deserialize bytes to gamedata: " + wrong.Message);
            return null;
        }
    }

    /// <summary>
    /// The cache folder counts when its data is newer than the built-in data and meant for a program of this version or
    /// an older one.
    /// </summary>
    public static void CheckLoadingType()
    {
        LoadedType = 0;
        if (
            ReadCache(LoadGameDataName) is not { } bytes
            || LoadFromBytes<GameData.LoadGameData>(bytes) is not { } cached
        )
            return;
        // A set that doesn't say for which version it is meant could stop every start.
        if (cached.SupportedAppVersionData is not { AndroidVersion.Version.Length: 3 } offered)
        {
            Log.Warning("The cached game data tells no version and is left alone");
            return;
        }
        var own = LoadFromResources<GameData.LoadGameData>(LoadGameDataName).SupportedAppVersionData;
        if (
            offered.GameDataVersion > own?.GameDataVersion
            && offered.AndroidVersion.CorrectForGameData(AppVersion.Parse(Device.Current.Version))
        )
            LoadedType = 1;
    }

    private static byte[]? ReadCache(string name)
    {
        string path = Path.Combine(Device.Current.Folder, "Data", name + ".bytes");
        try
        {
            return File.Exists(path) && File.ReadAllBytes(path) is { Length: > 0 } bytes ? bytes : null;
        }
        catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
        {
            Log.Warning("Cannot read " + path + ": " + wrong.Message);
            return null;
        }
    }

    /// <summary>Every load at once, and how long it takes in milliseconds.</summary>
    public static double Measure()
    {
        long start = Stopwatch.GetTimestamp();
        LoadFromResources<GameData.LoadGameData>(LoadGameDataName);
        LoadFromResources<GameData.GameData>(GameDataName);
        LoadFromResources<GameData.LocalizationGameData>(LocalizationDataName);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public T PrepareContainer<T>()
        where T : IPartialGameDataContainer => (T)PrepareContainer(typeof(T), "");

    /// <summary>
    /// Fills arrays and tables by the kind of their records. What cannot be filled is told and stays as it was.
    /// </summary>
    public IPartialGameDataContainer PrepareContainer(Type containerType, string cityName)
    {
        if (!typeof(IPartialGameDataContainer).IsAssignableFrom(containerType))
            throw new NotImplementedException(
                containerType.FullName + " must be derived from IPartialGameDataContainer"
            );
        var container = (IPartialGameDataContainer)Activator.CreateInstance(containerType)!;
        foreach (
            var field in containerType.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        )
        {
            try
            {
                if (field.FieldType.IsSZArray)
                    field.SetValue(
                        container,
                        ((Array)GetDataForType(field.FieldType.GetElementType()!, cityName)).Clone()
                    );
                else if (
                    field.FieldType.IsConstructedGenericType
                    && field.FieldType.GetGenericTypeDefinition() == typeof(StringKeyArray<>)
                )
                    field.SetValue(
                        container,
                        Activator.CreateInstance(
                            field.FieldType,
                            GetDataForType(field.FieldType.GetGenericArguments()[0], cityName)
                        )
                    );
            }
            catch (Exception wrong)
            {
                Log.Error(
                    "Cannot fill "
                        + field.FieldType.FullName
                        + " for "
                        + containerType.FullName
                        + "\n"
                        + (wrong as TargetInvocationException ?? wrong).GetBaseException().Message
                );
            }
        }
        return container;
    }

    public object GetDataForType(Type type, string cityName)
    {
        if (_supportedTypes.TryGetValue(type, out var member))
            return member.GetValue(this)!;
        throw new NotSupportedException("Type " + type.FullName + " is not supported");
    }

    /// <summary>For those who make the files. Returns whether the file has a place for such records.</summary>
    public bool SetDataForType(Array records)
    {
        bool known = _supportedTypes.TryGetValue(records.GetType().GetElementType()!, out var member);
        member?.SetValue(this, records);
        return known;
    }
}
