using System.Numerics;
using Engine;
using Camera = Engine.Camera;

namespace Desktop;

/// <summary>Where a picture is taken from, what it shows of the ground, and in what light.</summary>
internal readonly struct Viewpoint
{
    private static readonly Daylight Noon = new(
        new(0.6f, 0.9f, 0.1f),
        new(1.16f, 0.98f, 0.73f),
        new(0.40f, 0.50f, 0.68f),
        new(0.34f, 0.27f, 0.25f),
        new(0.64f, 0.84f, 0.84f),
        20,
        400
    );

    /// <summary>Blend 0..1: between the poses at the ends of the last two logic frames.</summary>
    public Viewpoint(Camera camera, in Matrix4x4 pose, float aspect, float blend)
    {
        Camera = camera;
        Pose = pose;
        Blend = blend;
        Time = (float)(Clock.Now % 10000) - Clock.Delta * (1 - blend);
        Stage = Engine.Stage.Of(camera.Node);
        Floor = Stage?.Position.Y ?? 0;
        ViewProjection = Projection.Perspective(camera, pose, aspect);
        (Ground, Distance) = Projection.Ground(camera, pose, aspect, Floor);
        Light = camera.Light ?? Noon;
        Sun = Vector3.Normalize(Light.Sun);
    }

    public Camera Camera { get; }
    public Matrix4x4 Pose { get; }
    public Vector3 Eye => Pose.Translation;
    public Matrix4x4 ViewProjection { get; }
    public float Blend { get; }
    public float Time { get; }

    /// <summary>Only what stands on it is seen; none is the common one.</summary>
    public Node? Stage { get; }
    public float Floor { get; }
    public GroundArea Ground { get; }

    /// <summary>To the middle of the ground.</summary>
    public float Distance { get; }
    public Daylight Light { get; }

    /// <summary>Towards it, with length 1.</summary>
    public Vector3 Sun { get; }
}
