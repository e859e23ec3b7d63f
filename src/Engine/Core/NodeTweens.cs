/*
 * Wraps Tween.To for common changes to a node, giving it the node as target, a getter for the
 * start, a setter, the end value and the seconds. Most tween one property directly. TweenTo and
 * TweenSpin instead keep values in closures, which belong to the one tween they return.
 */
using System.Numerics;

namespace Engine;

/// <summary>The common ones in short.</summary>
public static class NodeTweens
{
    public static Tween TweenPosition(this Node node, Vector3 to, float seconds) =>
        Tween.To(node, () => node.Position, value => node.Position = value, to, seconds);

    public static Tween TweenLocalPosition(this Node node, Vector3 to, float seconds) =>
        Tween.To(node, () => node.LocalPosition, value => node.LocalPosition = value, to, seconds);

    /// <summary>
    /// This changes the local scale, so a scaled parent still multiplies the result.
    /// </summary>
    public static Tween TweenScale(this Node node, Vector3 to, float seconds) =>
        Tween.To(node, () => node.LocalScale, value => node.LocalScale = value, to, seconds);

    /// <summary>Moves to another node's place, rotation and own scale, as they are when it starts.</summary>
    public static Tween TweenTo(this Node node, Node place, float seconds)
    {
        (Vector3 At, Quaternion Turn, Vector3 Scale) from = default,
            to = default;
        // The tween itself only runs a share from 0 to 1. Its getter also takes both poses, so a
        // place that moves later isn't followed.
        return Tween.To(
            node,
            () =>
            {
                from = Pose(node);
                to = Pose(place);
                return 0f;
            },
            Move,
            1,
            seconds
        );

        // Position and rotation are world values but scale is local, so under differently scaled
        // parents the sizes won't match.
        static (Vector3, Quaternion, Vector3) Pose(Node node) => (node.Position, node.Rotation, node.LocalScale);
        void Move(float share) =>
            (node.Position, node.Rotation, node.LocalScale) = (
                Vector3.Lerp(from.At, to.At, share),
                Quaternion.Slerp(from.Turn, to.Turn, share),
                Vector3.Lerp(from.Scale, to.Scale, share)
            );
    }

    /// <summary>The shortest way to local angles.</summary>
    public static Tween TweenTurn(this Node node, Vector3 degrees, float seconds) =>
        Tween.To(node, () => node.LocalRotation, value => node.LocalRotation = value, Maths.Turn(degrees), seconds);

    /// <summary>Added about its own axes; may pass 360 degrees.</summary>
    public static Tween TweenSpin(this Node node, Vector3 degrees, float seconds)
    {
        var done = Vector3.Zero;
        return Tween.To(
            node,
            () => Vector3.Zero,
            value =>
            {
                // Spin adds to the rotation, so it gets only what is new: going from 90 to 120
                // degrees spins by 30. Tweening degrees rather than quaternions is what allows
                // full turns.
                node.Spin(value - done);
                done = value;
            },
            degrees,
            seconds
        );
    }
}
