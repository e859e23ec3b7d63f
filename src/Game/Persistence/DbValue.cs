using Engine;

namespace Game;

/// <summary>
/// One saved value. Its default counts, and is stored, only as long as the file doesn't hold the key. Setting <see
/// cref="Value"/> alone writes nothing.
/// </summary>
public class DbValue<T> : ISavable
{
    private readonly ISaveContainer<T> _container;
    private readonly string _key;

    public DbValue(IDataBase db, string key, T? defaultValue = default, string? anotherContainerName = null)
    {
        _container = db.GetContainer<T>(anotherContainerName);
        _key = key;
        if (_container.Exist(key))
        {
            try
            {
                Value = _container.GetValue(key)!;
                return;
            }
            catch (InvalidCastException wrong)
            {
                Log.Warning(
                    "Cannot read value " + key + " with type " + typeof(T).FullName + " from database\n" + wrong
                );
            }
        }
        Value = defaultValue!;
        _container.SetNewValue(key, defaultValue);
    }

    public T Value { get; set; }

    public void Save()
    {
        _container.SetValue(_key, Value);
        _container.SaveThisContainer();
    }

    public void Save(T value)
    {
        Value = value;
        Save();
    }

    /// <summary>Stores the zero value of the type, not the default.</summary>
    public void Reset() => Save(default!);
}
