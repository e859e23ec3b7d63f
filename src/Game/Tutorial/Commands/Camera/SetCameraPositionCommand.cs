/*
 * Puts the camera at a fixed position in one step, with no glide.
 */
using System.Numerics;

namespace Game;

public sealed class SetCameraPositionCommand(Action finished, Vector3 position, ICamera camera)
    : SingleActionCommand(finished, () => camera.SetPosition(position));
