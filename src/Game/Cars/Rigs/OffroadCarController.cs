/*
 * Turns steering and throttle into motor torque, brake torque and steering angle for each wheel,
 * within the limits of the config for the present ground. MoveCar does this in a fixed step, while
 * StopCar and ForceStopCar brake the wheels and also cut the body's velocity directly. The body is
 * fetched in OnCreated, so the car can't be moved or stopped before that. OnFrame only carries the
 * state of the colliders over to the wheels that are seen.
 */
using System.Numerics;
using Engine;

namespace Game.Rigs;

/// <summary>A car that is moved by its wheels alone. Whoever drives it calls it in every fixed step.</summary>
public sealed class OffroadCarController : Component
{
    private const float DeadThrottle = 0.01f;
    private const float BrakesAbove = 10.1f; // against a slower roll the motor works instead
    private const float MostRpm = 1000;
    private const float UpsideDownAngle = 70;
    private const float SharpSteering = 0.5f;
    private readonly Dictionary<AttachmentType, BaseAttachmentView> _currentAttachments = [];
    private RigidBody _body = null!;

    public required Offroad_Wheel[] Wheels { get; init; }
    public required CarMotorConfigs CarMotorConfigs { get; init; }
    public CarSurroundings CarSurroundings { get; init; } = new();
    public Node? CenterOfMass { get; init; }
    public AttachmentPoint[] AttachmentPoints { get; init; } = [];
    public Image? ProgressBar { get; init; }
    public Node? ProgressBoard { get; init; }

    public float SpeedMultiplier { get; set; } = 1;
    public bool IsMovingBackwards { get; private set; }
    public bool IsTurnedUpsideDown { get; private set; }
    public float TurnedUpsideDownTimer { get; private set; }

    /// <summary>
    /// The trampoline's config counts only while the car isn't rolling backwards, so the arm with
    /// the condition must come first. A state without an arm gives null, and MoveCar then leaves
    /// the wheels as they were.
    /// </summary>
    public MotorConfig? CurrentMotorConfig =>
        CarSurroundings.State.StateType switch
        {
            CarSurroundingsStateType.Default => CarMotorConfigs.DefaultMotorConfig,
            CarSurroundingsStateType.Trampoline when IsMovingBackwards => CarMotorConfigs.DefaultMotorConfig,
            CarSurroundingsStateType.Trampoline => CarMotorConfigs.TrampolineMotorConfig,
            CarSurroundingsStateType.Water => CarMotorConfigs.WaterMotorConfig,
            CarSurroundingsStateType.Dirt => CarMotorConfigs.DirtMotorConfig,
            CarSurroundingsStateType.Ice => CarMotorConfigs.IceMotorConfig,
            _ => null,
        };

    /// <summary>Both from -1 to 1.</summary>
    public void MoveCar(float steer, float throttle)
    {
        // The direction is settled before the config is read, because on a trampoline the config
        // depends on it.
        float forwardSpeed = Vector3.Dot(_body.Velocity, Node.Forward);
        IsMovingBackwards = forwardSpeed < 0;
        if (CurrentMotorConfig is not { } config)
            return;
        float most = config.MaxSpeed * SpeedMultiplier;
        float speed = _body.Velocity.Length();
        // Scaling the whole vector keeps its direction: at 25 with a limit of 20 it is multiplied
        // by 0.8.
        if (speed > most)
            _body.Velocity *= most / speed;
        IsTurnedUpsideDown = Maths.Angle(Node.Up, Vector3.UnitY) > UpsideDownAngle;
        // Adds one step for each call, so the time is right only with one call in a fixed step. It
        // falls back to 0 as soon as the car is within the angle again.
        TurnedUpsideDownTimer = IsTurnedUpsideDown ? TurnedUpsideDownTimer + Clock.Step : 0;

        // Throttle against the motion brakes first and reverses later: at -1 and a forward speed
        // of 12, -12 is below -10.1 and it brakes; at 5 the motor pulls.
        bool brakes = MathF.Abs(throttle) < DeadThrottle || forwardSpeed * MathF.Sign(throttle) < -BrakesAbove;
        // The pull fades towards the limit: 5 of 20 leaves 0.75. With a limit of 0 the comparison
        // fails, so nothing is divided by it.
        float scale = speed < most ? 1 - speed / most : 0;
        // Sharp steering takes away a boost above 1, but a multiplier that slows the car stays in
        // force.
        float boost = SpeedMultiplier > 1 && MathF.Abs(steer) > SharpSteering ? 1 : SpeedMultiplier;
        foreach (var wheel in Wheels)
        {
            var collider = wheel.WheelCollider;
            // CurrentRPM still comes from the last call here, as it is renewed at the end of the
            // loop.
            bool pulls = !brakes && collider.IsGrounded && MathF.Abs(wheel.CurrentRPM) < MostRpm;
            collider.Stiffness = config.Stiffness;
            collider.BrakeTorque = brakes ? config.BrakingTorque : 0;
            collider.MotorTorque = pulls ? throttle * scale * config.MotorPower * boost : 0;
            // A wheel in the air keeps its last angle.
            if (wheel.Steering && collider.IsGrounded)
                collider.SteerAngle = steer * config.SteeringAngle;
            wheel.BrakeTorq = collider.BrakeTorque;
            wheel.CurrentRPM = collider.Rpm;
            wheel.IsGrounded = collider.IsGrounded;
        }
    }

