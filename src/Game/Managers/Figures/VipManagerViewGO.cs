using Engine;

namespace Game;

/// <summary>The figure of somebody who gives presents; one sees from afar when one waits.</summary>
public sealed class VipManagerViewGO : ManagerViewGO
{
    public required VipManagerType ManagerType { get; init; }
    public required Node Effect { get; init; }

    public void OnRewardEnable() => Effect.Active = true;

    public void OnRewardTaken() => Effect.Active = false;

    protected override void OnCreated() => Effect.Active = false;
}
