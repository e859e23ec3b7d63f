/*
 * Builds the node chain that carries the main camera, and the listener that hears the town.
 * Control runs once through Build: a root, a movable rig, a tilted pivot and a zoom node are
 * nested in that order, and the camera hangs on the last. Hearing hangs the ear on the rig, so it
 * moves along when the rig does. The returned view holds the rig and the zoom node, with one set
 * of limits for each town.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The eye over the town, and the ear on the ground that it looks at.</summary>
public static class CameraRig
{
    /// <summary>
    /// From the spot looked at up to the rig. It follows from the angles in Build: at a pitch of
    /// 42.413 degrees and a height of 100, the line of sight runs 100 / tan(42.413) = 109.5 along
    /// the ground, which a heading of 212.76 - 8.316 = 204.444 splits into 45.3 and 99.65. Change
    /// an angle or the height and this must change too.
    /// </summary>
    private static readonly Vector3 AboveTheGround = new(45.3f, 100, 99.65f);
    private const float FirstZoom = -140;

    /// <summary>Over the first yards, or over the middle of the town where there is room for all of it.</summary>
    private static Vector3 FirstPlace => Screen.Width > Screen.Height ? new(-5.7f, 0, 306) : new(11.09f, 0, 295.2f);

    public static MainCameraView Build(Palette palette, Node? parent = null)
    {
        var root = new Node("MainCamera", parent)
        {
            LocalPosition = new(94, 100, -166),
            LocalAngles = new(0, -8.316f, 0),
        };
        var rig = new Node("MovingObject", root) { LocalPosition = FirstPlace };
        var pivot = new Node("Pivot", rig) { LocalAngles = new(42.413f, 212.76f, 0) };
        var zoom = new Node("Zoom", pivot) { LocalPosition = new(0, 0, FirstZoom) };
        zoom.Add(new LookOverWindow());
        Hearing(rig, pivot);
        var view = root.Add(
            new MainCameraView
            {
                Camera = zoom.Add(
                    new Camera
                    {
                        IsMain = true,
                        Fov = 26,
                        Light = palette.Light,
                        Backdrop = palette.Sky,
                    }
                ),
                Zoom = zoom,
                MovingObject = rig,
                Near = (60, 240),
                Far = (300, 640),
                Configs =
                [
                    .. TownDesign.All.Select(town => new CameraConfig
                    {
                        PrestigeNum = town.Number,
                        MinPositionX = -80,
                        MaxPositionX = 70,
                        MinPositionZ = 200,
                        MaxPositionZ = 400,
                    }),
                ],
            }
        );
        // The same number as the zoom node's own place, so that the view and the node start out
        // agreeing.
        view.SetZoom(FirstZoom);
        return view;
    }

    private static void Hearing(Node rig, Node pivot)
    {
        // The rig is at height 100, so the ear lands at 0. It takes only the heading from the
        // pivot and stays level, without the camera's tilt.
        var ear = new Node("Ear", rig)
        {
            Position = rig.Position - AboveTheGround,
            Rotation = Maths.Turn(new(0, pivot.Angles.Y, 0)),
        };
        ear.Add(new SoundEar());
        ear.Add(new AudioViewHolder { Type = AudioViewHolderType.Main, Holder = ear });
        new Node("AudioPlayer", ear).Add(new AudioPlayerView());
    }
}
