/*
 * Holds the agent still with no velocity and the engine loop off, and turns the car in place until
 * it lies along its path's direction, if the path has one. Exit lets the agent go again.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Stands.</summary>
public sealed class IdleCarState(BaseCar car) : ICarState
{
    private const float TurnSpeed = 75; // degrees a second

    public void EnterState()
    {
        car.PathIsFinished = true;
        car.MovingAgent.Agent.Brakes = false;
        car.MovingAgent.SetAgentToStop(true);
        car.MovingAgent.Agent.Velocity = Vector3.Zero;
        car.Audio.StopEngineLoop();
    }

    public void ExitState() => car.MovingAgent.SetAgentToStop(false);

    public void Tick()
    {
        if (car.CurrentPath is not { Along: { } along } || Clock.Delta == 0)
            return;
        var node = car.MovingAgent.Agent.Node;
        // The cosine picks the nearer way round: at -0.3 the car turns towards -along. Less than a
        // degree off counts as aligned.
        float side = Vector3.Dot(node.Forward, along);
        if (MathF.Abs(side) < 0.9999f)
            node.Rotation = Maths.TurnTowards(
                node.Rotation,
                Maths.Look(side < 0 ? -along : along, Vector3.UnitY),
                TurnSpeed * Clock.Delta
            );
    }
}
