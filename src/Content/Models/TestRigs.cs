/*
 * Sets up a gallery scene in which cars are driven in different ways on one flat square. Show lays
 * the ground, then adds a sprung offroader that circles by itself, a car moved by keys, one that
 * follows waypoints, and a panel that spawns more cars from Assets. The panel's slider and button
 * work through callbacks from Show, which hold on to the offroader, the world and a running count.
 * Ground, Offroader, WayPointCar and SpawnPanel can each be used without Show.
 */
using System.Numerics;
using Engine;
using Game;
using Game.Rigs;

namespace Content;

/// <summary>A proving ground for the cars that no town has: on wheels, along waypoints, by keys.</summary>
public static class TestRigs
{
    /// <summary>
    /// A mask with the single bit of the layer that Ground gives its node. The two must change
    /// together, or the sprung wheels no longer look for that ground.
    /// </summary>
    private const int GroundMask = 1 << All.TownGround;
    /// <summary>
    /// Serves as the waypoint car's speed and as the slider value at which the offroader's
    /// multiplier is 1.
    /// </summary>
    private const float UsualSpeed = 8;
    private const uint Green = 0x6CC08B;

    /// <summary>
    /// Must stand above Motors, which copies from it: static initialisers run in the order of the
    /// text.
    /// </summary>
    private static readonly MotorConfig Usual = new(
        MotorPower: 900,
        BrakingTorque: 1500,
        MaxSpeed: 16,
        SteeringAngle: 30,
        Stiffness: Vector2.One
    );

    /// <summary>
    /// Each surface changes only what it names and takes the rest from Usual, so ice keeps a power
    /// of 900 and a top speed of 16 and differs by grip alone.
    /// </summary>
    private static readonly CarMotorConfigs Motors = new(
        DefaultMotorConfig: Usual,
        TrampolineMotorConfig: Usual with
        {
            MotorPower = 1600,
            MaxSpeed = 24,
        },
        WaterMotorConfig: Usual with
        {
            MaxSpeed = 5,
        },
        DirtMotorConfig: Usual with
        {
            MaxSpeed = 10,
            Stiffness = new(0.7f),
        },
        IceMotorConfig: Usual with
        {
            Stiffness = new(0.15f),
        }
    );

    public static void Add() => Gallery.Add("Models/TestRigs", Show);

    /// <summary>A square that carries wheels and agents.</summary>
    public static void Ground(Node? world, float side)
    {
        var ground = new Node("Ground", world) { Layer = All.TownGround };
        // One metre thick and centred half a metre down, so that its top lies at height 0. The box
        // of the mesh below has the same centre and size, to keep what is seen and what is hit
        // together.
        ground.Add(new Collider { Centre = new(0, -0.5f, 0), Size = new(side, 1, side) });
        // A line through the middle from edge to edge, as wide as the square is long, covers all
        // of it.
        ground.Add(new Walkable { Line = [new(0, 0, -side / 2), new(0, 0, side / 2)], Width = side });
        ground.Add(
            new MeshView
            {
                Mesh = MeshBuilder.Build(shapes => shapes.Box(new(0, -0.5f, 0), new(side, 1, side), 0xDCC8AC, 0.4f)),
                Material = Material.Toy,
            }
        );
    }

    public static Template<OffroadCarController> Offroader { get; } =
        new(() =>
        {
            var root = Body("Offroader", Green);
            Offroad_Wheel[] wheels =
            [
                SprungWheel(root, -1, 1),
                SprungWheel(root, 1, 1),
                SprungWheel(root, -1, -1),
                SprungWheel(root, 1, -1),
            ];
            // The body gets the very colliders that the controller reaches through its wheels, in
            // the same order, so both work on one set.
            root.Add(new RigidBody { Wheels = Array.ConvertAll(wheels, wheel => wheel.WheelCollider) });
            return root.Add(
                new OffroadCarController
                {
                    Wheels = wheels,
                    CarMotorConfigs = Motors,
                    CenterOfMass = new Node("CenterOfMass", root) { LocalPosition = new(0, 0.4f, 0) },
                }
            );
        });

    public static SimpleCarController WayPointCar(Node? world, params Vector3[] course) =>
        new Template<SimpleCarController>(() =>
        {
            // Parked hands back a node below the one it was given, so the car's root is found
            // through Parent.
            var root = Vehicles.Parked(new Node("WayPointCar")).Parent!;
            return root.Add(
                new SimpleCarController
                {
                    Agent = new Node("Agent", root).Add(
                        new Agent
                        {
                            Speed = UsualSpeed,
                            StopDistance = 1.5f,
                            Body = root,
                        }
                    ),
                    TurnDegreeStepValue = 50, // beyond 90 its arcs would lead away from its side
                    WayPoints = Array.ConvertAll(course, at => new Node("WayPoint", world) { Position = at }),
                }
            );
        }).Make(world);

