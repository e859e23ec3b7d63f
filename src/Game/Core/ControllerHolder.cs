using Engine;

namespace Game;

public interface IAddController
{
    void AddNewControllerType(object value, Type[] keys);
    void AddNewControllerType(Type key, object[] values);
}

public interface IGetController
{
    /// <summary>Nothing, and an error in the log, when there is none.</summary>
    T? GetController<T>()
        where T : class;

    /// <summary>A controller that the composition root always creates. Its absence throws.</summary>
    T Require<T>()
        where T : class => GetController<T>() ?? throw new InvalidOperationException(typeof(T).Name + " is required");

    T[] GetControllers<T>()
        where T : class;
}

/// <summary>
/// All controllers by the interfaces they answer to, and the collections that serve as the game's event bus. The first
/// one under a key keeps it.
/// </summary>
public sealed class ControllerHolder : IAddController, IGetController
{
    private readonly Dictionary<Type, object> _singleValues = [];
    private readonly Dictionary<Type, object[]> _multipleValues = [];

    public void AddNewControllerType(object value, Type[] keys)
    {
        foreach (var key in keys)
            _singleValues.TryAdd(key, value);
    }

    /// <summary>The array is one of the interface's own type, since that is how it is handed out.</summary>
    public void AddNewControllerType(Type key, object[] values) => _multipleValues.TryAdd(key, values);

    public T? GetController<T>()
        where T : class
    {
        if (_singleValues.TryGetValue(typeof(T), out object? found))
            return (T)found;
        Log.Error("Controller of type " + typeof(T).FullName + " not registered");
        return null;
    }

    public T[] GetControllers<T>()
        where T : class
    {
        bool known = _multipleValues.TryGetValue(typeof(T), out var found);
        if (found is { Length: > 0 })
            return (T[])found;
        if (known)
            Log.Notice($"Collection of type {typeof(T).FullName} has 0 elements");
        else
            Log.Error($"Collection of type {typeof(T).FullName} is not registered");
        return [];
    }
}
