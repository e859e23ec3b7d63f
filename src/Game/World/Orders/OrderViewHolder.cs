/*
 * Runs the truck at the dock through arriving, standing, loading and leaving, with trucks taken
 * from a pool. Init has to come first; without templates there is no pool, and the other calls do
 * nothing. Arrive, SetIdle and LoadResources use the truck that is there or fetch one through
 * Prepare. Depart lets go of it at once, or, while it is still arriving, only notes the wish in
 * ResetArrive for OnArrived to carry out.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The stage of the clients' trucks: calls one in, loads it, and sends it away. One may still drive off while the next
/// arrives.
/// </summary>
public sealed class OrderViewHolder : Component
{
    private const int TrucksMadeAtOnce = 3;

    /// <summary>From each of these cities on.</summary>
    private static readonly (int City, Vector3 Position)[] OrderTruckSpawnPosByPrestige =
    [
        (1, new(0, 0, -15.8f)),
        (2, default),
        (5, new(0, 0, -6.08f)),
    ];
    private ObjectPool<OrderTruck>? _poolTrucks;
    private OrderTruck? _currentTruck;
    private Vector3 _orderTruckSpawnPosition;

    public IReadOnlyDictionary<int, Template<OrderTruck>>? OrderTrucksByPrestige { get; init; }

    /// <summary>Nothing is loaded meanwhile.</summary>
    public bool IsTruckArriving { get; private set; }

    /// <summary>It leaves as soon as it is here.</summary>
    public bool ResetArrive { get; private set; }

    /// <summary>Whose truck comes next.</summary>
    public int Client { get; set; } = 1;

    /// <summary>
    /// A truck that was switched off counts as none, even if it is still referenced here.
    /// </summary>
    private bool HasTruck => _currentTruck.Exists() && _currentTruck.Node.Active;

    /// <summary>
    /// Takes the last entry whose city is not above the given one, so the table must stay in
    /// ascending order. City 3 passes 1 and 2 but not 5 and gets the position of 2. A city below 1
    /// gets the first position.
    /// </summary>
    public static Vector3 SpawnPosition(int city)
    {
        var position = OrderTruckSpawnPosByPrestige[0].Position;
        foreach (var (first, from) in OrderTruckSpawnPosByPrestige)
        {
            if (city >= first)
                position = from;
        }
        return position;
    }

    public void Init(int city)
    {
        if (OrderTrucksByPrestige is null)
            return;
        _orderTruckSpawnPosition = SpawnPosition(city);
        // A city without a truck of its own gets that of city 1, so that entry must exist: the
        // indexer throws without it.
        _poolTrucks = new(OrderTrucksByPrestige.GetValueOrDefault(city) ?? OrderTrucksByPrestige[1], TrucksMadeAtOnce);
    }

    public void Arrive(bool fast)
    {
        if (HasTruck)
        {
            // A new call for a truck takes back a departure that was asked for during the arrival,
            // so the same truck stays.
            ResetArrive = false;
            return;
        }
        if (!Prepare())
            return;
        var truck = _currentTruck!;
        AudioController.CallTrigger(truck.ArriveAudioTrigger);
        AudioController.StopTriggerAt(truck.IdleAudioTrigger, truck.CityAudioSource);
        truck.ResetTruck();
        truck.Arrive(fast, OnArrived);
        IsTruckArriving = true;
    }

    /// <summary>A truck stands at the dock, as if it had never left.</summary>
    public void SetIdle()
    {
        if (!HasTruck && !PrepareEmpty())
            return;
        _currentTruck!.SetIdle();
        AudioController.CallTriggerAt(_currentTruck.IdleAudioTrigger, _currentTruck.CityAudioSource);
    }

    /// <summary>
    /// With no truck at the dock, an emptied one is put at the spawn position first, so the
    /// resources have somewhere to go.
    /// </summary>
    public void LoadResources(params IEnumerable<Resource> resources)
    {
        if (HasTruck || PrepareEmpty())
            _currentTruck!.LoadResources(resources);
    }

    public void Depart()
    {
        if (IsTruckArriving)
            ResetArrive = true;
        else if (HasTruck)
        {
            AudioController.CallTrigger(_currentTruck!.DepartureAudioTrigger);
            AudioController.StopTriggerAt(_currentTruck.IdleAudioTrigger, _currentTruck.CityAudioSource);
            _currentTruck.Depart();
            // Letting go of it here makes HasTruck false at once, so the next Arrive takes another
            // truck while this one drives off.
            _currentTruck = null;
        }
    }

    private void OnArrived()
    {
        // Must be cleared before Depart below, which would otherwise only set ResetArrive again
        // and leave the truck standing.
        IsTruckArriving = false;
        AudioController.CallTriggerAt(_currentTruck!.IdleAudioTrigger, _currentTruck.CityAudioSource);
        if (!ResetArrive)
            return;
        Depart();
        ResetArrive = false;
    }

    private bool PrepareEmpty()
    {
        if (!Prepare())
            return false;
        _currentTruck!.ResetTruck();
        return true;
    }

    private bool Prepare()
    {
        if (_poolTrucks is null)
            return false;
        _currentTruck = _poolTrucks.GetItem();
        _currentTruck.Node.Position = _orderTruckSpawnPosition;
        _currentTruck.Node.Rotation = Quaternion.Identity;
        // The client is read only here, so Client has to be set before the truck is called; a
        // later change shows on the next one.
        _currentTruck.ShowClient(Client);
        _currentTruck.Node.Active = true;
        return true;
    }
}
