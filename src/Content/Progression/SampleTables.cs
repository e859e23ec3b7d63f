using Game;

namespace Content;

/// <summary>The real tables, so that the gallery shows what players will see.</summary>
internal static class SampleTables
{
    private static readonly Lazy<GameData.GameData> Tables = new(() =>
        GameDataBase.Load<GameData.GameData>(GameDataBase.GameDataName)
    );

    public static T Of<T>()
        where T : class, IPartialGameDataContainer, new() => Tables.Value.PrepareContainer<T>();
}
