using System.Numerics;
using Engine;

namespace Content;

/// <summary>Keeps a piece of the set in the picture, whatever the window's shape, with room for the line below it.</summary>
internal sealed class FilmCamera : Component
{
    private const float FeetAt = 0.25f; // of the picture's height: just above the line
    private const float RoomAboveLine = 0.68f;
    private const float Rise = 0.08f; // where the picture is much higher than what happens in it

    public required Camera Camera { get; init; }

    /// <summary>The middle of the ground that is seen.</summary>
    public Vector3 Foot { get; set; }

    /// <summary>Width and height in metres above it that are seen at least.</summary>
    public Vector2 Size { get; set; }

    protected override void OnCreated() => Frame();

    protected override void OnLate() => Frame();

    private void Frame()
    {
        float aspect = (float)Screen.Width / Screen.Height;
        float height = Math.Max(Size.X / aspect, Size.Y / RoomAboveLine);
        float away = height / 2 / MathF.Tan(Camera.Fov * MathF.PI / 360);
        float below = FeetAt + Rise * (1 - Size.Y / RoomAboveLine / height);
        Node.LocalPosition = Foot - Node.Forward * away + Node.Up * ((0.5f - below) * height);
    }
}
