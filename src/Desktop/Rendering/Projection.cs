using System.Numerics;
using Camera = Engine.Camera;

namespace Desktop;

/// <summary>
/// Projects the world onto the picture. The engine is left-handed, the graphics card is not: it flips here and nowhere
/// else.
/// </summary>
internal static class Projection
{
    private const float Farthest = 400; // beyond it a camera that looks along the ground needs no shadows

    public static Matrix4x4 Perspective(Camera camera, in Matrix4x4 pose, float aspect)
    {
        Matrix4x4.Invert(pose, out var look);
        float t = 1 / MathF.Tan(camera.Fov * MathF.PI / 360),
            near = camera.Near,
            far = camera.Far;
        return look
            * new Matrix4x4(
                t / aspect,
                0,
                0,
                0,
                0,
                t,
                0,
                0,
                0,
                0,
                (far + near) / (far - near),
                1,
                0,
                0,
                -2 * far * near / (far - near),
                0
            );
    }

    /// <summary>Pixels from the lower left; depth counts for nothing.</summary>
    public static Matrix4x4 Flat(float width, float height) =>
        new(2 / width, 0, 0, 0, 0, 2 / height, 0, 0, 0, 0, 0, 0, -1, -1, 0, 1);

    /// <summary>What a camera sees: the four sides of its picture, pointing inwards.</summary>
    public static void Frustum(in Matrix4x4 viewProjection, Vector4[] sides)
    {
        Vector4 x = new(viewProjection.M11, viewProjection.M21, viewProjection.M31, viewProjection.M41),
            y = new(viewProjection.M12, viewProjection.M22, viewProjection.M32, viewProjection.M42),
            w = new(viewProjection.M14, viewProjection.M24, viewProjection.M34, viewProjection.M44);
        sides[0] = w + x;
        sides[1] = w - x;
        sides[2] = w + y;
        sides[3] = w - y;
        for (int i = 0; i < 4; i++)
            sides[i] /= new Vector3(sides[i].X, sides[i].Y, sides[i].Z).Length();
    }

    /// <summary>
    /// The part of the ground that a camera sees, the horizon left out, and how far away its middle is.
    /// </summary>
    public static (GroundArea Area, float Away) Ground(Camera camera, in Matrix4x4 pose, float aspect, float floor)
    {
        float tan = MathF.Tan(camera.Fov * MathF.PI / 360);
        var ahead = new Vector2(pose.M31, pose.M33);
        ahead = ahead.Length() < 1e-3f ? Vector2.UnitY : Vector2.Normalize(ahead);
        float away = Vector3.Distance(pose.Translation, Hit(camera, pose, Vector3.UnitZ, floor, Farthest)),
            most = Math.Min((camera.IsClose ? 2 : 3) * away, Math.Max(away, Farthest));
        Vector2 right = new(ahead.Y, -ahead.X),
            low = new(float.MaxValue),
            high = new(float.MinValue);
        for (int corner = 0; corner < 4; corner++)
        {
            var at = Hit(
                camera,
                pose,
                new(((corner & 1) * 2 - 1) * tan * aspect, ((corner & 2) - 1) * tan, 1),
                floor,
                most
            );
            var flat = new Vector2(at.X * right.X + at.Z * right.Y, at.X * ahead.X + at.Z * ahead.Y);
            low = Vector2.Min(low, flat);
            high = Vector2.Max(high, flat);
        }
        var middle = (low + high) / 2;
        return (new(right * middle.X + ahead * middle.Y, ahead, (high - low) / 2), away);
    }

    private static Vector3 Hit(Camera camera, in Matrix4x4 pose, Vector3 way, float floor, float most)
    {
        way = Vector3.TransformNormal(way, pose);
        float far = way.Y < -1e-3f ? Math.Min(most, (floor - pose.Translation.Y) / way.Y) : most;
        return pose.Translation + way * Math.Max(far, camera.Near);
    }
}
