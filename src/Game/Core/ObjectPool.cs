using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Views that are used again instead of being destroyed. One is free while its own node is switched off.
/// </summary>
public class ObjectPool<T>
    where T : Entity
{
    private readonly Template<T> _template;
    private readonly Node? _parent;
    private readonly List<T> _pool = [];

    public ObjectPool(Template<T> template, int initialCount)
        : this(template, null, initialCount) { }

    public ObjectPool(Template<T> template, Node? parent, int initialCount)
    {
        _template = template;
        _parent = parent;
        for (int i = 0; i < initialCount; i++)
            GenerateNewItem();
    }

    /// <summary>In the order in which they were made.</summary>
    public List<T> Items => _pool;

    /// <summary>
    /// A free one, still switched off: until the caller switches it on, the next call gives the same again.
    /// </summary>
    public virtual T GetItem()
    {
        foreach (var item in _pool)
        {
            if (!item.Node.Active)
                return item;
        }
        return GenerateNewItem();
    }

    /// <summary>The constructor calls it too, before that of a derived class has run.</summary>
    public virtual T GenerateNewItem()
    {
        var item = _template.Make(_parent);
        item.SetActiveOptimize(false);
        item.Node.LocalPosition = Vector3.Zero;
        item.Node.LocalRotation = Quaternion.Identity;
        _pool.Add(item);
        return item;
    }

    public void DisableAll()
    {
        foreach (var item in _pool)
            item.Node.Active = false;
    }
}
