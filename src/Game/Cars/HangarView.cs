using System.Numerics;
using Engine;

namespace Game;

/// <summary>Marks the state in which gates stand open.</summary>
public sealed class GatesOpen : StateMark;

/// <summary>The home of the fleet: new cars come out of its gates, and those without work park before it.</summary>
public sealed class HangarView : Component, IPathZone
{
    public const string OpenTrigger = "open";
    public const string CloseTrigger = "close";

    public required string Id { get; init; }
    public required PathNode[] PathNodes { get; init; }
    public required Vector3 CameraPos { get; init; }
    public required CarSpots ParkingSpots { get; init; }

    /// <summary>Where new cars stand before they drive out.</summary>
    public required Node SpawnPoint { get; init; }
    public Label? NameTextBlock { get; init; }

    /// <summary>None: cars leave without waiting for gates.</summary>
    public StatePlayer? HangarAnimator { get; init; }
    public string PathZoneId => Id;
    public GatesOpen? OpenGatesBehaviour => HangarAnimator?.Mark<GatesOpen>();
    public bool AreGatesOpen { get; private set; }

    public bool IsCarParked(BaseCar car) => ParkingSpots.GetSpotIdByCar(car) >= 0;

    /// <summary>The label keeps it, but isn't shown.</summary>
    public void SetDisplayedName(string name)
    {
        if (!NameTextBlock.Exists())
            return;
        NameTextBlock.Text = name;
        NameTextBlock.Node.Active = false;
    }

    public void OpenGates()
    {
        if (OpenGatesBehaviour is not { } gates)
        {
            AreGatesOpen = true;
            return;
        }
        gates.Entered = () => AreGatesOpen = true;
        Trigger(OpenTrigger);
    }

    public void CloseGates()
    {
        AreGatesOpen = false;
        Trigger(CloseTrigger);
    }

    protected override void OnCreated() => ViewHolder.AddView(this);

    private void Trigger(string trigger)
    {
        HangarAnimator?.Clear(OpenTrigger);
        HangarAnimator?.Clear(CloseTrigger);
        HangarAnimator?.Set(trigger);
    }
}
