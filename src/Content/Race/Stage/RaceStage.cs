/*
 * Puts together the race scene as a tree of nodes and registers it as an asset. Add registers the
 * template, and Build makes the root, the switched-off world below it, then camera, ground,
 * trucks, road and sounds. The order counts: the trucks need the camera, and the track needs the
 * player's truck. The finished BattleRaceView holds references to these pieces for the code that
 * runs the race.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The Derby's world: camera, light, ear, road and the two trucks. Trucks face -z; the road runs towards +z.</summary>
internal static class RaceStage
{
    /// <summary>
    /// A layer number, not a mask: Build shifts 1 by it to get the mask for the trucks. The
    /// collider's layer and that mask must stay in step.
    /// </summary>
    private const int GroundLayer = 27;
    /// <summary>
    /// Negative is ahead of the trucks, so the line starts out in front and the road brings it
    /// towards them.
    /// </summary>
    private const float FinishZ = -23;

    /// <summary>It travels for a second and a half, and brakes over the rest.</summary>
    private const float PitStopZ = -37;

    /// <summary>
    /// Shared by the camera and its view points, so going from one view to another moves the camera
    /// without turning it.
    /// </summary>
    private static readonly Vector3 CameraAngles = new(38, 26, 0);
    private static readonly Vector3 IdleView = new(-11.7f, 16.6f, -19.1f);
    private static readonly Vector3 BattleView = new(-10.5f, 24.2f, -22.8f);
    private static readonly Vector3 PitView = new(-18.1f, 14.9f, -20.2f);
    private static readonly Vector3 PassingView = new(-19.2f, 19.2f, -26);

    public static IEnumerable<(string Path, Type Type)> RequiredAssets =>
        [
            (BattleRaceView.Path, typeof(Template<BattleRaceView>)),
            (TruckParts.PicturesPath, typeof(SpriteHolderbyId)),
            (RivalTrucks.PicturesPath, typeof(SpriteHolderbyId)),
        ];

    /// <summary>
    /// Parts, rivals and samples are registered next to the view. The town is read inside the inner
    /// function, so the view is built for the prestige of that moment and not for the one at
    /// registration.
    /// </summary>
    public static void Add()
    {
        TruckParts.Add();
        RivalTrucks.Add();
        RaceStageSamples.Add();
        Assets.Add(
            BattleRaceView.Path,
            () => new Template<BattleRaceView>(() => Build(PrestigeController.GetCurrentPrestige))
        );
    }

    /// <summary>
    /// The root stays on while the world below it starts off, so the view is there before anything
    /// of the race is seen or heard.
    /// </summary>
    public static BattleRaceView Build(int town)
    {
        var root = new Node("Race");
        root.Add(new Stage());
        var world = new Node("World", root) { Active = false };
        var eye = Eye(world, town);
        // The box is 1 high with its centre at -0.5, so its top is exactly the road's height of 0.
        // Along z it reaches from -40 to 60, which takes in both the finish and the pit stop.
        new Node("Ground", world) { Layer = GroundLayer }.Add(
            new Collider { Centre = new(0, -0.5f, 10), Size = new(30, 1, 100) }
        );
        var player = BattleTrucks.Build(world, eye.Camera, 1 << GroundLayer, isPlayer: true);
        var boss = BattleTrucks.Build(world, eye.Camera, 1 << GroundLayer, isPlayer: false);
        // Each truck needs the other, so the link is made only when both exist.
        player.Target = boss;
        boss.Target = player;
        // PrepareRoad is handed over as a function, so the tiles of this town are not begun until
        // the view calls it.
        return root.Add(
            new BattleRaceView
            {
                World = world,
                PlayerCar = player,
                BossCar = boss,
                Track = Track(world, player, town),
                RaceCameraAnimation = eye,
                RaceSounds = Sounds(world),
                PrepareRoad = () => RaceTiles.Begin(town),
            }
        );
    }

    private static RaceCameraAnimation Eye(Node world, int town)
    {
        // The rig is what carries the camera about; the lens is a child of it and comes along.
        var rig = View("RaceCamera", IdleView);
        var lens = new Node("Lens", rig);
        // A point 87 percent of the way from the idle to the pit view, about (-17.3, 15.1, -20.1).
        // Both switch positions below use this one node.
        var switchPoint = View("Switch", Vector3.Lerp(IdleView, PitView, 0.87f));
        // The ear sits on the rig, so sounds are heard from where the camera is.
        rig.Add(new SoundEar());
        rig.Add(new AudioViewHolder { Type = AudioViewHolderType.Derby, Holder = rig });
        return rig.Add(
            new RaceCameraAnimation
            {
                Camera = lens.Add(
                    new Camera
                    {
                        Depth = 1,
                        Fov = 36,
                        Near = 6,
                        Far = 160,
                        IsClose = true,
                        Light = RaceTiles.LightOf(town),
                        Backdrop = RaceTiles.PaletteOf(town).Sky,
                    }
                ),
                IdlePosition = View("IdleView", IdleView),
                BattlePosition = View("BattleView", BattleView),
                GaragePosition = View("PitView", PitView),
                PassingPosition = View("PassingView", PassingView),
                GarageSwitchPostion1 = switchPoint,
                GarageSwitchPostion2 = switchPoint,
            }
        );

        // The view points are children of the world and not of the rig, so they stay put when the
        // rig moves.
        Node View(string name, Vector3 at) => new(name, world) { LocalPosition = at, LocalAngles = CameraAngles };
    }

    private static TrackCreator Track(Node world, BattleCar player, int town)
    {
        var road = new Node("Road", world);
        var finish = Prop("Finish", RaceProps.Finish.Value);
        // Hung on the finish, which Prop leaves switched off, so no paper falls until the finish
        // is shown.
        RaceEffects.Confetti(finish);
        // The two pit stops are separate nodes that share one mesh. The start nodes only mark
        // where the finish and a pit stop come in.
        return road.Add(
            new TrackCreator
            {
                PlayerCar = player,
                RaceTileHolderSO = RaceTiles.Holder,
                Town = town,
                StartTilesPositions = [6, 6 - TrackCreator.Step],
                FinishGO = finish,
                FinishStartPos = new("FinishStart", world) { LocalPosition = new(0, 0, FinishZ) },
                Garages = [Prop("PitStop", RaceProps.PitStop.Value), Prop("PitStop", RaceProps.PitStop.Value)],
                GaragePos = new("PitStopStart", world) { LocalPosition = new(BattleTrucks.PitX, 0, PitStopZ) },
            }
        );

        // Makes a prop under the road, switched off until the track needs it.
        Node Prop(string name, Mesh mesh) =>
            new Node(name, road) { Active = false }
                .Add(new MeshView { Mesh = mesh, Material = Material.Toy })
                .Node;
    }

    private static RaceSounds Sounds(Node world)
    {
        var node = new Node("Sounds", world);
        var group = Assets.Require<Mixer>("Audio/AudioMixer").Group("GlobalOneShot");
        // The clips are fetched by name while the scene is built. Hits are numbered from 1, as in
        // "DerbyHit1". Each effect type but Speed needs a clip called "Derby" and its name, so a
        // new type calls for a new clip; Speed has no entry in the dictionary.
        return node.Add(
            new RaceSounds
            {
                AudioSourceEvents = node.Add(new SoundChannel { Group = group }),
                AudioSourceIdle = node.Add(
                    new SoundChannel
                    {
                        Group = group,
                        Clip = Clip("RizozorEngineLoop"),
                        Volume = 0.7f,
                    }
                ),
                BattleSounds =
                [
                    .. Enumerable.Range(1, Audio.BattleSounds.Hits).Select(number => Clip($"DerbyHit{number}")),
                ],
                EffectSounds = Enum.GetValues<BattleEffecType>()
                    .Where(type => type != BattleEffecType.Speed)
                    .ToDictionary(type => type, type => Clip($"Derby{type}")),
                AfterGarageSound = Clip("RizozorEngineStart"),
                EnterBtlSound = Clip("DerbyEnter"),
                DetailSound = Clip("DerbyPart"),
                FinishSound = Clip("DerbyFinish"),
                DefeatSound = Clip("DerbyDefeat"),
            }
        );

        static SoundClip Clip(string name) => Assets.Require<SoundClip>("Audio/" + name);
    }
}
