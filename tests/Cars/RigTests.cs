/*
 * Drives the proving ground's vehicles by direct input and measures where physics takes them.
 * Offroader lays the ground and lets the car settle, and Drive then feeds it steering and throttle
 * frame by frame. The other tests build their own rig: a car that follows way points, one moved by
 * keys, and the panel that picks what to spawn. Results are given as ranges, since they come out
 * of a simulation.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Game.Rigs;
using Xunit;

namespace Tests.Cars;

/// <summary>The cars of the proving ground.</summary>
public sealed class RigTests : ScreenTest
{
    /// <summary>
    /// The last two numbers bound the speed along Z after six seconds. Driving backwards makes it
    /// negative, so the lower bound for throttle -1 is -16 and the upper one -12.
    /// </summary>
    [Theory]
    [InlineData(CarSurroundingsStateType.Default, 1, 12, 16)]
    [InlineData(CarSurroundingsStateType.Default, -1, -16, -12)]
    [InlineData(CarSurroundingsStateType.Water, 1, 4, 5)]
    [InlineData(CarSurroundingsStateType.Ice, 1, 5, 9)]
    public void TheOffroaderGoesAsItsGroundAllowsAndBrakesWithoutThrottle(
        CarSurroundingsStateType ground,
        float throttle,
        float least,
        float most
    )
    {
        var (car, body) = Offroader();
        car.CarSurroundings.State = new(ground);
        Drive(car, 0, throttle, seconds: 6);
        Assert.InRange(body.Velocity.Z, least, most);
        Drive(car, 0, 0, seconds: 8);
        // The length covers all directions, so sliding sideways counts too, and the height below
        // shows that the car has neither sunk nor lifted off.
        Assert.InRange(body.Velocity.Length(), 0, 0.05);
        Assert.InRange(car.Node.Position.Y, -0.1, 0.1);
    }

    [Fact]
    public void TheOffroaderSteersAndKnowsWhenItLiesOnItsRoof()
    {
        var (car, _) = Offroader();
        Drive(car, 1, 0.3f, seconds: 2.5);
        Assert.InRange(car.Node.Position.X, 1, 20);
        Assert.False(car.IsTurnedUpsideDown);
        // Turned over by hand about Z. The short drive that follows gives the car frames in which
        // to notice, and its full throttle shows that the wheels get no torque.
        car.Node.Angles = new(0, 0, 180);
        Drive(car, 0, 1, seconds: 0.2);
        Assert.True(car.IsTurnedUpsideDown);
        Assert.All(car.Wheels, wheel => Assert.Equal(0, wheel.WheelCollider.MotorTorque));
    }

    [Theory]
    [InlineData(30, false)]
    [InlineData(58.5f, true)] // the road ends at 60: no room for an arc
    public void TheWayPointCarTurnsRoundAndBacksWhereItMust(float end, bool backs)
    {
        // Extra ground is laid only where no backing is expected. In the other case the far point
        // is at 58.5 + 1.4 = 59.9, just short of the road's end, and that end has to remain a
        // limit.
        if (!backs)
            TestRigs.Ground(null, 100);
        var car = TestRigs.WayPointCar(null, new(0, 0, end + 1.4f), new(0, 0, 10));
        bool hasBacked = false;
        Game.Until(
            () =>
            {
                // Collected over all frames, because backing lasts only for a while and would be
                // missed by a look at the end.
                hasBacked |= car.IsMovingBackwards;
                return car.DestId > 4;
            },
            90
        );
        Assert.Equal(backs, hasBacked);
    }

    [Fact]
    public void KeysDriveTheirCar()
    {
        var car = new Node("Car").Add(new testcarmove()).Node;
        Game.Host.Hold(Key.W, true);
        Game.Run(1);
        Assert.InRange(car.Position.Z, 11, 12);
        Game.Host.Hold(Key.W, false);
        // W has been let go, so this second turns the car without driving it on.
        Game.Host.Hold(Key.D, true);
        Game.Run(1);
        Assert.InRange(Maths.Angle(car.Forward, Vector3.UnitZ), 118, 126);
    }

    [Fact]
    public void ThePanelSpawnsTheChosenType()
    {
        var panel = TestRigs.SpawnPanel(Front);
        var spawned = new List<CarType>();
        panel.SetSpawnButtonCallback(spawned.Add);
        Game.Frames();
        Game.Tap(panel.SpawnButton);
        Game.Tap(panel.CarTypes[2]);
        Game.Tap(panel.SpawnButton);
        // The first tap came before any choice and gives a pickup; the third entry gives a jeep.
        Assert.Equal([CarType.Pickup, CarType.Jeep], spawned);
    }

    private (OffroadCarController Car, RigidBody Body) Offroader()
    {
        TestRigs.Ground(null, 300);
        var car = TestRigs.Offroader.Make();
        Drive(car, 0, 0, seconds: 1);
        return (car, car.Node.Get<RigidBody>()!);
    }

    private void Drive(OffroadCarController car, float steer, float throttle, double seconds)
    {
        for (double time = 0; time < seconds; time += Host.FrameTime)
        {
            // The input is given anew before each frame, and the loop counts one frame time per
            // round.
            car.MoveCar(steer, throttle);
            Game.Frames();
        }
    }
}
