namespace Game.Rigs;

/// <summary>One way in which the waypoint car moves.</summary>
internal interface ISimpleCarState
{
    void EnterState();
    void ExitState();
    void Update();
}
