using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A stack of one kind of goods: what stands at which place, which places are promised, and which cars are on their way
/// to it. Who may reserve is decided by its owner.
/// </summary>
public sealed class Pallet
{
    private const float ResourceHeight = 1;
    private readonly Node[] _initPoints;
    private readonly Dictionary<Node, BaseResourceView?> _resourceViews = [];
    private readonly Dictionary<Node, Resource?> _resourceItems = [];
    private readonly List<Node> _reservedPoints = [];
    private readonly Dictionary<Node, Resource> _falling = []; // onto points that are reserved for them
    private readonly List<Node> _realPoints = []; // a point's number is its place in here
    private readonly CityAudioSource _audioSource;

    public Pallet(PalletView view, int maxCount, ResourceData resourceData)
    {
        View = view;
        MaxCount = maxCount;
        ResourceData = resourceData;
        _initPoints = view.StackPoints;
        _audioSource = view.Node.Add(new CityAudioSource());
        ShowCount(0);
        SetMaxCount(maxCount);
    }

    public int MaxCount { get; set; }
    public ResourceData ResourceData { get; set; }
    public PalletView View { get; set; }

    /// <summary>Cars that will put something here; each at most once.</summary>
    public List<string> UnloadingCarIds { get; set; } = [];

    /// <summary>Cars that will take something away; each at most once.</summary>
    public List<string> LoadingCarIds { get; set; } = [];
    public int GetFreeSpace => MaxCount - Count();

    /// <summary>How full it is, whatever the name says: 0 is empty.</summary>
    public float GetFreeSpacePercent => (float)Count() / MaxCount;

    public int Count()
    {
        int count = 0;
        foreach (var point in _realPoints)
        {
            if (ViewAt(point) is not null)
                count++;
        }
        return count;
    }

    /// <summary>Cars on their way, without that one.</summary>
    public int LoadingBesides(string? carId) => Besides(LoadingCarIds, carId);

    public int UnloadingBesides(string? carId) => Besides(UnloadingCarIds, carId);

    /// <summary>The lowest free place. Every call reserves one.</summary>
    public Node? GetNextTo()
    {
        for (int i = 0; i < MaxCount; i++)
        {
            var point = _realPoints[i];
            if (ViewAt(point) is not null || _reservedPoints.Contains(point))
                continue;
            _reservedPoints.Add(point);
            return point;
        }
        return null;
    }

    /// <summary>All places, from the lowest up.</summary>
    public IReadOnlyList<Node> Points => _realPoints;

    public bool IsReserved(Node point) => _reservedPoints.Contains(point);

    public Node GetLastPoint() => _realPoints[MaxCount - 1];

    /// <summary>
    /// Places a unit. Without a place it finds one, without a view it takes one from the pool. What was aimed at the
    /// last place, since the pallet was full, lands on the lowest free one.
    /// </summary>
    public bool TryPlaceView(Resource resource, Node? to, BaseResourceView? view, bool withAudio)
    {
        if (Count() >= MaxCount)
            return false;
        if (to is null || to == GetLastPoint() && !_reservedPoints.Contains(to))
            to = GetNextTo();
        if (to is null)
        {
            Log.Notice("NOT ABLE TO FIND PLACE FOR " + ResourceData.ResId); // the last free ones are promised to others
            return false;
        }
        view ??= ResourcePoolController.Instance?.GetProduceFromPool(ResourceData);
        if (view is null)
        {
            Log.Error("NOT ABLE TO FIND VIEW FOR " + ResourceData.ResId);
            return false;
        }
        _resourceViews[to] = view;
        _resourceItems[to] = resource;
        _reservedPoints.Remove(to);
        var node = view.Node;
        node.Put(to, Keep.Local);
        node.Position = to.Position;
        node.Rotation = to.Rotation;
        node.LocalScale = to.LocalScale;
        node.Active = true;
        ShowCount(Count());
        if (withAudio && view.Data is { } data)
            TriggerPlaceAudio(data);
        return true;
    }

    /// <summary>The topmost one.</summary>
    public BaseResourceView? GetNextResourceView()
    {
        for (int i = MaxCount - 1; i >= 0; i--)
        {
            if (ViewAt(_realPoints[i]) is { } view)
                return view;
        }
        return null;
    }

    /// <summary>The view goes back to its pool.</summary>
    public bool TryRemoveView(BaseResourceView? resourceView, out Resource? resource)
    {
        resource = null;
        if (resourceView is null)
            return false;
        foreach (var point in _realPoints)
        {
            if (ViewAt(point) != resourceView)
                continue;
            resource = Clear(point);
            ShowCount(Count());
            return true;
        }
        return false;
    }