    public void StopCar(float stoppingForce)
    {
        Brake();
        // A step of 0.02 and a force of 5 take away a tenth. The clamp keeps a great force from
        // turning the velocity round, and a multiplier below 1 doesn't weaken the stop.
        _body.Velocity *= 1 - Math.Clamp(Math.Max(SpeedMultiplier, 1) * Clock.Step * stoppingForce, 0, 1);
    }

    public void ForceStopCar()
    {
        Brake();
        _body.Velocity = Vector3.Zero;
    }

    public void SetSteeringAngle(float target, float force)
    {
        // This is a share of the angle still missing, so the wheels approach the target ever more
        // slowly; at most 1, so they don't overshoot.
        float share = Math.Clamp(Clock.Step * force, 0, 1);
        foreach (var wheel in Wheels)
            wheel.WheelCollider.SteerAngle = float.Lerp(wheel.WheelCollider.SteerAngle, target, share);
    }

    public void EnableProgressBar(bool enabled) => ProgressBoard?.Active = enabled;

    /// <summary>
    /// When emptying, a progress of 0.25 fills 0.75 of the bar.
    /// </summary>
    public void SetProgress(float progress, bool isFilling) => ProgressBar?.Fill = isFilling ? progress : 1 - progress;

    /// <summary>Without a place for it, it stays where it is.</summary>
    public void SetAttachment(BaseAttachmentView attachment)
    {
        if (Array.Find(AttachmentPoints, point => point.Type == attachment.AttachmentType) is not { } place)
            return;
        attachment.Node.Put(place.Point, Keep.Nothing);
        _currentAttachments[attachment.AttachmentType] = attachment;
    }

    /// <summary>
    /// Only the entry is dropped; the node stays where it hangs, and the caller decides what
    /// becomes of it.
    /// </summary>
    public BaseAttachmentView? RemoveAttachment(AttachmentType type) =>
        _currentAttachments.Remove(type, out var attachment) ? attachment : null;

    protected override void OnCreated() =>
        _body = Node.Get<RigidBody>() ?? throw new InvalidOperationException(Node.Name + " has no body");

    protected override void OnStarted()
    {
        if (CenterOfMass is not null)
            _body.CenterOfMass = Node.ToLocal(CenterOfMass.Position);
    }

    protected override void OnFrame()
    {
        foreach (var wheel in Wheels)
        {
            wheel.Renderer?.LocalPosition = new(0, -wheel.WheelCollider.Drop, 0);
            wheel.Renderer?.LocalAngles = new(0, wheel.WheelCollider.SteerAngle, 0);
        }
    }

    private void Brake()
    {
        foreach (var wheel in Wheels)
        {
            wheel.WheelCollider.BrakeTorque = CurrentMotorConfig?.BrakingTorque ?? 0;
            wheel.WheelCollider.MotorTorque = 0;
        }
    }
}
