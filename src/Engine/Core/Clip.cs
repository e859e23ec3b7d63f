namespace Engine;

/// <summary>
/// An animation written in code: a pose for every share 0..1 of its time, and calls on the way. Holds no state and may
/// be shared.
/// </summary>
public sealed class Clip(string name, float seconds, Action<Node, float>? pose = null, bool loop = false)
{
    internal readonly List<(float At, Action<Node> Call)> _calls = [];
    public string Name => name;
    public float Seconds => seconds;
    internal Action<Node, float>? Pose => pose;

    /// <summary>A call on the player's node when the time passes that share.</summary>
    public Clip At(float share, Action<Node> call)
    {
        _calls.Add((share, call));
        return this;
    }

    /// <summary>
    /// Moves a share on by seconds and poses the node. Returns how far it would have come, the end included.
    /// </summary>
    internal float Move(Node node, ref float share, float by)
    {
        float after =
            seconds > 0 ? share + by / seconds
            : by > 0 || !loop ? 1
            : 0;
        if (!loop && after >= 0.9999f)
            after = 1; // frames add up to a whole time only nearly
        share = loop ? after % 1 : after;
        if (pose is not null)
            Log.Guard(pose, node, share);
        return after;
    }

    /// <summary>Makes the calls between two shares.</summary>
    internal void Tell(Node node, float before, float after)
    {
        foreach (var (at, call) in _calls)
        {
            if (at >= before && (at < after || Ends(after)) || loop && at < after - 1)
                Log.Guard(call, node);
        }
    }

    internal bool Ends(float after) => !loop && after >= 1;
}