    /// <summary>In the order in which their places were first used.</summary>
    public IEnumerable<Resource> PeekResources() => _resourceItems.Values.OfType<Resource>();

    /// <summary>All units, also those that still fall: they are paid for.</summary>
    public IEnumerable<Resource> ResourcesToSave() => PeekResources().Concat(_falling.Values);

    /// <summary>
    /// Adds places up to that number: one on each point of the view, then a layer above them, and so on.
    /// </summary>
    public void SetMaxCount(int maxCount)
    {
        for (int i = _realPoints.Count; i < maxCount; i++)
        {
            var foot = _initPoints[i % _initPoints.Length];
            var point = new Node("PalletPoint" + i.ToString(CultureInfo.InvariantCulture), foot)
            {
                LocalScale = foot.LocalScale,
            };
            point.Position = foot.Position + Vector3.UnitY * (ResourceHeight * (i / _initPoints.Length));
            point.Rotation = foot.Rotation;
            _realPoints.Add(point);
        }
    }

    /// <summary>
    /// What stands above a smaller capacity stays there, out of reach until the stack is low enough again.
    /// </summary>
    public void UpdateMaxCount(int maxCount)
    {
        MaxCount = maxCount;
        ShowCount(Count());
        SetMaxCount(maxCount);
    }

    /// <summary>
    /// Changes what is stacked here: from now on it is for other goods, and no car is on its way with those yet.
    /// Returns what no longer belongs here.
    /// </summary>
    public IReadOnlyList<Resource> UpdateStoredResource(ResourceData resourceData)
    {
        LoadingCarIds.Clear();
        UnloadingCarIds.Clear();
        ResourceData = resourceData;
        View.UpdateResourceID(resourceData.ResId);
        var removed = new List<Resource>();
        foreach (var point in _realPoints)
        {
            if (!point.Exists())
            {
                Log.Error("Point in _realPoints of a pallet is null");
                continue;
            }
            if (_reservedPoints.Remove(point))
                Log.Notice(
                    "During updating pallet resource " + point.Name + " is reserved, removing from reserved points"
                );
            if (_falling.Remove(point, out var late))
                removed.Add(late);
            if (
                !_resourceItems.TryGetValue(point, out var item)
                || item is null
                || item.ResourceType == resourceData.ResourceType && item.Grade == resourceData.Grade
            )
                continue;
            removed.Add(item);
            Clear(point);
        }
        ShowCount(0);
        return removed;
    }

    /// <summary>One after another out of the sky, as many as there are free places.</summary>
    public void AirDropResources(
        IReadOnlyList<Resource> resources,
        Action<ResourceData>? onDropFinished,
        Action<ResourceData, int>? onOperationEnd
    )
    {
        if (View.ResourceAnimation is not { } animation)
            return;
        var places = new Queue<Node>();
        foreach (var resource in resources)
        {
            if (GetNextTo() is not { } point)
                break;
            _falling[point] = resource;
            places.Enqueue(point);
        }
        animation.StartResourceBoosterAnimation(
            ResourceData,
            resources,
            () => places.TryDequeue(out var next) ? next : null,
            Land
        );

        void Land(Resource resource, BaseResourceView view, Node point)
        {
            if (!_falling.Remove(point))
            {
                view.Node.Active = false; // sold on the way: the pallet is for other goods by now
                return;
            }
            TryPlaceView(resource, point, view, true);
            onDropFinished?.Invoke(ResourceData);
            onOperationEnd?.Invoke(ResourceData, Count());
        }
    }

    public void TriggerPlaceAudio(ResourceData resourceData) =>
        AudioController.CallTriggerAt("Resource" + resourceData.ResMaterial + "Drop", _audioSource);

    private BaseResourceView? ViewAt(Node point) => _resourceViews.GetValueOrDefault(point);

    private Resource? Clear(Node point)
    {
        if (_resourceViews.GetValueOrDefault(point) is { } view)
        {
            view.Node.Active = false;
            view.Node.Put(null);
        }
        var resource = _resourceItems[point];
        _resourceViews[point] = null;
        _resourceItems[point] = null;
        return resource;
    }

    private static int Besides(List<string> carIds, string? carId) =>
        carId is not null && carIds.Contains(carId) ? carIds.Count - 1 : carIds.Count;

    private void ShowCount(int count) => View.QuantityCanvas?.SetCount(count, MaxCount);
}