    public static CarSpawner SpawnPanel(Rect screen) =>
        new Template<CarSpawner>(() =>
        {
            var panel = Kit.Box("Spawner", null, Kit.Bottom, 0, 30, 900, 300);
            Kit.Surface(panel, "Panel");
            string[] icons = ["pickup", "truck", "offroader"];
            var types = new List<Toggle>();
            // The order of the icons is also the order of CarTypes, so a car type added or moved
            // here changes what a toggle's place stands for. Places lie 280 apart: the icons at
            // 40, 320 and 600, their toggles 100 further right.
            foreach (var (place, icon) in icons.Index())
            {
                var toggle = Kit.Switch(Kit.Box("Type", panel, Kit.TopLeft, 140 + place * 280, -46, 130, 70));
                Kit.Icon(Kit.Box("Icon", panel, Kit.TopLeft, 40 + place * 280, -36, 90, 90), "Icons/" + icon);
                toggle.On = place == 0;
                toggle.Tick?.Active = toggle.On;
                // All toggles are given one and the same list, which the loop is still filling at
                // this point.
                toggle.Set = types;
                types.Add(toggle);
            }
            var speed = Kit.Slider(
                Kit.Box("Speed", panel, Kit.BottomLeft, 50, 76, 340, 44),
                Paint.Blue,
                isDragged: true
            );
            speed.Max = 20;
            return panel.Add(
                new CarSpawner
                {
                    CarTypes = [.. types],
                    SpeedSlider = speed,
                    SpeedText = Kit.Value(Kit.Box("SpeedText", panel, Kit.BottomLeft, 430, 68, 130, 60)),
                    CounterText = Kit.Value(Kit.Box("Count", panel, Kit.BottomRight, -190, 68, 110, 60)),
                    SpawnButton = Kit.IconButton(
                        Kit.Box("Spawn", panel, Kit.BottomRight, -50, 44, 110, 110),
                        Paint.Green,
                        "Icons/upGreen"
                    ),
                }
            );
        }).Make(screen);

    private static void Show(Rect screen, Node world)
    {
        Ground(world, 40);
        var offroader = Offroader.Make(world);
        offroader.Node.Position = new(-11, 0.5f, -8);
        offroader.Node.Add(new Circling { Car = offroader });
        var byKeys = Vehicles.Parked(world);
        byKeys.Position = new(-10, 0, 10);
        byKeys.Add(new testcarmove());

        Vector3[] course = [new(8, 0, 10), new(12, 0, -10), new(4, 0, 0)];
        WayPointCar(world, course);
        // Lives on in the spawn callback, where it gives both the next car's place and the number
        // on the panel.
        int count = 0;
        var panel = SpawnPanel(screen);
        panel.SpeedSlider.Value = UsualSpeed;
        panel.SetSpawnedCount(count);
        // At 8 the offroader keeps its own pace, and at the slider's maximum of 20 it gets 20 / 8
        // = 2.5 times that. The other cars do not listen to the slider.
        panel.SetOnSpeedValueChanged(speed => offroader.SpeedMultiplier = speed / UsualSpeed);
        panel.SetSpawnButtonCallback(type =>
        {
            var car = Assets.Require<Template<BaseCarView>>($"Cars/{type}View").Make(world);
            car.EnableProgressBar(false);
            car.CarMovingAgent.Agent.Node.Put(world);
            // Cars line up 3.5 metres apart: the first at x = 17, then 13.5, then 10. The count
            // must go up only after this, or the first place would stay empty.
            car.CarMovingAgent.Warp(new(17 - 3.5f * count, 0, 16), Quaternion.Identity);
            panel.SetSpawnedCount(++count);
        });
    }

    private static Node Body(string name, uint paint)
    {
        var root = new Node(name);
        root.Add(
            new MeshView
            {
                Mesh = Vehicles.Jeep,
                Material = Material.Toy,
                Tint = Colour.Hex(paint),
            }
        );
        return root;
    }

    /// <summary>
    /// Takes right and ahead as signs, 1 or -1, that mirror one mount to the four corners: (-1, 1)
    /// gives x = -1.05 and z = 1.15. Only wheels with a positive ahead steer. The tyre has a node
    /// of its own below the mount, so it can be moved or turned without shifting the collider.
    /// </summary>
    private static Offroad_Wheel SprungWheel(Node car, int right, int ahead)
    {
        var mount = new Node("Mount", car) { LocalPosition = new(right * 1.05f, 0.77f, ahead * 1.15f) };
        var tyre = new Node("Wheel", mount);
        tyre.Add(new MeshView { Mesh = Vehicles.Wheel, Material = Material.Toy });
        return new()
        {
            WheelCollider = mount.Add(new WheelCollider { GroundMask = GroundMask }),
            Renderer = tyre,
            Steering = ahead > 0,
        };
    }

    private sealed class Circling : Component
    {
        public required OffroadCarController Car { get; init; }

        /// <summary>
        /// Steering and throttle are constant and given anew in every fixed step, which holds the
        /// car on its circle inside the square.
        /// </summary>
        protected override void OnFixed() => Car.MoveCar(steer: 1, throttle: 0.08f);
    }
}
