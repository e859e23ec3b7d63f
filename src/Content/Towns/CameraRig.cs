using System.Numerics;
using System.Text.Json;
using Engine;
using Game;

namespace Content;

/// <summary>The eye over the town, set up as the plans say, and the ear on the ground that it looks at.</summary>
public static class CameraRig
{
    private static readonly Vector3 AboveTheGround = new(45.3f, 100, 99.65f);

    public static MainCameraView Build(JsonElement plan, Palette palette, Node? parent = null)
    {
        var root = new Node("MainCamera", parent)
        {
            LocalPosition = Triple(plan.GetProperty("root")),
            LocalAngles = new(0, Number(plan.GetProperty("rootYaw")), 0),
        };
        var rig = new Node("MovingObject", root) { LocalPosition = Triple(plan.GetProperty("start")) };
        var pivot = new Node("Pivot", rig)
        {
            LocalAngles = new(Number(plan.GetProperty("pitch")), Number(plan.GetProperty("yawInRoot")), 0),
        };
        var zoom = new Node("Zoom", pivot) { LocalPosition = new(0, 0, -140) };
        zoom.Add(new LookOverWindow());
        Hearing(rig, pivot);
        JsonElement near = plan.GetProperty("near"),
            far = plan.GetProperty("far"),
            bounds = plan.GetProperty("bounds");
        var view = root.Add(
            new MainCameraView
            {
                Camera = zoom.Add(
                    new Camera
                    {
                        IsMain = true,
                        Fov = Number(plan.GetProperty("fov")),
                        Light = palette.Light,
                        Backdrop = palette.Sky,
                    }
                ),
                Zoom = zoom,
                MovingObject = rig,
                Near = (Number(near[0]), Number(near[1])),
                Far = (Number(far[0]), Number(far[1])),
                Configs =
                [
                    .. Enumerable
                        .Range(1, 5)
                        .Select(city => new CameraConfig
                        {
                            PrestigeNum = city,
                            MinPositionX = Number(bounds[0]),
                            MaxPositionX = Number(bounds[1]),
                            MinPositionZ = Number(bounds[2]),
                            MaxPositionZ = Number(bounds[3]),
                        }),
                ],
            }
        );
        view.SetZoom(-140);
        return view;
    }

    private static void Hearing(Node rig, Node pivot)
    {
        var ear = new Node("Ear", rig)
        {
            Position = rig.Position - AboveTheGround,
            Rotation = Maths.Turn(new(0, pivot.Angles.Y, 0)),
        };
        ear.Add(new SoundEar());
        ear.Add(new AudioViewHolder { Type = AudioViewHolderType.Main, Holder = ear });
        new Node("AudioPlayer", ear).Add(new AudioPlayerView());
    }

    private static float Number(JsonElement number) => number.GetSingle();

    private static Vector3 Triple(JsonElement triple) => new(Number(triple[0]), Number(triple[1]), Number(triple[2]));
}
