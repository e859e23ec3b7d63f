using System.Runtime.CompilerServices;

namespace Content;

/// <summary>What every town is made of: making it takes longer than putting it together.</summary>
public static class Models
{
    /// <summary>
    /// In the order in which a start needs them. Their static fields are made on another thread, so they may hold
    /// meshes and clips, but no nodes or assets.
    /// </summary>
    private static readonly Type[] All =
    [
        typeof(Farms),
        typeof(Sights),
        typeof(Vehicles),
        typeof(Plots),
        typeof(Pallets),
        typeof(FlourMill),
        typeof(MayonnaiseWorks),
        typeof(SugarWorks),
        typeof(Works),
        typeof(Hangar),
        typeof(WaterTower),
        typeof(Barn),
        typeof(OrderStorage),
        typeof(Props),
        typeof(Construction),
        typeof(OrderTrucks),
        typeof(Harvest),
        typeof(Tools),
        typeof(Animals),
        typeof(Neon),
        typeof(Figures),
        typeof(Mounts),
        typeof(BoxModels),
        typeof(Garage),
    ];

    /// <summary>Makes them on another thread. Whoever needs one sooner makes it himself, or waits for it.</summary>
    public static void Begin() =>
        Task.Run(() => Array.ForEach(All, model => RuntimeHelpers.RunClassConstructor(model.TypeHandle)));
}
