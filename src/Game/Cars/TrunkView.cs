using Engine;

namespace Game;

/// <summary>What a car carries, in the order in which it was loaded.</summary>
public sealed class TrunkView : Component
{
    private readonly List<Resource> _resourcesInTrunk = [];

    public int MaxLoad { get; private set; }
    public int CurrentLoad => _resourcesInTrunk.Count;
    public bool CanLoad => CurrentLoad < MaxLoad;

    /// <summary>Told of every unit that comes or goes.</summary>
    public Action? Changed { get; set; }

    public void SetMaxLoad(int maxLoad) => MaxLoad = maxLoad;

    /// <summary>Whoever loads asks first whether there is room.</summary>
    public void LoadResource(Resource? resource)
    {
        if (resource is null)
            return;
        _resourcesInTrunk.Add(resource);
        Changed?.Invoke();
    }

    /// <summary>The last one of that kind, or none.</summary>
    public void Unload(ResourceData target, out Resource? resource)
    {
        resource = null;
        for (int i = _resourcesInTrunk.Count - 1; i >= 0 && resource is null; i--)
        {
            if (_resourcesInTrunk[i].ResourceType != target.ResourceType || _resourcesInTrunk[i].Grade != target.Grade)
                continue;
            resource = _resourcesInTrunk[i];
            _resourcesInTrunk.RemoveAt(i);
            Changed?.Invoke();
        }
    }

    public bool Has(ResourceType type, int grade)
    {
        foreach (var resource in _resourcesInTrunk)
        {
            if (resource.ResourceType == type && resource.Grade == grade)
                return true;
        }
        return false;
    }

    public void Clear() => _resourcesInTrunk.Clear();

    public Resource[] GetLoadedResources() => [.. _resourcesInTrunk];
}

/// <summary>A lid over a trunk that can be switched off.</summary>
public sealed class TrunkArea : Component
{
    public required Collider Cap { get; init; }

    public void SetCapActive(bool active) => Cap.Enabled = active;
}
