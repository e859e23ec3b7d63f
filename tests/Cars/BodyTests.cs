/*
 * Checks the look of a jeep on a bare floor: the tilt of its body, the steering of its front
 * wheels and the splashes under them. Each test lays the floor before it makes the car, then lets
 * game time pass, because the animation follows the car's movement frame by frame.
 */
using System.Numerics;
using Engine;
using Game;
using Xunit;

namespace Tests.Cars;

/// <summary>How a car looks as if it stood and rolled on its ground.</summary>
public sealed class BodyTests : GameTest
{
    /// <summary>
    /// Turns the layer mask into the layer's number by the place of its lowest set bit: a mask of 8
    /// gives 3.
    /// </summary>
    private static int Ground => BitOperations.TrailingZeroCount(Layers.Mask("Terrain"));

    [Fact]
    public void ItsBodyLiesOnItsWheelsAndTheyOnTheGround()
    {
        var ramp = Floor();
        ramp.LocalAngles = new(-12, 0, 0);
        var car = Car();
        Game.Run(2);
        var body = car.Node.Get<SimpleCarAnimation>()!;
        Assert.InRange(Maths.Angle(body.RotationBase.Up, ramp.Up), 0, 2);
        Assert.All(
            body.Wheels,
            wheel =>
                Assert.InRange(ramp.ToLocal(wheel.Holder.Position).Y, body.WheelRadius - 0.1f, body.WheelRadius + 0.1f)
        );
    }

    [Fact]
    public void FrontWheelsSteerAsFarAsTheyCan()
    {
        Floor();
        var car = Car();
        var body = car.Node.Get<SimpleCarAnimation>()!;
        var agent = car.CarMovingAgent.Agent;
        agent.TurnsNode = false;
        agent.MovesNode = false;
        for (int frame = 0; frame < 60; frame++)
        {
            // Set anew in each frame, with the agent kept from turning or moving its node. The
            // velocity thus stays 45 degrees off the car's heading, and the wheels have to reach
            // their limit.
            agent.Velocity = new(4, 0, 4);
            Game.Frames();
        }
        Assert.InRange(body.RotatorFL.LocalAngles.Y, 8, 11.6f);
        Check("both alike", MathF.Abs(body.RotatorFL.LocalAngles.Y - body.RotatorFR.LocalAngles.Y) < 0.1f);
    }

    [Fact]
    public void WheelsSplashInPuddlesAndNowhereElse()
    {
        Floor();
        var puddle = new Node("Puddle") { Position = new(0, 0.3f, 20) };
        puddle.Add(new Collider { Size = new(2, 0.6f, 2), Trigger = true });
        puddle.Add(new VFXTrigger { Type = VFXType.Puddle });
        var car = Car();
        var water = car.Animations.PuddleVFX!;
        var straw = car.Animations.WheatVFX!;
        Game.Run(0.5);
        Check("dry", !Emits(water));
        Check("dry", !Emits(straw));
        // The puddle is 2 wide around z = 20, so the car at the origin starts well outside it.
        car.CarMovingAgent.Warp(new(0, 0, 20), Quaternion.Identity);
        Game.Run(0.3);
        Check("wet", Emits(water));
        Check("wet", !Emits(straw));
        car.CarMovingAgent.Warp(new(0, 0, 0), Quaternion.Identity);
        Game.Run(0.3);
        Check("dry again", !Emits(water));

        // True only if all objects of all wheels are active, so a negated check is met as soon as
        // one of them is off.
        static bool Emits(WheelVFX effect) => effect.Effects.All(wheel => wheel.Objects.All(node => node.Active));
    }

    private static Node Floor()
    {
        var floor = new Node("Floor") { Layer = Ground };
        // Half a unit down and one unit thick, which puts the top at y = 0, the height from which
        // the wheel test measures.
        floor.Add(new Collider { Centre = new(0, -0.5f, 0), Size = new(80, 1, 80) });
        return floor;
    }

    private static BaseCarView Car()
    {
        var car = Assets.Require<Template<BaseCarView>>("Cars/JeepView").Make();
        car.CarMovingAgent.Agent.Node.Put(null);
        return car;
    }
}
