using Game;

namespace Tests;

/// <summary>A registry in which a controller finds only the neighbours that a test gives it.</summary>
internal sealed class Nobody(params object[] neighbours) : IGetController
{
    public T? GetController<T>() where T : class => neighbours.OfType<T>().FirstOrDefault();
    public T[] GetControllers<T>() where T : class => [.. neighbours.OfType<T>()];
}
