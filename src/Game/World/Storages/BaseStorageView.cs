/*
 * Shows a storage as locked or purchased and holds its scene parts: pallets, label, status sign,
 * path nodes and back zone. On creation it registers with ViewHolder and adds its sound source.
 * BaseStorage then drives it through SetViewLevel and SetFactoryState; most parts are optional,
 * and calls for a missing one do nothing.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A storage in the town, as it looks before and after it is bought.</summary>
public abstract class BaseStorageView : Component, IPathZone
{
    /// <summary>
    /// Starts at a value that is neither 0 nor 1, so the first SetViewLevel always counts as a
    /// change.
    /// </summary>
    private int _viewLevel = -1;
    private GPAnimations? _animations;
    private CityAudioSource? _audioSource;

    public required string Id { get; init; }
    public required PathNode[] PathNodes { get; init; }

    /// <summary>Their order is that of the storage's pallets.</summary>
    public required IReadOnlyList<PalletView> Pallets { get; init; }
    public required Vector3 CameraPos { get; init; }

    /// <summary>From where one looks at the client's truck.</summary>
    public Vector3 TruckCamPos { get; init; }
    public StorageBackZone? BackZone { get; init; }
    public Label? NameTextBlock { get; init; }
    public Node? NameLabelCanvas { get; init; }
    public Node? StorageStatusPanel { get; init; }
    public FactoryStatus? FactoryStatus { get; init; }
    public Node? CompletedOrderIcon { get; init; }
    public Node? OrderTruckCollidersHolder { get; init; }

    /// <summary>Carries the animations of building it.</summary>
    public Node? PurchasedView { get; init; }
    public Node? LockedView { get; init; }
    public virtual string? PathZoneId => Id;

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        InitView();
    }

    /// <summary>
    /// Can be called again: the source is added only once.
    /// </summary>
    public void InitView() =>
        _audioSource ??= Node.Add(new CityAudioSource { Radius = CityAudioSource.AcrossTheScreen });

    public void SetFactoryState(FactoryState state)
    {
        FactoryStatus?.SetState(state);
        // The name label is hidden whatever the new state is.
        NameLabelCanvas.SetActiveOptimize(false);
    }

    public void SetPrice(double price) => FactoryStatus?.SetPrice(price);

    public void SetPurchaseProgress(float progress) => FactoryStatus?.SetProgress(progress);

    public void EnableStorageStatusPanel(bool enabled) => StorageStatusPanel.SetActiveOptimize(enabled);

    public void EnableOrderTruckColliders(bool enabled) => OrderTruckCollidersHolder.SetActiveOptimize(enabled);

    public void SetCompletedOrderIconActive(bool active) => CompletedOrderIcon.SetActiveOptimize(active);

    public void SetDisplayedName(string name)
    {
        if (NameTextBlock.Exists())
            NameTextBlock.Text = name;
    }

    /// <summary>Gives way under a finger and comes back.</summary>
    public void Press()
    {
        // Moves the building in use; until a level above 0 is set, that is the locked one.
        if ((_viewLevel > 0 ? PurchasedView : LockedView) is { } view)
            BaseFactoryView.GiveWay(view);
    }

    /// <summary>1 once it is bought, else 0.</summary>
    public void SetViewLevel(int level, bool animate)
    {
        // Both buildings are needed for a switch; with one missing, the level isn't even stored.
        // Setting the same level again doesn't replay the building.
        if (PurchasedView is null || LockedView is null || level == _viewLevel)
            return;
        _viewLevel = level;
        PurchasedView.Active = level > 0;
        LockedView.Active = level == 0;
        _animations ??= PurchasedView.Get<GPAnimations>();
        // Pass animate as false when restoring a bought storage, and it appears at once without
        // animation or sound.
        if (level <= 0 || !animate || _animations is not { } animations)
            return;
        animations.PlayBuild(null);
        // Relies on InitView having created the source.
        AudioController.CallTriggerAt("BuildTrigger", _audioSource!);
    }
}

public sealed class StorageView : BaseStorageView;

/// <summary>The yard's other side.</summary>
public sealed class StorageBackZone(PathNode[] pathNodes, string? storageId, CarSpots? waitingSpots = null) : IPathZone
{
    /// <summary>Beside the lane, for cars that find nothing to fetch.</summary>
    public CarSpots? WaitingSpots => waitingSpots;
    public PathNode[] PathNodes => pathNodes;
    /// <summary>
    /// An id of "HubStock" gives "HubStock_BackZone", which keeps this zone apart from the
    /// storage's own.
    /// </summary>
    public string? PathZoneId => storageId is null ? null : storageId + "_BackZone";
}
