namespace Game;

/// <summary>A record of the game data, known by a text or by a number.</summary>
public interface IGameDataType;

/// <summary>
/// A class whose fields are tables: arrays of records or <see cref="StringKeyArray{T}"/>. The loader fills them by
/// type.
/// </summary>
public interface IPartialGameDataContainer;

public interface IGameDataTypeString : IGameDataType
{
    string ID { get; }
}

public interface IGameDataTypeInt : IGameDataType
{
    int ID { get; }
}
