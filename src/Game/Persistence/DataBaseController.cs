namespace Game;

/// <summary>The save files, one for each type of value.</summary>
public sealed class DataBaseController : IDataBase, IDisposable, IInit, IGetControllers
{
    private readonly Dictionary<(Type, string?), object> _containers = [];
    private IDatabaseUser[] _users = [];

    public void GetControllers(IGetController getHolder) => _users = getHolder.GetControllers<IDatabaseUser>();
    public void Init() { }

    public void SpreadDataBase()
    {
        foreach (var user in _users) user.AcquireDatabase(this);
    }

    public ISaveContainer<T> GetContainer<T>(string? anotherContainerName = null)
    {
        if (!_containers.TryGetValue((typeof(T), anotherContainerName), out object? container)) _containers[(typeof(T), anotherContainerName)] = container = new Container<T>();
        return (ISaveContainer<T>)container;
    }

    public void Wipe() => _containers.Clear();
    public void Flush() { }
    public byte[] GetSaveZippedBytes() => [];
    public void Dispose() { }

    private sealed class Container<T> : ISaveContainer<T>
    {
        private readonly Dictionary<string, T?> _values = [];
        public T? GetValue(string key) => _values[key];
        public bool Exist(string key) => _values.ContainsKey(key);
        public void SetValue(string key, T? value) => _values[key] = value;
        public void SetNewValue(string key, T? value) => _values.TryAdd(key, value);
        public void SaveThisContainer() { }
    }
}
