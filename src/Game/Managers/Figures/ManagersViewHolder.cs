using Engine;

namespace Game;

/// <summary>The figures of all managers who have a place in this town.</summary>
public sealed class ManagersViewHolder : Component
{
    private readonly Dictionary<VipManagerType, VipManagerViewGO> _vipManagersViewMap = [];

    public required IReadOnlyList<ManagerViewGO> ManagerViews { get; init; }
    public IReadOnlyDictionary<VipManagerType, VipManagerViewGO> VipManagersViewsMap => _vipManagersViewMap;

    protected override void OnCreated()
    {
        ViewHolder.AddView(this);
        foreach (var vip in ManagerViews.OfType<VipManagerViewGO>())
            _vipManagersViewMap[vip.ManagerType] = vip;
    }
}
